import { type RefObject, useLayoutEffect, useRef, useState } from "react";
import type { WheelEventState } from "wheel-gestures";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { feedWheelGesture } from "./feed-wheel-gesture";
import { createRowSwipe, type RowSwipe } from "./row-swipe";
import { AT_REST, type SwipeStatus } from "./swipe-machine";
import { type Side, TRAILING } from "./swipe-rules";

export type SwipeActions = SwipeStatus &
  Readonly<{
    /** For the positioned, clipping element that holds the buttons and the row, which has `data-thread-id`. */
    slot: RefObject<HTMLDivElement | null>;
    trailing: RefObject<HTMLButtonElement | null>;
    leading: RefObject<HTMLButtonElement | null>;
    act(side: Side): void;
  }>;

type Options = Readonly<{
  enabled: boolean;
  /** An action is running. A row that has slid out comes back when this ends. */
  busy: boolean;
  /** Runs once the row has slid out, or when it unmounts on its way. It suits an action that removes the row. */
  onTrailing?(): void;
  /** Runs at once, and the row springs back. */
  onLeading?(): void;
}>;

/** Lets two fingers on a trackpad swipe a row. Until they do, a row costs one listener. */
export function useSwipeActions({ enabled, busy, onTrailing, onLeading }: Options): SwipeActions {
  const slot = useRef<HTMLDivElement>(null);
  const trailing = useRef<HTMLButtonElement>(null);
  const leading = useRef<HTMLButtonElement>(null);
  const swipe = useRef<RowSwipe>(undefined);
  const [status, setStatus] = useState(AT_REST);

  const actionOf = useStableCallback((side: Side) => (side === TRAILING ? onTrailing : onLeading));
  const isBusy = useStableCallback(() => busy);

  useLayoutEffect(() => {
    const element = slot.current;
    if (!element || !enabled) return;
    const buttonOf = (side: Side) => (side === TRAILING ? trailing : leading).current;
    const claim = (first: WheelEventState) => {
      if (turnsByNotches(first.event as NotchedWheelEvent)) {
        swipe.current?.cancel();
        return undefined;
      }
      if (!swipe.current && couldStartSwipe(first)) {
        swipe.current = createRowSwipe({ slot: element, buttonOf, actionOf, onStatus: setStatus });
        swipe.current.setBusy(isBusy());
      }
      return swipe.current?.onGesture;
    };
    const onWheel = (event: WheelEvent) => {
      if (!isPlainTrackpadWheel(event)) swipe.current?.cancel();
      else if (event.deltaX !== 0 || event.deltaY !== 0) feedWheelGesture(event, claim);
    };
    element.addEventListener("wheel", onWheel, { passive: false });
    return () => {
      element.removeEventListener("wheel", onWheel);
      swipe.current?.dispose();
      swipe.current = undefined;
    };
  }, [enabled, actionOf, isBusy]);

  useLayoutEffect(() => swipe.current?.setBusy(busy), [busy]);

  useLayoutEffect(() => {
    if (status.isDisplaced) swipe.current?.repaint();
  });

  return { ...status, slot, trailing, leading, act: (side) => swipe.current?.act(side) };
}

/** With a modifier a wheel zooms or scrolls sideways, and one that counts in lines is a mouse's. */
function isPlainTrackpadWheel({ ctrlKey, metaKey, shiftKey, deltaMode }: WheelEvent): boolean {
  return !ctrlKey && !metaKey && !shiftKey && deltaMode === WheelEvent.DOM_DELTA_PIXEL;
}

type NotchedWheelEvent = WheelEvent & Readonly<{ wheelDeltaX: number }>;

const NOTCH = 120;

/**
 * Whether a mouse's wheel turns, or is tilted. Fingers begin with a few pixels, and a wheel with whole notches; but a Mac
 * slows it down, and counts its notches so that they miss whole pixels by a hair, such as 4.000244.
 */
function turnsByNotches({ deltaX, wheelDeltaX }: NotchedWheelEvent): boolean {
  const besidePixel = Math.abs(deltaX - Math.round(deltaX));
  return (wheelDeltaX !== 0 && wheelDeltaX % NOTCH === 0) || (besidePixel > 0.0001 && besidePixel < 0.01);
}

function couldStartSwipe({ isMomentum, axisDelta: [dx, dy] }: WheelEventState): boolean {
  return !isMomentum && Math.abs(dx) >= Math.abs(dy);
}
