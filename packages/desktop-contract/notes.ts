/*
 * Declares what a page and the host may exchange about Notes, with zod schemas that bound both
 * sides. A request is told apart by its "op" and goes in through callNotes. Its answer comes back
 * as a refusal of access or as one of the allowed shapes, which carry no "op", so the caller must
 * remember what it asked.
 */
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
import {
  integerSchema,
  listSchema,
  recordSchema,
  textSchema,
  trimmedTextSchema,
  type ValueOf,
} from "./value-schemas";

/**
 * The same rule holds for ids in answers and requests, so one found by "search" fits "read" and
 * "append" unchanged.
 */
const noteIdSchema = textSchema(1, 500);

/** One request to Notes, as the service's device call carries it. */
export const notesRequestSchema = z.discriminatedUnion("op", [
  recordSchema(() => ({
    op: z.literal("search"),
    query: trimmedTextSchema(1, 200),
    limit: integerSchema(1, 25),
  })),
  recordSchema(() => ({ op: z.literal("read"), id: noteIdSchema })),
  recordSchema(() => ({
    op: z.literal("create"),
    title: textSchema(1, 300),
    body: textSchema(0, 50_000),
    folder: z.nullable(textSchema(1, 200)),
  })),
  recordSchema(() => ({ op: z.literal("append"), id: noteIdSchema, text: textSchema(1, 50_000) })),
]);
export type NotesRequest = ValueOf<typeof notesRequestSchema>;

/**
 * A function, since recordSchema takes one, while the strict objects spread its result to add
 * their own fields. An empty title passes here, though "create" demands at least one character.
 */
const summaryFields = () => ({
  id: noteIdSchema,
  title: textSchema(0, 300),
  folder: textSchema(0, 200),
  modified: z.nullable(textSchema(0, 40)),
});

/**
 * Up to 25 notes pass, the highest limit that a search may set. A null note fits both shapes with
 * "note", so it doesn't reveal which operation was answered.
 */
export const notesResultSchema = z.union([
  accessDeniedSchema,
  /** To "search". */
  recordSchema(() => ({
    access: allowedSchema,
    notes: listSchema(z.strictObject({ ...summaryFields(), snippet: textSchema(0, 200) }), 25),
  })),
  /** To "read". */
  recordSchema(() => ({
    access: allowedSchema,
    note: z.nullable(
      z.strictObject({ ...summaryFields(), text: textSchema(0, 50_000), truncated: z.boolean() }),
    ),
  })),
  /** To "create" and "append". */
  recordSchema(() => ({ access: allowedSchema, note: z.nullable(recordSchema(summaryFields)) })),
]);
export type NotesResult = ValueOf<typeof notesResultSchema>;

export const notesOperations = {
  /** Asking makes the host touch Notes, so that the system asks the person. */
  getNotesAccess: invokeOp({
    channel: "duvo:notes-access",
    access: "main",
    capability: "notes",
    input: accessRequestSchema,
    output: connectorAccessSchema,
  }),
  openNotesSettings: invokeOp({
    channel: "duvo:notes-settings",
    access: "main",
    capability: "notes",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  callNotes: invokeOp({
    channel: "duvo:notes-call",
    access: "main",
    capability: "notes",
    input: z.tuple([notesRequestSchema]),
    output: notesResultSchema,
  }),
};
