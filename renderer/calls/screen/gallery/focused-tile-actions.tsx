import type { ScreenZoom } from "@/renderer/calls/screen/zoom/screen-zoom";
import { ScreenZoomControls } from "@/renderer/calls/screen/zoom/screen-zoom-controls";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./focused-tile-actions.module.css";

type Props = Readonly<{ onShowEveryone(): void; zoom?: ScreenZoom | undefined }>;

/** What there is to do with a tile that is shown alone. */
export function FocusedTileActions({ onShowEveryone, zoom }: Props) {
  const track = useTrackAction();
  return (
    <div data-regroup="pin" className={styles.actions}>
      <Button
        variant="secondary"
        size="small"
        leading={<WidgetsIcon size={14} />}
        onClick={track("call_tile_unfocus", () => onShowEveryone())}
      >
        {GROUP_CALL_COPY.showEveryone}
      </Button>
      {zoom && <ScreenZoomControls zoom={zoom} />}
    </div>
  );
}
