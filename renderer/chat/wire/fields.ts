// The pieces that the chat's schemas are made of.
import * as z from "zod/mini";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import {
  dropUnreadablePart,
  enumWithFallback,
  readableTexts,
  skipUnreadableEntries,
} from "@/renderer/platform/api/wire-schemas";
import { personSchema, readableLine, withAbsolutePicture } from "@/renderer/platform/people/person";

export type Schema<Output> = z.core.$ZodType<Output>;

/** For schemas that resolve addresses: builds each once for an API base, however many clients ask. */
export function perBaseUrl<Value>(build: (baseUrl: string) => Value): (baseUrl: string) => Value {
  const built = new Map<string, Value>();
  return (baseUrl) => {
    const value = built.get(baseUrl) ?? build(baseUrl);
    built.set(baseUrl, value);
    return value;
  };
}

export function mapped<Input, Output>(schema: Schema<Input>, map: (value: Input) => Output) {
  return z.pipe(schema, z.transform(map));
}

export const id = z.string().check(z.minLength(1));
export const optionalId = z.optional(mapped(z.string(), (text) => text || undefined));
export const time = z.pipe(
  mapped(z.string(), (text) => new Date(text)),
  z.date(),
);
/** For what is worth showing without its time. Counts as older than all else. */
export const timeOrLongAgo = z._default(time, () => new Date(0));
export const count = z.int().check(z.nonnegative());
export const pixels = z.int().check(z.positive());

export const textOrEmpty = z._default(z.string(), "");
/** What somebody called a chat. */
export const lineOrEmpty = mapped(textOrEmpty, readableLine);
export const countOrZero = z._default(count, 0);
export const flag = z._default(z.boolean(), false);
export const texts = orNone(readableTexts);

/** A list that may be missing, without the entries that don't read. */
export function listOf<Output>(part: string, entry: Schema<Output>) {
  return orNone(skipUnreadableEntries(part, entry));
}

/** A part that a `wireRecord` can do without when it doesn't read. A `lenientRecord` takes `z.optional` instead. */
export function optionalPart<Output>(part: string, schema: Schema<Output>) {
  return z.optional(mapped(dropUnreadablePart(part, schema), (value) => value ?? undefined));
}

/** A missing word reads like an unknown one. */
export function wordOr<const Word extends string, const Fallback extends string>(
  part: string,
  words: readonly Word[],
  fallback: Fallback,
) {
  return z.prefault(
    enumWithFallback<Word | Fallback, Fallback>(part, [...words, fallback], fallback),
    fallback,
  );
}

/** A field of which this build knows one value; any other reads as absent. */
export function onlyWord<const Word extends string>(word: Word) {
  return z.optional(mapped(z.unknown(), (value): Word | undefined => (value === word ? word : undefined)));
}

/** Made absolute. Only web addresses read, since these end up in links and pictures. */
export const address = perBaseUrl((baseUrl) =>
  z.pipe(
    mapped(z.string(), (text) => resolveAddress(text, baseUrl)),
    z.string(),
  ),
);

export const optionalAddress = perBaseUrl((baseUrl) =>
  z.optional(mapped(z.string(), (text) => resolveAddress(text, baseUrl))),
);

export const person = perBaseUrl((baseUrl) =>
  mapped(personSchema, (read) => withAbsolutePicture(read, baseUrl)),
);

function orNone<Entry>(list: Schema<Entry[]>) {
  return z._default(list, () => []);
}
