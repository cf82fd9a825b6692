// Schemas that read what a newer service sends without failing the whole answer. `part` names the place in the
// service's data, such as "people.users", for the one warning that it gets.
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";

type Schema<Output> = z.core.$ZodType<Output>;

/**
 * A record of the service. The shape has the record's own names; each is read from its snake_case form, or from
 * the first of its `wireNames` that has a value. Null reads as absent.
 */
export function wireRecord<Shape extends z.core.$ZodLooseShape>(
  shape: Shape,
  wireNames: { [Name in keyof Shape]?: readonly string[] } = {},
) {
  const sources = Object.keys(shape).flatMap((name) =>
    (wireNames[name] ?? [toSnakeCase(name)]).map((wireName) => ({ name, wireName })),
  );
  return z.pipe(
    z.transform((wire: unknown) => {
      if (!isJsonObject(wire)) return wire;
      const renamed: Record<string, unknown> = {};
      for (const { name, wireName } of sources) {
        const value = wire[wireName];
        if (value !== null && value !== undefined) renamed[name] ??= value;
      }
      return renamed;
    }),
    z.object(shape),
  );
}

/** As `wireRecord`, but a value that doesn't read costs only itself, where the record can do without one. */
export function lenientRecord<Shape extends z.core.$ZodLooseShape>(
  shape: Shape,
  wireNames?: { [Name in keyof Shape]?: readonly string[] },
) {
  const lenient = Object.entries(shape).map(([name, schema]) => {
    const orAsAbsent = z.catch(schema, ({ error }) => {
      warnOnce(toSnakeCase(name), "Dropped a part of a message this build cannot read", error);
      return z.parse(schema, undefined);
    });
    return [name, z.safeParse(schema, undefined).success ? orAsAbsent : schema];
  });
  return wireRecord(Object.fromEntries(lenient) as Shape, wireNames);
}

/** A value that doesn't read becomes absent. Null and absence pass as they are. */
export function dropUnreadablePart<Output>(part: string, schema: Schema<Output>) {
  return z.pipe(
    z.optional(z.unknown()),
    z.transform((value): Output | null | undefined => {
      if (value === null || value === undefined) return value;
      const result = z.safeParse(schema, value);
      if (!result.success) warnOnce(part, "Dropped a part of a message this build cannot read", result.error);
      return result.data;
    }),
  );
}

/** As `dropUnreadablePart`, for what nobody needs to hear of. Null reads as absent too. */
export function orAbsent<Output>(schema: Schema<Output>) {
  return z.catch(z.optional(schema), undefined);
}

export function nullishAsUndefined<Output>(schema: Schema<Output>) {
  return z.pipe(
    z.nullish(schema),
    z.transform((value): Output | undefined => value ?? undefined),
  );
}

/** For a value that can be null. Absence reads as null, too. */
export function orNull<Output>(schema: Schema<Output>) {
  return z._default(z.nullable(schema), null);
}

/** A list without the entries that don't read. */
export function skipUnreadableEntries<Output>(part: string, entrySchema: Schema<Output>) {
  return z.pipe(
    z.array(z.unknown()),
    z.transform((entries): Output[] =>
      entries.flatMap((entry) => {
        const result = z.safeParse(entrySchema, entry);
        if (result.success) return [result.data];
        warnOnce(part, "Skipped an entry this build cannot read", result.error);
        return [];
      }),
    ),
  );
}

export function enumWithFallback<const Value extends string, const Fallback extends string>(
  part: string,
  values: readonly Value[],
  fallback: Fallback,
) {
  return z.pipe(
    z.string(),
    z.transform((text): Value | Fallback => {
      const known = values.find((value) => value === text);
      if (known === undefined) warnOnce(part, "Read a value this build does not know as its fallback");
      return known ?? fallback;
    }),
  );
}

export const someText = z.string().check(z.minLength(1));

/** A list without what is no text. */
export const readableTexts = skipUnreadableEntries("texts", z.string());

/** Null, absence and the empty text all read as absent. */
export const optionalText = z.pipe(
  z.nullish(z.string()),
  z.transform((text) => text || undefined),
);

export function isJsonObject(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

function toSnakeCase(name: string): string {
  return name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);
}

const log = createLogger("wire");
const warnedParts = new Set<string>();

function warnOnce(part: string, message: string, error?: Pick<z.core.$ZodError, "issues">): void {
  if (warnedParts.has(part)) return;
  warnedParts.add(part);
  const paths = [...new Set(error?.issues.map(({ path }) => path.join(".")))].filter(Boolean).join(" ");
  log.warning(message, { metadata: paths ? { part, paths } : { part } });
}
