import { useEffect, useState } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { EMPTY_DRAFT, type PageContext, type SendDraft } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { WAITING_PROTOCOL } from "@/renderer/chat/outbox/draft-parts";
import type { Unfinished } from "@/renderer/chat/outbox/unfinished";
import { useAttachmentDrop } from "@/renderer/composer/attachments/use-attachment-drop";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { recordingsOf } from "@/renderer/composer/dictation/recordings";
import { previewOf } from "@/renderer/composer/preview-of";
import { createSetAside, type SetAside } from "@/renderer/composer/set-aside";
import type { Uploader } from "@/renderer/composer/upload-item";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { type ConversationParts, comesForMore } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import { useCommandChord } from "@/renderer/pages/window-context/commands/keymap";
import { takeDroppedFiles } from "@/renderer/pages/window-context/panes/dropped-files";
import { useMovedFocus, useNoField } from "@/renderer/pages/window-context/panes/moved-focus";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";
import { hidesReplies } from "@/renderer/platform/settings/hide-replies";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { takeTypingAhead } from "@/renderer/platform/typing-ahead";
import { unlessWatched } from "@/renderer/platform/watched-screen";
import { isDrawableMimeType } from "@/renderer/transcript/media/media-kinds";
import { mentionablePeople } from "@/renderer/transcript/mentions/mention-targets";
import { forAssistant } from "@/renderer/transcript/mentions/name-assistant";
import { lastEditableMessage } from "@/renderer/transcript/rows/editable-message";
import { isOnMainLine } from "@/renderer/transcript/rows/message-index";

export type ConversationComposer = ReturnType<typeof useConversationComposer>;

/** Joins the composer to its conversation. Every send first brings the transcript back to the newest messages. */
export function useConversationComposer(
  parts: ConversationParts,
  { composes, takesSends, takesMentions }: ConversationAccess,
  leavesKeys: boolean,
  returnToLatest: () => void,
  pageContext: () => PageContext | undefined,
) {
  const { session, preferences, host, conversation, thread, members, call } = parts;
  const { threadId } = conversation;
  const tellUnseen = useUnseenFailure();
  const { microphone } = host.media;
  const viewerId = session.account.profileId;
  const [draft] = useState(conversation.getDraft);
  const [setAside] = useState((): SetAside => {
    const own = createSetAside(session.chat.unfinished, threadId);
    return comesForMore(parts) ? { ...own, openEdit: () => undefined } : own;
  });
  const [recordings] = useState(() => recordingsOf(session.chat).of(threadId));
  const keys = {
    send: useStorePart(preferences.shortcuts, ({ sendKey }) => sendKey),
    attach: useCommandChord("attach"),
  };
  const mentionable = takesMentions ? mentionablePeople(members.values(), viewerId) : [];
  const uploader: Uploader = {
    finishesSent: true,
    async upload(content, filename, signal, itemId) {
      // Its message may show it before it is uploaded.
      if (isDrawableMimeType(content.type)) session.media.remember(WAITING_PROTOCOL + itemId, content);
      const receipt = await conversation.uploadDraftFile(content, filename, signal, itemId);
      if (isDrawableMimeType(receipt.mimeType)) rememberPicture(session.media, receipt, content);
      return receipt;
    },
    discard: conversation.discardAttachment,
  };

  const fail = (message: string, text: string) =>
    tellUnseen({ message, detail: unlessWatched(previewOf(text)), hasNoPlace: true });

  /** For a composer whose edits have to make way to `setAside`. */
  const editing = (setAside: SetAside) => ({
    setAside,
    async onEdit(messageId: string, text: string, before: string): Promise<void> {
      if ((await conversation.editMessage(messageId, text, before)) !== "refused") return;
      setAside.add({ ...EMPTY_DRAFT, text });
      fail(rendererCopy["chat.message.edit_closed"], text);
    },
    // The chat's row shows one that is still open.
    onEditLeft(text: string, isOpen?: boolean) {
      if (!isOpen) fail(rendererCopy["chat.message.edit_unsaved"], text);
    },
  });

  function lastEditableIn(messages: readonly Message[], sends: readonly SendDraft[]) {
    if (!host.windows.arrowUpEditsLast || !takesSends) return undefined;
    return lastEditableMessage(messages, sends, viewerId, Date.now());
  }

  const composer = useMessageComposer({
    ...editing(setAside),
    draft,
    takesSends,
    keys,
    mentionable,
    uploader,
    draftParts: session.chat.unfinished,
    onDraftChange: conversation.setDraft,
    onTyping: conversation.noteTyping,
    onSend(sent) {
      returnToLatest();
      return conversation.send(sent, { pageContext: pageContext() });
    },
    voice: microphone && { microphone, recordings },
    voiceEnabled: call.isVoiceFree,
    lastEditable(underWay) {
      const { messages, sends } = conversation.getSnapshot();
      const sent = [...sends, ...underWay];
      const folds = hidesReplies(preferences.hideReplies.getSnapshot(), thread?.kind);
      const message = lastEditableIn(
        folds ? messages.filter(isOnMainLine) : messages,
        folds ? sent.filter(({ replyTo }) => !replyTo) : sent,
      );
      if (message) returnToLatest();
      return message;
    },
  });

  // Until the list has come, a chat that it didn't have before may be one that the viewer isn't in.
  const shows = composes && thread !== undefined;
  const drop = useAttachmentDrop(composer.actions.attach, composer.actions.insert);
  useComposerIntake(composer, session.chat.unfinished, threadId, shows);
  // What covers it leaves for whoever asks for the chat. Until then it can't take what they type.
  useComposerFocus(composer, threadId, shows && !leavesKeys);
  useNoField(threadId, !composes);

  return {
    model: composer,
    setAside,
    recordings,
    shows,
    dropHandlers: shows ? drop.handlers : undefined,
    isDropping: shows && drop.isDragging,
    focus: () => focusField(composer),

    /** For a second composer beside the conversation. Its sends leave the first one's draft and the transcript alone. */
    besideComposing: {
      takesSends,
      mentionable,
      uploader,
      keys,
      onTyping: conversation.noteTyping,
      ...{ editing, lastEditableIn },
      send: (sent: SendDraft) => conversation.send(sent, { keepsDraft: true, pageContext: pageContext() }),
    },

    /**
     * Sends around the composer, whose draft stays. False when nothing was sent. Words that answer nobody's message are the
     * client's own, for the assistant.
     */
    sendBeside({ text = "", ...content }: Partial<SendDraft>): Promise<boolean> {
      if (!takesSends) return Promise.resolve(false);
      returnToLatest();
      const words = text && !content.replyTo ? forAssistant(text, thread) : text;
      const sending = conversation.send(
        { ...EMPTY_DRAFT, ...content, text: words },
        { keepsDraft: true, pageContext: pageContext() },
      );
      composer.actions.watchSend(sending);
      return sending.then(
        () => true,
        () => false,
      );
    },
  };
}

