import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { nameOfCaller } from "@/renderer/chat/model/person-names";
import { dropUnreadablePart, someText, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { readableName } from "@/renderer/platform/people/person";

const log = createLogger("connected-agents");

/** A coding agent that reaches the person's chats, by its access token. */
export type ConnectedAgent = Readonly<{
  id: string;
  label: string;
  createdAt: string;
  lastUsedAt?: string;
  /** The program that uses the token, with its version. */
  client: string | undefined;
  canWrite: boolean;
  /** Also those in which it isn't itself. */
  allChats: boolean;
}>;

const agentTokenSchema = z.pipe(
  wireRecord({
    id: someText,
    label: z.string(),
    createdAt: z.string(),
    lastUsedAt: z.optional(z.string()),
    client: dropUnreadablePart(
      "mcp_tokens.client",
      z.object({ name: someText, version: z.nullish(z.string()) }),
    ),
    scopes: dropUnreadablePart("mcp_tokens.scopes", z.array(z.string())),
  }),
  z.transform(
    ({ client, scopes, ...agent }): ConnectedAgent => ({
      ...agent,
      client: client ? [client.name, client.version].filter(Boolean).join(" ") : undefined,
      canWrite: scopes?.includes("write") ?? true,
      allChats: scopes?.includes("chats") ?? false,
    }),
  ),
);

const agentTokenListSchema = z.pipe(
  z.array(z.unknown()),
  z.transform((entries) => entries.flatMap(readAgent)),
);

export const agentTokensResponseSchema = z.union([
  agentTokenListSchema,
  z.pipe(
    z.object({ tokens: agentTokenListSchema }),
    z.transform(({ tokens }) => tokens),
  ),
]);

function readAgent(entry: unknown): ConnectedAgent[] {
  const { data, error } = agentTokenSchema.safeParse(entry);
  if (data) return [data];
  const id = z.object({ id: z.string() }).safeParse(entry).data?.id;
  log.warning("Skipped an agent this build cannot read", { error, metadata: { id } });
  return [];
}

export type AgentScope = "read" | "write" | "chats";

/** A coding agent asks whether it may connect. */
export type AgentConnectRequest = Readonly<{
  id: string;
  clientName: string;
  scopes: readonly AgentScope[];
  asksAllChats: boolean;
  /** Where the browser goes with the answer. */
  redirectHost: string;
}>;

const agentScopesSchema = z.array(z.enum(["read", "write"])).check(z.minLength(1));

export const agentConnectRequestSchema = z.pipe(
  wireRecord({
    id: someText,
    client_name: someText,
    scopes: agentScopesSchema,
    asks_all_chats: z._default(z.boolean(), false),
    redirect_host: z.string(),
  }),
  z.transform(
    ({ id, client_name, scopes, asks_all_chats, redirect_host }): AgentConnectRequest => ({
      id,
      // What it calls itself is its own word.
      clientName: nameOfCaller(readableName(client_name), id) || redirect_host,
      scopes,
      asksAllChats: asks_all_chats,
      redirectHost: redirect_host,
    }),
  ),
);

/** Where the person's browser tells the agent what they answered. */
export const agentConnectRedirectSchema = z.object({ redirect: z.url() });
