/*
 * Connects the controls of a transcript to the operations of its conversation, and owns the
 * dialogs that those controls open. A handler either acts on the conversation at once or puts an
 * id, a message or a subject into state; the dialog that reads this state then opens, and clears
 * it on closing. Two sets of actions come out: one for the chat, which opens replies by itself
 * where they are hidden, and one for the chain beside it, whose handlers for reactions, memes and
 * deletions return promises for the caller to go on from. Handlers that the access flags rule out
 * are undefined.
 */
import { use, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { Message, ReplyTarget } from "@/renderer/chat/model/message";
import { replyTargetOf, replyTargetOfCard } from "@/renderer/chat/model/reply-target";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { MemeIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import type { ReportSubject } from "@/renderer/pages/people/moderation/moderation-api";
import { useToolCards } from "@/renderer/pages/window-context/panes/tool-cards";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { buildThreadLink } from "@/renderer/platform/account/own-links";
import { createRequestIds } from "@/renderer/platform/api/request-ids";
import { isAbortError } from "@/renderer/platform/async/abort";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { GalleryRequest } from "@/renderer/transcript/media/gallery-request";
import { MediaGallery } from "@/renderer/transcript/media/media-gallery";
import { reportContentOfAttachment } from "@/renderer/transcript/messages/report-content";
import { createDepartures } from "@/renderer/transcript/motion/departures";
import { editableMessage } from "@/renderer/transcript/rows/editable-message";
import type { CardQuote, ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import type { SendActions, TranscriptActions } from "@/renderer/transcript/transcript-actions";
import type { ConversationParts } from "./conversation-parts";
import { DeleteMessageDialog } from "./dialogs/delete-message-dialog";
import { ForwardDialog } from "./dialogs/forward-dialog";
import { ReportMessageDialog } from "./dialogs/report-message-dialog";
import type { ConversationComposer } from "./dock/use-conversation-composer";
import type { ConversationAccess } from "./membership/conversation-access";
import { beginReply, useDeletionsInComposer } from "./replies/use-chain-composer";
import { useStrandedReplies } from "./replies/use-stranded-replies";
import { findMessage } from "./shown-messages";
import { showsInSnapshot } from "./shows-in-snapshot";
import type { RepliesOpening, SidePanelState } from "./side/use-side-panel";
import { unsendingOf } from "./unsending";
import { useSendRemoval } from "./use-send-removal";

const log = createLogger("conversation");

/** Those that change a message tell when they have. */
export type ChainActions = Omit<TranscriptActions, "sendActions" | "onReact" | "onDelete" | "toolCards"> &
  Required<Pick<TranscriptActions, "toolCards">> &
  Readonly<{
    /** What is removed is offered back to `writer`. */
    sendActionsFor(writer: ComposerModel): SendActions;
    /** For what a composer has taken back. */
    discardSend(clientId: string): void;
    /**
     * Omitted above and declared anew with a promise as the result, so that the caller can add a
     * step of its own afterwards. Unlike the chat's handler, this one leaves a rejection to the
     * caller.
     */
    onReact?(messageId: string, reaction: string | undefined): Promise<void>;
    onDelete?(messageId: string): Promise<void>;
  }>;

type Needs = Readonly<{
  parts: ConversationParts;
  access: ConversationAccess;
  side: Pick<SidePanelState, "page" | "replies" | "openApp">;
  composer: ConversationComposer;
  /** Absent where the assistant has no use for them. */
  openPersonalData: (() => void) | undefined;
  focusTranscript(): void;
}>;

/** Turns the transcript's controls into the conversation's operations. What the viewer may not do here is absent. */
export function useTranscriptActions({
  parts: { session, conversation },
  access: { composes, takesSends, isInvited, isGroup },
  side: { page, replies, openApp },
  composer: { model: composer, setAside, sendBeside },
  openPersonalData,
  focusTranscript,
}: Needs) {
  const { threadId } = conversation;
  const toasts = useToast();
  const offerUndo = useUndoToast();
  const toolCards = useToolCards();
  const { threadOpener } = useWorkspaceNavigation();
  const beginOpening = useLateOpening();
  const openWalletItem = use(WindowDialogsContext)?.openWalletItem;
  // A function given to useState runs for the first render only, so these departures and the meme
  // ids below last as long as the hook does. Neither has a setter, and changing them renders
  // nothing.
  const [departures] = useState(createDepartures);
  const [memeIds] = useState(createRequestIds);
  const [forwardedId, setForwardedId] = useState<string>();
  const [deleted, setDeleted] = useState<Message>();
  const [reported, setReported] = useState<ReportSubject>();
  const [gallery, setGallery] = useState<GalleryRequest>();
  useDeletionsInComposer(conversation, composer);
  // The last argument is the root of the chain that is open beside the chat, or undefined when
  // another page is there or none.
  useStrandedReplies({ session, conversation }, setAside, page?.kind === "replies" ? page.rootId : undefined);
  const unsending = unsendingOf(conversation, composer.actions);
  const removeSend = useSendRemoval({ session, conversation }, { composer, setAside });

  // Makes a rejection handler for one message. An aborted request passes in silence, because it
  // was called off and didn't fail; anything else is logged and shown. The handler returns
  // undefined, so a promise that ends in it resolves, and onMeme reads that undefined as "not
  // sent".
  const failWith = (message: string) => (error: unknown) => {
    if (isAbortError(error)) return;
    log.warning("An action on a message failed", { error });
    toasts.show({ message, failed: true });
  };
  const showFailure = failWith(rendererCopy["common.error.generic.desc"]);

  // departures.pop is called while the conversation still has the send. deleteMessage keeps the
  // same order.
  function discardSend(clientId: string): void {
    departures.pop(clientId);
    conversation.discard(clientId).catch(showFailure);
  }

  // The writer matters to dismiss and discard alone. cancel and takeBack go through `unsending`,
  // which is bound to the chat's own composer whichever writer is given.
  const sendActionsFor = (writer: ComposerModel): SendActions => ({
    cancel: (clientId) => (composes ? unsending.callOff : conversation.cancel)(clientId).catch(showFailure),
    retry: (clientId) => conversation.retry(clientId).catch(showFailure),
    // The removal is passed as a function and not run here, so it is up to removeSend when it
    // happens. Its failure is caught inside, where the toast belongs to it.
    dismiss: (clientId) =>
      removeSend(clientId, () => conversation.dismiss(clientId).catch(showFailure), writer),
    discard: (clientId) => removeSend(clientId, () => discardSend(clientId), writer),
    takeBack: composes ? (clientId) => unsending.takeBack(clientId, discardSend) : undefined,
  });

  /** Its row lies on the way to the emojis, and it speaks in the person's name. */
  const makeMeme = (messageId: string) =>
    conversation.memeMessage(messageId, memeIds.get(messageId)).then((meme) => {
      // Forgotten only on success. After a failure the id stays with the message for the next try,
      // while a further meme after a success starts without it.
      memeIds.forget(messageId);
      offerUndo(
        { message: rendererCopy["chat.message.receipt.sent"], icon: <MemeIcon size={16} /> },
        {
          action: "undo_message_meme",
          // meme.id is the message that was just sent and messageId the one it was made for, so
          // undoing leaves the latter alone.
          run: () => conversation.deleteMessage(meme.id),
          failure: rendererCopy["chat.message.delete_failed"],
        },
      );
      // True stands for a meme that was sent, since the failure handler beside it gives undefined.
      // As the second argument of `then`, that handler doesn't take an error from the undo toast
      // for a failed meme.
      return true;
    }, failWith(rendererCopy["chat.message.meme.error"]));

  function openRepliesOf(messageId: string, opening?: RepliesOpening): void {
    const message = findMessage(conversation, messageId);
    // A message that belongs to a chain names it in conversationBranchId; otherwise its own id is
    // the root. So "m7" with the branch "m2" opens the replies of "m2", and without a branch those
    // of "m7". A message that isn't found is treated like one without a branch.
    replies.open(message?.conversationBranchId ?? messageId, opening);
  }

  function startReply(replyTo: ReplyTarget, prompt?: string): void {
    // Where the chat hides replies, the answer is written in the chain, which opens with the
    // target and the prompt. Elsewhere the chat's own composer takes both.
    if (replies.areHidden) openRepliesOf(replyTo.messageId, { replyTo, prompt });
    else beginReply(composer, replyTo, prompt);
  }

  async function openReferralChat(messageId: string): Promise<void> {
    // Taken before the request, so that it stems from the moment of the click and not from that of
    // the answer. `using` disposes of it on every way out, also when the request fails or gives no
    // id.
    using openThread = threadOpener();
    const openedId = await conversation.openReferralChat(messageId);
    if (openedId) openThread(openedId);
  }

  // What needs takesSends. It is spread into `actions` below, where spreading `false` adds
  // nothing, so without that right these handlers are absent.
  const sending: TranscriptActions = {
    onForward: setForwardedId,
    // Looks the message up when the control is used and not when it was rendered, so it goes by
    // the present state. If there is no message, or none that can be replied to, nothing happens;
    // onEdit keeps to the same rule.
    onReply(messageId) {
      const message = findMessage(conversation, messageId);
      const target = message && replyTargetOf(message);
      if (target) startReply(target);
    },
    onEdit(messageId) {
      const message = findMessage(conversation, messageId);
      const edited = message && editableMessage(message);
      if (edited) composer.actions.startEdit(edited);
    },
    async onMeme(messageId) {
      // Begun before the wait and used after it, so that the late opening is tied to the click. A
      // meme that failed opens nothing.
      const openLate = beginOpening();
      if ((await makeMeme(messageId)) && replies.areHidden)
        openLate(() => openRepliesOf(messageId, { opensAtEnd: true }));
    },
  };

  // Opens nothing by itself, which is why the chain beside the chat gets it as it is. Without a
  // quote the text goes out with no replyTo.
  const sendCard: ToolCardContext["send"] = (text, quote, cardSelection) =>
    sendBeside({ text: stripBidiMarks(text), replyTo: quote && replyTargetOfQuote(quote), cardSelection });

  const cardContext: ToolCardContext = {
    viewerId: session.account.profileId,
    threadId,
    canSend: takesSends,
    // Adds to sendCard what the chat needs: where replies are hidden, an answer to a quote would
    // be out of sight, so its chain opens at the end. The card learns the outcome in either case.
    async send(text, quote, cardSelection) {
      const openLate = beginOpening();
      const isSent = await sendCard(text, quote, cardSelection);
      if (isSent && quote && replies.areHidden)
        openLate(() => openRepliesOf(quote.messageId, { opensAtEnd: true }));
      return isSent;
    },
    reply: takesSends ? (quote, prompt) => startReply(replyTargetOfQuote(quote), prompt) : undefined,
    openApp,
    openImage: setGallery,
  };

  const actions: TranscriptActions = {
    ...(takesSends && sending),
    sendActions: sendActionsFor(composer),
    onReact: composes
      ? (messageId, reaction) => conversation.setReaction(messageId, reaction).catch(showsInSnapshot)
      : undefined,
    onDelete: isInvited ? undefined : (messageId) => setDeleted(findMessage(conversation, messageId)),
    onReportMessage: (messageId, content) => setReported({ kind: "message", threadId, messageId, content }),
    onOpenImage: setGallery,
    onOpenPersonalData: openPersonalData,
    onOpenWalletItem: openWalletItem,
    onOpenReferralChat: isInvited ? undefined : openReferralChat,
    onOpenReplies: replies.open,
    messageLink: (messageId) => buildThreadLink(threadId, messageId),
    toolCards: { registry: toolCards, context: cardContext },
  };

  // Resolves after a failure too, since the toast for it has been shown by then. Resolving is
  // therefore no proof that the message is gone.
  function deleteMessage(messageId: string): Promise<void> {
    departures.pop(messageId);
    return conversation.deleteMessage(messageId).catch(failWith(rendererCopy["chat.message.delete_failed"]));
  }

  /** For the chain beside the chat, which adds what its own composer does. */
  const chainActions: ChainActions = {
    ...{ sendActionsFor, discardSend },
    onMeme: takesSends ? makeMeme : undefined,
    onReact: composes ? conversation.setReaction : undefined,
    onDelete: isInvited ? undefined : deleteMessage,
    onReportMessage: actions.onReportMessage,
    onOpenImage: setGallery,
    onOpenWalletItem: openWalletItem,
    messageLink: actions.messageLink,
    toolCards: { registry: toolCards, context: { ...cardContext, send: sendCard } },
  };

  // Without this id the gallery offers no report. As a constant it also keeps its narrowed type
  // inside the callback below, which a property read there would not.
  const galleryMessageId = gallery?.reportableMessageId;
  const dialogs = (
    <>
      <ForwardDialog
        {...{ session, conversation }}
        messageId={forwardedId}
        onClose={() => setForwardedId(undefined)}
      />
      <DeleteMessageDialog
        message={deleted}
        isSolo={!isGroup}
        onDelete={deleteMessage}
        onClose={() => setDeleted(undefined)}
        onFocusBack={focusTranscript}
      />
      <ReportMessageDialog session={session} subject={reported} onClose={() => setReported(undefined)} />
      <MediaGallery
        request={gallery}
        onReport={
          galleryMessageId
            ? (item) => actions.onReportMessage?.(galleryMessageId, reportContentOfAttachment(item))
            : undefined
        }
        onClose={() => setGallery(undefined)}
      />
    </>
  );
  return { actions, chainActions, departures, dialogs };
}

/**
 * The quote's preview becomes the target's title, while messageId and cardId are passed on to tell
 * which card of which message is meant.
 */
export function replyTargetOfQuote({ messageId, cardId, preview }: CardQuote): ReplyTarget {
  return replyTargetOfCard({ messageId, cardId, title: preview });
}
