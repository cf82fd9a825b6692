import type { ToolCardRegistry } from "@/renderer/transcript/tools/tool-card";
import type { CallFold } from "./call-folds";
import type { MessageIndex } from "./message-index";
import type { NoticeFold } from "./notice-folds";
import type { ReadState } from "./transcript-row";

/** All that a message's rows depend on, apart from the message. `stale-messages.ts` knows whom a change concerns. */
export type RowContext = Readonly<{
  viewerId: string;
  toolCards: ToolCardRegistry;
  index: MessageIndex;
  hideReplies: boolean;
  hideAllReplies: boolean;
  isReplyChain: boolean;
  /** The others may fold replies away, so a receipt under one can't say that it was read. */
  mayFoldReplies: boolean;
  /** The messages end before the present, and replies may have come after them. */
  isOlderStretch: boolean;
  /** The pinned card ids, by message id. */
  pins: ReadonlyMap<string, readonly string[]>;
  /** By call id. */
  folds: ReadonlyMap<string, CallFold>;
  /** By message id. */
  noticeFolds: ReadonlyMap<string, NoticeFold>;
  /** The newest message, unless a send follows it that may still arrive. */
  latestId?: string;
  /** The viewer's message under which the read receipt stands. */
  receipt?: Readonly<{ messageId: string; state: ReadState }>;
  /** The unread divider stands above this message, or the next one that has rows. */
  unreadId?: string;
  /** The viewer has read up to this id. */
  readTo: string;
  /** And had read up to this one when the visit began. */
  visitMark?: string;
}>;
