// What the assistant may use of this computer, once the person has switched it on. A request comes from the
// service, so it is checked before it crosses; its schema loads with the first one.
import type { ZodMiniType } from "zod/mini";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { McpAddServer, McpCall } from "@/packages/desktop-contract/local-tool-servers";
import { isJsonObject } from "@/renderer/platform/api/wire-schemas";
import { offers } from "./offers";

/**
 * These types are derived from what the adapters return, so a member added to an adapter shows up
 * here by itself.
 */
export type ScreenSource = Adapted<typeof adaptScreen>;
export type FilesSource = Adapted<typeof adaptFiles>;
export type RemindersSource = Adapted<typeof adaptReminders>;
export type NotesSource = Adapted<typeof adaptNotes>;
export type MessagesSource = Adapted<typeof adaptMessages>;
export type MessagesAffinitySource = Adapted<typeof adaptMessagesAffinity>;
export type ContactsSource = Adapted<typeof adaptContacts>;
export type McpServersSource = Adapted<typeof adaptMcpServers>;

/**
 * `NonNullable` takes away the undefined of a bridge that lacks the operations: whoever holds a
 * source has already passed that check.
 */
type Adapted<Adapt extends (bridge: DesktopBridge) => unknown> = Readonly<NonNullable<ReturnType<Adapt>>>;

export function adaptScreen(bridge: DesktopBridge) {
  // All four or nothing: a single missing operation makes the whole source undefined, so the
  // methods below can call the bridge without checking again.
  if (!offers(bridge, "getScreenAccess", "requestScreenAccess", "openScreenSettings", "captureScreen")) {
    return undefined;
  }
  return {
    access: () => bridge.getScreenAccess(),
    request: () => bridge.requestScreenAccess(),
    openSettings: () => bridge.openScreenSettings(),
    async capture(app: string | null) {
      // `picture` is split off so that the rest of the answer passes through unchanged, with or
      // without a picture.
      const { picture, ...seen } = await bridge.captureScreen(app);
      if (!picture) return { ...seen, picture };
      // The bytes and the filename move into the `File`; only the app and the title stay beside
      // it.
      const file = new File([picture.bytes], picture.filename, { type: "image/jpeg" });
      return { ...seen, picture: { file, app: picture.app, title: picture.title } };
    },
  };
}

export function adaptFiles(bridge: DesktopBridge) {
  if (!offers(bridge, "getFilesAccess", "openFilesSettings", "searchFiles", "readFoundFile"))
    return undefined;
  return {
    // The arrow takes no arguments, so nothing that a caller happens to pass reaches the bridge.
    access: () => bridge.getFilesAccess(),
    openSettings: () => bridge.openFilesSettings(),
    search: bridge.searchFiles,
    read: bridge.readFoundFile,
  };
}

export function adaptReminders(bridge: DesktopBridge) {
  if (!offers(bridge, "getRemindersAccess", "openRemindersSettings", "callReminders")) return undefined;
  return {
    access: bridge.getRemindersAccess,
    openSettings: () => bridge.openRemindersSettings(),
    async call(request: unknown) {
      const { remindersRequestSchema } = await import("@/packages/desktop-contract/reminders");
      // `readRequest` throws on a request that it can't make fit, so the promise rejects before
      // the bridge is called.
      return bridge.callReminders(readRequest(remindersRequestSchema, request));
    },
  };
}

export function adaptNotes(bridge: DesktopBridge) {
  if (!offers(bridge, "getNotesAccess", "openNotesSettings", "callNotes")) return undefined;
  return {
    access: bridge.getNotesAccess,
    openSettings: () => bridge.openNotesSettings(),
    async call(request: unknown) {
      const { notesRequestSchema } = await import("@/packages/desktop-contract/notes");
      return bridge.callNotes(readRequest(notesRequestSchema, request));
    },
  };
}

