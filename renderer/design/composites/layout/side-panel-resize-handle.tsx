/*
 * Turns pointer drags and key presses on a side panel's edge into width requests. Both ways go
 * through `sizing`, which owns the width and its bounds, and both report `onMoved` once a change
 * is done: a drag when it ends, a key at each press that moves the edge.
 */
import type { KeyboardEvent } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./side-panel.module.css";
import { useEdgeDrag } from "./use-edge-drag";
import type { SidePanelSizing } from "./use-side-panel-sizing";

type Props = Readonly<{
  sizing: SidePanelSizing;
  /** The person has finished changing the width. */
  onMoved?(): void;
}>;

const KEY_STEP_PX = 16;

/** The edge of a side panel, to be dragged or moved with the arrow keys. */
export function SidePanelResizeHandle({ sizing, onMoved }: Props) {
  const { width, minimum, maximum } = sizing;
  const drag = useEdgeDrag({
    width,
    edge: "start",
    onStart(event) {
      event.preventDefault();
      // Focus moves to the handle, so the arrow keys go on from where the drag ended.
      event.currentTarget.focus({ preventScroll: true });
      sizing.start();
    },
    onResize: sizing.resize,
    onEnd() {
      sizing.end();
      onMoved?.();
    },
  });

  function onKeyDown(event: KeyboardEvent) {
    // The sign turns the arrows around in a right-to-left layout: from 400, ArrowLeft gives 416 in
    // one and 384 in the other.
    const step = KEY_STEP_PX * inlineDirectionSign(event.currentTarget);
    const asked = { ArrowLeft: width + step, ArrowRight: width - step, Home: minimum, End: maximum }[
      event.key
    ];
    // Other keys, such as Tab, keep their usual effect.
    if (asked === undefined) return;
    event.preventDefault();
    sizing.resize(asked);
    onMoved?.();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: A rule can't be operated.
    <div
      className={styles.handle}
      role="separator"
      tabIndex={0}
      aria-label={rendererCopy["panel.resize"]}
      aria-orientation="vertical"
      aria-valuemin={minimum}
      aria-valuemax={maximum}
      aria-valuenow={width}
      data-dragging={sizing.dragging || undefined}
      {...drag}
      onKeyDown={onKeyDown}
    />
  );
}
