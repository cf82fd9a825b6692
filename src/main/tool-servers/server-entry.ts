import type {
  McpCall,
  McpCallResult,
  McpConnectResult,
  McpServer,
} from "@/packages/desktop-contract/local-tool-servers";
import type { McpServerSpec, McpToken } from "./records";
import { shownAddress } from "./server-address";
import { type ConsentNeeds, createServerConsent } from "./server-consent";
import { createServerToken } from "./server-token";
import { createServerTools } from "./server-tools";

/** One server, with all that the host holds of it. */
export type McpServerEntry = Readonly<{
  server: McpServerSpec;
  shown(): McpServer;
  /** Reads the token, and asks the server for what is due. */
  refresh(): Promise<void>;
  relist(): Promise<void>;
  connect(): Promise<McpConnectResult>;
  disconnect(): Promise<void>;
  /** Lets the client in with another token, or with none. That it does so doesn't wait for the file. */
  take(token: McpToken | undefined): Promise<void>;
  call(call: McpCall, told: Map<string, string>): Promise<McpCallResult>;
}>;

export function entryOf(server: McpServerSpec, needs: ConsentNeeds): McpServerEntry {
  const token = createServerToken(server, needs);
  const tools = createServerTools(server, token, needs);
  const consent = createServerConsent(server, { token, tools }, needs);

  function take(next: McpToken | undefined): Promise<void> {
    tools.release();
    token.hold(next);
    return token.save();
  }

  return {
    server,
    shown: () => ({
      id: server.id,
      title: server.title,
      host: server.added ? shownAddress(server.endpoint) : null,
      status: token.status(),
      signInCode: consent.signInCode(),
      asksInBrowser: consent.asksInBrowser(),
      catalog: tools.catalog(),
    }),
    async refresh() {
      await token.load();
      await token.renew();
      await tools.list();
    },
    relist: () => tools.list({ force: true }),
    connect: consent.connect,
    async disconnect() {
      consent.cancel();
      try {
        await take(undefined);
      } finally {
        needs.changed();
      }
    },
    take,
    async call(call, told) {
      await token.load();
      return tools.call(call, told);
    },
  };
}
