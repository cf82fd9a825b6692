import { type ReactNode, use } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { IsOfflineContext } from "@/renderer/transcript/transcript-contexts";
import { ActionSlot } from "./action-slot";
import { BadgeLine } from "./badge-line";
import styles from "./bubble-row.module.css";
import { DeliveryCaptions } from "./delivery-captions";
import { FailedMark } from "./failed-mark";
import type { FrameProps } from "./frame-props";

type Props = FrameProps & Readonly<{ fullWidth?: boolean; children?: ReactNode }>;

/** The frame of every bubble: it puts it on its side, and everything else around it. */
export function BubbleRow({
  sender,
  own = sender === "own",
  delivery = "delivered",
  onRetry,
  onTakeBack,
  readState,
  reservesReadSpace = false,
  edited = false,
  badge,
  action,
  leading,
  fullWidth = false,
  children,
}: Props) {
  const isMarked = own && (delivery === "failed" || delivery === "unconfirmed");
  // Only a send on its way asks, so that no other row is redrawn when the network goes.
  const isOffline = (delivery === "sending" || delivery === "slow") && use(IsOfflineContext);
  const wait = isOffline ? "waiting_for_network" : delivery === "slow" ? "sending" : undefined;
  // Most rows never were a send. Those that were keep these parts, which fold away by themselves.
  const wasSend = useHasBeenTrue(own && delivery !== "delivered");

  return (
    <div className={styles.row} data-bubble-row data-side={sender} data-full-width={fullWidth || undefined}>
      <div className={styles.anchor}>
        <div className={styles.frame} data-bubble-frame data-marked={isMarked || undefined}>
          {leading && <div className={styles.leading}>{leading}</div>}
          {children}
          {action && <ActionSlot sender={sender}>{action}</ActionSlot>}
          {wasSend && <FailedMark isShown={isMarked} onRetry={onRetry} />}
        </div>
        <BadgeLine
          own={own}
          sender={sender}
          badge={badge}
          edited={edited}
          readState={readState}
          // The caption stands in that space meanwhile.
          reservesReadSpace={reservesReadSpace && !wait}
        />
      </div>
      {wasSend && (
        <DeliveryCaptions wait={wait} isMarked={isMarked} onRetry={onRetry} onTakeBack={onTakeBack} />
      )}
    </div>
  );
}
