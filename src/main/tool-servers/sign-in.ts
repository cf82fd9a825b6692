import type { McpReach, McpToken } from "./records";
import { createConnection } from "./session";
import { authorize } from "./sign-in-authorization";
import { NoSignIn, SignInUnsupported } from "./sign-in-discovery";

export { RefreshRefused, refresh } from "./sign-in-authorization";
export { SignInUnsupported } from "./sign-in-discovery";

/** Of a token that never ends. */
const LASTING = Number.MAX_SAFE_INTEGER;
/** For each answer of the server. The person's own answer may take longer. */
const ANSWER_TIMEOUT_MS = 10_000;

type SignInOptions = McpReach &
  Readonly<{
    openExternal(url: string): Promise<void>;
    signal: AbortSignal;
    title: string;
    returned(): void;
    now(): number;
  }>;

/** Gets a token for a server: through the person's consent where the server has a sign-in, or an empty one. */
export async function signIn(endpoint: string, options: SignInOptions): Promise<McpToken | "not_running"> {
  try {
    return await authorize({ ...options, fetch: inTime(options.fetch), endpoint, clientName: "Vesk" });
  } catch (error) {
    if (error instanceof DOMException && error.name === "TimeoutError") return "not_running";
    if (!(error instanceof NoSignIn)) throw error;
  }
  const answer = await probe(endpoint, "", options);
  if (answer === "unreachable") return "not_running";
  // It takes a key, which the person gives with the server's address.
  if (answer === "refused") throw new SignInUnsupported("The server refused Vesk without a sign-in");
  return { accessToken: "", expiresAt: LASTING };
}

function inTime(fetch: McpReach["fetch"]): McpReach["fetch"] {
  return (url, init) => {
    const signals = [AbortSignal.timeout(ANSWER_TIMEOUT_MS), ...(init?.signal ? [init.signal] : [])];
    return fetch(url, { ...init, signal: AbortSignal.any(signals) });
  };
}

export type KeyResult =
  | Readonly<{ kind: "listed"; token: McpToken }>
  | Readonly<{ kind: "refused"; reason: "key_refused" | "unreachable" }>;

/** Tries a key that the person gave. */
export async function keyToken(endpoint: string, key: string, reach: McpReach): Promise<KeyResult> {
  // As a page shows a key that it hides. No request can carry it.
  if (/[^\t\x20-\x7e\x80-\xff]/.test(key.trim())) return { kind: "refused", reason: "key_refused" };
  const answer = await probe(endpoint, key, reach);
  if (answer === "listed") return { kind: "listed", token: { accessToken: key, expiresAt: LASTING } };
  return { kind: "refused", reason: answer === "refused" ? "key_refused" : "unreachable" };
}

/** Whether a server lists its tools for a token. Without one, this tells whether it needs any. */
async function probe(
  endpoint: string,
  accessToken: string,
  { fetch, version }: McpReach,
): Promise<"listed" | "refused" | "unreachable"> {
  const connection = createConnection({ endpoint, accessToken, fetch, version });
  const listed = await connection.list();
  connection.close();
  if (listed.kind === "listed") return "listed";
  return listed.kind === "refused" && listed.reason === "needs_reconnect" ? "refused" : "unreachable";
}
