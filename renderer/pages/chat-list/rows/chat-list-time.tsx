/*
 * Puts a row's time on the screen twice: the short label for the eye, with the full time as its
 * tooltip, and the full time for screen readers, which skip the short one.
 */
import { use, useState } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { ChatListDayContext } from "@/renderer/pages/chat-list/chat-list-context";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { chatListTimeInFull, chatListTimeLabel } from "./chat-list-time-label";
import styles from "./row.module.css";

export function ChatListTime({ since, className }: Readonly<{ since: Date; className?: string }>) {
  const [firstShownAt] = useState(Date.now);
  // The day comes from the list's context. Without one the moment of the first render stands in,
  // held in state so that later renders don't move it.
  const today = new Date(use(ChatListDayContext) ?? firstShownAt);
  const format = use(TimeFormatContext);
  const inFull = chatListTimeInFull(since, format);
  return (
    <time className={classNames(styles.time, className)}>
      <span aria-hidden dir="auto" title={inFull}>
        {chatListTimeLabel(since, today, format)}
      </span>
      <span className={VISUALLY_HIDDEN_STYLE}>{inFull}</span>
    </time>
  );
}
