import { type KeyboardEvent, type PointerEvent, useLayoutEffect, useRef } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import styles from "./side-panel.module.css";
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
  const drag = useRef<Readonly<{ x: number; width: number; sign: number }>>(undefined);

  const endDrag = useStableCallback(() => {
    if (!drag.current) return;
    drag.current = undefined;
    sizing.end();
    onMoved?.();
  });
  useLayoutEffect(() => endDrag, [endDrag]);

  function onPointerDown(event: PointerEvent<HTMLElement>) {
    if (event.button !== 0) return;
    const handle = event.currentTarget;
    event.preventDefault();
    handle.focus({ preventScroll: true });
    handle.setPointerCapture(event.pointerId);
    // The direction is read once: asking for a style at every move would force a recalculation.
    drag.current = { x: event.clientX, width, sign: inlineDirectionSign(handle) };
    sizing.start();
  }

  function onPointerMove({ clientX }: PointerEvent) {
    const from = drag.current;
    if (from) sizing.resize(from.width + from.sign * (from.x - clientX));
  }

  function onKeyDown(event: KeyboardEvent) {
    const step = KEY_STEP_PX * inlineDirectionSign(event.currentTarget);
    const asked = { ArrowLeft: width + step, ArrowRight: width - step, Home: minimum, End: maximum }[
      event.key
    ];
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
      aria-label="Resize panel"
      aria-orientation="vertical"
      aria-valuemin={minimum}
      aria-valuemax={maximum}
      aria-valuenow={width}
      data-dragging={sizing.dragging || undefined}
      onPointerDown={onPointerDown}
      onPointerMove={onPointerMove}
      onLostPointerCapture={endDrag}
      onKeyDown={onKeyDown}
    />
  );
}
