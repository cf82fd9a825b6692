import {
  type PointerEvent,
  type RefObject,
  useEffect,
  useEffectEvent,
  useRef,
  useSyncExternalStore,
} from "react";
import { isWindowFocused, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import { type ToastRequest, toastDurationMs } from "./toast-request";

export type ReadToast = Readonly<{ request: ToastRequest }> & {
  /** For how long somebody could read it so far. */
  readMs: number;
};

/** Whoever comes back can still do something about it. */
const isOfUse = ({ action, failed, typed, stays }: ToastRequest) =>
  Boolean(action || failed || typed !== undefined || stays);

/** “Link copied” matters at the press, and waits for no turn. */
const isPassing = (request: ToastRequest) => !request.onSelect && !isOfUse(request);

type ShownToast = Readonly<{ id: string; data?: ReadToast }>;

const TICK_MS = 100;
/** Whoever has seen a toast for so long needn't see it again once those that cover it have gone. */
const GLANCE_MS = 500;
/** By then, everything has gone that whoever has left needn't see again. */
const LEFT_MS = 4000;
/** A click leaves the focus in a toast, too, but unseen, and F6 in the stack itself, where the next toast would find it. */
const HAS_KEYS = "[data-expanded]:is(:focus-visible, :has(:focus-visible))";

/**
 * Ends each toast when somebody has had its time to read it, or has left it behind. `toasts` are those that haven't ended,
 * the newest first. The result is for the stack.
 *
 * It looks at every tick, since no event tells that a toast has gone from under a pointer, or that somebody has left the
 * window out of an embedded frame. Nor do ticks count while the computer sleeps.
 */
export function useReadingTime(
  toasts: readonly ShownToast[],
  stack: RefObject<HTMLElement | null>,
  close: (id: string) => void,
) {
  const isThere = useSyncExternalStore(subscribeWindowFocus, isWindowFocused);
  const pointedAt = useRef<Element>(undefined);
  const front = toasts[0]?.data?.request;

  const isHeld = () => {
    if (!pointedAt.current?.isConnected || !stack.current?.matches(":hover")) pointedAt.current = undefined;
    return pointedAt.current !== undefined || stack.current?.matches(HAS_KEYS);
  };
  const count = useEffectEvent(() => {
    if (!isWindowFocused() || isHeld()) return;
    for (const { id, data } of toasts) {
      if (!data) continue;
      const { request, readMs } = data;
      // Ten messages of one person are one piece of news.
      const isTold = request.message === front?.message;
      if (!isTold && !isPassing(request) && readMs < GLANCE_MS) continue;
      data.readMs += TICK_MS;
      if (data.readMs >= toastDurationMs(request)) close(id);
    }
  });

  /** For what they have seen, the time runs on: hours later, a message there would pass for news. */
  const leave = useEffectEvent(() => {
    const leftAt = Date.now();
    const end = () => {
      for (const { id, data } of toasts) {
        if (!data || isOfUse(data.request) || data.readMs < GLANCE_MS) continue;
        if (data.readMs + Date.now() - leftAt >= toastDurationMs(data.request)) close(id);
      }
    };
    const timer = setTimeout(end, LEFT_MS);
    return () => {
      clearTimeout(timer);
      // Timers stand still while the computer sleeps.
      end();
    };
  });
  useEffect(() => (isThere ? undefined : leave()), [isThere]);

  const runs = isThere && toasts.some(({ data }) => data && toastDurationMs(data.request) < Infinity);
  useEffect(() => {
    if (!runs) return;
    const timer = setInterval(count, TICK_MS);
    return () => clearInterval(timer);
  }, [runs]);

  return {
    /** A toast that comes under a pointer at rest isn't pointed at. */
    onPointerMove({ target }: PointerEvent) {
      pointedAt.current = target instanceof Element ? target : undefined;
    },
  };
}
