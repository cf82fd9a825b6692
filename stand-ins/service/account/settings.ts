/*
 * Serves settings common to all clients, and one switch of each account's own. The common records
 * are returned to the caller as the same objects that the routes read, so a change made in either
 * place shows in the next answer.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import type { Routes } from "@/stand-ins/service/routes";

/** What the service tells every client. A test changes the records in place. */
export type ClientSettings = Readonly<{
  config: { chat_permissions_enabled: boolean; gif_messages_enabled: boolean };
  /** Older clients are no longer served. */
  updateStatus: { min_supported_version: string };
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

/** The switches that the service keeps for all clients, and those of one account. */
export function addSettings({ routes, accounts }: Needs): ClientSettings {
  const settings: ClientSettings = {
    config: { chat_permissions_enabled: true, gif_messages_enabled: true },
    updateStatus: { min_supported_version: "0.0.0" },
  };
  const emailSuggestions = new Map<Account, boolean>();

  routes.on("GET api/v1/client-config", (request) => {
    accounts.signedIn(request);
    return settings.config;
  });
  routes.on("GET api/v1/client/update-status", ({ headers }) => {
    const { min_supported_version } = settings.updateStatus;
    // Compares runs of digits as numbers, so "2.10.0" comes after "2.9.0", which plain text order
    // would reverse.
    const byNumber = new Intl.Collator("en", { numeric: true });
    // A missing header becomes the text "undefined", which sorts after digits, so such a client
    // isn't asked to update.
    const version = String(headers["x-app-version"]);
    return { update_required: byNumber.compare(version, min_supported_version) < 0, min_supported_version };
  });
  // Merges into the existing object, as a replacement would cut off those who hold it. Fields that
  // aren't sent keep their values.
  routes.on("POST stand-in/client-config", ({ body }) => Object.assign(settings.config, body));
  routes.on("POST stand-in/update-status", ({ body }) => Object.assign(settings.updateStatus, body));

  // On until the account has chosen otherwise. A stored false stays false, since `??` replaces
  // only a missing value.
  routes.on("GET api/v1/me/email-suggestions", (request) => ({
    enabled: emailSuggestions.get(accounts.signedIn(request)) ?? true,
  }));
  routes.on("PUT api/v1/me/email-suggestions", (request) => {
    const account = accounts.signedIn(request);
    const { enabled } = readFields(request, { enabled: z.boolean() });
    emailSuggestions.set(account, enabled);
    return { enabled };
  });

  return settings;
}
