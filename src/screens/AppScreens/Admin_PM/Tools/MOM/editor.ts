import type { Form } from '@/components/fields/form';
import type { MomAgenda, MomDetails, MomMember, SetMomDetails } from '@/domain/minutes/types';
import type { missingIn } from '@/domain/minutes/writing';
import type { ActiveProject } from '@/domain/projects/types';
import type { Loaded } from '@/services/loading';

/** Props of each minutes editor. `CreateMoms` holds the record and saves it. */
export type EditorProps = {
  momDetails: MomDetails;
  setMomDetails: SetMomDetails;
  /** Changes some fields of the record. */
  set: (changes: Partial<MomDetails>) => void;
  membersOfProject: Omit<Loaded<MomMember[]>, 'setData'>;
  allPreviousAgenda: Omit<Loaded<MomAgenda[]>, 'setData'>;
  cameFrom?: string;
  /** The editor passes it to its `FormScroll`. */
  form: Form;
  /** The required fields that are empty. The editor passes each to the `missing` prop of its field. */
  missing: ReturnType<typeof missingIn>;
  /** Called when an upload starts and ends. The minutes can't be saved in between. */
  onUploading: (running: boolean) => void;
};

export type Project = Pick<ActiveProject, '_id' | 'name'>;

/** Lets the user choose the project of minutes that they started outside a project. */
export type ProjectPicking = { projects: Loaded<Project[]>; selectProject: (project: Project) => void };
