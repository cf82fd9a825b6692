/*
 * Lets the person write and send in one chat, or shows why that isn't possible. The open composer
 * starts from the inbox's draft and writes each change back to it, so the text outlives the
 * component. A send goes through the inbox and may finish after the composer is gone, which is why
 * it tracks both its own sends and whether it is still shown. The shared list of shown sends
 * follows what is under way, so that the transcript can draw messages before the history has them.
 */
import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from "react";
import { type DraftPartStore, draftPartsOf, WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import type { ComposerKeys } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import type { MessagesSendOutcome } from "@/renderer/messages-inbox/messages-drafts";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { isTooLongForMessages } from "@/renderer/messages-inbox/messages-request";
import { ComposerNoticeBar } from "@/renderer/pages/conversation/dock/composer-notice-bar";
import { useComposerFocus } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import { useNoField } from "@/renderer/pages/window-context/panes/moved-focus";
import type { PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue, selectFrom } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { messagesSendKey } from "@/renderer/platform/storage/messages-send-key";
import { unlessWatched } from "@/renderer/platform/watched-screen";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import styles from "./messages-conversation.module.css";
import { readMessagesAttachment } from "./read-messages-attachment";
import type { ShownSends } from "./shown-sends";
import { useCompletedMessagesSend } from "./use-completed-messages-send";

type Props = Readonly<{
  inbox: MessagesInbox;
  chatId: string;
  photos?: PhotoLibrary;
  draftParts: DraftPartStore;
  sendKey: ComposerKeys["send"];
  sends: ShownSends;
  onSending(): void;
  onSent(): void;
}>;

/** Where the person writes, or why they can't. */
export function MessagesComposer(props: Props) {
  const { inbox, chatId } = props;
  const isArchived = useStorePart(inbox.archives, (entries) =>
    entries.some((entry) => entry.chatId === chatId),
  );
  const isUnavailable = useStorePart(inbox, () => inbox.draftUnavailable(chatId));
  // This hook runs before the early returns below, since React needs the same hooks in the same
  // order on every render.
  useNoField(messagesRowId(chatId), isArchived || isUnavailable);
  // Checked first, so a chat that is both archived and unavailable offers to be restored.
  if (isArchived) {
    const restore = async () => inbox.setArchived(chatId, false);
    return <ComposerNoticeBar standing={{ kind: "archived", restore }} rowId={messagesRowId(chatId)} />;
  }
  if (isUnavailable) {
    return <Notice className={styles.notice}>{rendererCopy["messages_inbox.draft_unavailable"]}</Notice>;
  }
  // A component of its own, so that the draft and the send state exist only while there is a
  // field, and start afresh when the field comes back.
  return <OpenComposer {...props} />;
}

function OpenComposer(props: Props) {
  const { inbox, chatId, photos, draftParts, sendKey, sends, onSending, onSent } = props;
  // Read once, on mount. A new chatId on a mounted composer wouldn't load that chat's draft, so
  // the parent has to remount it for each chat.
  const [draft] = useState(() => createObservableValue(inbox.draft(chatId)));
  const [failure, setFailure] = useState<Exclude<MessagesSendOutcome, "sent" | "submitted">>();
  const tellUnseen = useUnseenFailure();
  // A count and not a flag, because several messages can be waiting to go out at once.
  const ownSends = useRef(0);
  const isOwnSend = () => ownSends.current > 0;
  const isShown = useRef(true);
  useEffect(() => {
    // Set again here because React can run the cleanup and then the effect once more, as Strict
    // Mode does in development. Otherwise the composer would count as gone while it is shown.
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const isSending = useStorePart(inbox, () => inbox.isSending(chatId));
  const isStoring = useStorePart(inbox, ({ storageFailed }) => !storageFailed);
  const changes = useMemo(() => anyOf(draft, inbox), [draft, inbox]);
  // Why a send has to wait: "sending" while a send that isn't this composer's own is under way,
  // "unknown" when the last attempt had the same key as the present draft and nobody knows how it
  // ended. A draft with another key is free to go. It depends on the draft and on the inbox, hence
  // the joint subscription.
  const doubt = useSyncExternalStore(changes.subscribe, () => {
    if (inbox.isSending(chatId)) return isOwnSend() ? undefined : "sending";
    const key = messagesSendKey(draft.getSnapshot());
    const attempt = inbox.lastAttempt(chatId, key);
    return attempt?.key === key && attempt.status === "unknown" ? "unknown" : undefined;
  });

  const ownParts = draftPartsOf(draftParts, "messages");
  const composer = useMessageComposer({
    draft: draft.getSnapshot(),
    uploader: {
      upload: readMessagesAttachment,
      discard: (id) => ownParts.set({ kind: WAITING_FILE, id }, undefined),
    },
    draftParts: ownParts,
    isPlain: true,
    isTooLong: isTooLongForMessages,
    mentionable: [],
    keys: { send: sendKey, attach: null },
    takesSends: doubt ? "later" : true,
    onDraftChange(changed) {
      // A send can outlive this composer, and by then the draft is the next one's.
      if (!isShown.current) return;
      inbox.setDraft(chatId, changed);
      draft.set(changed);
    },
    // A rejection tells the composer that the message didn't go out, and its text returns to the
    // field. Both "sent" and "submitted" count as success.
    async onSend(sent) {
      setFailure(undefined);
      // Raised before the inbox hears of the send, so that the doubt above doesn't take it for
      // somebody else's. It is lowered again whether the send resolves or rejects.
      ownSends.current++;
      onSending();
      const outcome = await inbox.send(chatId, sent).finally(() => ownSends.current--);
      if (outcome !== "sent" && outcome !== "submitted") {
        setFailure(outcome);
        // The notice below belongs to this composer, which may be gone by now. The message's own
        // words are left out while others see the screen.
        tellUnseen({ message: rendererCopy[TROUBLE_TEXTS[outcome]], detail: unlessWatched(sent.text) });
        throw new Error("Messages did not confirm the send.");
      }
      // Confirmed even when the composer is gone; only the scrolling that follows depends on it
      // being shown.
      sends.confirm(sent);
      // Whoever has gone elsewhere meanwhile stays there.
      if (isShown.current) onSent();
    },
  });
  // Covers a send that an earlier composer of this chat began: once it completes, its text has to
  // leave this field.
  useCompletedMessagesSend(inbox, chatId, composer, isOwnSend);
  useEffect(() => {
    const underWay = selectFrom(composer.state, (state) => state.underWay);
    const end = underWay.subscribe(() => sends.follow(underWay.getSnapshot()));
    return () => {
      end();
      // The next composer has it in its field.
      sends.follow([]);
    };
  }, [composer, sends]);
  useComposerFocus(composer, messagesRowId(chatId), true);

  const isTooLong = useStorePart(composer.state, ({ readiness }) => readiness === "tooLong");
  // One notice at a time: failed storage comes first, then an unknown outcome, then the length,
  // then the last failure. A doubt of "sending" gets no notice.
  const obstacle = doubt === "unknown" ? doubt : isTooLong ? "too_long" : failure;
  const trouble = isStoring ? obstacle : "storage_failed";
  return (
    <ComposerParts.Provider value={composer}>
      <ComposerParts.Notice
        alert={trouble && { message: rendererCopy[TROUBLE_TEXTS[trouble]], explainsFailure: true }}
      />
      <ComposerParts.Frame>
        <ComposerParts.Strip />
        <ComposerParts.Add photos={photos} onlyFiles />
        <ComposerParts.Emoji />
        <ComposerParts.Field />
        <ComposerParts.Send isSending={isSending} />
      </ComposerParts.Frame>
    </ComposerParts.Provider>
  );
}

/**
 * Has to cover each failed outcome of a send as well as the composer's own troubles; the lookups
 * above don't compile if one is missing.
 */
const TROUBLE_TEXTS = {
  storage_failed: "chat.draft.save_failed",
  too_long: "messages_inbox.too_long",
  unknown: "messages_inbox.unknown",
  not_allowed: "messages_inbox.automation",
  not_sent: "messages_inbox.not_sent",
} as const;
