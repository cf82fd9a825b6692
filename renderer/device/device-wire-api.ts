import * as z from "zod/mini";
import type { ContactRecord } from "@/packages/desktop-contract/contacts";
import type { McpTool } from "@/packages/desktop-contract/local-tool-servers";
import type { MessagesAffinity } from "@/packages/desktop-contract/messages";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { type DeviceCall, deviceCallSchema } from "./device-call";

export type DeviceCallAnswer = Readonly<{
  /** `ok` also when the source said that it may not be used. */
  status: "ok" | "cancelled";
  result: Readonly<Record<string, unknown>>;
}>;

/** What the assistant can use of this computer. A source that is absent counts as denied. */
export type DesktopSourcesReport = Readonly<{
  screen: "allowed" | "denied";
  files: "allowed" | "denied";
  notes?: "allowed";
  messages?: "allowed";
  /** Switched on by the person, and refused by the system. */
  blocked?: readonly string[];
}>;

export type ContactsStatus = "full" | "not_determined" | "denied" | "sharing_off";

/** How the service can find people the person knows. */
export type DiscoveryContact = Readonly<{
  id: string;
  name: string | null;
  phones: readonly string[];
  emails: readonly string[];
}>;

export type ContactsReport = Readonly<{
  status: ContactsStatus;
  /** `replace` holds the whole book, `delta` only the status. */
  mode: "replace" | "delta";
}> &
  Readonly<
    | { contacts: readonly ContactRecord[]; purpose?: never; thread_id?: string; tool_call_id?: string }
    | { contacts: readonly DiscoveryContact[]; purpose: "discovery" }
  >;

export type MessagesAffinityReport = Readonly<{
  status: "on" | "off";
  people: Extract<MessagesAffinity, { access: "allowed" }>["people"];
}>;

export type McpCatalogueReport = Readonly<{
  servers: readonly Readonly<{
    id: string;
    title: string;
    status: "connected" | "needs_reconnect";
    catalog_hash: string;
    tools: readonly (Pick<McpTool, "name" | "title" | "description" | "annotations"> &
      Readonly<{ input_schema: McpTool["inputSchema"] }>)[];
  }>[];
}>;

export type DeviceWireApi = ReturnType<typeof createDeviceWireApi>;

const CONTACTS_TIMEOUT_MS = 120_000;

/** What the service hears of this computer and asks of it. `api` has the account's credentials. */
export function createDeviceWireApi(api: ApiClient) {
  const put = (path: string, body: object, signal: AbortSignal, timeoutMs?: number): Promise<void> =>
    api.send({ method: "PUT", path, body, signal, timeoutMs, ...NO_ANSWER });

  return {
    report: (report: DesktopSourcesReport, signal: AbortSignal) => put("api/v1/me/desktop", report, signal),
    reportReminders: (status: "allowed" | "denied", signal: AbortSignal) =>
      put("api/v1/me/reminders", { status }, signal),
    reportContacts: (report: ContactsReport, signal: AbortSignal) =>
      put("api/v1/me/contacts", report, signal, CONTACTS_TIMEOUT_MS),
    reportAffinity: (report: MessagesAffinityReport, signal: AbortSignal) =>
      put("api/v1/me/affinity/mac_messages", report, signal),
    reportMcp: (report: McpCatalogueReport, signal: AbortSignal) =>
      put("api/v1/me/desktop/mcp", report, signal),

    async contactsAvailable(signal: AbortSignal): Promise<boolean> {
      const path = "api/v1/me/contacts/availability";
      return (await api.send({ method: "GET", path, signal, response: availability })).enabled;
    },

    /** `isPrivate` keeps the answer out of what the service remembers. */
    answer(callId: string, answer: DeviceCallAnswer, signal: AbortSignal, isPrivate: boolean): Promise<void> {
      const path = apiPath`api/v1/me/device-calls/${callId}`;
      return api.send({
        method: "POST",
        path: isPrivate ? `${path}/private-v1` : path,
        body: answer,
        signal,
        ...NO_ANSWER,
      });
    },

    /** Those that the service still waits for. */
    async openCalls(signal: AbortSignal): Promise<readonly DeviceCall[]> {
      const path = "api/v1/me/device-calls";
      const query = { state: "open" };
      return (await api.send({ method: "GET", path, query, signal, response: openCalls })).calls;
    },
  };
}

const availability = z.object({ enabled: z.boolean() });

const openCalls = z.object({
  calls: z.pipe(
    z.array(z.unknown()),
    z.transform((calls) => calls.flatMap((call) => deviceCallSchema.safeParse(call).data ?? [])),
  ),
});
