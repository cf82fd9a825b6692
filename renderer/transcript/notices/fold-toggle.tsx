/*
 * Draws the button that folds and unfolds a group of lines. It keeps no state of its own: a click
 * asks the context to toggle `foldId`, and the change comes back as a new `expanded` prop. Whoever
 * draws it must therefore pass both the id and the present state of the same fold.
 */
import { type PropsWithChildren, use } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { ExpandedCallsContext, HoldStillContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./fold-toggle.module.css";

type Props = PropsWithChildren<
  Readonly<{ foldId: string; expanded: boolean; action: string; description?: string }>
>;

/** Stands above the lines that it shows and folds away. */
export function FoldToggle({ foldId, expanded, action, description, children }: Props) {
  // Without a provider nothing could answer the click, so the button is drawn disabled.
  const folds = use(ExpandedCallsContext);
  const holdStill = use(HoldStillContext);
  const track = useTrackAction();

  function toggle() {
    // Must come before the toggle, while the lines still have their old layout.
    holdStill();
    folds?.toggle(foldId);
  }

  return (
    <div className={styles.toggle}>
      <PillButton
        aria-expanded={expanded}
        aria-description={description}
        disabled={!folds}
        leading={
          <AnimatedIcon size={14} icon={expanded ? ICON_PLANS.disclosureOpen : ICON_PLANS.disclosureClosed} />
        }
        onClick={track(action, toggle)}
      >
        {children}
      </PillButton>
    </div>
  );
}
