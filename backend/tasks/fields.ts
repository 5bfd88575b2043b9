import { z } from 'zod';
import { id, line, link, list, moment, text } from '../schemas.ts';

const amount = z.union([z.number(), line]);

export const files = list(z.object({ link, isAttachedWhileCreating: z.boolean().optional() }));
const notes = list(z.object({ text }));

export const checkList = list(
  z.object({
    _id: id.optional(),
    itemName: line,
    assignedTo: id.default(''),
    priority: z.number().default(0),
    category: amount,
    type: amount,
    form: line.default(''),
    file: list(link).default([]),
  }),
);

/** "40", "40%" or 40; kept as the whole number with its "%". */
const progress = z
  .preprocess((value) => (typeof value === 'string' ? Number.parseFloat(value) : value), z.number().min(0).max(100))
  .transform((percent) => `${Math.floor(percent)}%`);

const fields = z
  .object({
    name: line,
    assignedTo: id,
    startDate: moment,
    endDate: moment,
    notes,
    fileLink: files,
    checkList,
    priority: z.literal([0, 1, 2, 3]),
  })
  .partial();

/** Each kind calls the same fields by its own names. */
const plainNames = new Map([
  ['taskName', 'name'],
  ['dependencyName', 'name'],
  ['subTaskName', 'name'],
  ['subTaskAssignedTo', 'assignedTo'],
  ['subTaskStartData', 'startDate'],
  ['subTaskEndDate', 'endDate'],
  ['subTaskNotes', 'notes'],
  ['subTaskFileLink', 'fileLink'],
]);

const withPlainNames = <Schema extends z.ZodType>(schema: Schema) =>
  z.preprocess((body) => {
    if (typeof body !== 'object' || body === null || Array.isArray(body)) return body;
    const renamed = Object.entries(body).filter(([key]) => plainNames.has(key));
    return { ...body, ...Object.fromEntries(renamed.map(([key, value]) => [plainNames.get(key), value])) };
  }, schema);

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
        status: z.literal([0, 1, 2, 3]),
        progress,
        workDoneToday: z.coerce.number(),
        updateFileLink: files,
        uomType: line,
        uomTotalWork: z.number().positive(),
        isUpdatedFirstTime: z.literal(true),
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
      status: z.literal([1, 2]),
      additionalHours: list(z.object({ hours: amount, note: text, createdAt: moment.optional() })),
    })
    .partial(),
};

export type NewItem = z.infer<typeof newPart>;
export type Changes = z.infer<typeof bodies.changes>;
export type Hours = z.infer<typeof bodies.hours>;
