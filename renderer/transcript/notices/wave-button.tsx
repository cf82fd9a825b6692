import { use, useState } from "react";
import { useRecordRecentEmoji } from "@/renderer/design/composites/menus/emoji/emoji-usage-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { RowArrivalContext } from "@/renderer/transcript/motion/row-contexts";
import styles from "./notice-row.module.css";

const WAVE = "👋";

/** Greets someone who joined. The hand waves if they did so just now. */
export function WaveButton({ onWave }: Readonly<{ onWave(reaction: string): void }>) {
  // As it was at first, so that the wave outlasts the row's arrival.
  const [waves] = useState(use(RowArrivalContext));
  const track = useTrackAction();
  const record = useRecordRecentEmoji();

  function wave() {
    record(WAVE);
    onWave(WAVE);
  }

  return (
    <IconButton
      label={rendererCopy["chat.notice.wave"]}
      aria-label={rendererCopy["chat.notice.wave_button"]}
      variant="tint"
      size="compact"
      onClick={track("notice_wave", wave)}
    >
      <span aria-hidden className={styles.hand} data-waves={waves || undefined}>
        {WAVE}
      </span>
    </IconButton>
  );
}
