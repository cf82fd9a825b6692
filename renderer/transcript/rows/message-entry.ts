import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { replySnippet } from "@/renderer/transcript/messages/reply-texts";
import { isAboutPerson, noticeTextOf } from "@/renderer/transcript/notices/notice-text";
import { callTranscriptRow, foldOf } from "./call-folds";
import { authorOf, foldedReplies, foldedUnder, isSaid, isShown } from "./message-index";
import { messageRows, ownReactionTo } from "./message-rows";
import { noticesRow } from "./notice-folds";
import { END_ID, type Entry } from "./place-entry";
import type { RowContext } from "./row-context";
import type { SystemNoticeRow, TranscriptRow } from "./transcript-row";

/** What stands in the transcript for a stored message, if anything does. */
export function messageEntry(message: Message, context: RowContext): Entry | undefined {
  if (!isShown(message)) return undefined;
  const hiddenUnder = foldedUnder(message, context);
  // Only the viewer's client ids are known to be unique, and only they have been a send's.
  const ownClientId = authorOf(message, context.viewerId) === context.viewerId ? message.clientId : undefined;
  const key = hiddenUnder ? `branch:${hiddenUnder}` : (ownClientId ?? message.id);
  const rows = hiddenUnder ? branchRows(message, key, hiddenUnder, context) : rowsOf(message, key, context);
  return rows.length > 0 ? { id: message.id, key, at: message.createdAt.getTime(), rows } : undefined;
}

/**
 * Folded replies are reached through a badge on their root. Where that isn't shown, a notice stands for them, and another
 * where the newest one came, if the viewer hasn't seen it and the root lies further up.
 */
function branchRows(reply: Message, key: string, rootId: string, context: RowContext): SystemNoticeRow[] {
  const { index, viewerId, visitMark = END_ID } = context;
  const root = index.get(rootId);
  const hasBadge = root !== undefined && isSaid(root);
  const replies = foldedReplies(rootId, context);
  const newest = replies.at(-1);
  const isNews = newest && newest.id > visitMark && authorOf(newest, viewerId) !== viewerId;
  // Other replies can stand in the chat between the root and this one.
  const followsOnlyFolded = index.repliesTo(rootId)[replies.length - 1] === newest;
  const needsNotice = isNews && !(hasBadge && followsOnlyFolded && index.above(newest.id) === root);
  if (reply !== (needsNotice ? newest : hasBadge ? undefined : replies[0])) return [];
  // The quote of one that isn't loaded may be of another reply, and still tells what it is about.
  const quote = root ? replyTargetOf(root, viewerId) : reply.replyTo;
  const text =
    needsNotice && quote
      ? replySnippet(quote)
      : rendererCopy[root?.deletedAt ? "chat.reply.preview.deleted" : "chat.reply.preview.message"];
  return [{ kind: "systemNotice", key, messageId: rootId, replyRootId: rootId, text }];
}

function rowsOf(message: Message, key: string, context: RowContext): TranscriptRow[] {
  const { id: messageId, groupCall, phoneCall } = message;
  if (groupCall) {
    const missed = groupCall.missedBy?.includes(context.viewerId) ?? false;
    return [{ kind: "groupCall", key, messageId, call: groupCall, missed }];
  }
  if (phoneCall) return [{ kind: "phoneCall", key, messageId, call: phoneCall }];
  if (message.role === "system") {
    const fold = context.noticeFolds.get(messageId);
    const rows = !fold || fold.expanded ? noticeRows(message, key, context.viewerId) : [];
    return fold?.firstLineId === messageId ? [noticesRow(fold, context.index), ...rows] : rows;
  }

  const fold = foldOf(message, context.folds);
  const rows = !fold || fold.expanded ? messageRows(message, key, context) : [];
  return fold?.firstLineId === messageId ? [callTranscriptRow(fold, context.index), ...rows] : rows;
}

function noticeRows(message: Message, key: string, viewerId: string): SystemNoticeRow[] {
  const { notice, userId: actorId, reactions } = message;
  const written = writtenTextOf(message);
  // The service's own sentence can say more than ours, such as a chat's new name.
  const toWord = notice && (!written || isAboutPerson(notice)) ? notice : undefined;
  if (!toWord && !written) return [];
  const joinedId = notice?.kind === "joined" ? notice.user?.id : undefined;
  return [
    {
      kind: "systemNotice",
      key,
      messageId: message.id,
      ...(toWord ? noticeTextOf(toWord, actorId, viewerId) : { text: written }),
      notice: toWord,
      actorId,
      noticeKind: notice?.kind,
      theme: notice?.theme,
      reactions: reactions.length > 0 ? reactions : undefined,
      ownReaction: ownReactionTo(message, viewerId),
      wavesAt: (joinedId !== undefined && joinedId !== viewerId) || undefined,
      ownJoin: joinedId === viewerId || undefined,
    },
  ];
}
