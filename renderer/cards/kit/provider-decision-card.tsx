/*
 * Draws a provider's mark, title and detail in a pressable frame, with the action row below. The
 * row stands outside the frame because `onOpen` turns the frame into a button, and a button can't
 * hold others.
 */
import type { ReactNode } from "react";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { type CardAction, CardActionRow } from "./card-action-row";
import { ConfirmedBadge } from "./confirmed-badge";
import styles from "./provider-decision-card.module.css";
import { ToolCardFrame } from "./tool-card-frame";
import { ToolCardText, ToolCardTitle } from "./tool-card-text";

type Props = Readonly<{
  title: string;
  /** The provider's logo. */
  mark: ReactNode;
  /** What was asked for is done. */
  confirmed?: boolean;
  /**
   * Without a tone the text is neutral.
   */
  detail?: Readonly<{ text: string; tone?: "failure" }>;
  action?: CardAction;
  secondaryAction?: CardAction;
  /** Keeps room for a second action that may come. */
  reservesSecondaryAction?: boolean;
  onOpen?(): void;
}>;

/** A decision about one provider. As it changes, each part fades on its own. */
export function ProviderDecisionCard({
  title,
  mark,
  confirmed = false,
  detail,
  action,
  secondaryAction,
  reservesSecondaryAction = false,
  onOpen,
}: Props) {
  // Each FadeSwap has an id built from what it shows, so a new title leaves the badge and the
  // detail alone. The detail's id includes the tone: "Done" goes from "undefined:Done" to
  // "failure:Done" when only the tone changes. The mark is drawn twice, and the copy in the glow
  // is hidden from screen readers.
  return (
    <div className={styles.column} data-reserves={reservesSecondaryAction || undefined}>
      <ToolCardFrame className={styles.panel} onClick={onOpen}>
        <span aria-hidden className={styles.glow}>
          {mark}
        </span>
        <span className={styles.mark}>
          {mark}
          <FadeSwap id={String(confirmed)} className={styles.badge}>
            {confirmed && <ConfirmedBadge />}
          </FadeSwap>
        </span>
        <span className={styles.words}>
          <FadeSwap id={title}>
            <ToolCardTitle>{title}</ToolCardTitle>
          </FadeSwap>
          <FadeSwap id={detail && `${detail.tone}:${detail.text}`}>
            {detail && <ToolCardText tone={detail.tone}>{detail.text}</ToolCardText>}
          </FadeSwap>
        </span>
      </ToolCardFrame>
      <CardActionRow action={action} secondaryAction={secondaryAction} />
    </div>
  );
}
