import { type RefCallback, useEffect, useLayoutEffect, useRef, useState } from "react";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useServiceReturn } from "@/renderer/design/foundation/hooks/use-service-return";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { EmailReview, EmailReviewAnswer } from "@/renderer/platform/host/app-views";
import { type AppFrame, type AppFrameState, createAppFrame } from "./app-frame";
import { type FrameCoverWatch, watchFrameCover } from "./frame-cover";
import { createFrameSnapshotSwap, type FrameSnapshotSwap } from "./frame-snapshot-swap";
import type { LiveApps } from "./live-apps";
import type { TakenAppFrame } from "./prepared-app-frame";

type Options = Readonly<{
  appId: string;
  frameUrl: string;
  live: LiveApps;
  isSettled: boolean;
  radius: number;
  /** Opens the app anew, after it has failed. */
  onRetry(): void;
}>;

export type LiveAppFrameView = Readonly<{
  /** For the element that the app is laid over. */
  ref: RefCallback<HTMLElement>;
  state: AppFrameState;
  /** The app itself can be seen. */
  isShowing: boolean;
  snapshot?: string;
  snapshotRef: RefCallback<HTMLImageElement>;
  /** The last one that the app asked for. */
  review?: FrameReview;
  /** Leads to the app's present version, where what the person has done in an earlier one keeps that open. */
  update?(): void;
  /** Hands the app the keys. */
  enter(): void;
}>;

type FrameReview = Readonly<{
  request: EmailReview;
  /** Whether the app still waits for it. */
  isWaiting: boolean;
  /** Reaches the app that asked, also once this frame is gone. */
  answer(answer: EmailReviewAnswer): void;
}>;

/** Runs an app over an element of the page, for as long as nothing of the page has to show there. */
export function useLiveAppFrame(options: Options): LiveAppFrameView {
  const { appId, frameUrl, live, isSettled, radius, onRetry } = options;
  const { host, principal, prepared } = live;
  const [element, ref] = useState<HTMLElement | null>(null);
  const [state, setState] = useState<AppFrameState>("loading");
  const [isShowing, setShowing] = useState(false);
  const [snapshot, setSnapshot] = useState<string>();
  const [review, setReview] = useState<FrameReview>();
  const [isOutdated, setOutdated] = useState(false);
  const running =
    useRef<Readonly<{ frame: AppFrame; swap: FrameSnapshotSwap; watch: FrameCoverWatch }>>(undefined);
  const isLive = useNavShown() && isSettled;
  const placeNow = useStableCallback((of: HTMLElement) => {
    const { x, y, width, height } = of.getBoundingClientRect();
    const box = width > 0 && height > 0 ? { x, y, width, height, radius } : undefined;
    return [box, isLive] as const;
  });

  const take = useStableCallback(
    () => prepared?.take(appId, frameUrl) ?? openFrame({ appId, frameUrl, host, principal }),
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: What is taken depends on all but the address.
  useEffect(() => {
    if (!element) return;
    const { frame, giveBack } = take();
    const swap = createFrameSnapshotSwap({
      frame,
      onShowingChange: setShowing,
      onSnapshotChange: setSnapshot,
    });
    const follow = () => {
      setState(frame.getState());
      swap.onStateChange(frame.getState());
      setOutdated(frame.isOutdated());
      const asked = frame.getEmailReview();
      setReview((last) => nextReview(last, asked, frame));
    };
    const unsubscribe = frame.subscribe(follow);
    follow();

    let placed = "";
    const watch = watchFrameCover(element, (isCovered) => {
      const placement = [...placeNow(element), isCovered] as const;
      // The page changes far more often than the place does, and the host needn't hear of it. It reckons in the
      // page's zoom, so that counts as a change too.
      const now = JSON.stringify([placement, devicePixelRatio]);
      if (now === placed) return;
      placed = now;
      swap.place(...placement);
    });
    running.current = { frame, swap, watch };

    return () => {
      running.current = undefined;
      watch.stop();
      swap.stop();
      unsubscribe();
      giveBack();
    };
  }, [element, appId, host, principal, prepared, take, placeNow]);

  const follow = useStableCallback((latest: string) => {
    const frame = running.current?.frame;
    if (frame?.getState() === "failed") onRetry();
    else frame?.update(latest);
  });
  useEffect(() => follow(frameUrl), [frameUrl, follow]);

  useServiceReturn(state === "failed", onRetry);

  function update(): void {
    // A second press would find nothing to do.
    setOutdated(false);
    running.current?.frame.update(frameUrl, true);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: The watch reads both when it reports.
  useLayoutEffect(() => running.current?.watch.update(), [isLive, radius]);

  return {
    ref,
    state,
    isShowing,
    snapshot,
    snapshotRef: (picture) => running.current?.swap.onSnapshotElement(picture),
    review,
    update: isOutdated ? update : undefined,
    enter: () => running.current?.frame.focus(),
  };
}

/** The last request stays for as long as the person may be reading what became of it. */
function nextReview(last: FrameReview | undefined, request: EmailReview | undefined, frame: AppFrame) {
  const isWaiting = request !== undefined && request.requestId === last?.request.requestId;
  if (last && (isWaiting || !request)) return last.isWaiting === isWaiting ? last : { ...last, isWaiting };
  if (!request) return undefined;
  const answer = (given: EmailReviewAnswer) => frame.answerEmailReview(request.requestId, given);
  return { request, isWaiting: true, answer };
}

function openFrame(
  needs: Pick<Options, "appId" | "frameUrl"> & Pick<LiveApps, "host" | "principal">,
): TakenAppFrame {
  const life = new AbortController();
  return { frame: createAppFrame({ ...needs, signal: life.signal }), giveBack: () => life.abort() };
}
