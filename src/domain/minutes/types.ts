/** What minutes are written as today. An older form wrote "Discussion" and "Item Selection". */
export type MomTemplateName = 'Minutes' | 'Agenda' | 'Notes' | 'Material';

/** An earlier agenda that the minutes follow; without texts when there is none. */
export type MomAgenda = { name?: string; value?: string };

/** Two moments, as ISO texts. */
type MomTime = { startTime: string; endTime: string };

/** A material that was chosen for an item of the project. */
export type MomMaterialItem = {
  boqItem: string;
  materialType: string;
  materialCode: string;
  /** The brand. */
  company: string;
  remarks: string;
  /** Links; empty without a picture. */
  image: string;
  refImage: string;
  sectionName: string;
};

/** What is the same in a record that is being written and in a stored one. */
type MomBase = {
  userId: string;
  /** The day of the meeting, as `String(date)` writes it. */
  date: string;
  template: string;
  title: string;
  location: string;
  /** HTML of "Minutes", plain text of others. */
  points: string;
  agenda: MomAgenda;
  isDraft: boolean;
  projectId: string;
  /** Of an agenda alone. */
  time?: MomTime;
};

export type StoredMaterialItem = MomMaterialItem & { _id: string };

/** Minutes as the services answer them. */
export type MomRecord = MomBase & {
  _id: string;
  createdAt: string;
  updatedAt: string;
  /** Addresses. */
  shareWith: string[];
  /** Links. */
  attachments: string[];
  items: StoredMaterialItem[];
  /** Whoever asks hasn't opened them yet. */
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

/** Somebody whom the minutes go to: picked, typed (without a name), or as a stored draft has them. */
export type ShareWithEntry = string | { email: string; name: string; id?: string; isClient?: boolean };

export type MomAttachment = {
  fileLink: string;
  fileName: string;
  /** Tells it from the others. */
  uuid: string;
  /** Unknown in a reopened draft. */
  type?: 'image' | 'pdf';
};

/** `uuid` tells it from the others: positions change while a picture is on its way. Stored ones have their `_id`, too. */
export type HeldMaterialItem = MomMaterialItem & { uuid: string; _id?: string };

export type MomMaterialSection = {
  uuid: string;
  section: string;
  items: HeldMaterialItem[];
  isSectionNameEditable: boolean;
};

/** Minutes while they are written. */
export type MomDetails = MomBase & {
  /** Of a stored draft that is being finished, and when it had changed last. */
  _id?: string;
  updatedAt?: string;
  shareWith: ShareWithEntry[];
  /** Typed beside those, and not finished by the keyboard yet. */
  typedAddress?: string;
  attachments: MomAttachment[];
  /** Of a material selection alone. */
  sections?: MomMaterialSection[];
};

/** Somebody on a project, who can be suggested to share minutes with. */
export type MomMember = { _id: string; fullName: string; email: string };

/** What editors of minutes change the record by. The function form keeps what was typed while something was on its way. */
export type SetMomDetails = (change: MomDetails | ((before: MomDetails) => MomDetails)) => void;

/** Points that somebody keeps for later minutes. */
export type MomPointTemplate = {
  _id: string;
  userId: string;
  templateName: string;
  desc: string;
  points: string;
  createdAt: string;
};

/** A material of earlier selections. */
export type LibraryMaterial = {
  materialType: string;
  materialCode: string;
  company: string;
  companyBrand: string;
  image: string;
};
