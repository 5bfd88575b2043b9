import { z } from 'zod';
import { id, link, list, moment, shortText, text } from '../schemas.ts';

const amount = z.union([z.number(), shortText]);

/** Returns a schema that accepts only these numbers. The app's types, which derive from the schemas, allow any number. */
export const numberCodes = <const Code extends number>(...known: Code[]) => z.number().pipe(z.literal(known));

export const files = list(z.object({ link, isAttachedWhileCreating: z.boolean().optional() }));
const notes = list(z.object({ text }));

export const checkList = list(
  z.object({
    _id: id.optional(),
    itemName: shortText,
    assignedTo: id.default(''),
    priority: z.number().default(0),
    category: amount,
    type: amount,
    form: shortText.default(''),
    file: list(link).default([]),
  }),
);

/** Accepts "40", "40%" or 40, and stores "40%". */
const progress = amount
  .transform((value) => Number.parseFloat(String(value)))
  .pipe(z.number().min(0).max(100))
  .transform((percent) => `${Math.floor(percent)}%`);

const fields = z
  .object({
    name: shortText,
    assignedTo: id,
    startDate: moment,
    endDate: moment,
    notes,
    fileLink: files,
    checkList,
    priority: numberCodes(0, 1, 2, 3),
  })
  .partial();

/** The names that requests use for the common fields in each kind of task. */
const ownNames = {
  task: { name: 'taskName' },
  issue: { name: 'dependencyName' },
  subtask: {
    name: 'subTaskName',
    assignedTo: 'subTaskAssignedTo',
    startDate: 'subTaskStartData',
    endDate: 'subTaskEndDate',
    notes: 'subTaskNotes',
    fileLink: 'subTaskFileLink',
  },
} as const;
const plainNames = new Map<string, string>(
  Object.values(ownNames).flatMap((names) => Object.entries(names).map(([plain, own]) => [own, plain] as const)),
);

type Renamed<Fields, Names> = {
  [Field in keyof Fields as Field extends keyof Names ? Names[Field] & string : Field]: Fields[Field];
};
type AsSent<Fields> = { [Kind in keyof typeof ownNames]: Renamed<Fields, (typeof ownNames)[Kind]> }[keyof typeof ownNames];
/** The app sends these fields, too. No schema has them, because all fields of a schema are stored. */
type IgnoredFields = { projectId?: string; userId?: string; resumeTask?: boolean };

const withPlainNames = <Schema extends z.ZodType>(schema: Schema) =>
  z.preprocess((body) => {
    if (typeof body !== 'object' || body === null || Array.isArray(body)) return body;
    const renamed = Object.entries(body).filter(([key]) => plainNames.has(key));
    return { ...body, ...Object.fromEntries(renamed.map(([key, value]) => [plainNames.get(key), value])) };
  }, schema) as unknown as z.ZodType<z.output<Schema>, AsSent<z.input<Schema>> & IgnoredFields>;

const newItem = fields.required({ name: true, assignedTo: true, startDate: true, endDate: true });
/** Some forms send their only note as `brief`. */
const newPart = withPlainNames(newItem.extend({ brief: text.optional() }));

export const bodies = {
  /** The app sends a new task as a list with one entry. */
  draft: z.array(withPlainNames(newItem.extend({ projectId: id, subTasks: list(newPart).default([]) }))).length(1),
  /** A user who accepts an observation creates a task in the name of the colleague who raised it: `assignedBy`. */
  timelineTask: withPlainNames(
    newItem.extend({ projectId: id, timelineId: id.optional(), brief: text.optional(), assignedBy: id.optional() }),
  ),
  part: newPart,

  changes: withPlainNames(
    fields
      .extend({
        status: numberCodes(0, 1, 2, 3),
        progress,
        workDoneToday: z.coerce.number<number | string>(),
        totalWorkDone: z.number(),
        updateFileLink: files,
        uomType: shortText,
        uomTotalWork: z.number().positive(),
        isUpdatedFirstTime: z.boolean().pipe(z.literal(true)),
        holdTask: z.boolean(),
        holdReason: z.enum(['Internal Hold', 'Client Hold', '']),
        holdReasonNote: text,
        isApproved: z.boolean(),
        isDeleted: z.literal(true),
      })
      .partial(),
  ),

  hours: z
    .object({
      progress,
      spentHours: z.number().min(0).max(100_000),
      status: numberCodes(1, 2),
      additionalHours: list(z.object({ hours: amount, note: text, createdAt: moment.optional() })),
    })
    .partial(),
};

export type NewItem = z.infer<typeof newPart>;
export type Changes = z.infer<typeof bodies.changes>;
export type Hours = z.infer<typeof bodies.hours>;
