import type { MessageNotice } from "@/renderer/chat/model/message";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import type { TextRange } from "@/renderer/transcript/rows/transcript-row";
import { isAssistant, type MemberDirectory } from "@/renderer/transcript/senders/thread-people";

/** Holds the name's place in a sentence, where searching for the name itself could find a word that is like it. */
const NAME_SLOT = "\ufffc";

/** By what many of them say together. */
const PERSONAL_KINDS = {
  joined: "thread_settings.joined_count",
  invited: "chat.notice.invited_count",
  left: "chat.notice.left_count",
  removed: "chat.notice.removed_count",
} as const;

export type PersonalNotice = MessageNotice & Readonly<{ kind: keyof typeof PERSONAL_KINDS; user: Person }>;

/** A notice as a sentence. The emphasis lies on the name of the person, which is the current one for a member. */
export function noticeTextOf(
  { kind, user }: MessageNotice,
  actorId: string | undefined,
  viewerId: string,
  members?: MemberDirectory,
): Readonly<{ text: string; emphasis?: TextRange }> {
  // Whoever invites or removes isn't the one that the sentence is about.
  const userId = user?.id ?? (kind === "invited" || kind === "removed" ? undefined : actorId);
  if (userId === viewerId) return { text: rendererCopy[`chat.notice.${kind}_you`] };

  const person = members?.get(userId ?? "") ?? user;
  const known =
    (person && fullNameOf(person, members)) ||
    (userId && isAssistant(userId) && rendererCopy["chat.agent.name"]);
  // Not every language begins these with the person, and elsewhere “Someone” takes another form.
  if (!known && (kind === "invited" || kind === "removed"))
    return { text: rendererCopy[`chat.notice.${kind}_someone`] };
  const name = known || rendererCopy["chat.notice.someone"];
  const [before = "", after = ""] = rendererCopy[`chat.notice.${kind}`]({ name: NAME_SLOT }).split(NAME_SLOT);
  return { text: before + name + after, emphasis: [before.length, before.length + name.length] };
}

/** Whether all that there is to say is who came or went. */
export function isAboutPerson(notice: MessageNotice): notice is PersonalNotice {
  return notice.user !== undefined && notice.kind in PERSONAL_KINDS;
}

/** That so many have come or gone in the same way. */
export function noticeTextOfMany(kind: PersonalNotice["kind"], count: number): string {
  return rendererCopy[PERSONAL_KINDS[kind]]({ count });
}
