import type { Form } from '@/components/fields/form';
import type { MomAgenda, MomDetails, MomMember, SetMomDetails } from '@/domain/minutes/types';
import type { missingIn } from '@/domain/minutes/writing';
import type { ActiveProject } from '@/domain/projects/types';
import type { Loaded } from '@/services/loading';

/** What each editor of minutes is given; `CreateMoms` keeps the record and stores it. */
export type EditorProps = {
  momDetails: MomDetails;
  setMomDetails: SetMomDetails;
  /** Changes some fields of the record. */
  set: (changes: Partial<MomDetails>) => void;
  membersOfProject: Omit<Loaded<MomMember[]>, 'setData'>;
  allPreviousAgenda: Omit<Loaded<MomAgenda[]>, 'setData'>;
  cameFrom?: string;
  /** For the editor's `FormScroll`. */
  form: Form;
  /** For the `missing` of its fields. */
  missing: ReturnType<typeof missingIn>;
  /** Says when a file is on its way, and when that ends: nothing is stored without it. */
  onUploading: (running: boolean) => void;
};

export type Project = Pick<ActiveProject, '_id' | 'name'>;

/** For minutes that were begun outside a project. */
export type ProjectPicking = { projects: Loaded<Project[]>; selectProject: (project: Project) => void };

/** On a site the connection may have come back since. */
export const tryAgain = ({ failed, reload }: Pick<Loaded<unknown>, 'failed' | 'reload'>) => {
  if (failed) void reload();
};
