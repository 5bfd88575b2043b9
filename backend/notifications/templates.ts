import { escapeHtml } from '../../src/services/html.ts';
import type { NotificationTemplate, ReceiverFlag } from '../../src/services/notifications/types.ts';

const FLAGS: ReceiverFlag[] = ['sender', 'reciever', 'admin', 'superAdmin', 'projectAdmin', 'client', 'otherReceivers'];

/**
 * The app replaces each "@word" before it sends a notice. `templatesOf` replaces "{me}" with the name of the signed-in
 * user.
 */
type Action = {
  CTA: string;
  to: ReceiverFlag[];
  /** The text of the bell and push notifications. */
  notice: string;
  /** The subject and paragraphs of the email. Actions that happen all day send none. */
  mail?: [subject: string, ...paragraphs: string[]];
};

type Feature = { page: string; actions: Action[] };

const raised: Pick<Action, 'to' | 'mail' | 'notice'> = {
  to: ['reciever', 'projectAdmin'],
  notice: '@username raised “@issueName”',
  mail: [
    'New issue in @projectName',
    '@userName raised the issue <b>@issueName</b> in <b>@projectName</b>.',
    '@companyName',
  ],
};

const listResolved: Pick<Action, 'to' | 'mail' | 'notice'> = {
  to: ['reciever', 'projectAdmin'],
  notice: '@resolverName resolved every point of “@issueName”',
  mail: [
    'Resolved: @issueName',
    '@userName resolved every point of <b>@issueName</b> in <b>@projectName</b>.',
    '@companyName',
  ],
};

const marked = (status: string): Action => ({
  CTA: `Mark as ${status}`,
  to: ['reciever', 'projectAdmin'],
  notice: `@projectName is now marked as ${status.toLowerCase()}`,
  mail: [
    `@projectName: ${status}`,
    '@Sender moved <b>@projectName</b> from @oldStatus to <b>@newStatus</b>.',
    '@Date',
  ],
});

const created = (from: string): Action => ({
  CTA: `New Project -> ${from}`,
  to: ['reciever', 'superAdmin'],
  notice: '@username created the project @projectName',
  mail: [
    'New project: @projectName',
    '@Sender created <b>@projectName</b> for @clientName.',
    'The project is led by @projectOwner.',
    '@companyName',
  ],
});

const followedUp = (result: string): Action => ({
  CTA: `Follow Up -> ${result}`,
  to: ['admin', 'superAdmin'],
  notice: `@username followed up with @leadName: ${result.toLowerCase()}`,
});

const settings = (CTA: string, notice: string, ...others: ReceiverFlag[]): Action => ({
  CTA,
  to: ['admin', 'superAdmin', ...others],
  notice: `{me} ${notice}`,
  mail: ['Company settings changed', `{me} ${notice}.`],
});

const punched = (way: 'In' | 'Out'): Action => ({
  CTA: `Clock ${way}`,
  to: ['otherReceivers'],
  notice: `{me} clocked ${way.toLowerCase()} at @time`,
  mail: [`{me}: clock ${way.toLowerCase()}`, `{me} clocked ${way.toLowerCase()} at <b>@time</b>.`, '@companyName'],
});

