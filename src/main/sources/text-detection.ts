/*
 * Has the native part find runs in a text, and passes on those that fit the contract's schema, up
 * to its limit. An answer that is no list counts as nothing found, but one that is no JSON
 * rejects.
 */
import {
  type DetectedText,
  detectedRunLimit,
  detectedRunSchema,
} from "@/packages/desktop-contract/text-detection";
import type { NativePart } from "@/src/main/native/native-module";
import { acceptedItems } from "./accepted-items";

export type TextDetection = Readonly<{ detect(text: string): Promise<DetectedText> }>;

export function createTextDetection(native: NativePart<"textDetection">): TextDetection {
  return {
    async detect(text) {
      const runs: unknown = JSON.parse(await native.detectText(text));
      return Array.isArray(runs) ? acceptedItems(runs, detectedRunSchema).slice(0, detectedRunLimit) : [];
    },
  };
}
