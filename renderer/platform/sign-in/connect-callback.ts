import { hasCredentials } from "@/packages/app-config/has-credentials";

/** A place to which a provider sends the person back. */
export type CallbackTarget = Readonly<{
  provider: string;
  /** With its colon. */
  protocol: string;
  host: string;
  path: string;
}>;

/** A `foreign` callback answers another attempt, or nothing that this client asked. */
export type ConnectCallback =
  Readonly<{ kind: "authorized"; code: string }> | Readonly<{ kind: "cancelled" | "foreign" | "invalid" }>;

/** Any program or web page can hand the client such an address: only the state ties it to an attempt. */
export function parseConnectCallback(
  address: string,
  expectedState: string | undefined,
  targets: readonly CallbackTarget[],
): ConnectCallback {
  if (!URL.canParse(address)) return { kind: "invalid" };
  const url = new URL(address);
  const query = url.searchParams;
  if (!targets.some((target) => leadsTo(url, target))) return { kind: "foreign" };
  if (!expectedState) return { kind: "invalid" };
  if (query.get("state") !== expectedState) return { kind: "foreign" };
  if (hasCredentials(url)) return { kind: "invalid" };
  if (["state", "code", "error"].some((name) => query.getAll(name).length > 1)) return { kind: "invalid" };

  const error = query.get("error");
  if (error === "access_denied" || error === "use_google") return { kind: "cancelled" };
  const code = query.get("code");
  return error === null && code ? { kind: "authorized", code } : { kind: "invalid" };
}

/** Under a scheme of its own, an address keeps the case of its host and may have no path. */
function leadsTo(url: URL, { protocol, host, path }: CallbackTarget): boolean {
  return (
    url.protocol === protocol &&
    url.host.toLowerCase() === host.toLowerCase() &&
    (url.pathname || "/") === path
  );
}
