import type {
  McpAddResult,
  McpAddServer,
  McpConnectResult,
  McpServer,
} from "@/packages/desktop-contract/local-tool-servers";
import type { Observable } from "@/renderer/platform/state/observable";

export type LocalMcpServerView = Pick<McpServer, "id" | "title" | "host" | "status" | "signInCode"> &
  Readonly<{
    /** The host has read its tools. */
    listed: boolean;
    connecting: boolean;
    /** How the last try to connect ended. */
    failure?: Exclude<McpConnectResult, "connected">;
  }>;

/** The tool servers on this computer: what the settings show of them, and the service's calls to them. */
export type McpBridge = Observable<readonly LocalMcpServerView[]> &
  Readonly<{
    start(): void;
    refresh(): Promise<void>;
    connect(id: string): void;
    /** Gives up a sign-in that the person has left open in the browser. */
    cancel(id: string): Promise<void>;
    disconnect(id: string): Promise<void>;
    add(request: McpAddServer): Promise<McpAddResult>;
    remove(id: string): Promise<void>;
    /** Resolves when the reports that wait have gone out. */
    drain(): Promise<void>;
  }>;
