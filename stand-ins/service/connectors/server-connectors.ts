import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import { outsideAddress, outsidePage } from "@/stand-ins/service/outside-page";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceRefusal } from "@/stand-ins/service/routes";
import { type Connections, isSameScope, type OutsideAccount, type Scope } from "./connections";

type Needs = Readonly<{ routes: Routes; chatRoutes: ChatRoutes; connections: Connections }>;

type Connector = Readonly<{
  id: string;
  kind?: string;
  title: string;
  summary: string;
  can_connect: boolean;
}>;
type HostedServer = Connector & Readonly<{ scope: Scope }>;
type RemoteConnect = {
  status: "pending" | "connected" | "declined";
  readonly title: string;
  readonly scope: Scope;
  finish(): void;
};

const CONNECTORS: readonly Connector[] = [
  // A client lists the accounts of providers itself.
  { id: "notion", title: "Notion", summary: "Your pages", can_connect: true },
  {
    id: "fieldnotes",
    title: "Fieldnotes",
    summary: "What you wrote down on the way.",
    can_connect: true,
  },
  { id: "harbour", title: "Harbour", summary: "Bookings and invoices.", can_connect: true },
  {
    id: "add_tool_server",
    kind: "mcp_add",
    title: "Add a tool server",
    summary: "Give Vesk tools of your own.",
    can_connect: false,
  },
];

const PATH = "allow";
const MAX_TOOL_SERVERS = 8;

/**
 * The connectors that the service runs itself, and the tool servers that people add by address. The first word of a
 * tool server's host says how it answers: `sign-in`, `key` (which takes every key but “wrong”), `no-sign-in`, `down`, or
 * as one that is open. Returns their entries in the list of all connectors.
 */
export function addServerConnectors({ routes, chatRoutes, connections }: Needs) {
  const { signedIn } = chatRoutes;
  const connects = new Map<string, RemoteConnect>();
  let hosted: readonly HostedServer[] = [];
  /** A tool server goes with its last account. */
  const hostedIn = (scope: Scope) =>
    hosted.filter(({ id, scope: own }) => isSameScope(own, scope) && connections.of(scope, id).length > 0);

  signedIn("POST api/v1/connectors/:connector/connect", (request) => {
    const scope = connections.scopeOf(
      request.account,
      readFields(request, { thread_id: z.string() }).thread_id,
    );
    const { id, title } =
      [...CONNECTORS, ...hostedIn(scope)].find(
        (each) => each.id === request.parameters.connector && each.can_connect,
      ) ?? refuse(404, "connector_not_found");
    return startConnect(title, scope, () => void connections.add(scope, id, accountOf(scope)));
  });

  signedIn("GET api/v1/connectors/:connector/connect/:state", ({ account, parameters }) => {
    const connect = connects.get(parameters.state ?? "");
    if (connect?.scope.owner !== account) refuse(404, "connect_not_found");
    return { status: connect.status };
  });

  signedIn("POST api/v1/mcp-servers", (request) => {
    const { thread_id, url, api_key } = readFields(request, {
      thread_id: z.string(),
      url: z.string(),
      api_key: z.optional(z.string().check(z.minLength(1))),
    });
    const scope = connections.scopeOf(request.account, thread_id);
    if (!URL.canParse(url) || !/^https?:/.test(url)) refuse(400, "invalid_url");
    const { hostname } = new URL(url);
    if (/^(localhost|127\.|\[::1\])/.test(hostname)) refuse(400, "on_this_mac");
    if (hostname === "mcp.notion.com")
      throw new ServiceRefusal(400, { error_code: "use_connector", connector: "notion" });
    if (hostedIn(scope).length >= MAX_TOOL_SERVERS) refuse(400, "limit");

    const [manner] = hostname.split(".");
    if (manner === "down") refuse(400, "unreachable");
    if (api_key === "wrong") refuse(400, "key_refused");
    if ((manner === "key" || manner === "no-sign-in") && !api_key) refuse(400, "sign_in_unsupported");
    const add = () => addHosted(scope, hostname);
    if (manner === "sign-in" && !api_key)
      return { status: "sign_in", ...startConnect(hostname, scope, () => void add()) };
    return { status: "connected", connector: entryOf(add(), scope) };
  });

  routes.on(`GET provider/${PATH}`, ({ query }) => {
    const state = query.get("state") ?? "";
    const connect = connects.get(state) ?? refuse(410, "connect_expired");
    const { title } = connect;
    const answer = query.get("answer");
    if (answer && connect.status === "pending") {
      connect.status = answer === "yes" ? "connected" : "declined";
      if (answer === "yes") connect.finish();
    }
    if (connect.status !== "pending") return outsidePage({ title, text: "You can close this page." });
    const link = (value: string) => `?${new URLSearchParams({ state, answer: value })}`;
    return outsidePage({
      title: `Let Vesk use ${title}`,
      links: [
        { label: "Allow", href: link("yes") },
        { label: "Cancel", href: link("no") },
      ],
    });
  });

  return (scope: Scope) => [...CONNECTORS, ...hostedIn(scope)].map((connector) => entryOf(connector, scope));

  function startConnect(title: string, scope: Scope, finish: () => void) {
    const state = randomUUID();
    connects.set(state, { status: "pending", title, scope, finish });
    return { state, connect_url: outsideAddress(PATH, { state }) };
  }

  function addHosted(scope: Scope, hostname: string): HostedServer {
    const id = `mcp-${randomUUID()}`;
    const server = { id, kind: "mcp_server", title: hostname, summary: "", can_connect: true, scope };
    hosted = [...hosted, server];
    connections.add(scope, id, accountOf(scope));
    return server;
  }

  function entryOf({ id, kind, title, summary, can_connect }: Connector, scope: Scope) {
    return { id, kind, title, summary, icon_url: null, accounts: connections.of(scope, id), can_connect };
  }
}

function accountOf({ owner }: Scope): OutsideAccount {
  const { username, display_name } = owner;
  return {
    handle: username,
    label: display_name ?? username,
    email: "",
    permissions: [],
    status: "connected",
  };
}
