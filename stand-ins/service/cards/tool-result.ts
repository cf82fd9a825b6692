import type { Block, MessageRecord, ThreadRecord } from "@/stand-ins/service/chat/records";

export type ToolResult = Readonly<{ holder: MessageRecord; result: Block }>;

/** What a tool has answered, by the use's id, with the message that shows it. */
export function toolResultIn(thread: ThreadRecord, toolCallId: string): ToolResult | undefined {
  for (const holder of thread.messages) {
    const result = holder.blocks.find(({ tool_use_id }) => tool_use_id === toolCallId);
    if (result) return { holder, result };
  }
  return undefined;
}
