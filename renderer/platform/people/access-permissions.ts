import * as z from "zod/mini";
import { nullishAsUndefined } from "@/renderer/platform/api/wire-schemas";

/** From the least that the assistant may use of a person to the most. */
export const ACCESS_PRESETS = ["minimal", "personalized", "full"] as const;
export type AccessPreset = (typeof ACCESS_PRESETS)[number];

/** What the assistant may use of a person's own data. */
export type AccessPermissions = Readonly<{
  /** These two count only without a memory mode. */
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

const wireSchema = z.looseObject({
  memory: flag,
  persona: flag,
  memory_mode: nullishAsUndefined(z.string()),
  location: flag,
  gmail: flag,
  calendar: flag,
  accounts: z.nullish(z.record(z.string(), texts)),
  devices: z.nullish(texts),
  wallet: z.nullish(texts),
});

export const accessPermissionsSchema = z.pipe(
  z.unknown(),
  z.transform((wire, { issues }): AccessPermissions => {
    const { data } = z.safeParse(wireSchema, wire);
    if (!data) {
      issues.push({ code: "custom", message: "Not a grant's permissions", input: wire });
      return z.NEVER;
    }
    const { memory, persona, memory_mode, location, gmail, calendar, accounts, devices, wallet, ...others } =
      data;
    return {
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
    };
  }),
);

export function permissionsToWire({ others, persona, memoryMode, ...known }: AccessPermissions) {
  return { ...others, ...known, persona: persona ?? null, memory_mode: memoryMode ?? null };
}
