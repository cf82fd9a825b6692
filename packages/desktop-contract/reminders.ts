import * as z from "zod/mini";
import { invokeOp } from "./operation";
import {
  accessDeniedSchema,
  accessRequestSchema,
  allowedSchema,
  connectorAccessSchema,
  emptyRequestSchema,
  nothingSchema,
} from "./shared-records";
import { integerSchema, listSchema, recordSchema, textSchema, type ValueOf } from "./value-schemas";

const prioritySchema = z.enum(["none", "low", "medium", "high"]);
const reminderIdSchema = textSchema(1, 200);
const titleSchema = textSchema(1, 500);
const notesSchema = z.nullable(textSchema(0, 4000));
const dueSchema = z.nullable(textSchema(1, 40));
const listNameSchema = z.nullable(textSchema(1, 200));

/** One request to Reminders, as the service's device call carries it. */
export const remindersRequestSchema = z.discriminatedUnion("op", [
  recordSchema(() => ({
    op: z.literal("list"),
    query: z.nullable(textSchema(0, 200)),
    list: listNameSchema,
    include_completed: z.boolean(),
    due_before: dueSchema,
    limit: integerSchema(1, 50),
  })),
  recordSchema(() => ({
    op: z.literal("create"),
    title: titleSchema,
    notes: notesSchema,
    due: dueSchema,
    list: listNameSchema,
    priority: prioritySchema,
  })),
  /** Null leaves a field as it is. */
  recordSchema(() => ({
    op: z.literal("update"),
    id: reminderIdSchema,
    title: z.nullable(titleSchema),
    notes: notesSchema,
    due: dueSchema,
    clear_due: z.boolean(),
    completed: z.nullable(z.boolean()),
    priority: z.nullable(prioritySchema),
  })),
]);
export type RemindersRequest = ValueOf<typeof remindersRequestSchema>;

const reminderSchema = recordSchema(() => ({
  id: reminderIdSchema,
  title: textSchema(0, 500),
  notes: notesSchema,
  due: z.nullable(textSchema(0, 40)),
  completed: z.boolean(),
  priority: prioritySchema,
  list: textSchema(0, 200),
}));
export type Reminder = ValueOf<typeof reminderSchema>;

export const remindersResultSchema = z.union([
  accessDeniedSchema,
  /** To "list". */
  recordSchema(() => ({
    access: allowedSchema,
    lists: listSchema(textSchema(0, 200), 50),
    reminders: listSchema(reminderSchema, 50),
  })),
  /** To "create" and "update". */
  recordSchema(() => ({ access: allowedSchema, reminder: z.nullable(reminderSchema) })),
]);
export type RemindersResult = ValueOf<typeof remindersResultSchema>;

export const remindersOperations = {
  getRemindersAccess: invokeOp({
    channel: "duvo:reminders-access",
    access: "main",
    capability: "reminders",
    input: accessRequestSchema,
    output: connectorAccessSchema,
  }),
  openRemindersSettings: invokeOp({
    channel: "duvo:reminders-settings",
    access: "main",
    capability: "reminders",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  callReminders: invokeOp({
    channel: "duvo:reminders-call",
    access: "main",
    capability: "reminders",
    input: z.tuple([remindersRequestSchema]),
    output: remindersResultSchema,
  }),
};
