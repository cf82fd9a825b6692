import { useState } from "react";
import type { ToolDecision } from "@/renderer/chat/model/content-block";

export type DecisionState = Readonly<{
  /** The service's word, unless the card has withdrawn it. */
  decision: ToolDecision | undefined;
  /** Its outcome, or else what the last approval returned. */
  status: string | undefined;
  accept(status: string): void;
  /** Hides the decision until another one arrives. */
  withdraw(): void;
}>;

export function useDecisionState(incoming: ToolDecision | undefined): DecisionState {
  const [withdrawn, setWithdrawn] = useState<ToolDecision>();
  const [accepted, setAccepted] = useState<string>();
  const isWithdrawn = sameDecision(incoming, withdrawn);
  const decision = isWithdrawn ? undefined : incoming;
  if (withdrawn && !isWithdrawn) setWithdrawn(undefined);
  if (decision && accepted !== undefined) setAccepted(undefined);
  return {
    decision,
    status: decision?.outcome ?? accepted,
    accept: setAccepted,
    withdraw() {
      if (decision) setWithdrawn(decision);
      setAccepted(undefined);
    },
  };
}

/** A message that arrives again has new records with the same decisions. */
export function sameDecision(a: ToolDecision | undefined, b: ToolDecision | undefined): boolean {
  if (!a || !b) return a === b;
  return a.outcome === b.outcome && a.userId === b.userId && a.at.getTime() === b.at.getTime();
}
