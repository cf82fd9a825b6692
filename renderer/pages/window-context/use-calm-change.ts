import { useEffect, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";

const REST_MS = 500;
/** By then the pointer or the focus has been left there, by somebody who reads or is away. */
const LONG_REST_MS = 60_000;

/**
 * What stands above the chats in the sidebar, as it may show now. Whatever comes or goes there moves the rows below. So a
 * change that comes by itself waits while the pointer or the focus is among them, and while the pointer moves: on its way
 * to a row, it would meet another one. What changes together with `asked` is the person's own wish, and shows at once.
 */
export function useCalmChange<Value>(latest: Value, asked?: unknown): Value {
  return useChangeAtRest(latest, isListInUse, asked);
}

/** The same for what moves the whole window and has to be told soon. It waits only while the hand is on its way. */
export function useStillChange<Value>(latest: Value, asked?: unknown): Value {
  return useChangeAtRest(latest, () => false, asked);
}

/** What tells of a hand on its way. One that brings a file moves no pointer. */
const MOVES = ["pointermove", "dragover", "wheel", "focusin"] as const;
let movedAt = Number.NEGATIVE_INFINITY;
const noteMove = () => {
  movedAt = performance.now();
};

function useChangeAtRest<Value>(latest: Value, isInUse: () => boolean, asked?: unknown): Value {
  useEffect(() => {
    // The same listener counts once, however many ask for it.
    for (const type of MOVES) addEventListener(type, noteMove, { capture: true, passive: true });
  }, []);
  const [shown, setShown] = useState({ value: latest, asked });
  const isAsked = !Object.is(asked, shown.asked);
  if (isAsked) setShown({ value: latest, asked });
  const value = isAsked ? latest : shown.value;

  const isWaiting = !Object.is(value, latest);
  const show = useStableCallback(() => setShown({ value: latest, asked }));
  const staysLonger = useStableCallback(isInUse);
  useEffect(() => (isWaiting ? atRest(show, staysLonger) : undefined), [isWaiting, show, staysLonger]);
  return value;
}

function atRest(show: () => void, isInUse: () => boolean): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitFor = (ms: number, then: () => void) => {
    clearTimeout(timer);
    timer = setTimeout(then, ms);
  };
  // A hand that rests already, as while one writes, may be on its way by the end of another wait.
  const wait = (ms = REST_MS) =>
    waitFor(ms, () => (isInUse() ? waitFor(LONG_REST_MS - REST_MS, showAll) : showAll()));
  const showAll = () => {
    show();
    // What changes again before this is drawn goes on waiting.
    wait();
  };

  const listening = new AbortController();
  for (const type of MOVES) addEventListener(type, () => wait(), { passive: true, signal: listening.signal });
  const stopWatching = subscribePageAttention(() => wait());
  wait(movedAt + REST_MS - performance.now());
  return () => {
    clearTimeout(timer);
    listening.abort();
    stopWatching();
  };
}

function isListInUse(): boolean {
  return isPageAttended() && document.querySelector("[data-sidebar-body]:is(:hover, :focus-within)") !== null;
}
