/** Plays, if the page lets it. */
export function tryToPlay(video: HTMLMediaElement): void {
  // A refusal or a pause rejects this, and the next change tries again. A broken source is the element's error.
  video.play().catch(() => undefined);
}

type Heard = Pick<HTMLMediaElement, "pause">;

let lastHeard: WeakRef<Heard> | undefined;

/** For whatever begins to be heard, such as a call, which nothing pauses: only one thing is at a time. */
export function silenceOthers(heard?: Heard): void {
  const last = lastHeard?.deref();
  if (last !== heard) last?.pause();
  lastHeard = heard && new WeakRef(heard);
}

/** Tells how much of the element is in view, whenever that passes nothing or `threshold`. Returns the end of it. */
export function watchVisibleShare(
  element: Element,
  threshold: number,
  listener: (share: number, hasWidth: boolean) => void,
): () => void {
  const observer = new IntersectionObserver(
    (entries) => {
      const latest = entries.at(-1);
      if (!latest) return;
      // What only touches the view's edge has a share of 0, and nothing is reported when it comes further in.
      const share = latest.isIntersecting ? Math.max(latest.intersectionRatio, Number.MIN_VALUE) : 0;
      listener(share, latest.boundingClientRect.width > 0);
    },
    { threshold: [0, threshold] },
  );
  observer.observe(element);
  return () => observer.disconnect();
}
