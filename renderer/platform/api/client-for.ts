import type { ApiClient } from "./api-client";

const clientsByApi = new WeakMap<ApiClient, Map<unknown, unknown>>();

/**
 * The account's client of one feature, made when first asked for, so that its code loads with the feature. Every
 * screen of the account gets the same one: `clientFor(session.api, createModerationApi)`.
 */
export function clientFor<Client>(api: ApiClient, create: (api: ApiClient) => Client): Client {
  const clients = clientsByApi.get(api) ?? new Map<unknown, unknown>();
  clientsByApi.set(api, clients);
  if (!clients.has(create)) clients.set(create, create(api));
  return clients.get(create) as Client;
}
