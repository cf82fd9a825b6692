import * as z from "zod/mini";
import { eventOp, invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import { recordSchema, textSchema, type ValueOf } from "./value-schemas";

const updateVersionSchema = textSchema(1, 64);

const arrivalSchema = z.nullable(
  z.discriminatedUnion("kind", [
    recordSchema(() => ({ kind: z.literal("installed") })),
    recordSchema(() => ({ kind: z.literal("updated"), version: updateVersionSchema })),
  ]),
);
export type Arrival = NonNullable<ValueOf<typeof arrivalSchema>>;

/** Whether the service no longer talks to this version. The update `waits` while an app holds text that would be missed. */
const updateNeedSchema = z.enum(["none", "waits", "due"]);
export type UpdateNeed = ValueOf<typeof updateNeedSchema>;

export const updatesOperations = {
  /** The version of a downloaded update that waits to be installed. */
  getReadyUpdate: invokeOp({
    channel: "duvo:update-ready",
    access: "main",
    input: emptyRequestSchema,
    output: z.nullable(updateVersionSchema),
  }),
  onUpdateReady: eventOp({
    channel: "duvo:update-ready-changed",
    access: "main",
    payload: updateVersionSchema,
  }),
  /** Restarts into the downloaded update. */
  installUpdate: invokeOp({
    channel: "duvo:update-install",
    access: "main",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  getUpdateRequired: invokeOp({
    channel: "duvo:update-required",
    access: "session",
    input: emptyRequestSchema,
    output: updateNeedSchema,
  }),
  onUpdateRequiredChanged: eventOp({
    channel: "duvo:update-required-changed",
    access: "session",
    payload: updateNeedSchema,
  }),
  /** Restarts into a ready update. Without one it opens the installer's download in the browser and quits. */
  updateNow: invokeOp({
    channel: "duvo:update-now",
    access: "session",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** What is new about this start for the person, answered once. */
  takeArrival: invokeOp({
    channel: "duvo:arrival",
    access: "main",
    input: emptyRequestSchema,
    output: arrivalSchema,
  }),
};
