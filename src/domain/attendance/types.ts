/** Empty when the phone's position wasn't known. */
type Coordinate = number | '';

/** A user's attendance on one day. */
export type AttendanceEntry = {
  _id: string;
  userId: string;
  /** The day of the clock-in in UTC, YYYY-MM-DD. */
  date: string;
  /** An ISO timestamp, like `punch_out`. */
  punch_in: string;
  punch_out?: string;
  isPunchedIn: boolean;
  isPunchedOut: boolean;
  location: string;
  latitude: Coordinate;
  longitude: Coordinate;
  /** Whether the phone was at the chosen place. */
  isCorrectLocation: boolean;
  reason: string;
  projectName?: string;
  projectId?: string;
  punch_out_location?: string;
  punch_out_latitude?: Coordinate;
  punch_out_longitude?: Coordinate;
  punch_out_isCorrectLocation?: boolean;
  punch_out_reason?: string;
  /** 1 present, 2 half a day, anything else leave. */
  status: number;
  /** An administrator's remark. */
  managerComment: string;
};
