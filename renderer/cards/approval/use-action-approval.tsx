import { type ReactNode, use, useRef, useState } from "react";
import { type Term, useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { ActionChangedError, type ActionApproval as Payload } from "@/renderer/chat/api/approvals-api";
import type { ReadAction } from "@/renderer/chat/conversation/message-actions";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { useIsAwaited } from "@/renderer/transcript/tools/use-answer";
import { PasskeyNeededError } from "./passkey-needed";
import { remedyFor } from "./passkey-offer";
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
    /** Why the last approval came to nothing, or what has changed since the person read it. */
    notice: ReactNode;
    ready: boolean;
    isOwner: boolean;
    /** Says whose word it waits for, where that isn't the viewer's. */
    awaited: string | undefined;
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
  /** All that the person approves, as they read it. */
  termsOf(content: Content): readonly Term[];
  /** People have it corrected in words, and don't press twice for what they asked for. Whatever costs money is no such text. */
  isText?: boolean;
  /** They read it in a sheet, which has the button, too. Otherwise the card shows all of it. */
  hasSheet: boolean;
  /** What to say when nothing came of an approval. */
  failed: string;
  /** Whether a request can be neither edited nor approved any more, whatever its status. */
  isFinal?(status: string | undefined): boolean;
}>;

/** What the cards of e-mails, messages and purchases know of their approval, from the press to the service's word. */
export function useActionApproval<Content extends Readonly<{ owner_id: string }>>(
  { state: { invocation }, context, host }: Props,
  { read, termsOf, isText = false, hasSheet, failed, isFinal = () => false }: Family<Content>,
): ActionApproval<Content> {
  const { messageId, use: tool, result, phase } = invocation;
  const content = read(result?.content);
  const [open, setOpen] = useState(false);
  const [failure, setFailure] = useState<Readonly<{ text?: ReactNode; under?: ToolDecision }>>();
  const lastSave = useRef<Promise<unknown>>(Promise.resolve());
  const flight = useSingleFlight();
  const { decision, status, accept, withdraw } = useDecisionState(result?.decision);
  const tellUnseen = useUnseenFailure();
  const people = use(ThreadPeopleContext);

  const ready = phase === "succeeded" && content !== undefined;
  const isOwner = ready && content.owner_id === context.viewerId;
  const canEdit = isOwner && (status === undefined || status === "approved") && !isFinal(status);
  const canApprove = canEdit && status === undefined;
  // What somebody has read on the card itself is kept however far they scroll before the press.
  useHeldRow(open || (canApprove && !hasSheet));
  const awaitsOther = ready && !isOwner && status === undefined;
  const owner = awaitsOther ? senderName(content.owner_id, people?.members, context.viewerId) : undefined;
  const isShown = open || !hasSheet;
  const isStillShown = useStableCallback(() => isShown);
  const isAwaited = useIsAwaited(context.viewerId, { messageId, cardId: tool.id });
  const terms = useReadTerms(
    ready && (isShown || flight.running) ? termsOf(content) : undefined,
    undefined,
    // What changes under a running approval isn't what it was given for.
    isText && isAwaited && !flight.running,
  );
  const isFailureOpen =
    status === undefined ||
    (status === "approved" && decision !== undefined && sameDecision(failure?.under, decision));
  const news = isFailureOpen ? (failure?.text ?? terms.notice) : undefined;

  function fail(error: unknown): void {
    if (isAbortError(error)) return;
    if (error instanceof PasskeyNeededError) {
      setFailure({ text: remedyFor(error, () => setFailure(undefined)), under: decision });
      tellUnseen({ message: error.text });
      return;
    }
    const hasChanged = error instanceof ActionChangedError;
    const text = hasChanged ? rendererCopy["chat.tool.changed"] : failed;
    // Whoever still has it open is shown what is new.
    if (!hasChanged || !isStillShown()) setFailure({ text, under: decision });
    tellUnseen({ message: text });
  }

  return {
    request: content,
    open,
    setOpen,
    busy: flight.running !== undefined,
    notice: news && <Notice tone={terms.isAsked && !failure?.text ? "plain" : "failure"}>{news}</Notice>,
    ready,
    decision,
    status,
    isOwner,
    awaited: owner && rendererCopy["chat.tool.awaited"]({ name: owner }),
    canEdit,
    canApprove,
    async approve(payload = {}, before) {
      if (!(canApprove || (canEdit && before))) return false;
      // An earlier failure would hide what has changed since.
      setFailure({ under: decision });
      if (!terms.holds()) return false;
      const approved = await flight.run("approve", async () => {
        try {
          await lastSave.current;
          await before?.();
          const isStill = (latest: unknown) => {
            const asked = read(latest);
            return asked !== undefined && terms.holds(termsOf(asked));
          };
          const seen = { messageId, decision: result?.decision, isStill };
          accept(await host.approve(context.threadId, tool.id, payload, seen));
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
