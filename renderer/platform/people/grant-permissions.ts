import * as z from "zod/mini";
import { nullishAsUndefined } from "@/renderer/platform/api/wire-schemas";

/** What the assistant may use of a person's own data. */
export type GrantPermissions = Readonly<{
  memory: boolean;
  persona?: boolean;
  memoryMode?: string;
  location: boolean;
  gmail: boolean;
  calendar: boolean;
  /** The handles of connector accounts, by source. */
  accounts: Readonly<Record<string, readonly string[]>>;
  devices: readonly string[];
  wallet: readonly string[];
  /** Permissions that this build doesn't know, kept so that saving the rest doesn't take them back. */
  others: Readonly<Record<string, unknown>>;
}>;

const flag = nullishAsUndefined(z.boolean());
const texts = z.array(z.string());

export const grantPermissionsSchema = z.pipe(
  z.looseObject({
    memory: flag,
    persona: flag,
    memory_mode: nullishAsUndefined(z.string()),
    location: flag,
    gmail: flag,
    calendar: flag,
    accounts: z.nullish(z.record(z.string(), texts)),
    devices: z.nullish(texts),
    wallet: z.nullish(texts),
  }),
  z.transform(
    ({
      memory,
      persona,
      memory_mode,
      location,
      gmail,
      calendar,
      accounts,
      devices,
      wallet,
      ...others
    }): GrantPermissions => ({
      memory: memory ?? false,
      persona,
      memoryMode: memory_mode,
      location: location ?? false,
      gmail: gmail ?? false,
      calendar: calendar ?? false,
      accounts: accounts ?? {},
      devices: devices ?? [],
      wallet: wallet ?? [],
      others,
    }),
  ),
);
