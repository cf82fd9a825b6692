import type { ComponentProps } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { threadShowsPicture } from "./avatar-people";
import { type PicturedThread, ThreadParticipantsAvatar } from "./thread-participants-avatar";

type Props = Omit<ComponentProps<typeof ThreadParticipantsAvatar>, "thread" | "variant" | "size"> &
  Readonly<{ thread: PicturedThread & Pick<Thread, "title">; size?: number }>;

/** A chat that goes by its people's names shows their faces, any other its cover. */
export function ThreadAvatar({ size = SIZES.list, ...avatar }: Props) {
  const { thread, currentUserId } = avatar;
  const showsFaces =
    thread.kind === "direct" ||
    (thread.kind === "group" && !thread.title.trim() && !threadShowsPicture(thread, currentUserId));
  return <ThreadParticipantsAvatar {...avatar} size={size} variant={showsFaces ? "person" : "icon"} />;
}
