import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import { listSchema, pictureSchema, recordSchema, textSchema, type ValueOf } from "./value-schemas";

export const screenAccessSchema = z.enum(["allowed", "denied"]);
export type ScreenAccess = z.infer<typeof screenAccessSchema>;

/** The longest side of a screen picture, in pixels: the most of an image that the assistant's model reads. */
export const screenPictureSide = 2048;

const nameSchema = textSchema(0, 300);

export const screenCaptureSchema = recordSchema(() => ({
  access: screenAccessSchema,
  windows: listSchema(z.strictObject({ app: nameSchema, title: nameSchema }), 30),
  picture: z.nullable(
    z.strictObject({
      filename: textSchema(1, 255),
      bytes: pictureSchema,
      app: nameSchema,
      title: nameSchema,
    }),
  ),
}));
export type ScreenCapture = ValueOf<typeof screenCaptureSchema>;

export const screenOperations = {
  getScreenAccess: invokeOp({
    channel: "duvo:screen-access",
    access: "main",
    capability: "screen",
    input: emptyRequestSchema,
    output: screenAccessSchema,
  }),
  requestScreenAccess: invokeOp({
    channel: "duvo:screen-request",
    access: "main",
    capability: "screen",
    input: emptyRequestSchema,
    output: screenAccessSchema,
  }),
  openScreenSettings: invokeOp({
    channel: "duvo:screen-settings",
    access: "main",
    capability: "screen",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Lists the windows and takes one picture, of the named application's window where there is one. */
  captureScreen: invokeOp({
    channel: "duvo:screen-capture",
    access: "main",
    capability: "screen",
    input: z.tuple([z.nullable(textSchema(0, 120))]),
    output: screenCaptureSchema,
  }),
};
