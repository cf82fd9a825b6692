import * as z from "zod/mini";
import {
  type AppOrder,
  DEFAULT_APPEARANCE,
  type PinnedMessage,
  type ReadState,
  THEME_FINISHES,
  THREAD_KINDS,
  type Thread,
  type ThreadAppearance,
  type ThreadPage,
} from "@/renderer/chat/model/thread";
import { titleAmongPeople } from "@/renderer/chat/model/thread-names";
import type { TurnState } from "@/renderer/chat/model/turn";
import {
  lenientRecord,
  readableTexts,
  skipUnreadableEntries,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
import { readMainColor, THEME_HUES } from "@/renderer/platform/chat-colors";
import { documentCoverSchema } from "./attachment-schemas";
import {
  address,
  count,
  countOrZero,
  flag,
  id,
  lineOrEmpty,
  mapped,
  onlyWord,
  optionalAddress,
  optionalId,
  perBaseUrl,
  type Schema,
  texts,
  time,
  timeOrLongAgo,
  wordOr,
} from "./fields";
import { pollSummaryShape } from "./poll-schemas";
import { withoutTableMarks } from "./without-table-marks";

export const appearanceSchema: Schema<ThreadAppearance> = lenientRecord({
  hue: wordOr("appearance.hue", THEME_HUES, "original"),
  finish: wordOr("appearance.finish", THEME_FINISHES, "flat"),
});

export const appearanceShape = {
  appearance: z._default(appearanceSchema, () => DEFAULT_APPEARANCE),
  appearanceRevision: countOrZero,
};

/** How a thread looks wherever it is named: in its row, an invitation, a search hit. */
export const coverShape = perBaseUrl((baseUrl) => ({
  mainColor: z.optional(mapped(z.string(), readMainColor)),
  coverImageUrl: optionalAddress(baseUrl),
}));

/** Of a chat with others in it. */
export const titleAmongPeopleSchema = mapped(lineOrEmpty, (title) => titleAmongPeople(title));

export const readStateShape = {
  unreadCount: countOrZero,
  lastReadMessageId: optionalId,
  updatedAt: z.optional(time),
};
export const readStateSchema: Schema<ReadState> = lenientRecord(readStateShape);

const appOrderShape = { appOrder: texts, appOrderUpdatedAt: z.optional(time) };
export const appOrderSchema: Schema<AppOrder> = lenientRecord(appOrderShape);

/** Reads as a whole or not at all: whatever is absent says that the assistant has finished. */
export const turnStateSchema: Schema<TurnState> = wireRecord({
  revision: count,
  activeTurn: z.optional(wireRecord({ turnId: id })),
  hasBackgroundWork: flag,
  agentReadMessageId: optionalId,
});

const optionalPreview = z.optional(mapped(z.string(), (text) => withoutTableMarks(text)));

const pinnedMessageSchema = perBaseUrl(
  (baseUrl): Schema<PinnedMessage> =>
    lenientRecord({
      id,
      messageId: id,
      cardId: id,
      text: optionalPreview,
      document: z.optional(
        lenientRecord({
          title: z.string(),
          cover: documentCoverSchema(baseUrl),
          tags: texts,
          revision: z.optional(count),
        }),
      ),
      poll: z.optional(lenientRecord(pollSummaryShape)),
      image: z.optional(lenientRecord({ url: address(baseUrl), kind: z.string() })),
    }),
);

export const threadSchema = perBaseUrl(
  (baseUrl): Schema<Thread> =>
    mapped(
      lenientRecord({
        id,
        kind: wordOr("thread.kind", THREAD_KINDS, "unknown"),
        title: lineOrEmpty,
        workspaceId: optionalId,
        ownerId: optionalId,
        participantIds: texts,
        recentSpeakerIds: texts,
        appIds: texts,
        ...appOrderShape,
        widgetIds: z.optional(readableTexts),
        ...appearanceShape,
        historyRevision: countOrZero,
        ...coverShape(baseUrl),
        coverStatus: onlyWord("generating"),
        externalChannel: onlyWord("imessage"),
        callOnly: flag,
        isWorkspaceVisible: z.optional(z.boolean()),
        pinnedMessages: z.optional(
          skipUnreadableEntries("thread.pinned_messages", pinnedMessageSchema(baseUrl)),
        ),
        lastMessageId: optionalId,
        lastMessageText: optionalPreview,
        lastMessageAt: z.optional(time),
        ...readStateShape,
        isPinned: flag,
        pinRank: z.optional(z.number()),
        isMuted: flag,
        isArchived: flag,
        isPending: flag,
        createdAt: timeOrLongAgo,
        updatedAt: timeOrLongAgo,
      }),
      (thread) => ({ ...thread, title: titleAmongPeople(thread.title, thread) }),
    ),
);

export const threadPageSchema = perBaseUrl(
  (baseUrl): Schema<ThreadPage> =>
    wireRecord(
      // Without its list or the way on from it, an answer would remove threads that it doesn't have.
      {
        threads: skipUnreadableEntries("threads", threadSchema(baseUrl)),
        nextCursor: optionalId,
        unreadTotal: z.catch(countOrZero, 0),
      },
      { threads: ["items"] },
    ),
);

export function readPinnedMessage(wire: unknown, baseUrl: string): PinnedMessage | undefined {
  return z.safeParse(pinnedMessageSchema(baseUrl), wire).data;
}
