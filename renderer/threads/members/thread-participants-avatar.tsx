import { memo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import type { AvatarEdge } from "@/renderer/design/foundation/avatars/avatar";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { PeopleIcon } from "@/renderer/design/foundation/icons/icons";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import { markPaletteForThread } from "@/renderer/mark/mark-palette";
import type { Person } from "@/renderer/platform/people/person";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import textingPicture from "@/renderer/threads/texting-thread.svg";
import { avatarPeople, inSpeakerOrder, threadShowsPicture } from "./avatar-people";

type CoveredThread = Pick<Thread, "id" | "coverImageUrl" | "coverStatus" | "mainColor" | "externalChannel"> &
  Partial<Pick<Thread, "kind">>;

export type PicturedThread = CoveredThread &
  Pick<Thread, "kind" | "appearance" | "participantIds" | "recentSpeakerIds">;

type Props = Readonly<{
  thread: PicturedThread;
  participants?: readonly Person[];
  currentUserId: string | undefined;
  size: number;
  avatarEdge?: AvatarEdge;
  /** `stack` has the thread's own picture among the faces, `icon` has it alone, and `person` prefers the faces. */
  variant?: "stack" | "icon" | "person";
}>;

/** A thread as a picture of its people, those who spoke last in front. Decorative: the caller names the thread. */
export const ThreadParticipantsAvatar = memo(function ThreadParticipantsAvatar({
  thread,
  participants = [],
  currentUserId,
  size,
  avatarEdge,
  variant = "stack",
}: Props) {
  const others = variant === "icon" ? [] : avatarPeople(thread, participants, currentUserId);
  const { people, assistantAt } = inSpeakerOrder(others, thread);
  if (variant === "person" && thread.kind === "group" && people.length === 0)
    return <PeopleIcon size={size} />;

  // One face alone is the picture of the chat with that person. Chats in Messages have no other picture.
  const isOfOne = thread.kind === "direct" || messagesChatIdOfRow(thread.id) !== undefined;
  const hasOrb =
    people.length <= (isOfOne ? 0 : 1) ||
    (variant === "stack" && threadShowsPicture(thread, participants, currentUserId));
  const orb = (side: number) =>
    thread.kind === "main_agent" ? (
      <AssistantMark size={side} hasShadow palette={markPaletteForThread(thread)} />
    ) : (
      <ThreadCover thread={thread} size={side} />
    );
  return (
    <PeopleGroup
      layout="lead"
      people={people}
      size={size}
      avatarEdge={avatarEdge}
      tint={thread.mainColor}
      orb={hasOrb ? orb : undefined}
      orbAt={assistantAt}
    />
  );
});

/** A thread's own picture. */
export function ThreadCover({ thread, size }: Readonly<{ thread: CoveredThread; size: number }>) {
  const isTexting = thread.kind === "private" && thread.externalChannel === "imessage";
  return (
    <OrbPicture
      // The open chat's header shows one thread after another, and must not reveal one's picture out of another's forming.
      key={thread.id}
      size={size}
      src={isTexting ? textingPicture : thread.coverImageUrl?.trim() || undefined}
      tint={isTexting ? undefined : thread.mainColor}
      isForming={!isTexting && thread.coverStatus === "generating"}
    />
  );
}
