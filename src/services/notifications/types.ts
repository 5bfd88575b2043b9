/** The groups of people that a template can name. */
export type ReceiverFlag = 'reciever' | 'sender' | 'admin' | 'superAdmin' | 'projectAdmin' | 'client' | 'otherReceivers';

/** What is said after an action, in one way of telling it. "@word" stands for a value that the app fills in. */
export type NotificationTemplate = {
  /** 1 e-mail, 2 bell, 3 push. */
  type: number;
  featureName: string;
  /** The action that it answers, exactly as the app names it. */
  CTA: string;
  /** The feature's page in the browser. */
  page: string;
  subject?: string;
  /** HTML. */
  emailString?: string;
  /** The text of a bell or push notice. */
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
  /** Whose action it tells of. */
  userId: string;
  notification?: string;
  featureName: string;
  featureLink: string;
  extraUserIds: string[];
  /** Both only when it is about one item with a main receiver. */
  projectId?: string;
  receiverId?: string;
};

export type PushNotificationPayload = {
  notification?: string;
  receiverIds: string[];
  projectName?: string;
  /** The chat in which it was said: whoever has that open needs no banner. */
  roomId?: string;
};

/** A bell notification as the services list it. */
export type NotificationRecord = {
  _id: string;
  notification: string;
  featureName: string;
  projectId: string;
  projectName: string;
  createdAt: string;
  /** Who has read it; absent while nobody has. */
  readedBy?: string[];
  receiverId: string;
  extraUserIds: string[];
  /** Whose action it tells of. */
  userId: string;
  /** What part of the feature it leads to, where that isn't the first. */
  featureLink?: string;
};
