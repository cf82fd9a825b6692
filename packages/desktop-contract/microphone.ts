import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";

/**
 * "declined" when the person said no to the question that this very request raised, "denied" when access was off
 * before: only the person can turn it on again, in the system's settings.
 */
const microphoneAccessSchema = z.enum(["allowed", "declined", "denied"]);
export type MicrophoneAccess = z.infer<typeof microphoneAccessSchema>;

export const microphoneOperations = {
  /** Lets the system ask the person where it still can. */
  requestMicrophoneAccess: invokeOp({
    channel: "duvo:microphone-access",
    access: "main",
    capability: "microphone",
    input: emptyRequestSchema,
    output: microphoneAccessSchema,
  }),
  openMicrophoneSettings: invokeOp({
    channel: "duvo:microphone-settings",
    access: "main",
    capability: "microphone",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  requestCameraAccess: invokeOp({
    channel: "duvo:camera-access",
    access: "main",
    capability: "microphone",
    input: emptyRequestSchema,
    output: microphoneAccessSchema,
  }),
  openCameraSettings: invokeOp({
    channel: "duvo:camera-settings",
    access: "main",
    capability: "microphone",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
};
