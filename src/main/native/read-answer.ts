import * as z from "zod/mini";

const failureSchema = z.object({ failed: z.string() });

/** The module doesn't throw what it couldn't do, but answers the reason, which the error gives behind `refusal`. */
export function parseAnswer(refusal: string, answer: unknown): unknown {
  const value: unknown = typeof answer === "string" ? JSON.parse(answer) : answer;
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
