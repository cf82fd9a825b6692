import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { isAgentId } from "@/renderer/chat/model/members";
import { fullNameOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { daysBetween } from "@/renderer/platform/localization/days-between";
import {
  createDateTimeFormat,
  dateTimeFormat,
  type TimeFormat,
} from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { ThreadNews } from "./notification-differ";

type MessageNotification = Extract<SurfaceNotification, { threadId: string }>;

type Setting = Readonly<{
  members: readonly Person[];
  viewerId: string;
  settings: Pick<NotificationSettings, "sound" | "preview">;
  /** What a group call's message says, while people are being called. */
  call?: string;
  /** The message is of a group call that the viewer missed. */
  missed?: boolean;
  /** The name of the thread's workspace. */
  workspace?: string;
  /** By the clock that the thread's times go by. */
  now: number;
  timeFormat?: TimeFormat | undefined;
}>;

const TITLE_LENGTH = 200;
const BODY_LENGTH = 500;
const PICTURE_LENGTH = 2048;
const ID_LENGTH = 128;
const NEWS_MS = 3_600_000;
const WEEK_DAYS = 7;

export function buildMessageNotification(
  { messageId, thread }: ThreadNews,
  { members, viewerId, settings, call, missed = false, workspace, now, timeFormat = "system" }: Setting,
): MessageNotification {
  const notification = {
    id: messageId,
    threadId: thread.id,
    title: threadDisplayTitle(thread, members, viewerId).slice(0, TITLE_LENGTH),
    silent: !settings.sound,
  };
  if (call !== undefined)
    return { ...notification, ...subtitleOf(workspace), body: call.slice(0, BODY_LENGTH) };
  // Before the names, which may be cut.
  const time = timeOfOld(thread, now, timeFormat);
  if (missed)
    return { ...notification, ...subtitleOf(time, workspace), body: rendererCopy["group_call.missed"] };

  const body =
    (settings.preview && oneLine(thread.lastMessageText)) || rendererCopy["threads.preview.message"];
  const [speakerId] = thread.recentSpeakerIds;
  const speaker = members.find(({ id }) => id === speakerId && id !== viewerId);
  // "Maya joined" needs no Maya above it.
  const isNamed = speaker && body.startsWith(`${fullNameOf(speaker, members)} `);
  const name = isNamed ? undefined : speakerName(thread, speaker, members);
  const pending = thread.isPending ? rendererCopy["chat_list.pending"] : undefined;
  const picture = speaker && !isAgentId(speaker.id) ? speaker.avatarUrl : undefined;
  return {
    ...notification,
    ...subtitleOf(time, pending, name, workspace),
    body: body.slice(0, BODY_LENGTH),
    ...(picture?.startsWith("https:") && picture.length <= PICTURE_LENGTH && { picture }),
  };
}

/** Whether the notification has to name somebody who isn't among the members. */
export function needsThreadMembers(
  { kind, recentSpeakerIds: [speakerId] }: Pick<Thread, "kind" | "recentSpeakerIds">,
  members: readonly Person[],
): boolean {
  if (kind !== "direct" && kind !== "group") return false;
  if (members.length === 0) return true;
  return speakerId !== undefined && !isAgentId(speakerId) && !members.some(({ id }) => id === speakerId);
}

export const SUMMARY_ID = "summary";

/** Of more news than anyone wants to hear of one by one. It leads to one of the chats. */
export function buildSummary(
  threadId: string,
  unreadChats: number,
  { sound }: Pick<NotificationSettings, "sound">,
): MessageNotification {
  return {
    id: SUMMARY_ID,
    threadId,
    title: rendererCopy["chat.separator.unread"],
    body: rendererCopy["threads.unread_count"]({ count: unreadChats }),
    silent: !sound,
  };
}

/** Of a call from the assistant. */
export function buildCallNotification(
  { id, threadId, reason }: Readonly<{ id: string; threadId: string; reason: string }>,
  { sound, preview }: Pick<NotificationSettings, "sound" | "preview">,
  isMissed = false,
): MessageNotification {
  const why = preview ? oneLine(reason) : "";
  const event = rendererCopy[isMissed ? "group_call.missed" : "voice_call.incoming_call"];
  return {
    id: `call-${isMissed ? "missed-" : ""}${id.replace(/[^\w-]/g, "")}`.slice(0, ID_LENGTH),
    threadId,
    title: rendererCopy["chat.agent.name"],
    ...subtitleOf(why && event),
    body: (why || event).slice(0, BODY_LENGTH),
    silent: !sound,
    call: true,
  };
}

/** What came while nobody could be told reads like news otherwise: “I'm downstairs”. */
function timeOfOld({ lastMessageAt }: Thread, now: number, timeFormat: TimeFormat): string | undefined {
  if (!lastMessageAt || now - lastMessageAt.getTime() < NEWS_MS) return undefined;
  // No “Today”, since the system may list it for days.
  const format = daysBetween(lastMessageAt, now) < WEEK_DAYS ? weekdayTimeFormat : dateTimeFormat;
  return format.format(lastMessageAt, timeFormat);
}

const weekdayTimeFormat = /* @__PURE__ */ createDateTimeFormat({
  weekday: "long",
  hour: "numeric",
  minute: "2-digit",
});

function speakerName(
  { kind, title, recentSpeakerIds: [speakerId = ""] }: Thread,
  speaker: Person | undefined,
  members: readonly Person[],
): string | undefined {
  if (isAgentId(speakerId)) return kind === "main_agent" ? undefined : rendererCopy["chat.agent.name"];
  // A direct thread without a title of its own is named after them.
  const isInTitle = kind === "direct" && title.trim() === "";
  return speaker && !isInTitle ? shortDisplayName(speaker, members) : undefined;
}

function subtitleOf(...parts: readonly (string | undefined)[]): Pick<MessageNotification, "subtitle"> {
  const subtitle = parts.filter(Boolean).join(" · ").slice(0, TITLE_LENGTH);
  return subtitle ? { subtitle } : {};
}

const oneLine = (text = "") => text.replace(/\s+/g, " ").trim();
