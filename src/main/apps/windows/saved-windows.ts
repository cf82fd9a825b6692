import * as z from "zod/mini";
import { appWindowModeSchema } from "@/packages/desktop-contract/apps";
import { idSchema } from "@/packages/desktop-contract/value-schemas";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { WIDGET_SIDE } from "./window-sizes";

/** More than these are neither written nor opened again. */
const SAVED_WINDOWS = 24;

const savedSide = z.int().check(z.gte(WIDGET_SIDE));
const savedWindow = z.strictObject({
  threadId: idSchema,
  appId: idSchema,
  bounds: z.strictObject({ x: z.int(), y: z.int(), width: savedSide, height: savedSide }),
  /** Earlier versions had only the full app, and didn't say so. */
  mode: z.optional(appWindowModeSchema),
  appSize: z.optional(z.strictObject({ width: savedSide, height: savedSide })),
});

/** A popped-out window as the next run opens it again. */
export type SavedWindow = z.infer<typeof savedWindow>;

export function readSavedWindows(file: string): readonly SavedWindow[] {
  const saved = readJsonFile(file, z.array(z.unknown())) ?? [];
  return lastWindows(saved.flatMap((value) => savedWindow.safeParse(value).data ?? []));
}

export const lastWindows = (windows: readonly SavedWindow[]) => windows.slice(-SAVED_WINDOWS);
