import { GROUP_LINK_TOKEN, USERNAME } from "@/packages/app-config/client-routes";
import { hasCredentials } from "@/packages/app-config/has-credentials";
import { WEB_APP_HOST, WEB_DOMAIN, WEBSITE_HOST } from "@/packages/app-config/service-addresses";

/** What a web link on the service's own hosts opens. */
export type OwnLink =
  | Readonly<{ kind: "workspace-invitation" | "workspace-link"; token: string }>
  | Readonly<{ kind: "app"; appId: string }>
  | Readonly<{ kind: "thread"; threadId: string; messageId?: string }>
  | Readonly<{ kind: "account-invites" }>
  | Readonly<{ kind: "use-case"; reference: string }>
  | Readonly<{ kind: "group-link"; token: string; call?: true }>
  | Readonly<{ kind: "profile"; username: string }>;

/** The words of a use case's name, or its older id. */
export const USE_CASE_REFERENCE = /^(?=.{0,80}$)[a-z\d]+(?:-[a-z\d]+)*$/;
const OBJECT_ID = /^[\da-f]{24}$/;

const OWN_HOSTS = [WEB_DOMAIN, WEB_APP_HOST, WEBSITE_HOST];

/** Reads a web link as the phone app reads it. One that yields nothing belongs in the browser. */
export function ownLink(address: string): OwnLink | undefined {
  if (!URL.canParse(address)) return undefined;
  const url = new URL(address);
  if (url.protocol !== "https:" || !OWN_HOSTS.includes(url.hostname)) return undefined;
  if (hasCredentials(url) || url.port !== "") return undefined;

  const segments = url.pathname.replace(/\/$/, "").split("/").slice(1);
  const [first = "", second = "", third = ""] = segments;
  // A path that begins like one of the links below is that link or none: it never names a profile.
  if (first === "workspace" && (second === "join" || second === "link")) {
    if (segments.length !== 3 || !GROUP_LINK_TOKEN.test(third)) return undefined;
    return { kind: second === "join" ? "workspace-invitation" : "workspace-link", token: third };
  }
  if ((first === "thread" || first === "widget") && url.hostname !== WEB_APP_HOST) {
    if (segments.length !== 2 || !OBJECT_ID.test(second)) return undefined;
    return first === "widget" ? { kind: "app", appId: second } : threadLink(second, url.searchParams);
  }
  if (first === "my-invites" && segments.length === 1) return { kind: "account-invites" };
  if (first === "try" && segments.length === 2) {
    return USE_CASE_REFERENCE.test(second) ? { kind: "use-case", reference: second } : undefined;
  }
  if (first === "group" && second === "join" && segments.length <= 3) {
    if (!GROUP_LINK_TOKEN.test(third)) return undefined;
    return { kind: "group-link", token: third, ...(isCallLink(url.searchParams) && { call: true }) };
  }
  return segments.length === 1 ? profileLink(url.hostname, first) : undefined;
}

/** Whether a group's link also joins the group's call. */
export function isCallLink(query: URLSearchParams): boolean {
  return query.getAll("call").includes("1");
}

function threadLink(threadId: string, query: URLSearchParams): OwnLink | undefined {
  const [messageId, ...others] = query.getAll("message_id");
  if (messageId === undefined) return { kind: "thread", threadId };
  return others.length === 0 && OBJECT_ID.test(messageId)
    ? { kind: "thread", threadId, messageId }
    : undefined;
}

/** Profiles are `/@name` on the main domain and `/name` in the web app; the website has none. */
function profileLink(hostname: string, segment: string): OwnLink | undefined {
  if (hostname === WEBSITE_HOST || (hostname === WEB_DOMAIN && !segment.startsWith("@"))) return undefined;
  const username = hostname === WEB_DOMAIN ? segment.slice(1) : segment;
  return USERNAME.test(username) ? { kind: "profile", username } : undefined;
}
