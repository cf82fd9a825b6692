/*
 * Plays a tool server and its sign-in inside the test process, so that no port is opened. Requests
 * enter through `fetch`, which serves the sign-in pages by path and passes the rest to the message
 * handler once the bearer token is among `accepted`. Grants fill that set, while `ran` and
 * `refreshes` record what arrived. Since `answers` is read at each request, a test can change the
 * server's behavior between two steps.
 */
import type { McpServerSpec } from "@/src/main/tool-servers/records";

type Message = Readonly<{
  id?: number;
  method: string;
  params?: { name?: string; protocolVersion?: string };
}>;

/** A tool server with a sign-in that grants tokens which refresh. A test changes its answers as it goes. */
export function createScriptedServer(id: string) {
  const origin = `http://${id}.localhost:3000`;
  const answers = {
    isRunning: true,
    tools: ["read", "write"],
    /** What tools and refreshes wait for. */
    result: Promise.resolve(),
    refreshStatus: 200,
    lifetimeS: 3600,
  };
  /** The tokens that it takes, and the empty one for a client without any. */
  const accepted = new Set<string>();
  const ran: string[] = [];
  const refreshes: string[] = [];
  let granted = 0;

  // Each grant replaces the one before: after the second, only access-2 is taken and access-1 gets
  // a 401.
  const grant = () => {
    granted++;
    accepted.clear();
    accepted.add(`access-${granted}`);
    return Response.json({
      access_token: `access-${granted}`,
      refresh_token: `refresh-${granted}`,
      expires_in: answers.lifetimeS,
    });
  };

  const pages: Record<string, (body: string) => Response | Promise<Response>> = {
    "/.well-known/oauth-authorization-server": () =>
      Response.json({
        authorization_endpoint: "/authorize",
        token_endpoint: "/token",
        registration_endpoint: "/register",
        grant_types_supported: ["authorization_code", "refresh_token"],
      }),
    "/register": () => Response.json({ client_id: "vesk" }),
    async "/token"(body) {
      const used = new URLSearchParams(body).get("refresh_token");
      if (!used) return grant();
      // Noted before the wait, so a test can see that a refresh has arrived while its answer is
      // still held back.
      refreshes.push(used);
      await answers.result;
      return answers.refreshStatus === 200 ? grant() : new Response(null, { status: answers.refreshStatus });
    },
  };

  async function answerMessage({ id: request, method, params }: Message, signal?: AbortSignal | null) {
    const reply = (result: object) => Response.json({ jsonrpc: "2.0", id: request, result });
    // A message without an id is a notification in JSON-RPC, which gets no reply body.
    if (request === undefined) return new Response(null, { status: 202 });
    if (method === "initialize") {
      const { protocolVersion } = params ?? {};
      return reply({ protocolVersion, capabilities: { tools: {} }, serverInfo: { name: id, version: "1" } });
    }
    if (method === "tools/list") {
      return reply({ tools: answers.tools.map((name) => ({ name, inputSchema: { type: "object" } })) });
    }
    ran.push(params?.name ?? "");
    // Numbered on arrival, not on completion: a call held back as "write 1" keeps that text even
    // when "write 2" is answered first.
    const text = `${params?.name} ${ran.length}`;
    // An abort has to reject here, as it does with a real fetch; otherwise a call on a held result
    // would hang after its end.
    await Promise.race([
      answers.result,
      new Promise((_, reject) => signal?.addEventListener("abort", () => reject(signal.reason))),
    ]);
    return reply({ content: [{ type: "text", text }] });
  }

  return {
    spec: {
      ...{ id, title: id, endpoint: `${origin}/mcp`, added: false },
      hidden: () => false,
    } satisfies McpServerSpec,
    ...{ answers, accepted, ran, refreshes },
    async fetch(input: string | URL | Request, init?: RequestInit): Promise<Response> {
      const url = new URL(String(input));
      init?.signal?.throwIfAborted();
      if (!answers.isRunning || url.origin !== origin) {
        // Has the shape of Node's own error for a port where nothing listens, with the code in
        // `cause`.
        throw new TypeError("fetch failed", { cause: { code: "ECONNREFUSED" } });
      }
      if (url.pathname !== "/mcp") {
        return (await pages[url.pathname]?.(String(init?.body))) ?? new Response(null, { status: 404 });
      }
      const token = new Headers(init?.headers).get("authorization")?.replace("Bearer ", "") ?? "";
      if (!accepted.has(token)) return new Response(null, { status: 401 });
      return answerMessage(JSON.parse(String(init?.body)), init?.signal);
    },
  };
}

/** Gives consent as soon as the browser shows the page. */
export async function agree(page: string): Promise<void> {
  // The redirect goes out through the global fetch, as a browser's would, and returns the page's
  // `state` unchanged. The code can be anything, because the token page doesn't read it.
  const { searchParams } = new URL(page);
  const redirect = new URL(searchParams.get("redirect_uri") ?? "");
  redirect.search = String(new URLSearchParams({ code: "1", state: searchParams.get("state") ?? "" }));
  await fetch(redirect);
}
