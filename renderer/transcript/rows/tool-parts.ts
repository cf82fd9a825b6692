import type { Message } from "@/renderer/chat/model/message";
import type { ToolCardRegistry, ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { messageToolInvocations } from "@/renderer/transcript/tools/tool-invocations";
import { branchRootOf } from "./message-index";
import type { RowContext } from "./row-context";

export function visibleInvocations(message: Message, toolCards: ToolCardRegistry): ToolInvocation[] {
  return messageToolInvocations(message).filter((each) => toolCards.isVisible(each, message.createdAt));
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

  const snapshots = (message.turnId === undefined ? [message] : index.saidInTurn(message.turnId))
    .filter((each) => branchRootOf(each) === branchRootOf(message))
    .flatMap((holder) =>
      visibleInvocations(holder, toolCards).flatMap((each) => {
        const snapshot = toolCards.snapshot(each);
        return snapshot?.key === key
          ? [{ each, stays: isAnswered(holder), terminal: snapshot.terminal }]
          : [];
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
