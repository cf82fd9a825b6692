import type { AppViewBox } from "@/packages/desktop-contract/apps";
import type { AppFrame, AppFrameState } from "./app-frame";

/** The host takes a moment to draw a view that it has shown, and the page would be blank there until then. */
const SHOW_MS = 250;

export type FrameSnapshotSwap = Readonly<{
  place(box: AppViewBox | undefined, live: boolean, isCovered: boolean): void;
  onStateChange(state: AppFrameState): void;
  /** The picture element that draws the snapshot. */
  onSnapshotElement(element: HTMLImageElement | null): void;
  stop(): void;
}>;

type Needs = Readonly<{
  frame: Pick<AppFrame, "place" | "getState" | "capture">;
  onShowingChange(isShowing: boolean): void;
  /** The address of a still picture for the page to draw in the app's place. */
  onSnapshotChange(address: string | undefined): void;
}>;

type Capture = { box: AppViewBox; address?: string; draw?(element: HTMLImageElement): void };

/**
 * Shows a live app, or its still picture where the page has something to show above it. The app goes only once the
 * picture is drawn, and the picture only once the app is back.
 */
export function createFrameSnapshotSwap({
  frame,
  onShowingChange,
  onSnapshotChange,
}: Needs): FrameSnapshotSwap {
  let isStopped = false;
  let isLivePlaced = false;
  let snapshot: string | undefined;
  let dropping: ReturnType<typeof setTimeout> | undefined;
  /** Whatever an earlier one still brings is thrown away. */
  let capture: Capture | undefined;

  return {
    place(box, live, isCovered) {
      if (isStopped) return;
      if (!(live && box)) hide(box);
      else if (!isCovered) show(box);
      else if (capture) capture.box = box;
      else if (isLivePlaced && frame.capture && frame.getState() === "ready") {
        capture = { box };
        void replaceLiveView(capture, frame.capture());
      } else hide(box);
    },
    onStateChange(state) {
      if (state === "ready") return;
      setSnapshot(undefined);
      if (capture) hide(capture.box);
    },
    onSnapshotElement(element) {
      if (element && element.src === capture?.address) capture.draw?.(element);
    },
    stop() {
      isStopped = true;
      capture = undefined;
      setSnapshot(undefined);
    },
  };

  function show(box: AppViewBox): void {
    const wasShown = isLivePlaced && !capture;
    capture = undefined;
    isLivePlaced = true;
    frame.place(box, true);
    if (wasShown) return;
    onShowingChange(true);
    clearTimeout(dropping);
    dropping = setTimeout(setSnapshot, SHOW_MS, undefined);
  }

  function hide(box: AppViewBox | undefined): void {
    capture = undefined;
    isLivePlaced = false;
    clearTimeout(dropping);
    frame.place(box, false);
    onShowingChange(false);
  }

  async function replaceLiveView(own: Capture, taken: Promise<Blob | undefined>): Promise<void> {
    const picture = await taken;
    if (own !== capture) return;
    if (!picture) {
      hide(own.box);
      return;
    }
    own.address = URL.createObjectURL(picture);
    const drawn = new Promise<HTMLImageElement>((resolve) => {
      own.draw = resolve;
    });
    setSnapshot(own.address);
    onShowingChange(false);
    try {
      await (await drawn).decode();
      await nextPaint();
    } catch {
      // An undecodable picture leaves the place empty for as long as it is covered.
      if (own === capture) setSnapshot(undefined);
    }
    if (own === capture) hide(own.box);
  }

  function setSnapshot(address: string | undefined): void {
    clearTimeout(dropping);
    if (snapshot === address) return;
    const previous = snapshot;
    snapshot = address;
    onSnapshotChange(address);
    if (previous) URL.revokeObjectURL(previous);
  }
}

/** A frame is on the screen by the time the next one begins. */
function nextPaint(): Promise<void> {
  return new Promise((resolve) => {
    requestAnimationFrame(() => requestAnimationFrame(() => resolve()));
  });
}
