import { createLogger } from "@/packages/log/logger";
import { type Draft, draftAfterSend, EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { ConvertHeif, PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { quoteInto } from "@/renderer/transcript/selection/quote-into";
import { createUploadQueue, MAX_UPLOADS } from "./attachments/upload-queue";
import { celebratedEmoji } from "./celebrated-emoji";
import type { ComposerActions, ComposerInputs, ComposerModel, ComposerNotice } from "./composer-model";
import { createDictation } from "./dictation/dictation";
import { joinWords, type SpokenWords } from "./dictation/recordings";
import type { VoiceFailure } from "./dictation/voice-input";
import type { FieldControl } from "./field/field-control";
import { createMessageEdits } from "./message-edits";
import { isLongText, pastedTextForLongText } from "./paste/pasted-text";
import { createPastedLinkPreview, type ReadPastedLink } from "./pasted-link-preview";
import { isSendWait } from "./readiness";
import { createSendLine, type LinedSend } from "./send-line";
import { type Writing, writingOf } from "./writing";
import { createWrittenDraft } from "./written-draft";

export type MessageComposer = Pick<ComposerModel, "state" | "actions"> &
  Readonly<{
    setInputs(inputs: ComposerInputs): void;
    /**
     * For when it shows. What an earlier composer hadn't uploaded goes on, and it gets the words of whatever was said in
     * its chat, to an earlier composer too.
     */
    attend(): void;
    /** Sends that have left the field still go to the owner. */
    dispose(): void;
  }>;

type Needs = Readonly<{
  field: FieldControl;
  readPastedLink?: ReadPastedLink;
  convertHeif?: ConvertHeif;
  openPhoto?: PhotoLibrary["open"];
}>;

const log = createLogger("composer");

/**
 * The rules of writing a message. A send empties the field at once, so that the next message can begin, but stays
 * part of the published draft until the owner has accepted it: at no moment is it neither draft nor send.
 */
export function createMessageComposer(first: ComposerInputs, needs: Needs): MessageComposer {
  const { field, readPastedLink, convertHeif, openPhoto } = needs;
  let inputs = first;
  let isLive = true;
  let stopAttending: (() => void) | undefined;

  const uploads = createUploadQueue({
    uploader: first.uploader,
    restored: first.draft.attachments,
    onNotice: (notice) => written.change({ notice }),
    convertHeif,
    openPhoto,
    draftParts: first.draftParts,
  });
  const link = createPastedLinkPreview({ read: readPastedLink, onChange: () => written.refresh() });
  const line = createSendLine({ onAccepted, onFailed });
  const dictation = createDictation({
    source: first.voice,
    isEnabled: () => inputs.voiceEnabled ?? true,
    onChange: () => written.refresh(),
    onEnd: endDictation,
  });
  const written = createWrittenDraft({
    first: first.draft,
    inputs: () => inputs,
    isLive: () => isLive,
    ...{ uploads, line, link, dictation },
  });
  const { writing, change } = written;
  const edits = createMessageEdits({
    inputs: () => inputs,
    field,
    shown: () => writing().edit,
    show: (edit, notice) => change({ edit, notice }),
  });
  uploads.subscribe(written.refresh);

  const actions: ComposerActions = {
    setText,
    send() {
      const { edit } = writing();
      if (edit) void edits.save(edit);
      else if (!dictation.takesSend()) {
        field.focus();
        sendDraft();
      }
    },
    attach(files) {
      const waits = writing().edit !== undefined && files.length > 0;
      change({ notice: waits ? { reason: "filesWait" } : undefined }, () => uploads.add(files));
    },
    paste(files, cardText) {
      actions.attach(files);
      if (cardText === undefined) return;
      const card = pastedTextForLongText(cardText);
      change(card ? { cards: [...writing().cards, card] } : { notice: { reason: "pastedTooLong" } });
    },
    insert(text) {
      if (!writing().edit && isLongText(text)) {
        actions.paste([], text);
        field.focus();
        return;
      }
      const before = written.shownText();
      const addition = /\S/.test(before.slice(-1)) ? ` ${text}` : text;
      if (!field.append(addition)) setText(before + addition);
      field.focusAtEnd();
    },
    quote: (text) => writeNext(quoteInto(writing().text, text)),
    startPrompt(prompt) {
      const { text, replyTo } = written.own();
      inputs.setAside?.add({ ...EMPTY_DRAFT, text, replyTo });
      writeNext(`${prompt} `, { prompt: `${prompt} ` });
    },
    insertIdea({ setId, ideaId, prompt }) {
      writeNext(joinWords(writing().text, prompt), { idea: setId ? { setId, ideaId } : undefined });
    },
    replaceDraft(draft) {
      dictation.actions.interruptVoice();
      inputs.setAside?.add(written.own());
      change({ ...writingOf(draft), edit: undefined }, () => {
        dropUploadsBut(draft);
        uploads.putBack(draft.attachments);
      });
      field.focusAtEnd();
    },
    takeBack(draft) {
      const { edit } = writing();
      // An edit with changes in it goes on, and the draft shows when it ends.
      const keptEdit = edit && edit.text !== edit.message.text ? edit : undefined;
      change({ ...writingOf(joinDrafts([draft, written.own()])), edit: keptEdit }, () =>
        uploads.putBack(draft.attachments),
      );
      field.focusAtEnd();
    },
    forgetSent(sent) {
      const left = draftAfterSend(written.inHand(), sent);
      change({ text: left.text, cards: left.pastedTexts, replyTo: left.replyTo }, () => dropUploadsBut(left));
    },
    watchSend(send) {
      send.then(
        () => writing().notice?.reason === "sendFailed" && change({ notice: undefined }),
        (error: unknown) => change({ notice: sendFailure(error) }),
      );
    },
    remove: (itemId) => change({ notice: undefined }, () => uploads.remove(itemId)),
    retry: (itemId) => change({ notice: undefined }, () => uploads.retry(itemId)),
    removeCard: (cardId) => change({ cards: writing().cards.filter(({ id }) => id !== cardId) }),
    editCard(cardId, text) {
      const edited = pastedTextForLongText(text);
      if (edited) change({ cards: writing().cards.map((card) => (card.id === cardId ? edited : card)) });
      return edited !== undefined;
    },
    startReply(replyTo) {
      change({ replyTo, edit: undefined, notice: undefined });
      field.focusAtEnd();
    },
    cancelReply() {
      change({ replyTo: undefined });
      field.focus();
    },
    takeReply() {
      const { replyTo } = writing();
      if (!replyTo) return undefined;
      actions.cancelReply();
      const changes = written.replyChanges();
      return { replyTo, restore: () => written.replyChanges() === changes && change({ replyTo }) };
    },
    forgetReply(messageId) {
      if (writing().replyTo?.messageId === messageId) change({ replyTo: undefined });
    },
    startEdit(message) {
      if (dictation.isActive()) return false;
      dictation.actions.interruptVoice();
      return edits.open(message);
    },
    cancelEdit: edits.cancel,
    interruptEdit: () => edits.end(),
    editLast() {
      const { edit, text } = writing();
      const isEmpty = !edit && text === "" && uploads.getItems().length === 0;
      const message = isEmpty && !hasContent(written.whole()) ? inputs.lastEditable?.() : undefined;
      return message !== undefined && actions.startEdit(message);
    },
    prepareLink: link.prepare,
    ...dictation.actions,
    startVoice() {
      change({ notice: undefined });
      dictation.actions.startVoice();
    },
    cancelVoice() {
      dictation.actions.cancelVoice();
      field.focusAtEnd();
    },
  };

  return {
    state: written.state,
    actions,
    setInputs(latest) {
      inputs = latest;
      if (latest.voiceEnabled === false) dictation.actions.interruptVoice();
      written.refresh();
    },
    attend() {
      uploads.resume();
      stopAttending = first.voice?.recordings.attend({ take: takeWords, forgetSent: actions.forgetSent });
    },
    dispose() {
      isLive = false;
      dictation.actions.interruptVoice();
      // Discards nothing on the service: every finished upload belongs to the published draft or to a send.
      uploads.dispose();
      edits.leave();
      endWhenSent();
    },
  };

  function setText(text: string): void {
    const { edit } = writing();
    if (edit) edits.write(edit, text);
    else {
      change({ text, source: undefined, notice: undefined, ...(!/\S/.test(text) && { idea: undefined }) });
      inputs.onTyping?.(text);
    }
  }

  /** In the draft, also while a message is being edited. What joins its text can be undone. */
  function writeNext(text: string, members?: Partial<Writing>): void {
    change({ edit: undefined });
    const joins = text.startsWith(writing().text);
    if (!joins || !field.append(text.slice(writing().text.length))) setText(text);
    if (members) change(members);
    field.focusAtEnd();
  }

  function takeWords({ text, seen, message }: SpokenWords): void {
    if (seen && message && inputs.takesSends && isLive) {
      const restore = () => uploads.putBack(message.attachments);
      change({}, () => {
        actions.forgetSent(seen);
        line.add({ draft: message, send: inputs.onSend, uploads: { commit() {}, restore } });
      });
      return;
    }
    const addition = /\s$/.test(writing().text) ? text : ` ${text}`;
    // During an edit, the field has another text than the draft.
    if (writing().edit || !field.appendAside(addition))
      change({ text: joinWords(writing().text, text), notice: undefined });
    change({ source: "voice" });
    // It tells of files that have to upload first.
    if (seen && !writing().edit) sendDraft();
    // One that is gone, and still attends to its last sends, publishes nothing else.
    if (!isLive) written.publishAnew();
  }

  function endDictation(failure?: VoiceFailure): void {
    if (failure === "recordingFailed") change({ notice: { reason: "voiceFailed" } });
    field.focusAfterWait();
  }

  /** What is still uploading couldn't be had back, and goes on. */
  function dropUploadsBut({ attachments }: Draft): void {
    for (const { id, receipt } of uploads.getItems())
      if (receipt && !attachments.some((kept) => kept.id === receipt.id)) uploads.remove(id);
  }

  function sendDraft(): void {
    const { readiness, items, cards, pastedPreview } = written.state.getSnapshot();
    // A send that was taken back can bring more files than there was room for.
    const obstacle = readiness === "ready" && items.length > MAX_UPLOADS ? "limit" : readiness;
    if (obstacle === "limit" || isSendWait(obstacle)) change({ notice: { reason: obstacle } });
    if (obstacle !== "ready" || !isLive) return;
    const draft = written.inHand();
    const { idea, source } = writing();
    const { onSend } = inputs;
    const carriesPreview = pastedPreview && items.length === 0 && cards.length === 0;
    change(writingOf(EMPTY_DRAFT), () => {
      const taken = uploads.take();
      if (!taken) throw new Error("The uploads of a draft that was ready couldn’t be taken");
      line.add({
        draft: {
          ...draft,
          attachments: taken.receipts,
          ...(carriesPreview && { pastedLinkPreview: pastedPreview }),
          ...(idea && { idea }),
          ...(source && { source }),
        },
        send: onSend,
        uploads: taken,
      });
    });
  }

  function onAccepted({ text }: SendDraft): void {
    // Accepting a send changes the owner's stored draft, so what is left is published even if it is the same as before.
    if (isLive || hasContent(written.whole())) written.publishAnew();
    written.refresh();
    const emoji = celebratedEmoji(text);
    if (emoji) change({ celebration: { sequence: (writing().celebration?.sequence ?? 0) + 1, emoji } });
    if (!isLive) endWhenSent();
  }

  function onFailed(sends: readonly LinedSend[], error: unknown): void {
    const draft = joinDrafts([...sends.map((send) => send.draft), written.inHand()]);
    const idea = sends.find((send) => send.draft.idea)?.draft.idea ?? writing().idea;
    const source = writing().text ? writing().source : sends.at(-1)?.draft.source;
    change({ ...writingOf(draft), idea, source, notice: sendFailure(error) }, () => {
      for (const send of sends.toReversed()) send.uploads.restore();
    });
    if (!isLive) endWhenSent();
  }

  function endWhenSent(): void {
    if (line.drafts().length === 0) stopAttending?.();
  }
}

function sendFailure(error: unknown): ComposerNotice {
  log.warning("Could not send a message", { error });
  return { reason: "sendFailed" };
}
