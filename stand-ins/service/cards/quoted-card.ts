/*
 * Follows a reply back to the message it quotes, then to the first use of one of the given tools
 * there, and from that to the result bearing the use's id. If any link of this chain is missing,
 * the outcome is undefined.
 */
import {
  type Block,
  findMessage,
  type MessageRecord,
  type ThreadRecord,
} from "@/stand-ins/service/chat/records";

export type QuotedCard = Readonly<{ cardId: string; holder: MessageRecord; use: Block; result: Block }>;

/** The card that a message answers, if one of these tools has drawn it. */
export function quotedCard(
  { reply_to }: MessageRecord,
  thread: ThreadRecord,
  tools: readonly string[],
): QuotedCard | undefined {
  const holder = reply_to?.card_id ? findMessage(thread, reply_to.message_id) : undefined;
  const use = holder?.blocks.find(({ type, name }) => type === "tool_use" && tools.includes(String(name)));
  const result = holder?.blocks.find(({ tool_use_id }) => use && tool_use_id === use.id);
  return holder && use && result && { cardId: reply_to?.card_id ?? "", holder, use, result };
}
