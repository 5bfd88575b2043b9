export type ObservationImage = { _id?: string; link: string; description: string };

/**
 * A remark on a site, assigned to a colleague, who accepts it by making a task of it. Dates are ISO texts, people are user
 * ids.
 */
export type Observation = {
  _id: string;
  /** The name that the services give the observation. */
  observationName: string;
  projectId: string;
  userId: string;
  assignedBy: string;
  assignedTo: string;
  /** 1 low, 2 medium, 3 high; an empty text without a priority. */
  priority: number | '';
  endDate: string;
  images: ObservationImage[];
  /** 0 pending, 1 accepted. */
  action: number;
  startDate: string;
  createdAt: string;
};

export type NewObservation = Omit<Observation, '_id' | 'observationName' | 'action' | 'startDate' | 'createdAt'>;
