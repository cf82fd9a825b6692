import type * as z from "zod/mini";

/** The items that the contract lets through. An odd one costs only itself. */
export const acceptedItems = <Schema extends z.ZodMiniType>(
  items: readonly unknown[],
  schema: Schema,
): z.output<Schema>[] =>
  items.flatMap((item) => {
    const { success, data } = schema.safeParse(item);
    return success ? [data] : [];
  });
