/*
 * Builds the connector services of a session and hands the same set to everyone who asks with the
 * same API client. The first call for a client creates them and later calls find them in a weak
 * map. The account APIs are made first, because the connect attempts run on them. The session's
 * signal is tied to those attempts, so a session that ends cancels what is under way.
 */
import type { QueryClient } from "@tanstack/react-query";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { onAbort } from "@/renderer/platform/async/abort";
import type { CallbackTarget } from "@/renderer/platform/sign-in/connect-callback";
import { type ConnectAttempts, createConnectAttempts } from "./connect-attempts";
import { type ConnectionResourcesApi, createConnectionResourcesApi } from "./connection-resources-api";
import { type ConnectorSetupsApi, createConnectorSetupsApi } from "./connector-setups-api";
import { createDriveFilesApi, type DriveFilesApi } from "./drive-files-api";
import { createNotionPagesApi, type NotionPagesApi } from "./notion-pages-api";
import { createPhoneSourcesApi, type PhoneSourcesApi } from "./phone-sources-api";
import { type ConnectorAccounts, createConnectorAccounts } from "./provider-accounts-api";
import { createServerConnectorsApi, type ServerConnectorsApi } from "./server-connectors-api";
import { createSlackChannelsApi, type SlackChannelsApi } from "./slack-channels-api";

/** What these services need of the account's session. All their requests end with it. */
export type ConnectorSession = Readonly<{
  api: ApiClient;
  queryClient: QueryClient;
  signal: AbortSignal;
  callbackTargets: readonly CallbackTarget[];
}>;

/** Everything about a person's outside accounts. */
export type ConnectorServices = Readonly<{
  accounts: ConnectorAccounts;
  attempts: ConnectAttempts;
  setups: ConnectorSetupsApi;
  server: ServerConnectorsApi;
  phoneSources: PhoneSourcesApi;
  slackChannels: SlackChannelsApi;
  notionPages: NotionPagesApi;
  resources: ConnectionResourcesApi;
  driveFiles: DriveFilesApi;
}>;

/**
 * Keyed by the client object itself, so a session object that is built anew around the same client
 * still finds its services. The weak key lets an entry go once nothing else holds the client.
 */
const servicesByApi = new WeakMap<ApiClient, ConnectorServices>();

/** Made when they are first wanted. Every screen gets the same ones, so that one connect runs at a time. */
export function connectorServices(session: ConnectorSession): ConnectorServices {
  // The first session seen for a client decides: its `signal` and `callbackTargets` are built into
  // the services, and those of a later session with the same client are not looked at. A new
  // signal therefore needs a new client.
  const made = servicesByApi.get(session.api) ?? createConnectorServices(session);
  servicesByApi.set(session.api, made);
  return made;
}

function createConnectorServices({ api, signal, callbackTargets }: ConnectorSession): ConnectorServices {
  const accounts = createConnectorAccounts(api);
  const attempts = createConnectAttempts(accounts, callbackTargets);
  onAbort(signal, attempts.cancel);
  return {
    accounts,
    attempts,
    setups: createConnectorSetupsApi(api),
    server: createServerConnectorsApi(api),
    phoneSources: createPhoneSourcesApi(api),
    slackChannels: createSlackChannelsApi(api),
    notionPages: createNotionPagesApi(api),
    resources: createConnectionResourcesApi(api),
    driveFiles: createDriveFilesApi(api),
  };
}
