/*
 * Shows in one line below the purchase where it stands, with an icon, a text and perhaps a detail.
 * The line slides open when there is something to say and closes when there is nothing.
 */
import type { ReactNode } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import {
  AlertIcon,
  BlockIcon,
  CheckIcon,
  ClockIcon,
  PaymentCardIcon,
  StoreIcon,
} from "@/renderer/design/foundation/icons/icons";
import styles from "./purchase-card.module.css";
import type { PurchaseLine } from "./purchase-view";

/**
 * Keyed by every kind of line, so that a new kind doesn't compile until it has an icon.
 */
const ICONS: Readonly<Record<PurchaseLine["kind"], ReactNode>> = {
  time: <ClockIcon size={14} />,
  busy: <StoreIcon size={14} />,
  done: <CheckIcon size={14} />,
  cancelled: <BlockIcon size={14} />,
  approved: <PaymentCardIcon size={14} />,
  alert: <AlertIcon size={14} />,
};

export function PurchaseStatusLine({ line }: Readonly<{ line: PurchaseLine | undefined }>) {
  // Keeps the previous line while `Reveal` closes, so that the text doesn't vanish before the
  // space does. Until a first line arrives, nothing is rendered inside.
  const shown = useLastDefined(line);
  return (
    <Reveal open={line !== undefined}>
      {shown && (
        <output className={styles.status} data-failure={shown.failure || undefined}>
          <FadeSwap id={shown.kind}>{ICONS[shown.kind]}</FadeSwap>
          <span>
            <AnimatedText shimmer={shown.kind === "busy"}>{shown.text}</AnimatedText>
            {shown.detail && ` · ${shown.detail}`}
          </span>
        </output>
      )}
    </Reveal>
  );
}
