/** The kinds of minutes. Older ones are stored as "Discussion" or "Item Selection". */
export type MomTemplateName = 'Minutes' | 'Agenda' | 'Notes' | 'Material';

/** The earlier agenda that these minutes follow. Both texts are undefined if there is none. */
export type MomAgenda = { name?: string; value?: string };

/** Both are ISO timestamps. */
type MomTime = { startTime: string; endTime: string };

/** A material that was selected for an item of the project. */
export type MomMaterialItem = {
  boqItem: string;
  materialType: string;
  materialCode: string;
  /** The brand. */
  company: string;
  remarks: string;
  /** A link like `refImage`, or an empty text if there is no picture. */
  image: string;
  refImage: string;
  sectionName: string;
};

/** The fields that stored minutes share with those that the user is writing. */
type MomBase = {
  userId: string;
  /**
   * A moment on the day of the meeting, as `String(date)` writes it. In an agenda it is the start of the meeting. Minutes stored by older
   * versions of the app have midnight.
   */
  date: string;
  template: string;
  title: string;
  location: string;
  /** HTML in "Minutes", plain text in the other kinds. */
  points: string;
  agenda: MomAgenda;
  isDraft: boolean;
  projectId: string;
  /** Only an agenda has it. */
  time?: MomTime;
};

export type StoredMaterialItem = MomMaterialItem & { _id: string };

/** Minutes as the services return them. */
export type MomRecord = MomBase & {
  _id: string;
  createdAt: string;
  updatedAt: string;
  /** Mail addresses. */
  shareWith: string[];
  /** Links to the files. */
  attachments: string[];
  items: StoredMaterialItem[];
  /** Whether the signed-in user hasn't opened these minutes yet. */
  new: boolean;
  commentsCount: number;
};

export type MomComment = {
  _id: string;
  userId: string;
  name: string;
  text: string;
  projectId: string;
  dateTime: string;
  createdAt: string;
};

/**
 * Somebody with whom the minutes are shared. Stored drafts have only the mail address, as a string. If the user has typed
 * the address, `name` is empty.
 */
export type ShareWithEntry = string | { email: string; name: string; id?: string; isClient?: boolean };

export type MomAttachment = {
  fileLink: string;
  fileName: string;
  /** Identifies the attachment in the form. */
  uuid: string;
  /** Undefined in a reopened draft. */
  type?: 'image' | 'pdf';
};

/** A material in the form. `uuid` identifies it, as its index can change during an upload. Only stored ones have an `_id`. */
export type HeldMaterialItem = MomMaterialItem & { uuid: string; _id?: string };

export type MomMaterialSection = {
  uuid: string;
  section: string;
  items: HeldMaterialItem[];
  isSectionNameEditable: boolean;
};

/** Minutes that the user is writing. */
export type MomDetails = MomBase & {
  /** Set if the user continues a stored draft. `updatedAt` is when that draft was last changed. */
  _id?: string;
  updatedAt?: string;
  shareWith: ShareWithEntry[];
  /** An address that the user is typing and has not confirmed yet. */
  typedAddress?: string;
  attachments: MomAttachment[];
  /** Only in a selection of materials. */
  sections?: MomMaterialSection[];
};

/** Somebody on a project, whom the form suggests to share the minutes with. */
export type MomMember = { _id: string; fullName: string; email: string };

/** Changes the minutes in the form. After a request, pass a function: it keeps what the user has typed meanwhile. */
export type SetMomDetails = (change: MomDetails | ((before: MomDetails) => MomDetails)) => void;

/** Points that a user has saved for later minutes. */
export type MomPointTemplate = {
  _id: string;
  userId: string;
  templateName: string;
  desc: string;
  points: string;
  createdAt: string;
};

/** A material from an earlier selection. */
export type LibraryMaterial = {
  materialType: string;
  materialCode: string;
  company: string;
  companyBrand: string;
  image: string;
};
