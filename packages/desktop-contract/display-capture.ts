import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { accessDeniedSchema, allowedSchema, emptyRequestSchema, nothingSchema } from "./shared-records";
import { listSchema, pngAddressSchema, recordSchema, textSchema, type ValueOf } from "./value-schemas";

const sourceIdSchema = textSchema(1, 256);
const pictureSchema = z.optional(pngAddressSchema(131_072));

const displaySourceSchema = recordSchema(() => ({
  id: sourceIdSchema,
  kind: z.enum(["screen", "window"]),
  name: textSchema(0, 300),
  thumbnail: pictureSchema,
  /** Of the application that owns the window. */
  appIcon: pictureSchema,
}));
export type DisplaySource = ValueOf<typeof displaySourceSchema>;

export const displaySourcesSchema = z.discriminatedUnion("access", [
  recordSchema(() => ({ access: allowedSchema, sources: listSchema(displaySourceSchema, 80) })),
  accessDeniedSchema,
  /** Nobody is signed in, or the sources couldn't be listed. */
  recordSchema(() => ({ access: z.literal("unavailable") })),
]);
export type DisplaySources = ValueOf<typeof displaySourcesSchema>;

/** Drawn by the page for one capture. */
const requestIdSchema = z.uuid();
const displayCaptureRequestSchema = recordSchema(() => ({
  sourceId: sourceIdSchema,
  requestId: requestIdSchema,
}));
export type DisplayCaptureRequest = ValueOf<typeof displayCaptureRequestSchema>;

export const displayCaptureOperations = {
  listDisplaySources: invokeOp({
    channel: "duvo:display-sources",
    access: "main",
    capability: "display-capture",
    input: emptyRequestSchema,
    output: displaySourcesSchema,
  }),
  /** Lets the page's next screen capture take the chosen source. */
  prepareDisplayCapture: invokeOp({
    channel: "duvo:display-prepare",
    access: "main",
    capability: "display-capture",
    input: z.tuple([displayCaptureRequestSchema]),
    output: nothingSchema,
  }),
  /** Takes the choice back, unless another request has replaced it. */
  cancelDisplayCapture: invokeOp({
    channel: "duvo:display-cancel",
    access: "main",
    capability: "display-capture",
    input: z.tuple([requestIdSchema]),
    output: nothingSchema,
  }),
  openDisplaySettings: invokeOp({
    channel: "duvo:display-settings",
    access: "main",
    capability: "display-capture",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
};
