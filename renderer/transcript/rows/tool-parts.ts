import type { Message } from "@/renderer/chat/model/message";
import type { ToolCardRegistry, ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { messageToolInvocations } from "@/renderer/transcript/tools/tool-invocations";
import { branchRootOf, type MessageIndex } from "./message-index";
import type { RowContext } from "./row-context";

export function visibleInvocations(message: Message, toolCards: ToolCardRegistry): ToolInvocation[] {
  const { status, createdAt } = message;
  return (
    messageToolInvocations(message)
      // Nobody has stopped what a failed answer took down with it.
      .map(
        (each): ToolInvocation => (status === "failed" && !each.result ? { ...each, phase: status } : each),
      )
      .filter((each) => toolCards.isVisible(each, createdAt))
  );
}

/** It tells by itself that it came to nothing. */
export function isBrokenOff({ phase }: ToolInvocation): boolean {
  return ["failed", "unavailable", "cancelled", "interrupted"].includes(phase);
}

/** Whether it is drawn as a card, and not as a line that says how it fares. */
export function hasCard(invocation: ToolInvocation, threadId: string, context: RowContext): boolean {
  const { viewerId, toolCards } = context;
  const state = { invocation, isInLatestMessage: false };
  return Boolean(toolCards.render(state, { viewerId, threadId, canSend: false, send: async () => false }));
}

/** All of the message's turn that stands in the same line of replies, oldest first. */
export function turnOf(message: Message, index: MessageIndex): readonly Message[] {
  const turn = message.turnId === undefined ? [message] : index.saidInTurn(message.turnId);
  return turn.filter((each) => branchRootOf(each) === branchRootOf(message));
}

/**
 * What stands in the place of a tool use. Within a turn, the snapshots of one object share the place of the first,
 * which shows the last terminal one, or else the last. Those that people have answered stay as they are.
 */
export function invocationInPlaceOf(
  invocation: ToolInvocation,
  message: Message,
  { toolCards, index }: RowContext,
): ToolInvocation | undefined {
  const key = toolCards.snapshot(invocation)?.key;
  const isAnswered = ({ id, reactions }: Message) => reactions.length > 0 || index.repliesTo(id).length > 0;
  if (key === undefined || isAnswered(message)) return invocation;

  const snapshots = turnOf(message, index).flatMap((holder) =>
    visibleInvocations(holder, toolCards).flatMap((each) => {
      const snapshot = toolCards.snapshot(each);
      return snapshot?.key === key ? [{ each, stays: isAnswered(holder), terminal: snapshot.terminal }] : [];
    }),
  );
  const first = snapshots.find(({ stays }) => !stays)?.each;
  const shown = snapshots.findLast(({ terminal }) => terminal) ?? snapshots.at(-1);
  const isFirst = first?.messageId === message.id && first.use === invocation.use;
  return isFirst && !shown?.stays ? shown?.each : undefined;
}

export function hasSnapshots(message: Message, toolCards: ToolCardRegistry): boolean {
  return messageToolInvocations(message).some((each) => toolCards.snapshot(each));
}
