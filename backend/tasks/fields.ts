import { z } from 'zod';
import { id, link, list, moment, shortText, text } from '../schemas.ts';

const amount = z.union([z.number(), shortText]);

/** Numbers that stand for something; to the app they are any. */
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

/** "40", "40%" or 40; kept as the whole number with its "%". */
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

/** Each kind calls the same fields by its own names. */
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
/** The app sends these along. They stand in no schema, since all that does gets into the records. */
type Unread = { projectId?: string; userId?: string; resumeTask?: boolean; totalWorkDone?: number };

const withPlainNames = <Schema extends z.ZodType>(schema: Schema) =>
  z.preprocess((body) => {
    if (typeof body !== 'object' || body === null || Array.isArray(body)) return body;
    const renamed = Object.entries(body).filter(([key]) => plainNames.has(key));
    return { ...body, ...Object.fromEntries(renamed.map(([key, value]) => [plainNames.get(key), value])) };
  }, schema) as unknown as z.ZodType<z.output<Schema>, AsSent<z.input<Schema>> & Unread>;

const newItem = fields.required({ name: true, assignedTo: true, startDate: true, endDate: true });
/** Some forms send the one note as a "brief". */
const newPart = withPlainNames(newItem.extend({ brief: text.optional() }));

export const bodies = {
  /** Whoever creates a task sends a list with this one. */
  draft: z.array(withPlainNames(newItem.extend({ projectId: id, subTasks: list(newPart).default([]) }))).length(1),
  /** Who accepts an observation makes a task in the name of whoever raised it. */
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
