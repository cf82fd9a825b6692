import { readFileSync } from "node:fs";
import type * as z from "zod/mini";

/** A small record that an earlier run saved. One that is missing, unreadable or damaged counts as none. */
export function readJsonFile<Value>(file: string, schema: z.ZodMiniType<Value>): Value | undefined {
  try {
    return schema.parse(JSON.parse(readFileSync(file, "utf8")));
  } catch {
    return undefined;
  }
}
