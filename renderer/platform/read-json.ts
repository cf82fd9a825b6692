import * as z from "zod/mini";

/** Nothing for a text that is missing, is no JSON or doesn't fit. */
export function readJson<Output>(
  schema: z.core.$ZodType<Output>,
  text: string | null | undefined,
): Output | undefined {
  if (!text) return undefined;
  try {
    return z.safeParse(schema, JSON.parse(text)).data;
  } catch {
    return undefined;
  }
}
