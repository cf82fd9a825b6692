/*
 * Draws the common face of the thread cards: the orb, a title of at most two lines and an optional
 * trailing slot for a button or mark. Without a title the label of the tool's use stands in, so a
 * card has words even before its thread has a name.
 */
import type { ReactNode } from "react";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import type { Thread } from "@/renderer/chat/model/thread";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import styles from "./thread-card-face.module.css";

/**
 * Each field may be absent, so a whole thread, an invitation to one or a bare title can all be
 * drawn.
 */
export type ThreadFace = Readonly<{ title?: string }> &
  Partial<Pick<Thread, "coverImageUrl" | "mainColor" | "coverStatus">>;

type Props = Readonly<{ invocation: ToolInvocation; face: ThreadFace; trailing?: ReactNode }>;

/** A thread's orb and title, and what can be done with it. */
export function ThreadCardFace({ invocation, face, trailing }: Props) {
  const { title, coverImageUrl, mainColor, coverStatus } = face;
  return (
    <span className={styles.face}>
      <OrbPicture src={coverImageUrl} tint={mainColor} isForming={coverStatus === "generating"} size={36} />
      <span className={styles.title}>
        {title ? (
          <ToolCardTitle lines={2}>
            <bdi>{title}</bdi>
          </ToolCardTitle>
        ) : (
          <ToolCardText lines={2}>{invocation.use.label}</ToolCardText>
        )}
      </span>
      {trailing && <span className={styles.trailing}>{trailing}</span>}
    </span>
  );
}
