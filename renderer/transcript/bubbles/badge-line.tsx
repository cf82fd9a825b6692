/*
 * Lays out what stands under a bubble, with `own` deciding the order: the edited label comes
 * before the badge for others, and between the badge and the receipt for the viewer. Only own
 * messages get a receipt area. Both the label and the receipt open and close through `LazyReveal`,
 * so they are told whether to show rather than simply left out.
 */
import type { ReactNode } from "react";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ReadState, Sender } from "@/renderer/transcript/rows/transcript-row";
import styles from "./badge-line.module.css";
import { LazyReveal } from "./lazy-reveal";

type ReceiptProps = Readonly<{ edited: boolean; readState?: ReadState; reservesReadSpace: boolean }>;
type Props = ReceiptProps & Readonly<{ own: boolean; sender: Sender; badge?: ReactNode }>;

/** The line under a bubble: its reactions, whether it was edited and, for the viewer's own, whether it was read. */
export function BadgeLine({ own, sender, badge, ...receipt }: Props) {
  const editedLabel = (
    <LazyReveal open={receipt.edited}>
      <div className={styles.edited}>{rendererCopy["chat.message.edited"]}</div>
    </LazyReveal>
  );
  return (
    <div className={styles.line} data-side={sender} data-own={own || undefined}>
      {!own && editedLabel}
      {badge && <div className={styles.badge}>{badge}</div>}
      {own && editedLabel}
      {own && <ReceiptArea {...receipt} />}
    </div>
  );
}

/** A send keeps this space open, so that its receipt appears without moving the transcript. */
function ReceiptArea({ edited, readState, reservesReadSpace }: ReceiptProps) {
  // The last state stays drawn while the area closes, as `readState` is undefined by then. What is
  // current still follows `readState`: without it the area is inert and loses `data-shown`.
  // Reserved space alone opens the area only for an unedited message.
  const lastState = useLastDefined(readState);
  return (
    <LazyReveal together open={readState !== undefined || (reservesReadSpace && !edited)}>
      <div className={styles.receipt} data-state={lastState} data-shown={readState && ""} inert={!readState}>
        {edited && (
          <span aria-hidden="true" className={styles.separator}>
            ·
          </span>
        )}
        {lastState && (
          <>
            <AnimatedIcon icon={ICON_PLANS[lastState]} size={14} />
            <span className={VISUALLY_HIDDEN_STYLE}>{rendererCopy[`chat.message.receipt.${lastState}`]}</span>
          </>
        )}
      </div>
    </LazyReveal>
  );
}
