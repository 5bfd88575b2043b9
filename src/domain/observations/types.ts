export type ObservationImage = { _id?: string; link: string; description: string };

/** A remark on a site, handed to a colleague: who accepts it makes a task of it. Dates are ISO texts, people ids. */
export type Observation = {
  _id: string;
  /** Given by the service. */
  observationName: string;
  projectId: string;
  userId: string;
  assignedBy: string;
  assignedTo: string;
  /** 1 low, 2 medium, 3 high, or an empty text. */
  priority: number | '';
  endDate: string;
  images: ObservationImage[];
  /** 0 pending, 1 accepted. */
  action: number;
  startDate: string;
  createdAt: string;
};

export type NewObservation = Omit<Observation, '_id' | 'observationName' | 'action' | 'startDate' | 'createdAt'>;
