import { useRef, useState } from "react";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { ActionChangedError, type ActionApproval as Payload } from "@/renderer/chat/api/approvals-api";
import type { ReadAction } from "@/renderer/chat/conversation/message-actions";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useOptionalToast } from "@/renderer/design/foundation/notices/toast-provider";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { type DecisionState, sameDecision, useDecisionState } from "./use-decision-state";

/** How the service hears of a decision. It returns the request's new status, and fails only if nothing came of it. */
export type ApprovalHost = Readonly<{
  approve(threadId: string, toolUseId: string, payload: Payload, read: ReadAction): Promise<string>;
}>;

export type ActionApproval<Content> = Pick<DecisionState, "decision" | "status" | "withdraw"> &
  Readonly<{
    /** Nothing when it doesn't read. */
    request: Content | undefined;
    /** Of the sheet in which the action is reviewed. */
    open: boolean;
    setOpen(open: boolean): void;
    busy: boolean;
    /** Why the last approval came to nothing, in words. */
    failure: string | undefined;
    ready: boolean;
    isOwner: boolean;
    canEdit: boolean;
    canApprove: boolean;
    /** True when it went through. `before` runs first, and lets an approved request be approved again. */
    approve(payload?: Payload, before?: () => Promise<unknown>): Promise<boolean>;
    /** Runs after the save before it. False when an approval is under way, and nothing was saved. */
    save<Result>(task: () => Promise<Result>): Promise<Result | false>;
  }>;

type Props = ToolCardProps & Readonly<{ host: ApprovalHost }>;
type Family<Content> = Readonly<{
  read(content: unknown): Content | undefined;
  /** What to say when nothing came of an approval. */
  failed: string;
  /** Whether a request can be neither edited nor approved any more, whatever its status. */
  isFinal?(status: string | undefined): boolean;
}>;

/** Whoever presses sooner after a change has aimed at what stood there before. */
const FIRST_LOOK_MS = 500;

/** What the cards of e-mails, messages and purchases know of their approval, from the press to the service's word. */
export function useActionApproval<Content extends Readonly<{ owner_id: string }>>(
  { state: { invocation }, context, host }: Props,
  { read, failed, isFinal = () => false }: Family<Content>,
): ActionApproval<Content> {
  const { messageId, use, result, phase } = invocation;
  const content = read(result?.content);
  const readText = useDebouncedValue(textOf(content), FIRST_LOOK_MS);
  const [open, setOpen] = useState(false);
  const [failure, setFailure] = useState<Readonly<{ text: string; under?: ToolDecision }>>();
  const lastSave = useRef<Promise<unknown>>(Promise.resolve());
  const flight = useSingleFlight();
  useHeldRow(open);
  const { decision, status, accept, withdraw } = useDecisionState(result?.decision);
  const toasts = useOptionalToast();
  const lifetime = useLifetimeController();

  const ready = phase === "succeeded" && content !== undefined;
  const isOwner = ready && content.owner_id === context.viewerId;
  const canEdit = isOwner && (status === undefined || status === "approved") && !isFinal(status);
  const canApprove = canEdit && status === undefined;

  function fail(error: unknown): void {
    if (isAbortError(error)) return;
    const text = error instanceof ActionChangedError ? rendererCopy["chat.tool.changed"] : failed;
    setFailure({ text, under: decision });
    // Whoever has left still has to hear of it.
    if (!isLifetimeAlive(lifetime)) toasts?.show({ message: text, failed: true });
  }

  return {
    request: content,
    open,
    setOpen,
    busy: flight.running !== undefined,
    failure:
      status === undefined ||
      (status === "approved" && decision !== undefined && sameDecision(failure?.under, decision))
        ? failure?.text
        : undefined,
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
          // An e-mail may have been saved as it is sent now.
          const saved = payload.email ? textOf(read(Object.assign({}, result?.content, payload))) : readText;
          const isStill = (latest: unknown) => [readText, saved].includes(textOf(read(latest)));
          const seen = { messageId, decision: result?.decision, isStill };
          accept(await host.approve(context.threadId, use.id, payload, seen));
          setOpen(false);
          return true;
        } catch (error) {
          fail(error);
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

/** Nothing for what doesn't read. The addresses of pictures may be others each time. */
function textOf(content: object | undefined): string | undefined {
  return JSON.stringify(content, (name, value) => (name === "images" ? undefined : value));
}
