import { type ElementInfo, RemoteVideoTrack, type Track } from "livekit-client";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import { oncePer } from "@/renderer/platform/state/once-per";

/** The same track always has the same handle. */
export const videoOf = /* @__PURE__ */ oncePer(
  (track: Track): CallVideo => ({
    id: track.sid ?? track.mediaStreamTrack.id,
    attach: (element) => void track.attach(element),
    detach: (element) => void track.detach(element),
    attachDrawn: (element, size, observed) => attachAs(track, drawnView(element, size, observed)),
    attachFloating: (element) => attachAs(track, floatingView(element)),
  }),
);

/** How the library sees an element for which it fetches a picture: how large it is, and whether anybody sees it. */
type View = ElementInfo & { element: HTMLVideoElement };

function attachAs(track: Track, view: View): () => void {
  const { element } = view;
  // The library looks itself at an element of which it knows nothing yet. Its own picture has only one size.
  if (track instanceof RemoteVideoTrack && track.isAdaptiveStream) track.observeElementInfo(view);
  track.attach(element);
  return () => void track.detach(element);
}

/** The element lies in no document: a room paints it into its canvas. */
function drawnView(element: HTMLVideoElement, size: number, observed: Element): View {
  const observer = new IntersectionObserver((entries) => {
    view.visible = entries.at(-1)?.isIntersecting ?? false;
    view.visibilityChangedAt = Date.now();
    view.handleVisibilityChanged?.();
  });
  const view: View = {
    element,
    width: () => size,
    height: () => size,
    visible: false,
    pictureInPicture: false,
    visibilityChangedAt: undefined,
    observe: () => observer.observe(observed),
    stopObserving: () => observer.disconnect(),
  };
  return view;
}

/** As a picture in a picture it also plays while the page itself is hidden. */
function floatingView(element: HTMLVideoElement): View {
  // An observer of this page would rest with it.
  const { ResizeObserver } = element.ownerDocument.defaultView ?? window;
  const observer = new ResizeObserver(() => view.handleResize?.());
  const view: View = {
    element,
    width: () => element.clientWidth,
    height: () => element.clientHeight,
    visible: true,
    pictureInPicture: true,
    visibilityChangedAt: undefined,
    observe: () => observer.observe(element),
    stopObserving: () => observer.disconnect(),
  };
  return view;
}
