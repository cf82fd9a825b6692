import { type RefCallback, useEffect, useState } from "react";
import { watchInView } from "@/renderer/design/foundation/hooks/use-in-view";
import type { ServiceReach } from "@/renderer/platform/api/retries";
import { useServiceReach } from "@/renderer/platform/api/service-reach";
import { createAppFrame } from "./app-frame";
import type { LiveApps } from "./live-apps";
import { scheduleWidgetStart } from "./widget-starts";

/** A tile that only passes by, as in a fast scroll, starts nothing. */
const START_DELAY_MS = 150;
const WIDGET_BOX = { x: 0, y: 0, width: 180, height: 180, radius: 0 };

export type TileWidgetPicture = Readonly<{
  /** For the tile: its app runs only while that is in view. */
  ref: RefCallback<Element>;
  /** A PNG as a data address. */
  picture?: string;
  phase: "idle" | "loading" | "ready" | "failed";
  retry(): void;
}>;

type Shown = Pick<TileWidgetPicture, "picture" | "phase">;

const IDLE: Shown = { phase: "idle" };

/** The picture of an app's widget as it runs. Without `live` it doesn't run. */
export function useTileWidgetPicture(
  appId: string,
  /** Another version of the app has another one. */
  frameUrl: string | undefined,
  live: LiveApps | undefined,
): TileWidgetPicture {
  const [element, ref] = useState<Element | null>(null);
  const [shown, setShown] = useState(IDLE);
  const [retries, setRetries] = useState(0);
  const { host, principal } = live ?? {};
  const reach = useServiceReach();

  useEffect(() => {
    if (!(element && frameUrl && host && principal)) return;
    return runInView(element, {
      reach,
      isRetried: retries > 0,
      show: setShown,
      start: (signal) => createAppFrame({ appId, frameUrl, host, principal, signal, widget: true }),
    });
  }, [element, appId, frameUrl, host, principal, reach, retries]);

  return { ref, ...shown, retry: () => setRetries(retries + 1) };
}

type Run = Readonly<{
  reach: ServiceReach;
  isRetried: boolean;
  start(signal: AbortSignal): ReturnType<typeof createAppFrame>;
  show(shown: Shown): void;
}>;

/**
 * Runs the widget while its tile can be seen. One that has failed waits until the tile comes into view again, or the
 * service returns.
 */
function runInView(element: Element, { reach, isRetried, start, show }: Run): () => void {
  const { ownerDocument } = element;
  let isInView = false;
  let run: AbortController | undefined;

  const stopWatching = watchInView(element, (inView) => {
    isInView = inView;
    follow();
  });
  ownerDocument.addEventListener("visibilitychange", follow);
  const stopHearing = reach.subscribe(() => {
    if (reach.getSnapshot() && run?.signal.aborted) run = undefined;
    follow();
  });
  return () => {
    stopHearing();
    stopWatching();
    ownerDocument.removeEventListener("visibilitychange", follow);
    stop();
  };

  function follow(): void {
    const isSeen = isInView && ownerDocument.visibilityState === "visible";
    if (!isSeen) stop();
    else if (!run) begin();
  }

  function stop(): void {
    run?.abort();
    run = undefined;
    show(IDLE);
  }

  function begin(): void {
    const own = new AbortController();
    run = own;
    if (isRetried) show({ phase: "loading" });
    let callOff: (() => void) | undefined;
    const delay = setTimeout(() => {
      callOff = scheduleWidgetStart(() => drawWidget(start(own.signal), own, show));
    }, START_DELAY_MS);
    own.signal.addEventListener("abort", () => {
      clearTimeout(delay);
      callOff?.();
    });
  }
}

function drawWidget(frame: ReturnType<Run["start"]>, run: AbortController, show: Run["show"]): void {
  /** The load whose first picture is drawn, or being decoded. A frame can load more than once. */
  let load: { isShown: boolean } | undefined;
  show({ phase: "loading" });
  frame.subscribe(() => {
    const state = frame.getState();
    if (state === "failed") fail();
    else if (state === "loading") {
      load = undefined;
      show({ phase: "loading" });
    } else {
      const picture = frame.getImage();
      if (picture) showPicture(picture);
    }
  });
  frame.place(WIDGET_BOX, true);

  function showPicture(picture: string): void {
    if (load?.isShown) show({ phase: "ready", picture });
    if (load) return;
    const own = { isShown: false };
    load = own;
    decode(picture).then(
      () => {
        if (load !== own || run.signal.aborted) return;
        own.isShown = true;
        show({ phase: "ready", picture: frame.getImage() ?? picture });
      },
      () => load === own && fail(),
    );
  }

  function fail(): void {
    if (run.signal.aborted) return;
    run.abort();
    show({ phase: "failed" });
  }
}

function decode(address: string): Promise<void> {
  const image = new Image();
  image.src = address;
  return image.decode();
}
