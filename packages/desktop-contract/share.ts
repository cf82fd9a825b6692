import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { nothingSchema } from "./shared-records";
import { patternSchema, textSchema } from "./value-schemas";

const sharedTextSchema = textSchema(1, 4000);
const phoneNumberSchema = patternSchema(/^\+[1-9]\d{1,14}$/);

/** What the system's composer answers the host. */
export const composeMessageResultSchema = z.object({ opened: z.boolean() });

export const shareOperations = {
  /** Opens the system's share menu over the application window. */
  share: invokeOp({
    channel: "duvo:share",
    access: "main",
    capability: "share",
    input: z.tuple([sharedTextSchema]),
    output: nothingSchema,
  }),
  /** Opens the system's Messages composer, addressed and filled in. */
  composeMessage: invokeOp({
    channel: "duvo:compose-message",
    access: "main",
    capability: "compose-message",
    input: z.tuple([phoneNumberSchema, sharedTextSchema]),
    output: nothingSchema,
  }),
};
