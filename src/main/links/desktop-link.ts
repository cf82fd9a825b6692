import * as z from "zod/mini";
import { GROUP_LINK_TOKEN } from "@/packages/app-config/client-routes";
import { hasCredentials } from "@/packages/app-config/has-credentials";
import { type NativeLink, nativeLinkSchema, threadIdSchema } from "@/packages/desktop-contract/native";
import { isCallLink, ownLink } from "@/packages/desktop-contract/own-link";
import { desktopCallbackHosts, desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";

/** What the system wants the client to open. */
export type DesktopLink =
  /** A provider's answer to a sign-in. */
  | Readonly<{ kind: "callback"; href: string }>
  | ThreadLink
  | Readonly<{ kind: "groupLink"; token: string; call?: boolean }>
  | Readonly<{ kind: "link"; link: NativeLink }>
  /** "requests" is how the client's extensions wake it. */
  | Readonly<{ kind: "home" | "newChat" | "quickCapture" | "requests" }>;

type ThreadLink = Readonly<{ kind: "thread"; threadId: string; messageId?: string }>;

/** Links with which the host leads to itself, by way of the system or of another run. */
export const desktopLinks = {
  newChat: `${desktopCallbackScheme}://new-chat`,
  quickCapture: `${desktopCallbackScheme}://quick-capture`,
  thread: (id: string) => `${desktopCallbackScheme}://thread/${encodeURIComponent(id)}`,
};

/** The link that a start is about. */
export const findLink = (commandLine: readonly string[]) =>
  commandLine.find((argument) => argument.startsWith(`${desktopCallbackScheme}://`));

const CALLBACK_HOSTS: readonly string[] = Object.values(desktopCallbackHosts);
const QUERY_HOSTS = ["thread", "group", "try", "invite", "app", "my-invites"];

/** Reads a link of the client's own scheme. Any program and web page can make one. */
export function parseDesktopLink(candidate: string): DesktopLink | undefined {
  const url = URL.parse(candidate);
  if (url?.protocol !== `${desktopCallbackScheme}:`) return undefined;
  if (CALLBACK_HOSTS.includes(url.host)) return { kind: "callback", href: url.href };
  if (hasCredentials(url) || url.port !== "" || url.hash !== "") return undefined;
  if (url.search !== "" && !QUERY_HOSTS.includes(url.host)) return undefined;
  return READERS.get(url.host)?.(url.pathname.slice(1), url.searchParams);
}

/** Gets the path without its first slash. */
type Reader = (path: string, query: URLSearchParams) => DesktopLink | undefined;

const READERS: ReadonlyMap<string, Reader> = new Map<string, Reader>([
  ["thread", readThread],
  ["group", readGroup],
  ["workspace", readWorkspace],
  ["try", (reference) => place({ kind: "use-case", reference })],
  ["app", (appId) => place({ kind: "app", appId })],
  ["invite", (token, query) => place({ kind: "invitation", token: token || query.get("token") })],
  ["my-invites", (path) => (path === "" ? place({ kind: "account-invites" }) : undefined)],
  ["connect-agent", (requestId) => place({ kind: "connect-agent", requestId })],
  ["requests", withoutPath("requests")],
  ["home", withoutPath("home")],
  ["new-chat", withoutPath("newChat")],
  ["quick-capture", withoutPath("quickCapture")],
]);

function readThread(threadId: string, query: URLSearchParams): DesktopLink | undefined {
  if (!isThreadId(threadId)) return undefined;
  const [parameter, ...others] = query;
  if (!parameter) return { kind: "thread", threadId };
  const [name, messageId] = parameter;
  const isMessage = ["message_id", "message"].includes(name) && isThreadId(messageId);
  return isMessage && others.length === 0 ? { kind: "thread", threadId, messageId } : undefined;
}

function readGroup(path: string, query: URLSearchParams): DesktopLink | undefined {
  const token = restAfter("join/", path);
  if (!GROUP_LINK_TOKEN.test(token) || [...query.keys()].some((name) => name !== "call")) return undefined;
  return { kind: "groupLink", token, ...(isCallLink(query) && { call: true }) };
}

function readWorkspace(path: string): DesktopLink | undefined {
  return (
    place({ kind: "workspace-invitation", token: restAfter("join/", path) }) ??
    place({ kind: "workspace-link", token: restAfter("link/", path) })
  );
}

const restAfter = (start: string, path: string) => (path.startsWith(start) ? path.slice(start.length) : "");

function place(candidate: Readonly<Record<string, unknown>>): DesktopLink | undefined {
  const { data: link } = nativeLinkSchema.safeParse(candidate);
  return link && { kind: "link", link };
}

function withoutPath(kind: "home" | "newChat" | "quickCapture" | "requests"): Reader {
  return (path) => (path === "" ? { kind } : undefined);
}

/** What a link to the service's web hosts opens here. The others belong in the browser. */
export function webLink(address: string): DesktopLink | undefined {
  const link = ownLink(address);
  if (!link || link.kind === "profile") return undefined;
  if (link.kind === "thread") return link;
  if (link.kind === "group-link") return { ...link, kind: "groupLink" };
  return { kind: "link", link };
}

/** All that a log line may tell of a link: the rest can be a secret. */
export function linkHost(candidate: string): string {
  return URL.parse(candidate)?.host || "unreadable";
}

const spotlightSchema = z.object({ kCSSearchableItemActivityIdentifier: threadIdSchema });

/** The chat that the person chose in the system's search. */
export function spotlightThread(userInfo: unknown): ThreadLink | undefined {
  const { data } = spotlightSchema.safeParse(userInfo);
  return data && { kind: "thread", threadId: data.kCSSearchableItemActivityIdentifier };
}

const pushLaunchSchema = z.object({
  userInfo: z.object({
    vesk: z.object({ threadID: threadIdSchema, messageID: z.catch(z.optional(threadIdSchema), undefined) }),
  }),
});

/** What the notification is about with which the person started the client. */
export function pushedMessage(
  launchInfo: unknown,
): Readonly<{ threadId: string; messageId?: string }> | undefined {
  const { data } = pushLaunchSchema.safeParse(launchInfo);
  return data && { threadId: data.userInfo.vesk.threadID, messageId: data.userInfo.vesk.messageID };
}

const isThreadId = (candidate: string) => threadIdSchema.safeParse(candidate).success;
