/** The flags of a template. Each adds a group of people as receivers. */
export type ReceiverFlag = 'reciever' | 'sender' | 'admin' | 'superAdmin' | 'projectAdmin' | 'client' | 'otherReceivers';

/** One notification about an action, as e-mail, bell or push. "@word" is a placeholder for a value from the app. */
export type NotificationTemplate = {
  /** 1 e-mail, 2 bell, 3 push. */
  type: number;
  featureName: string;
  /** The action that triggers the notification, exactly as the app names it. */
  CTA: string;
  /** The feature's page in the browser. */
  page: string;
  subject?: string;
  /** The HTML of the mail. */
  emailString?: string;
  /** The text of a bell or push notification. */
  notificationString?: string;
} & Partial<Record<ReceiverFlag, boolean>>;

export type EmailNotificationPayload = {
  companyName: string;
  recieverEmails: string[];
  subject?: string;
  htmlContent?: string;
  replyTo: string;
};

export type BellNotificationPayload = {
  /** The id of the user whose action the notification is about. */
  userId: string;
  notification?: string;
  featureName: string;
  featureLink: string;
  extraUserIds: string[];
  /** The project that the notification opens. `receiverId` is only set for a notice about one item. */
  projectId?: string;
  receiverId?: string;
};

export type PushNotificationPayload = {
  notification?: string;
  receiverIds: string[];
  projectName?: string;
  /** The chat with the message. A user who has this chat open gets no banner. */
  roomId?: string;
};

/** A bell notification as the services return it. */
export type NotificationRecord = {
  _id: string;
  notification: string;
  featureName: string;
  projectId: string;
  projectName: string;
  createdAt: string;
  /** The ids of the users who have read it; missing while nobody has. */
  readedBy?: string[];
  receiverId: string;
  extraUserIds: string[];
  /** The id of the user whose action the notification is about. */
  userId: string;
  /** The part of the feature that the notification opens, if not the first. */
  featureLink?: string;
};
