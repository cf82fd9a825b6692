import * as z from "zod/mini";
import { parseJson } from "@/src/main/files/parse-json";

const failureSchema = z.object({ failed: z.string() });

/** The module doesn't throw what it couldn't do, but answers the reason, which the error gives behind `refusal`. */
export function parseAnswer(refusal: string, answer: unknown): unknown {
  const value = typeof answer === "string" ? parseJson(answer) : answer;
  if (value === undefined && typeof answer === "string")
    throw new Error(`${refusal}: the answer is unreadable`);
  const { data: failure } = failureSchema.safeParse(value);
  if (failure) throw new Error(`${refusal}: ${failure.failed}`);
  return value;
}

export function readAnswer<Schema extends z.ZodMiniType>(
  refusal: string,
  schema: Schema,
  answer: string,
): z.output<Schema> {
  return schema.parse(parseAnswer(refusal, answer));
}
