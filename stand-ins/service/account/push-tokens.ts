/*
 * Stores one push token for each account, together with the notification settings sent with it.
 * The returned map is the one that the routes change, so its holder sees every later save and
 * deletion, but can't write to it by its type.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import type { Routes } from "@/stand-ins/service/routes";

/** Where the service would push an account's messages, by account id. */
export type PushTokens = ReadonlyMap<string, PushToken>;
type PushToken = Readonly<{ token: string; notification_settings?: Readonly<Record<string, unknown>> }>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

export function addPushTokens({ routes, accounts }: Needs): PushTokens {
  const tokens = new Map<Account["id"], PushToken>();

  routes.on("POST api/v1/push/save-token", (request) => {
    const { id } = accounts.signedIn(request);
    const fields = readFields(request, {
      token: z.string().check(z.regex(/^[\da-f]{64,200}$/)),
      workspace_invitations: z.optional(z.boolean()),
      notification_settings: z.optional(z.record(z.string(), z.unknown())),
    });
    // Replaces the whole entry: a new save without `notification_settings` drops the earlier ones.
    tokens.set(id, fields);
    return { saved: true };
  });
  // With nothing stored, the answer is `deleted: false` and no error.
  routes.on("DELETE api/v1/push/device", (request) => ({
    deleted: tokens.delete(accounts.signedIn(request).id),
  }));

  return tokens;
}
