// What the readers of flights and hotels share.
import * as z from "zod/mini";
import { mapped, time } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { readLocalTime } from "@/renderer/platform/localization/local-time";
import type { ToolSnapshot } from "@/renderer/transcript/tools/tool-card";
import { currency } from "./lenient-fields";

/** In the currency's own unit, as a number or a decimal text. */
export const amount = z.pipe(
  mapped(z.union([z.number(), z.string().check(z.regex(/^-?\d{1,12}(?:\.\d{1,6})?$/))]), Number),
  z.number(),
);

/** A day as the calendar at the place shows it. */
export const localDay = z.pipe(mapped(z.string(), readLocalTime), z.date());

/** When a person's own calendar and clock matter. */
export const optionalTime = orAbsent(time);

export const price = wireRecord({ total: amount, currency, taxesIncluded: orAbsent(z.boolean()) });

/** Results about one booking are the same card, which moves on with each. */
export function bookingSnapshot([booking, ...others]: readonly Readonly<{ id: string; status: string }>[]):
  | ToolSnapshot
  | undefined {
  if (!booking || others.length > 0) return undefined;
  return { key: booking.id, terminal: booking.status === "cancelled" };
}
