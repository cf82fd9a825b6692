import type { Stretch } from "@/renderer/chat/conversation/reading";

/** Whether no message lies between them. */
export function areJoined(one: Stretch, other: Stretch): boolean {
  return (one.above ?? "") <= (other.to ?? "") && (other.above ?? "") <= (one.to ?? "");
}

/** Of an answer that is being written, nobody has seen what comes above or under the view. */
export function withoutUnfinished(passed: Stretch, unfinishedId: string | undefined): Stretch {
  const { above, to } = passed;
  if (unfinishedId === undefined || unfinishedId <= (above ?? "") || unfinishedId > (to ?? "")) return passed;
  return unfinishedId === to ? { above, to: above } : { above: unfinishedId, to };
}
