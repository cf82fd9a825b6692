import * as z from "zod/mini";
import { secureUrlSchema } from "@/packages/desktop-contract/value-schemas";
import { orAbsent, someText, wireRecord } from "@/renderer/platform/api/wire-schemas";

/** A connector that is set up with a code, which the person takes to the provider's page or brings back from it. */
export type ConnectorSetupEntry = Readonly<{
  id: string;
  title: string;
  summary: string;
  iconUrl?: string;
  connected: boolean;
}>;

/** How a running setup stands. */
export type SetupProgress = Readonly<{
  /** Names the setup. */
  state: string;
  /** `preparing`, `waiting`, `verifying` or `connected`. Any other means that it ended without connecting. */
  status: string;
  /** Where the person signs in. */
  connectUrl?: string;
  /** What the person types there. */
  userCode?: string;
  /** It waits for a code that the provider's page shows. */
  acceptsCode: boolean;
}>;

const setupEntrySchema = z.pipe(
  z.object({
    id: someText,
    title: z.string(),
    summary: z.catch(z.string(), ""),
    icon_url: orAbsent(secureUrlSchema),
    setup: z.literal("code"),
    setup_connected: z.catch(z.boolean(), false),
  }),
  z.transform(
    ({ id, title, summary, icon_url, setup_connected }): ConnectorSetupEntry => ({
      id,
      title,
      summary,
      iconUrl: icon_url,
      connected: setup_connected,
    }),
  ),
);

/** Nothing for every other kind of connector. */
export function toConnectorSetupEntry(entry: unknown): ConnectorSetupEntry | undefined {
  return setupEntrySchema.safeParse(entry).data;
}

export const setupProgressSchema = wireRecord({
  state: someText,
  status: z.string(),
  connectUrl: z.optional(secureUrlSchema),
  userCode: z.optional(z.string()),
  acceptsCode: z.boolean(),
});
