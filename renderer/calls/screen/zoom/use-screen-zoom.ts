import { type CSSProperties, type RefObject, useLayoutEffect, useState, useSyncExternalStore } from "react";
import type { CallScreen } from "@/renderer/calls/records/call-media";
import { useWheelListener } from "@/renderer/design/composites/pan-zoom/use-wheel-listener";
import { createScreenZoom, type ScreenZoom } from "./screen-zoom";

type Box = Readonly<{ width: number; height: number }>;

type Options = Readonly<{
  /** Holds the screen, and shows the part of it that is in view. */
  clip: RefObject<HTMLElement | null>;
  screen: Pick<CallScreen, "id">;
  enabled: boolean;
  /** The screen's width over its height. */
  aspect: number;
  box: Box;
}>;

/** Lets the person zoom into a shared screen, until it is another one or has another shape. */
export function useScreenZoom({ clip, screen, enabled, aspect, box }: Options) {
  const zoom = usePanZoomModel(box, enabled, `${screen.id}:${aspect.toFixed(2)}`);
  const isZoomed = useSyncExternalStore(zoom.subscribe, () => zoom.scale() > 1);
  useWheelListener(clip, zoom.onWheel);
  return {
    layer: zoom.setLayer,
    handlers: zoom.handlers,
    onKeyDown: zoom.onKeyDown,
    controls: enabled ? zoom : undefined,
    screenLook: isZoomed ? ZOOMED : undefined,
    buttonLook: isZoomed ? PANNING : undefined,
  };
}

const ZOOMED: CSSProperties = { touchAction: "none" };
/** A press moves the screen, and selects nothing. */
const PANNING: CSSProperties = { cursor: "grab", filter: "none" };

function usePanZoomModel({ width, height }: Box, enabled: boolean, resetKey: string): ScreenZoom {
  const [zoom] = useState(createScreenZoom);
  useLayoutEffect(() => zoom.resize(width, height), [zoom, width, height]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another key starts over
  useLayoutEffect(() => {
    if (!enabled) return;
    zoom.enable();
    return zoom.disable;
  }, [zoom, enabled, resetKey]);
  return zoom;
}
