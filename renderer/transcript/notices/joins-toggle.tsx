import { use } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { JoinsRow } from "@/renderer/transcript/rows/transcript-row";
import { ExpandedCallsContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./call-rows.module.css";

/** Says how many have joined, and shows who. */
export function JoinsToggle({ row: { foldId, count, expanded } }: Readonly<{ row: JoinsRow }>) {
  const folds = use(ExpandedCallsContext);
  const track = useTrackAction();
  return (
    <div className={styles.toggle}>
      <PillButton
        aria-expanded={expanded}
        disabled={!folds}
        leading={
          <AnimatedIcon size={14} icon={expanded ? ICON_PLANS.disclosureOpen : ICON_PLANS.disclosureClosed} />
        }
        onClick={track("notice_joined", () => folds?.toggle(foldId))}
      >
        {rendererCopy["thread_settings.joined_count"]({ count })}
      </PillButton>
    </div>
  );
}