export function adaptMessages(bridge: DesktopBridge) {
  // Only these three decide whether there is a source. The code review operations are asked for
  // separately below, so a bridge without them still gives messages, with `codeReview` undefined.
  if (!offers(bridge, "getMessagesAccess", "openMessagesSettings", "callMessages")) return undefined;
  return {
    access: bridge.getMessagesAccess,
    openSettings: () => bridge.openMessagesSettings(),
    async call(request: unknown, threadId?: string) {
      const { messagesRequestSchema } = await import("@/packages/desktop-contract/messages");
      // A call without a thread crosses with an explicit null.
      return bridge.callMessages(readRequest(messagesRequestSchema, request), threadId ?? null);
    },
    codeReview: offers(bridge, "getMessageCodeReview", "answerMessageCode", "onMessageCodeReviewChanged")
      ? {
          read: () => bridge.getMessageCodeReview(),
          answer: bridge.answerMessageCode,
          observe: bridge.onMessageCodeReviewChanged,
        }
      : undefined,
  };
}

/**
 * With a single optional operation there is no need for `offers`: `&&` gives undefined when it is
 * missing.
 */
export function adaptMessagesAffinity({ getMessagesAffinity }: DesktopBridge) {
  return getMessagesAffinity && { read: () => getMessagesAffinity() };
}

export function adaptContacts(bridge: DesktopBridge) {
  // TypeScript narrows `bridge` through this constant as well, so the calls after the early return
  // need no further checks.
  const isOffered = offers(
    bridge,
    "getContactsAccess",
    "openContactsSettings",
    "readContacts",
    "readContactPhotos",
    "onContactsChanged",
  );
  if (!isOffered) return undefined;
  return {
    access: bridge.getContactsAccess,
    openSettings: () => bridge.openContactsSettings(),
    read: () => bridge.readContacts(),
    async readPhotos() {
      // Each thumbnail is base64 text and becomes a data address, which, unlike an object URL,
      // nobody has to revoke.
      const { access, photos } = await bridge.readContactPhotos();
      return {
        access,
        photos: photos.map(({ phones, thumbnail }) => ({
          phones,
          url: `data:image/jpeg;base64,${thumbnail}`,
        })),
      };
    },
    observe: bridge.onContactsChanged,
  };
}

export function adaptMcpServers(bridge: DesktopBridge) {
  const isOffered = offers(
    bridge,
    "getMcpServers",
    "connectMcpServer",
    "disconnectMcpServer",
    "addMcpServer",
    "removeMcpServer",
    "callMcpTool",
    "onMcpServersChanged",
  );
  if (!isOffered) return undefined;
  return {
    servers: () => bridge.getMcpServers(),
    connect: bridge.connectMcpServer,
    disconnect: bridge.disconnectMcpServer,
    // Rebuilt from the two named fields, so any further property on the caller's object stays
    // behind.
    add: ({ url, key }: McpAddServer) => bridge.addMcpServer({ url, key }),
    remove: bridge.removeMcpServer,
    // The call and its arguments are copied one level deep; values nested in the arguments are
    // still the caller's own.
    call: (call: McpCall) => bridge.callMcpTool({ ...call, arguments: { ...call.arguments } }),
    observe: bridge.onMcpServersChanged,
  };
}

/** The host takes exact records. The service may leave out what is null, and add what only a later release knows. */
function readRequest<Output>(schema: ZodMiniType<Output>, request: unknown): Output {
  // A request that already fits is returned from this first parse, without the repair below.
  const { data, error } = schema.safeParse(request);
  // Something other than a JSON object has no fields to repair, so the second parse is there to
  // throw its error.
  if (!error || !isJsonObject(request)) return data ?? schema.parse(request);
  // The repair works on a shallow copy and leaves the caller's request as it was.
  const exact = { ...request };
  for (const issue of error.issues) {
    // An issue about the request as a whole has an empty path, which gives the name "".
    const [name = ""] = issue.path;
    // Say the schema has `a` and a nullable `b`, and the request is {a: 1, c: 2}. The unknown `c`
    // is deleted and the missing `b` becomes null, which leaves {a: 1, b: null}. For an issue
    // inside a field that has a value, `??=` changes nothing.
    if (issue.code === "unrecognized_keys" && !name) for (const key of issue.keys) delete exact[key];
    else exact[String(name)] ??= null;
  }
  // The repaired copy has to pass in full. A missing field that may not be null, or a wrong value,
  // throws here.
  return schema.parse(exact);
}
