/*
 * Shows the zoom of a shared screen as a percentage between a button for less and one for more; a
 * press on the percentage fits the screen again. The scale lives in `zoom`, not here: a press
 * changes it there, and the subscription brings the new value back to the label and to what is
 * disabled.
 */
import { useSyncExternalStore } from "react";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MinusIcon, PlusIcon } from "@/renderer/design/foundation/icons/icons";
import { percentFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MAXIMUM_SCREEN_ZOOM, type ScreenZoom } from "./screen-zoom";
import styles from "./screen-zoom-controls.module.css";

export function ScreenZoomControls({ zoom }: Readonly<{ zoom: ScreenZoom }>) {
  const track = useTrackAction();
  // React calls both functions on their own, so they have to work without `zoom` as their `this`.
  const scale = useSyncExternalStore(zoom.subscribe, zoom.scale);
  const percent = percentFormat().format(scale);
  // At a scale of 1 there is nothing to zoom out of or fit. The buttons stay focusable when
  // disabled, so that the press that reaches a limit doesn't cost a keyboard user their place.
  const isFitted = scale <= 1;
  return (
    <div className={styles.controls}>
      <IconButton
        label={GROUP_CALL_COPY.zoomOut}
        shortcut="−"
        variant="tint"
        size="compact"
        disabled={isFitted}
        focusableWhenDisabled
        onClick={track("call_screen_zoom_out", () => zoom.zoomOut())}
      >
        <MinusIcon size={16} />
      </IconButton>
      <Button
        variant="secondary"
        size="small"
        aria-label={rendererCopy["group_call.zoom_fit"]({ percent })}
        disabled={isFitted}
        focusableWhenDisabled
        className={styles.percent}
        onClick={track("call_screen_zoom_fit", () => zoom.fit())}
      >
        {percent}
      </Button>
      <IconButton
        label={GROUP_CALL_COPY.zoomIn}
        shortcut="+"
        variant="tint"
        size="compact"
        disabled={scale >= MAXIMUM_SCREEN_ZOOM}
        focusableWhenDisabled
        onClick={track("call_screen_zoom_in", () => zoom.zoomIn())}
      >
        <PlusIcon size={16} />
      </IconButton>
    </div>
  );
}