// The app finds the task of a notification by the name between “ and ”.
const features: Record<string, Feature> = {
  'Task Manager': {
    page: '/tasks',
    actions: [
      {
        CTA: 'Create Task',
        to: ['reciever'],
        notice: '@username assigned you “@taskName”',
        mail: [
          'New task: @taskName',
          'Hello @username,',
          '@Sender assigned you <b>@taskName</b> in <b>@projectName</b>.',
          'From @startDate to @dueDate.',
        ],
      },
      {
        CTA: 'Edit Task',
        to: ['reciever'],
        notice: '“@taskName”, a task of yours, was changed',
        mail: ['Changed: @taskName', 'Hello @username,', '@Sender changed the task <b>@taskName</b>.', '@companyName'],
      },
      {
        CTA: 'Delete Task',
        to: ['reciever'],
        notice: '“@taskName” was deleted',
        mail: [
          'Deleted: @taskName',
          'Hello @username,',
          '@yourName deleted the task <b>@taskName</b>.',
          '@companyName',
        ],
      },
      {
        CTA: 'Hold Task',
        to: ['reciever'],
        notice: '@username put “@taskName” on hold: “@reason”',
        mail: ['On hold: @taskName', '@username put the task <b>@taskName</b> on hold: “@reason”'],
      },
      {
        CTA: 'Resume Task',
        to: ['reciever'],
        notice: '@username resumed “@taskName”',
        mail: ['Resumed: @taskName', '@username resumed the task <b>@taskName</b>.'],
      },
      { CTA: 'Update', to: ['reciever'], notice: '@username made progress on “@taskName”' },
      {
        CTA: 'Task(Update)',
        to: ['reciever', 'projectAdmin'],
        notice: '@username completed “@taskName”',
        mail: ['Completed: @taskName', '@yourName completed the task <b>@taskName</b>.'],
      },
      { CTA: 'Comment icon', to: ['reciever'], notice: '@username commented on “@taskName”' },
      {
        CTA: 'Material Request',
        to: ['reciever'],
        notice: '@sender asks you for material: “@mrName”',
        mail: [
          'Material request for @projectName',
          'Hello @Assignee,',
          '@creatorName asks for material for <b>@projectName</b>.',
          '@Date',
        ],
      },
      {
        CTA: 'RFI',
        to: ['reciever'],
        notice: '@sender asks you about “@rfiName”',
        mail: [
          'RFI: @rfiName',
          'Hello @Receiver,',
          '@Sender needs information about <b>@rfiName</b> in <b>@projectName</b>.',
          '@Company',
        ],
      },
      {
        CTA: 'RFI(Update)',
        to: ['reciever'],
        notice: '@Receiver answered “@rfiName”',
        mail: ['Answered: @rfiName', '@Receiver answered the RFI <b>@rfiName</b>.', '@companyName'],
      },
      { CTA: 'Raise Issue', ...raised },
      {
        CTA: 'Raise Issue(within a task)',
        to: ['reciever'],
        notice: '@username raised “@issueName” in “@taskName”',
        mail: [
          'New issue in @projectName: @issueName',
          'Hello @username,',
          '@Sender raised the issue <b>@issueName</b> in the task <b>@taskName</b> of <b>@projectName</b>.',
        ],
      },
      { CTA: 'Raise Issue(Snag List)', ...raised },
      { CTA: 'Raise Issue(QA/QC)', ...raised },
      {
        CTA: 'Issue(Update)',
        to: ['reciever', 'projectAdmin'],
        notice: '@resolverName resolved “@issueName”',
        mail: [
          'Resolved: @issueName',
          '@resolverName resolved the issue <b>@issueName</b>.',
          'Task: @taskName',
        ],
      },
      { CTA: 'Update Issue(SNAG)', ...listResolved },
      { CTA: 'Update Issue(QA/QC)', ...listResolved },
    ],
  },
  'Project Management': {
    page: '/projects',
    actions: [
      created('New Project'),
      created('From Lead'),
      {
        CTA: 'New-Project -> Next -> Next -> Submit',
        to: ['reciever'],
        notice: '@username added @Name to @projectName',
        mail: [
          'Welcome to @projectName',
          'Hello @User,',
          '@Sender added you to the team of <b>@projectName</b>.',
          '@companyName',
        ],
      },
      {
        CTA: 'Save',
        to: ['reciever'],
        notice: '@username changed @projectName, which you lead',
        mail: ['Changed: @projectName', '@Sender changed <b>@projectName</b>, which you lead.', '@Date', '@companyName'],
      },
      {
        CTA: 'Edit Team member',
        to: ['reciever'],
        notice: '@username took @Name off @projectName',
        mail: [
          '@projectName: team changed',
          'Hello @User,',
          '@Sender took you off the team of <b>@projectName</b>.',
          '@companyName',
        ],
      },
      {
        CTA: 'Invite client',
        to: ['projectAdmin', 'sender'],
        notice: '@Sender invited @clientName to @projectName',
        mail: ['@projectName: client invited', '@Sender invited @clientName to follow <b>@projectName</b>.'],
      },
      marked('Active'),
      marked('Inactive'),
      marked('Completed'),
      {
        CTA: 'Delete Project',
        to: ['reciever', 'superAdmin'],
        notice: 'The project @projectName was deleted',
        mail: ['Deleted: @projectName', '@Sender deleted the project <b>@projectName</b>.', '@Date'],
      },
    ],
  },
  MOM: {
    page: '/mom',
    actions: [
      {
        CTA: 'Submit',
        to: ['reciever', 'admin'],
        notice: '@userName shared minutes of a meeting',
        mail: ['Minutes of a meeting', '@Sender shared the minutes of a meeting with you.', '@companyName'],
      },
      {
        CTA: 'Share Meeting Agenda',
        to: ['reciever', 'admin'],
        notice: '@userName shared the agenda of a meeting',
        mail: ['Agenda of a meeting', '@Sender shared the agenda of a meeting with you.', '@companyName'],
      },
      {
        CTA: 'Create Item Selection',
        to: ['reciever', 'admin'],
        notice: '@userName shared a selection of materials',
        mail: ['Selection of materials', '@Sender shared a selection of materials with you.', '@companyName'],
      },
      { CTA: 'Comment Icon', to: ['reciever', 'admin'], notice: '@userName commented on minutes of a meeting' },
    ],
  },
  LMS: {
    page: '/leads',
    actions: [
      {
        CTA: 'Add Lead',
        to: ['reciever', 'admin', 'superAdmin'],
        notice: '@Sender added the lead @leadName',
        mail: [
          'New lead: @leadName',
          '@Sender added <b>@leadName</b>.',
          'Phone: @leadPhone',
          'E-mail: @leadEmail',
          'Source: @leadSource',
        ],
      },
      { CTA: 'Edit Lead', to: ['reciever', 'admin', 'superAdmin'], notice: '@Sender changed the lead @leadName' },
      {
        CTA: 'Assign Lead To',
        to: ['reciever'],
        notice: '@username assigned @leadName to @Receiver',
        mail: [
          'New lead for you: @leadName',
          'Hello @Receiver,',
          '@Sender assigned you <b>@leadName</b> on @dateAdded.',
          '@companyName',
        ],
      },
      { CTA: 'Delete Lead', to: ['admin', 'superAdmin'], notice: '@username deleted the lead @leadName' },
      { CTA: 'Send Email', to: ['reciever', 'admin'], notice: '@username wrote to @leadName: @Status' },
      followedUp('Interested'),
      followedUp('Follow Up'),
      followedUp('Not Interested'),
    ],
  },
  Chat: {
    page: '/chat',
    actions: [
      {
        CTA: 'Create',
        to: ['reciever'],
        notice: '@Sender opened a channel in @Project Name',
        mail: ['A new channel', '@Sender opened a channel for your project.', '@companyName'],
      },
      {
        CTA: 'Add',
        to: ['reciever'],
        notice: '@name joined the channel @channel-name',
        mail: ['Welcome to the channel', 'Hello @name,', 'you were added to a channel.', '@companyName'],
      },
      { CTA: 'Message', to: ['reciever'], notice: '@Sender wrote to @Project Name' },
      {
        CTA: 'Three Dots>Channel Info>Channel members',
        to: ['reciever'],
        notice: '@Sender removed @name from the channel @channel-name',
      },
      {
        CTA: 'Three Dots>Channel Info>Delete Channel',
        to: ['reciever'],
        notice: 'The channel @channel-name was deleted',
      },
    ],
  },
  'Team Management': {
    page: '/team',
    actions: [
      {
        CTA: 'Add New User',
        to: ['reciever', 'admin', 'superAdmin'],
        notice: '@Sender added @newUserName as @Role',
        mail: [
          '@newUserName joins the team',
          'Hello @Receiver,',
          '@Sender added <b>@newUserName</b> (@emailAddress) as @Role.',
          '@companyName',
        ],
      },
      {
        CTA: 'Edit Member',
        to: ['reciever', 'admin', 'superAdmin'],
        notice: '@Sender changed the details of @newUserName',
        mail: [
          '@newUserName: details changed',
          '@Sender changed the details of <b>@newUserName</b> (@Role).',
          '@companyName',
        ],
      },
      {
        CTA: 'Archive Member',
        to: ['reciever', 'admin', 'superAdmin'],
        notice: '@User1 archived @User2',
        mail: ['A member was archived', '@User1 archived the account of <b>@User2</b>.', '@companyName'],
      },
      {
        CTA: 'Add, Save',
        to: ['admin', 'superAdmin'],
        notice: '@Sender added the role @Role',
        mail: ['New role: @Role', 'Hello @Recipient,', '@Sender added the role <b>@Role</b>.', '@companyName'],
      },
      {
        CTA: 'Edit Role',
        to: ['reciever', 'admin', 'superAdmin'],
        notice: '@Sender changed the role @Role',
        mail: ['Changed role: @Role', '@Sender changed what the role <b>@Role</b> may do.', '@companyName'],
      },
      {
        CTA: 'Delete Role',
        to: ['reciever', 'admin', 'superAdmin'],
        notice: '@Sender deleted the role @Role',
        mail: ['Deleted role: @Role', 'Hello @Recipient,', '@Sender deleted the role <b>@Role</b>.', '@companyName'],
      },
    ],
  },
  'Company Setting': {
    page: '/settings',
    actions: [
      settings('Edit', 'changed the attendance times: from @clockin to @time', 'reciever'),
      // The app asks for this name with the space at its end.
      settings('Edit Profile ', 'changed the company profile'),
      settings('Edit(Calendar & Attendance)', 'changed the working hours', 'reciever'),
      settings('Edit(radius)', 'changed the attendance radius to @newRadius @Unit', 'reciever'),
      settings('Add Location', 'added a company location'),
      settings('Edit Location', 'changed a company location'),
      settings('Delete Location', 'deleted a company location'),
      settings('Add Holiday', 'added company holidays', 'reciever'),
    ],
  },
  Attendance: {
    page: '/attendance',
    actions: [punched('In'), punched('Out')],
  },
};

/** Returns the notification templates of a feature, with the sender's name filled in. */
export function templatesOf(featureName: string, sender: string): NotificationTemplate[] {
  if (!Object.hasOwn(features, featureName)) return [];
  const { page, actions } = features[featureName];
  const words = (text: string, name = sender) => text.replaceAll('{me}', () => name);
  return actions.flatMap(({ CTA, to, notice, mail }): NotificationTemplate[] => {
    const flags = Object.fromEntries(FLAGS.map((flag) => [flag, to.includes(flag)]));
    const common = { featureName, CTA, page, subject: '', emailString: '', notificationString: '', ...flags };
    const notices = [2, 3].map((type): NotificationTemplate => ({ ...common, type, notificationString: words(notice) }));
    if (!mail) return notices;
    const [subject, ...paragraphs] = mail;
    const emailString = paragraphs.map((text) => `<p>${words(text, escapeHtml(sender))}</p>`).join('\n');
    return [{ ...common, type: 1, subject: words(subject), emailString }, ...notices];
  });
}
