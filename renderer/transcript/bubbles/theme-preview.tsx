import type { ReactNode } from "react";
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { MessageBubble } from "./message-bubble";
import { themeAppearanceStyle } from "./theme-appearance";
import styles from "./theme-preview.module.css";

type Props = Readonly<{
  appearance: ThreadAppearance;
  /** Of whoever wrote the received message. */
  avatar?: ReactNode;
}>;

/** Two messages as they look in a thread's theme. */
export function ThemePreview({ appearance, avatar }: Props) {
  return (
    <section
      aria-label={rendererCopy["chat.theme.preview.label"]}
      className={styles.preview}
      style={themeAppearanceStyle(appearance)}
    >
      {/* Compact messages have no bubbles to show a theme on. */}
      <CompactMessagesContext value={false}>
        <div className={styles.received}>
          {avatar && <div className={styles.avatar}>{avatar}</div>}
          <MessageBubble sender="other">{rendererCopy["chat.theme.preview.received"]}</MessageBubble>
        </div>
        <MessageBubble sender="own">{rendererCopy["chat.theme.preview.sent"]}</MessageBubble>
      </CompactMessagesContext>
    </section>
  );
}
