import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import {
  integerSchema,
  listSchema,
  recordSchema,
  textSchema,
  trimmedTextSchema,
  type ValueOf,
} from "./value-schemas";

/** "allowed" while at least one of the folders that the client searches may be read. */
const filesAccessSchema = z.enum(["allowed", "denied"]);
export type FilesAccess = z.infer<typeof filesAccessSchema>;

/** Stands for a file that a search found. No path crosses the bridge. */
const fileHandleSchema = textSchema(1, 64);

const fileSearchSchema = recordSchema(() => ({
  access: filesAccessSchema,
  files: listSchema(
    z.strictObject({
      id: fileHandleSchema,
      name: textSchema(1, 255),
      /** As seen from the home folder, which is "~". */
      folder: textSchema(0, 1024),
      /** The extension, in lower case. */
      kind: z.nullable(textSchema(0, 32)),
      modified: z.nullable(textSchema(0, 40)),
      size: z.nullable(integerSchema(0)),
    }),
    25,
  ),
}));
export type FileSearch = ValueOf<typeof fileSearchSchema>;

export const fileTextLimit = 100_000;
const fileTextSchema = recordSchema(() => ({
  access: filesAccessSchema,
  /** The handle is one that a search gave out, and its file can still be read. */
  found: z.boolean(),
  name: z.nullable(textSchema(0, 255)),
  /** Null also for a file that holds no text. */
  text: z.nullable(textSchema(0, fileTextLimit)),
  truncated: z.boolean(),
}));
export type FileText = ValueOf<typeof fileTextSchema>;

export const filesOperations = {
  getFilesAccess: invokeOp({
    channel: "duvo:files-access",
    access: "main",
    capability: "files",
    input: emptyRequestSchema,
    output: filesAccessSchema,
  }),
  openFilesSettings: invokeOp({
    channel: "duvo:files-settings",
    access: "main",
    capability: "files",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Takes the words and the most matches wanted. */
  searchFiles: invokeOp({
    channel: "duvo:files-search",
    access: "main",
    capability: "files",
    input: z.tuple([trimmedTextSchema(1, 200), integerSchema(1, 25)]),
    output: fileSearchSchema,
  }),
  readFoundFile: invokeOp({
    channel: "duvo:files-read",
    access: "main",
    capability: "files",
    input: z.tuple([fileHandleSchema]),
    output: fileTextSchema,
  }),
};
