import type { ContentBlock } from "@/renderer/chat/model/content-block";
import { isInProgress, type Message } from "@/renderer/chat/model/message";
import { walletReceiptText } from "@/renderer/transcript/notices/wallet-receipt-text";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { breakOffOf } from "@/renderer/transcript/tools/tool-invocations";
import { isBlank } from "./editable-message";
import { authorOf } from "./message-index";
import type { RowContext } from "./row-context";
import { hasCard, invocationInPlaceOf, isBrokenOff, turnOf, visibleInvocations } from "./tool-parts";

/** What gets a row under a message's attachments. `place` ends the row's key. */
export type MessagePart = TextPart | PastedPart | ToolPart;

export type TextPart = Readonly<{
  kind: "text";
  place: number | string;
  text: string;
  /** Texts that only quiet blocks part are one card, named after the first. */
  cardId?: string;
  opensCard?: boolean;
  isStreaming?: boolean;
}>;

type PastedPart = Readonly<{
  kind: "pasted";
  place: number | string;
  text: string;
  wordCount: number;
}>;

type ToolPart = Readonly<{
  kind: "tool";
  place: number | string;
  group?: string;
  invocations: [ToolInvocation, ...ToolInvocation[]];
}>;

export function messageParts(message: Message, context: RowContext): MessagePart[] {
  const othersReceipt = othersReceiptOf(message, context);
  // Its words are for the assistant, and may name what is in the vault.
  const blocks = othersReceipt ? [] : message.blocks;
  const invocations = visibleInvocations(message, context.toolCards);
  const parts: MessagePart[] = [];
  let cardId: string | undefined;

  for (const [place, block] of blocks.entries()) {
    if (closesTextCard(block)) cardId = undefined;
    if (block.type === "text" && !isBlank(block.text)) {
      const opensCard = cardId === undefined;
      cardId ??= `text:${place}`;
      const isStreaming = (isInProgress(message) && place === blocks.length - 1) || undefined;
      parts.push({ kind: "text", place, text: block.text, cardId, opensCard, isStreaming });
    } else if (block.type === "pastedText" && !isBlank(block.text)) {
      parts.push({ kind: "pasted", place, text: block.text, wordCount: block.wordCount });
    } else if (block.type === "toolUse") {
      const own = invocations.find(({ use }) => use === block);
      const invocation = own && invocationInPlaceOf(own, message, context);
      if (!invocation) continue;
      const group = context.toolCards.horizontalGroup(invocation);
      const last = parts.at(-1);
      if (group && last?.kind === "tool" && last.group === group) last.invocations.push(invocation);
      else parts.push({ kind: "tool", place, group, invocations: [invocation] });
    }
  }

  const label = othersReceipt ?? message.walletFill?.label ?? referralOf(message)?.displayName ?? "";
  if (!isBlank(label) && !parts.some(({ kind }) => kind === "text"))
    parts.push({ kind: "text", place: blocks.length, text: label });
  const breakOff = breakOffOf(message);
  if (breakOff && isEndUntold(message, parts, context))
    parts.push({ kind: "tool", place: "end", invocations: [breakOff] });
  return message.role === "user" ? inOrderOfSend(parts) : parts;
}

export function referralOf({ blocks }: Message) {
  return blocks.find((block) => block.type === "referralChatAction");
}

/** What somebody else has done with their vault, without what only they may know. */
function othersReceiptOf(message: Message, { viewerId }: RowContext): string | undefined {
  const { walletFill } = message;
  return walletFill && authorOf(message, viewerId) !== viewerId
    ? walletReceiptText(walletFill, false)
    : undefined;
}

/** Whether it takes a line to say how the answer ended. Under a card, that would seem to be about what the card shows. */
function isEndUntold(message: Message, parts: readonly MessagePart[], context: RowContext): boolean {
  let above = parts.at(-1);
  if (!above) {
    const answers = turnOf(message, context.index).filter(({ role }) => role === "assistant");
    // The last one speaks for its turn. An empty one may be cancelled though nobody has stopped it.
    if (message.status === "cancelled" || answers.at(-1) !== message) return false;
    above = answers
      .slice(0, -1)
      .flatMap((each) => messageParts(each, context))
      .at(-1);
  }
  const tool = above?.kind === "tool" && above.invocations.at(-1);
  return !tool || !(isBrokenOff(tool) || hasCard(tool, message.threadId, context));
}

function closesTextCard(block: ContentBlock): boolean {
  if (block.type === "toolUse") return block.display === "card";
  return block.type === "referralChatAction" || block.type === "unknown";
}

/** The order and the keys that it had as a send, however the service has arranged its blocks since. */
function inOrderOfSend(parts: readonly MessagePart[]): MessagePart[] {
  const written = parts.filter(({ kind }) => kind !== "pasted");
  const pasted = parts.filter(({ kind }) => kind === "pasted");
  return [
    ...written.map((part, index) => ({ ...part, place: index === 0 ? 0 : `0.${index}` })),
    ...pasted.map((part, index) => ({ ...part, place: index + 1 })),
  ];
}
