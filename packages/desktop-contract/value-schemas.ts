import * as z from "zod/mini";

/**
 * What a schema yields, as both sides hold it: a value is copied on its way across, so neither side has a reason
 * to change one.
 */
export type ValueOf<Schema extends z.ZodMiniType> = Immutable<z.output<Schema>>;

export type Immutable<Value> = unknown extends Value
  ? Value
  : Value extends Uint8Array
    ? Value
    : { readonly [Key in keyof Value]: Immutable<Value[Key]> };

/**
 * A record that refuses fields it doesn't list. A start uses few of the records that it loads, so the schemas of the
 * fields are made only when the first value is checked. A record inside `fields` waits with them, and can be a
 * plain `z.strictObject`.
 */
export const recordSchema = <Fields extends z.core.$ZodLooseShape>(fields: () => Fields) =>
  z.lazy(() => z.strictObject(fields()));

export const listSchema = <Item extends z.ZodMiniType>(item: Item, maximum: number) =>
  z.array(item).check(z.maxLength(maximum));

/** Counts UTF-16 code units, as `String.length` does. The library's own bounds count an emoji's two as one. */
export const textLength = (minimum: number, maximum: number) =>
  z.refine<string>((text) => text.length >= minimum && text.length <= maximum, {
    error: `Must have ${minimum} to ${maximum} characters`,
  });

export const textSchema = (minimum: number, maximum: number) =>
  z.string().check(textLength(minimum, maximum));

/** Longer text is shortened instead of refused, also where that cuts an emoji in two. */
export const cutTextSchema = (maximum: number) =>
  z.string().check(z.overwrite((text: string) => text.slice(0, maximum).toWellFormed()));

/** Surrounding white space goes before the bounds apply. */
export const trimmedTextSchema = (minimum: number, maximum: number) =>
  z.string().check(z.trim(), textLength(minimum, maximum));

export const patternSchema = (pattern: RegExp) => z.string().check(z.regex(pattern));

/** The form of the ids that the service gives out. */
export const idSchema = patternSchema(/^[\w-]{1,128}$/);

/** A country, as two capital letters. */
export const regionSchema = patternSchema(/^[A-Z]{2}$/);

export const integerSchema = (minimum: number, maximum = Number.MAX_SAFE_INTEGER) =>
  z.int().check(z.gte(minimum), z.lte(maximum));

export const bytesSchema = (minimum: number, maximum: number) =>
  z.custom<Uint8Array<ArrayBuffer>, Uint8Array>(
    (value) => value instanceof Uint8Array && value.byteLength >= minimum && value.byteLength <= maximum,
  );

/** A JPEG as the host makes it for the composer or the assistant. */
export const pictureSchema = bytesSchema(1, 20 * 1024 * 1024);

/** A file that crosses as Base64 text. */
export const base64Schema = (maximumBytes: number) =>
  patternSchema(/^[A-Za-z\d+/]*={0,2}$/).check(z.maxLength(Math.ceil(maximumBytes / 3) * 4));

/** A PNG as an address that an image element takes. */
export const pngAddressSchema = (maximum: number) =>
  z.string().check(z.startsWith("data:image/png;base64,"), textLength(0, maximum));

export const webUrlSchema = z.url({ protocol: /^https?$/ });
export const secureUrlSchema = z.url({ protocol: /^https$/ });
