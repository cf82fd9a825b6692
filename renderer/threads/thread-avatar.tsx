/*
 * Decides whether a chat's avatar shows faces or an icon, and leaves the drawing to the
 * participants' avatar, at list size unless told otherwise.
 */
import type { ComponentProps } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { threadShowsPicture } from "./members/avatar-people";
import { type PicturedThread, ThreadParticipantsAvatar } from "./members/thread-participants-avatar";
import { messagesChatIdOfRow } from "./messages-row-id";

type Props = Omit<ComponentProps<typeof ThreadParticipantsAvatar>, "thread" | "variant" | "size"> &
  Readonly<{ thread: PicturedThread & Pick<Thread, "title">; size?: number }>;

/** A chat that goes by its people's names shows their faces, any other its cover. Those in Messages have none. */
export function ThreadAvatar({ size = SIZES.list, ...avatar }: Props) {
  const { thread, participants = [], currentUserId } = avatar;
  // A direct chat shows faces whatever its title, while a group must have neither title nor
  // picture. A title of blanks is trimmed to nothing and counts as none.
  const showsFaces =
    thread.kind === "direct" ||
    messagesChatIdOfRow(thread.id) !== undefined ||
    (thread.kind === "group" &&
      !thread.title.trim() &&
      !threadShowsPicture(thread, participants, currentUserId));
  return <ThreadParticipantsAvatar {...avatar} size={size} variant={showsFaces ? "person" : "icon"} />;
}
