import type { MouseEvent } from "react";
import type { ScreenZoom } from "@/renderer/calls/screen/zoom/screen-zoom";
import { ScreenZoomControls } from "@/renderer/calls/screen/zoom/screen-zoom-controls";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { firstButtonIn, focusElement } from "@/renderer/design/composites/dialogs/focus";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./focused-tile-actions.module.css";

type Props = Readonly<{ onShowEveryone(): void; zoom?: ScreenZoom | undefined }>;

/** What there is to do with a tile that is shown alone. */
export function FocusedTileActions({ onShowEveryone, zoom }: Props) {
  const showEveryone = ({ currentTarget, detail }: MouseEvent) => {
    // The button goes, and whoever pressed it by keyboard goes on from its tile.
    if (detail === 0) focusElement(firstButtonIn(currentTarget.closest("[data-regroup]")?.parentElement));
    onShowEveryone();
  };
  return (
    <div data-regroup="pin" className={styles.actions}>
      <Button variant="secondary" size="small" leading={<WidgetsIcon size={14} />} onClick={showEveryone}>
        {GROUP_CALL_COPY.showEveryone}
      </Button>
      {zoom && <ScreenZoomControls zoom={zoom} />}
    </div>
  );
}
