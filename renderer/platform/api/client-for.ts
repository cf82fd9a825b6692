import { oncePer } from "@/renderer/platform/state/once-per";
import type { ApiClient } from "./api-client";

const clientsOf = /* @__PURE__ */ oncePer((api: ApiClient) =>
  oncePer((create: (api: ApiClient) => unknown) => create(api)),
);

/**
 * The account's client of one feature, made when first asked for, so that its code loads with the feature. Every
 * screen of the account gets the same one: `clientFor(session.api, createModerationApi)`.
 */
export function clientFor<Client>(api: ApiClient, create: (api: ApiClient) => Client): Client {
  return clientsOf(api)(create) as Client;
}
