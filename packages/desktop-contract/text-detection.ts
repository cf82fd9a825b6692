import * as z from "zod/mini";
import { invokeOp } from "./operation";
import { listSchema, recordSchema, textSchema, type ValueOf } from "./value-schemas";

/** The most that the host reads: of a longer text, a page sends the beginning. */
export const textDetectionLimit = 20_000;

export const detectedRunSchema = recordSchema(() => ({
  kind: z.enum(["address", "flight"]),
  text: textSchema(1, 500),
}));
export const detectedRunLimit = 100;

/** What the detector found, in reading order and as written. */
const detectedTextSchema = listSchema(detectedRunSchema, detectedRunLimit);
export type DetectedText = ValueOf<typeof detectedTextSchema>;

export const textDetectionOperations = {
  detectText: invokeOp({
    channel: "duvo:text-detection",
    access: "main",
    capability: "text-detection",
    input: z.tuple([textSchema(0, textDetectionLimit)]),
    output: detectedTextSchema,
  }),
};
