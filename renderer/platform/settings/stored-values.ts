import * as z from "zod/mini";

export const storedIdSchema = z.string().check(z.minLength(1));

/** A count, or a moment in epoch milliseconds. */
export const wholeNumberSchema = z.int().check(z.gte(0));
