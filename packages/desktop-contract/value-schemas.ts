import * as z from "zod/mini";

// Lengths count UTF-16 code units, as `String.length` does.

export const textSchema = (minimum: number, maximum: number) =>
  z.string().check(z.minLength(minimum), z.maxLength(maximum));

/** Longer text is shortened instead of refused. */
export const cutTextSchema = (maximum: number) =>
  z.pipe(
    z.string(),
    z.transform((text: string) => text.slice(0, maximum)),
  );

/** Surrounding white space goes before the bounds apply. */
export const trimmedTextSchema = (minimum: number, maximum: number) =>
  z.string().check(z.trim(), z.minLength(minimum), z.maxLength(maximum));

export const bytesSchema = (maximum: number) =>
  z
    .instanceof(Uint8Array)
    .check(z.refine((bytes: Uint8Array) => bytes.byteLength >= 1 && bytes.byteLength <= maximum));

export const webUrlSchema = z.url({ protocol: /^https?$/ });
export const secureUrlSchema = z.url({ protocol: /^https$/ });

/** The address of a service that a developer may choose in place of the build's. */
export const serverUrlSchema = webUrlSchema.check(
  z.refine((address: string) => !/[?#]/.test(address) && !/^[a-z]+:\/\/[^/]*@/i.test(address), {
    error: "Must not contain credentials, a query, or a fragment",
  }),
);
