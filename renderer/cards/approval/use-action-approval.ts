import { useRef, useState } from "react";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { isAbortError } from "@/renderer/platform/async/abort";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { type DecisionState, sameDecision, useDecisionState } from "./use-decision-state";

/** How the service hears of a decision. It returns the request's new status. */
export type ApprovalHost = Readonly<{
  approve(threadId: string, toolUseId: string, payload: Readonly<Record<string, unknown>>): Promise<string>;
}>;

export type ActionApproval = Pick<DecisionState, "decision" | "status" | "withdraw"> &
  Readonly<{
    /** Of the sheet in which the action is reviewed. */
    open: boolean;
    setOpen(open: boolean): void;
    busy: boolean;
    error: boolean;
    ready: boolean;
    isOwner: boolean;
    canEdit: boolean;
    canApprove: boolean;
    /** True when it went through. `before` runs first, and lets an approved request be approved again. */
    approve(payload?: Readonly<Record<string, unknown>>, before?: () => Promise<unknown>): Promise<boolean>;
    /** Runs after the save before it. False when an approval is under way, and nothing was saved. */
    save<Result>(task: () => Promise<Result>): Promise<Result | false>;
  }>;

type Props = ToolCardProps & Readonly<{ host: ApprovalHost }>;
type Content = Readonly<{ owner_id: string }>;

/**
 * What the cards of e-mails, messages and purchases know of their approval, from the press to the service's word.
 * `isFinal` tells when a request can be neither edited nor approved any more, whatever its status.
 */
export function useActionApproval(
  { state: { invocation }, context, host }: Props,
  content: Content | undefined,
  isFinal: (status: string | undefined) => boolean = () => false,
): ActionApproval {
  const { use, result, phase } = invocation;
  const [open, setOpen] = useState(false);
  const [failure, setFailure] = useState<Readonly<{ under?: ToolDecision }>>();
  const lastSave = useRef<Promise<unknown>>(Promise.resolve());
  const flight = useSingleFlight();
  useHeldRow(open);
  const { decision, status, accept, withdraw } = useDecisionState(result?.decision);
  // The service may decide while an approval runs.
  const shownDecision = useStableCallback(() => decision);

  const ready = phase === "succeeded" && content !== undefined;
  const isOwner = ready && content.owner_id === context.viewerId;
  const canEdit = isOwner && (status === undefined || status === "approved") && !isFinal(status);
  const canApprove = canEdit && status === undefined;

  return {
    open,
    setOpen,
    busy: flight.running !== undefined,
    error:
      failure !== undefined &&
      (status === undefined ||
        (status === "approved" && decision !== undefined && sameDecision(failure.under, decision))),
    ready,
    decision,
    status,
    isOwner,
    canEdit,
    canApprove,
    async approve(payload = {}, before) {
      if (!(canApprove || (canEdit && before))) return false;
      const approved = await flight.run("approve", async () => {
        setFailure(undefined);
        try {
          await lastSave.current;
          await before?.();
          accept(await host.approve(context.threadId, use.id, payload));
          setOpen(false);
          return true;
        } catch (error) {
          if (!isAbortError(error)) setFailure({ under: shownDecision() });
          return false;
        }
      });
      return approved ?? false;
    },
    withdraw() {
      withdraw();
      setFailure(undefined);
    },
    async save(task) {
      if (flight.isRunning()) return false;
      const saved = lastSave.current.then(task);
      // A save that failed must not hold up the next one.
      lastSave.current = saved.catch(() => {});
      return saved;
    },
  };
}
