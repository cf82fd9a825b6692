import type { McpTool } from "@/packages/desktop-contract/local-tool-servers";

/** A tool server on this computer, as the host reaches it. */
export type McpServerSpec = Readonly<{
  id: string;
  title: string;
  /** Two servers are the same when this text is. */
  endpoint: string;
  /** Whether the service never hears of a tool, by its name. */
  hidden(tool: string): boolean;
  /** By the person. Only such a server can be removed. */
  added: boolean;
  /** Makes a code for the person to enter on the server's own consent page. */
  signInCode?(): Promise<string>;
  wait?: McpWaitTools;
}>;

/** The names of a server's tools for work that goes on in threads of its own. */
export type McpWaitTools = Readonly<{
  /** Answers once a thread's run has ended. */
  tool: string;
  read: string;
  list: string;
  questions: string;
}>;

/** What a server lets the client in with. */
export type McpToken = Readonly<{
  clientId?: string;
  clientSecret?: string;
  /** Empty for a server that asks for none. */
  accessToken: string;
  /** In epoch milliseconds. */
  expiresAt: number;
  refreshToken?: string;
  tokenEndpoint?: string;
}>;

/** The tools that the service chooses from. */
export type McpCatalog = Readonly<{
  /** The same for exactly the same tools. */
  hash: string;
  tools: readonly McpTool[];
}>;

/** How to reach servers. */
export type McpReach = Readonly<{
  fetch: typeof fetch;
  /** The client's own, which servers are told. */
  version: string;
}>;

/** One session with a server. It opens with its first use, and again after it broke. */
export type McpConnection = Readonly<{
  list(): Promise<McpListing>;
  call(tool: string, args: McpArguments, timeoutMs: number, signal?: AbortSignal): Promise<McpOutcome>;
  close(): void;
}>;

export type McpArguments = Readonly<Record<string, unknown>>;

/** Sends one request of a call, for as long as the call may go on. */
export type McpStep = (tool: string, args: McpArguments, timeoutMs: number) => Promise<McpOutcome>;

/** What came of a tool's call. */
export type McpOutcome = Readonly<{ kind: "ran"; result: McpToolResult }> | McpFailure;

type McpListing = Readonly<{ kind: "listed"; tools: readonly McpListedTool[] }> | McpFailure;

export type McpFailure =
  /** The request reached nobody, or the server refused the token. */
  | Readonly<{ kind: "refused"; reason: "server_unavailable" | "needs_reconnect" }>
  /** The server answered with an error. */
  | Readonly<{ kind: "failed"; message: string }>
  /** No answer came, and the request may have been carried out. */
  | Readonly<{ kind: "lost"; message: string }>;

/** As the server gave it, which may hold more. */
export type McpToolResult = Readonly<{
  content: readonly Readonly<{ type: string; text?: unknown }>[];
  structuredContent?: McpArguments;
  isError?: boolean;
}>;

/** As the server gave it, which may hold more. */
export type McpListedTool = Readonly<{
  name: string;
  title?: string;
  description?: string;
  inputSchema: McpArguments;
  annotations?: Readonly<{
    title?: string;
    readOnlyHint?: boolean;
    destructiveHint?: boolean;
    idempotentHint?: boolean;
    openWorldHint?: boolean;
  }>;
}>;
