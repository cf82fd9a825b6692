import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { AppWindowChange, AppWindowMode } from "@/packages/desktop-contract/apps";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { CORNERS, DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";

type Needs = Readonly<{
  /** As the page's address names it. */
  mode: AppWindowMode;
  /** Asks the host for a window that holds both modes. Answers with nothing when the window stays as it is. */
  onModeChange(mode: AppWindowMode): Promise<AppWindowChange | undefined>;
  /** The motion is over, and the window can take its new size. */
  onSettle(): void;
  /** Of the full app's corners, in pixels. */
  appRadius: number;
}>;

type Box = AppWindowChange["target"];

const HELD = { duration: 0, fill: "both" } as const;

type Switching = Readonly<{
  id: number;
  to: AppWindowMode;
  /** How things looked when it began. */
  from: Box;
  radius: number;
  opacity: number;
  /** Absent until the host has answered. */
  change?: AppWindowChange;
}>;

export type WindowModeSwitch = Readonly<{
  shown: AppWindowMode;
  switching: Switching | undefined;
  switchTo(mode: AppWindowMode): void;
  /** The box that moves. */
  stage: RefObject<HTMLDivElement | null>;
  /** The full app's, whose corners change. */
  frame: RefObject<HTMLDivElement | null>;
  /** The widget's, which fades. */
  card: RefObject<HTMLButtonElement | null>;
}>;

/** Turns the widget into the full app and back, in a window that the host makes large enough for the way. */
export function useWindowModeSwitch({ mode, onModeChange, onSettle, appRadius }: Needs): WindowModeSwitch {
  const [shown, setShown] = useState(mode);
  const [addressMode, setAddressMode] = useState(mode);
  const [switching, setSwitching] = useState<Switching>();
  const stage = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLDivElement>(null);
  const card = useRef<HTMLButtonElement>(null);
  const latestId = useRef(0);
  const animations = useRef<readonly Animation[]>([]);
  const owesSettle = useRef(false);
  const isMounted = useRef(false);

  if (mode !== addressMode) {
    setAddressMode(mode);
    setShown(mode);
  }

  const settle = useStableCallback(() => {
    if (owesSettle.current) onSettle();
    owesSettle.current = false;
  });

  const switchTo = useStableCallback(async (to: AppWindowMode) => {
    if (!stage.current || to === (switching?.to ?? shown)) return;
    latestId.current += 1;
    const begun: Switching = {
      id: latestId.current,
      to,
      from: boxOf(stage.current),
      radius: frame.current
        ? Number.parseFloat(getComputedStyle(frame.current).borderTopLeftRadius)
        : CORNERS.corner,
      opacity: card.current ? Number(getComputedStyle(card.current).opacity) : 0,
    };
    setSwitching(begun);
    const change = await onModeChange(to);
    // Also for a switch that another has overtaken: the window has grown for it.
    if (change) owesSettle.current = true;
    if (!isMounted.current) settle();
    else if (begun.id !== latestId.current) return;
    else if (change) setSwitching({ ...begun, change });
    else {
      setSwitching(undefined);
      settle();
    }
  });

  /** Until the host answers, everything is held as it was, since the window already changes around it. */
  const startMotion = useStableCallback((own: Switching, element: HTMLElement): readonly Animation[] => {
    const { to, from, radius, opacity, change } = own;
    const start = change ? { ...from, x: from.x + change.shift.x, y: from.y + change.shift.y } : from;
    const end = change?.target ?? start;
    const endRadius = to === "app" ? appRadius : CORNERS.corner;
    const timing = { ...motionTimingOf(element), fill: "both" } as const;
    const moving = element.animate([placeOf(start), placeOf(end)], change ? timing : HELD);
    moving.onfinish = () => {
      if (!change || own.id !== latestId.current) return;
      setShown(to);
      setSwitching(undefined);
      settle();
    };
    const rounding = frame.current?.animate(
      { borderRadius: [radius, change ? endRadius : radius].map((pixels) => `${pixels}px`) },
      change ? timing : HELD,
    );
    const fading = card.current?.animate(
      { opacity: [opacity, change ? Number(to === "widget") : opacity] },
      change
        ? { duration: readDurationMs(element, DURATIONS.fast), easing: EASINGS.settle, fill: "both" }
        : HELD,
    );
    return [moving, rounding, fading].filter((animation) => animation !== undefined);
  });

  useLayoutEffect(() => {
    const element = stage.current;
    if (!element) return;
    const earlier = animations.current;
    const isInPlace = switching !== undefined || fillsWindow(element);
    animations.current = switching ? startMotion(switching, element) : [];
    for (const animation of earlier) {
      if (isInPlace) animation.cancel();
      // The stage would jump if it went back to filling the window before that has its new size.
      else window.addEventListener("resize", () => animation.cancel(), { once: true });
    }
  }, [switching, startMotion]);

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      for (const animation of animations.current) animation.cancel();
      settle();
    };
  }, [settle]);

  return { shown, switching, switchTo, stage, frame, card };
}

function boxOf(element: Element): Box {
  const { x, y, width, height } = element.getBoundingClientRect();
  return { x, y, width, height };
}

function fillsWindow(element: Element): boolean {
  const { x, y, width, height } = boxOf(element);
  return [x, y, width - window.innerWidth, height - window.innerHeight].every(
    (distance) => Math.abs(distance) <= 1,
  );
}

const placeOf = ({ x, y, width, height }: Box) => ({
  left: `${x}px`,
  top: `${y}px`,
  width: `${width}px`,
  height: `${height}px`,
});
