import type { ComponentType, ReactNode } from "react";
import type { ToolPhase, ToolResultBlock, ToolUseBlock } from "@/renderer/chat/model/content-block";
import type { SendDraft } from "@/renderer/chat/model/draft";
import type { GalleryRequest } from "@/renderer/transcript/media/gallery-request";

/** `use` and `result` are the message's own blocks, and are compared by identity. */
export type ToolInvocation = Readonly<{
  messageId: string;
  use: ToolUseBlock;
  result?: ToolResultBlock;
  phase: ToolPhase;
}>;

export type ToolCardState = Readonly<{ invocation: ToolInvocation; isInLatestMessage: boolean }>;

/** The card that a message answers. */
export type CardQuote = Readonly<{ messageId: string; cardId: string; preview: string }>;

/** The conversation in which a card lives. */
export type ToolCardContext = Readonly<{
  viewerId: string;
  threadId: string;
  canSend: boolean;
  /** False when nothing was sent. It never rejects. */
  send(text: string, quote?: CardQuote, selection?: SendDraft["cardSelection"]): Promise<boolean>;
  /** Begins a reply in the composer, with these words if there are any. */
  reply?(quote: CardQuote, prompt?: string): void;
  /** Beside the chat. */
  openApp?(appId: string): void;
  openImage?(request: GalleryRequest): void;
}>;

/** `states` are all members of a horizontal group. */
export type ToolCardProps = Readonly<{
  state: ToolCardState;
  context: ToolCardContext;
  states?: readonly ToolCardState[];
}>;

/** Tool uses with one key show the same object as it changes, and collapse into one card. */
export type ToolSnapshot = Readonly<{ key: string; terminal?: boolean }>;

/** One family of cards. */
export type ToolCardEntry = Readonly<{
  toolNames: readonly [string, ...string[]];
  Card: ComponentType<ToolCardProps>;
  /** Without it a card shows once its tool has succeeded. The answer is remembered, so it reads nothing else. */
  showsContent?(invocation: ToolInvocation, sentAt: Date): boolean;
  horizontalGroup?(invocation: ToolInvocation): string | undefined;
  snapshot?(invocation: ToolInvocation): ToolSnapshot | undefined;
  /** The card shows that its tool runs, so the transcript adds no working row. */
  showsProgress?: boolean;
}>;

export type ToolCardRegistry = Readonly<{
  isVisible(invocation: ToolInvocation, sentAt: Date): boolean;
  horizontalGroup(invocation: ToolInvocation): string | undefined;
  snapshot(invocation: ToolInvocation): ToolSnapshot | undefined;
  showsProgress(invocation: ToolInvocation): boolean;
  render(state: ToolCardState, context: ToolCardContext, states?: readonly ToolCardState[]): ReactNode;
}>;
