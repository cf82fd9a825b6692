import { hasCredentials } from "@/packages/app-config/has-credentials";
import { isLoopbackHost } from "@/packages/desktop-contract/loopback-host";
import type { McpServerSpec } from "./records";

/** The longest address that a server is saved with. */
export const ENDPOINT_LENGTH = 2048;

/** The address that a person typed, as it names a server from then on. */
export function serverUrl(raw: string): URL | undefined {
  const text = raw.trim();
  if (!URL.canParse(text)) return undefined;
  const url = new URL(text);
  if (!/^https?:$/.test(url.protocol) || hasCredentials(url)) return undefined;
  // No server ever sees it.
  url.hash = "";
  return url.href.length <= ENDPOINT_LENGTH ? url : undefined;
}

export const onThisMac = (url: URL): boolean => isLoopbackHost(url.hostname);

/** What tells a server from others on this computer. A query is left out, since it may hold a key. */
export function shownAddress(endpoint: string): string {
  const { host, pathname } = new URL(endpoint);
  return (pathname === "/" ? host : host + pathname).slice(0, 255);
}

export type SavedServer = Readonly<{ id: string; title: string; endpoint: string }>;

export const addedServer = ({ id, title, endpoint }: SavedServer): McpServerSpec => ({
  ...{ id, title, endpoint },
  added: true,
  hidden: () => false,
});

/** Words of a host name that say what a server is for, and not whose it is. */
const GENERIC: ReadonlySet<string> = new Set(["mcp", "api", "www", "app", "server", "remote", "sse"]);

/** Names a server after whose it is: "mcp.acme.app" is Acme. */
export function serverName(url: URL, taken: ReadonlySet<string>): Pick<SavedServer, "id" | "title"> {
  const owner = ownerOf(url);
  const title = owner
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(" ");
  return { id: freeId(owner, taken), title: (title || url.hostname).slice(0, 64) };
}

function ownerOf(url: URL): string {
  const host = url.hostname.replace(/\.$/, "");
  if (onThisMac(url) && !host.endsWith(".localhost")) return "local";
  const labels = host.split(".");
  return labels.slice(0, -1).find((label) => !GENERIC.has(label)) || labels[0] || "server";
}

function freeId(owner: string, taken: ReadonlySet<string>): string {
  const word = owner
    .toLowerCase()
    .replace(/[^a-z\d]+/g, "_")
    .replace(/^_|_$/g, "");
  const base = (/^[a-z]/.test(word) ? word : `server_${word}`).slice(0, 28);
  let id = base;
  for (let number = 2; taken.has(id); number++) id = `${base}_${number}`;
  return id;
}
