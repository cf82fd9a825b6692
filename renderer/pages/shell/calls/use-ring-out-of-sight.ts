import { useEffect, useState } from "react";
import { canAnswerInPage } from "@/renderer/calls/incoming/answer-in-page";

/** What rings takes a moment to unfold, and nobody tells when something comes to lie over it. */
const LOOK_EVERY_MS = 500;

/** The first of the ringing threads whose call the person can't answer in the page. */
export function useRingOutOfSight(ringing: ReadonlyMap<string, unknown>): string | undefined {
  const [outOfSight, setOutOfSight] = useState<string>();
  if (outOfSight !== undefined && !ringing.has(outOfSight)) setOutOfSight(undefined);
  // The map is a new one with every message.
  const threadIds = [...ringing.keys()].join(" ");
  useEffect(() => {
    if (threadIds === "") return undefined;
    const look = () => setOutOfSight(threadIds.split(" ").find((each) => !canAnswerInPage(each)));
    const timer = setInterval(look, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [threadIds]);
  return outOfSight;
}