/** A tile asks for the picture or for one of its previews, and the upload serves as any of them. */
function rememberPicture(media: MediaLoader, receipt: MessageAttachment, content: Blob): void {
  for (const { url } of [receipt, ...(receipt.previews ?? [])]) if (url) media.remember(url, content);
}

/** When the composer shows, it takes the files that wait for its chat. */
function useComposerIntake(
  composer: ComposerModel,
  unfinished: Unfinished,
  threadId: string,
  shows: boolean,
): void {
  useEffect(() => {
    if (!shows) return;
    const take = () => {
      const files = takeDroppedFiles(unfinished, threadId);
      if (files.length > 0) composer.actions.attach(files);
    };
    take();
    return unfinished.subscribe(take);
  }, [composer, unfinished, threadId, shows]);
}

/** When the composer shows, it takes the focus, unless the person has it somewhere already. */
export function useComposerFocus(composer: ComposerModel, rowId: string, shows: boolean): void {
  const hasMovedFocus = useMovedFocus();
  useEffect(() => {
    if (!shows) return;
    const focus = () => {
      // On a touch screen it would bring up the keyboard.
      if (!matchMedia("(pointer: coarse)").matches) focusField(composer);
    };
    const stop = takeTypingAhead(rowId, (typed) => (typed ? composer.actions.insert(typed) : focus()));
    const wouldSend = composer.state.getSnapshot().readiness === "ready";
    if (!isElsewhere(document.activeElement) && !hasMovedFocus(wouldSend)) focus();
    return stop;
  }, [composer, rowId, shows, hasMovedFocus]);
}

/** In a field, or in a dialog that stays. The one that led here may still be fading, with the focus in its search. */
function isElsewhere(element: Element | null): boolean {
  return element?.matches(":is(:read-write, [role=dialog][data-open] *):not([data-closed] *)") ?? false;
}

function focusField({ meta }: ComposerModel): void {
  meta.field.current?.focus({ preventScroll: true });
}
