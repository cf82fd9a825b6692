/*
 * Ties typed text, uploads, link preview, dictation, edits and the line of sends into one
 * published state, and supplies the actions that change it. Changes go through `written.change`,
 * which also takes a callback for work on the uploads. A send takes the draft and its uploads out
 * of the field and puts them in `line`, which answers with `onAccepted` or `onFailed`; a failure
 * puts them back in front of whatever was written since. `inputs` can be replaced at any time, so
 * it is read through closures. After `dispose`, sends still in the line are seen through before
 * attending stops.
 */
import { createLogger } from "@/packages/log/logger";
import { type Draft, draftAfterSend, EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import { draftsEqual, hasContent } from "@/renderer/chat/outbox/draft-content";
import type { ConvertHeif, PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { quoteInto } from "@/renderer/transcript/selection/quote-into";
import { createUploadQueue, MAX_UPLOADS } from "./attachments/upload-queue";
import { celebratedEmoji } from "./celebrated-emoji";
import type { ComposerActions, ComposerInputs, ComposerModel, ComposerNotice } from "./composer-model";
import { createDictation } from "./dictation/dictation";
import { joinWords } from "./dictation/recordings";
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
/** All others tell what the message lacks or waits for, until it is sent. */
const PASSING_NOTICES: readonly unknown[] = ["sendFailed", "voiceFailed", "editCancelled"];

/**
 * The rules of writing a message. A send empties the field at once, so that the next message can begin, but stays
 * part of the published draft until the owner has accepted it: at no moment is it neither draft nor send.
 */
export function createMessageComposer(first: ComposerInputs, needs: Needs): MessageComposer {
  const { field, readPastedLink, convertHeif, openPhoto } = needs;
  // Only what is read from `inputs` follows `setInputs`. The uploader, voice source, draft parts
  // and `isPlain` are read from `first` and stay as they were at creation.
  let inputs = first;
  let isLive = true;
  let stopAttending: (() => void) | undefined;

  const uploads = createUploadQueue({
    uploader: first.uploader,
    restored: first.draft.attachments,
    // `written` is declared further down, so this callback and those of `link` and `dictation` may
    // run only once creation is through. During it they would throw.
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
    ...{ field, line },
    shown: () => writing().edit,
    show: (edit, notice) => change({ edit, notice }),
  });
  uploads.subscribe(written.refresh);
  written.state.subscribe(() => inputs.setAside?.noteOpen(written.state.getSnapshot().editing));

  const actions: ComposerActions = {
    setText,
    // During an edit this saves the edit and sends nothing. Otherwise nothing is sent unless
    // `dictation.end()` agrees.
    send() {
      const { edit } = writing();
      if (edit) void edits.save(edit);
      else if (dictation.end()) {
        field.focus();
        sendDraft();
        // Read after `sendDraft`, which may just have set the notice. If the message has to wait,
        // the next one begins on its own line: "Hello" becomes "Hello\n", and a second press adds
        // no further break.
        const waits = inputs.takesSends === "later" || isSendWait(writing().notice?.reason);
        if (waits && endsInLine(writing().text)) field.append("\n");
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
    // Long text becomes a card, except during an edit or in a plain composer. Shorter text gets a
    // space in front if the field ends in a visible character: "Hi" and "there" give "Hi there",
    // while an empty field or "Hi " gets no extra space.
    insert(text) {
      if (!(writing().edit || first.isPlain) && isLongText(text)) {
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
    // Sets aside only the text and the reply, not the attachments or cards. `writeNext` then
    // replaces the text, unless the prompt happens to begin with it.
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
      // Has to come before `show`, which overwrites the draft that is set aside here.
      inputs.setAside?.add(written.own());
      change({ edit: undefined }, () => show(draft));
      field.focusAtEnd();
    },
    // Works only while the send is still in the line; otherwise it changes nothing and returns
    // false. The current notice is passed on because `giveBack` sets the notice anew and would
    // clear it.
    callOff(clientId) {
      const lined = line.takeOut(clientId);
      if (lined)
        change({}, () => {
          lined.uploads.restore();
          giveBack([lined.draft], writing().notice);
        });
      return lined !== undefined;
    },
    takeBack(draft) {
      const { edit, returned = [] } = writing();
      // An edit with changes in it goes on, and the draft shows when it ends.
      const keptEdit = edit && edit.text !== edit.message.text ? edit : undefined;
      const own = written.own();
      // Of several that come back one after another, the later belongs behind the earlier.
      const before = joinDrafts(returned).text;
      // True if the field still begins with the drafts that came back earlier, either as its whole
      // text or followed by a blank line. The added "\n\n" covers both: after "B" came back, "B"
      // and "B\n\nC" match, but "Bc" doesn't.
      const isThere = draft.createdAt && before && `${own.text}\n\n`.startsWith(`${before}\n\n`);
      const back = [...(isThere ? returned : []), draft].toSorted(
        (one, other) => Number(one.createdAt) - Number(other.createdAt),
      );
      const { text } = joinDrafts(back);
      // Cuts off the earlier drafts and the blank line behind them, so that they aren't doubled.
      // With "B\n\nC" in the field and an older "A" coming back, `before` is "B", this is "C", and
      // the result reads A, B, C. The 2 counts on `joinDrafts` separating texts by a blank line.
      const since = isThere ? own.text.slice(before.length + 2) : own.text;
      const whole = joinDrafts([
        { ...draft, text },
        { ...own, text: since },
      ]);
      // Without `createdAt` there is no order to keep, so `returned` is emptied and the next draft
      // to come back simply goes in front.
      change({ ...writingOf(whole), edit: keptEdit, returned: draft.createdAt && back }, () =>
        uploads.putBack(draft.attachments),
      );
      field.focusAtEnd();
    },
    forgetSent(sent) {
      const draft = written.inHand();
      // What follows the sent text in the field. After sending "Hi", the field "Hi\nYou" leaves
      // "\nYou" and counts as the same text written on below; "Hi there" leaves " there" and
      // doesn't, so the text is not treated as sent.
      const since = draft.text.trimStart().slice(sent.text.trim().length);
      // Whoever has written on in its last line has made another text of it.
      const isSame = /^\s*?(\n|$)/.test(since);
      const left = draftAfterSend(draft, isSame ? sent : { ...sent, text: "" });
      change({ text: left.text, cards: left.pastedTexts, replyTo: left.replyTo }, () => dropUploadsBut(left));
    },
    watchSend(send) {
      // Success clears only the notice of a failed send, so that one about something else stays.
      send.then(
        () => writing().notice?.reason === "sendFailed" && change({ notice: undefined }),
        (error: unknown) => change({ notice: sendFailure(error) }),
      );
    },
    remove: (itemId) => change({ notice: undefined }, () => uploads.remove(itemId)),
    takeOut(itemId) {
      const taken = uploads.takeOut(itemId);
      change({ notice: undefined });
      return taken;
    },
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
      // Read after `cancelReply`, so that its own change isn't taken for a later one. `restore`
      // then does nothing and returns false if the reply has changed in the meantime.
      const changes = written.replyChanges();
      return { replyTo, restore: () => written.replyChanges() === changes && change({ replyTo }) };
    },
    forgetReply(messageId) {
      if (writing().replyTo?.messageId === messageId) change({ replyTo: undefined });
    },
    startEdit(message) {
      // Refuses while dictation is active, rather than letting an edit take over the field.
      if (dictation.isActive()) return false;
      dictation.actions.interruptVoice();
      return edits.open(message);
    },
    cancelEdit: edits.cancel,
    interruptEdit: () => edits.end(),
    editLast() {
      const { edit, text } = writing();
      // Even a single space counts as writing here. `hasContent` then also rules out a draft that
      // holds something besides text and uploads.
      const isEmpty = !edit && text === "" && uploads.getItems().length === 0;
      const message =
        isEmpty && !hasContent(written.inHand()) ? inputs.lastEditable?.(line.drafts()) : undefined;
      return message !== undefined && actions.startEdit(message);
    },
    prepareLink: link.prepare,
    ...dictation.actions,
    // This and `cancelVoice` must stand below the spread of `dictation.actions`, or the plain
    // versions would replace them.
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
      // Comes before the refresh, which reads the inputs through the closure given to `written`.
      inputs = latest;
      if (latest.voiceEnabled === false) dictation.actions.interruptVoice();
      written.refresh();
    },
    attend() {
      uploads.resume();
      stopAttending = first.voice?.recordings.attend({
        // An equal draft is left alone, since `show` would replace everything in the field.
        show: (draft) => void (draftsEqual(draft, written.whole()) || show(draft)),
        takeWords,
        async send(message) {
          const sending = inputs.onSend(message);
          // Shows a failure as a notice, while the `await` below also passes it on to the
          // recordings and skips `onAccepted`.
          actions.watchSend(sending);
          await sending;
          onAccepted(message);
        },
        giveBack(message) {
          giveBack([message], writing().notice);
          if (!isLive) written.publishAnew();
        },
      });
    },
    dispose() {
      // Comes first, because `sendDraft`, `takeWords` and the answers of the line behave
      // differently once this is false. `endWhenSent` stops attending now if the line is empty;
      // otherwise `onAccepted` or `onFailed` calls it later.
      isLive = false;
      dictation.leave();
      // Discards nothing on the service: every finished upload belongs to the published draft or to a send.
      uploads.dispose();
      edits.leave();
      endWhenSent();
    },
  };

  function setText(text: string): void {
    // Text typed during an edit goes to the edit alone: the draft, its notice and `onTyping` are
    // left out. In a draft, typing resets `source`, but an idea stays until the text is blank.
    const { edit } = writing();
    if (edit) edits.write(edit, text);
    else {
      if (PASSING_NOTICES.includes(writing().notice?.reason)) change({ notice: undefined });
      change({ text, source: undefined, ...(!/\S/.test(text) && { idea: undefined }) });
      inputs.onTyping?.(text);
    }
  }

  /** In the draft, also while a message is being edited. What joins its text can be undone. */
  function writeNext(text: string, members?: Partial<Writing>): void {
    // Closes the edit first, or `setText` would write into it. With "Hi" in the draft, "Hi there"
    // appends only " there", while "Yo" replaces the text.
    change({ edit: undefined });
    const joins = text.startsWith(writing().text);
    if (!joins || !field.append(text.slice(writing().text.length))) setText(text);
    if (members) change(members);
    field.focusAtEnd();
  }

  function takeWords(words: string, sendsWith?: Draft): void {
    const { text, edit } = writing();
    // Compared before the words are added, as they would make the draft differ. Anything changed
    // since `sendsWith`, or an open edit, means the words are kept but not sent.
    const sends = sendsWith && draftsEqual(sendsWith, written.inHand()) && !edit;
    // If there was typing during dictation, the spoken words go in front of the text instead of
    // behind it.
    const isTypedOn = dictation.isTypedOn();
    // During an edit, the field has another text than the draft.
    if (edit || isTypedOn || !field.appendAside(/\s$/.test(text) ? words : ` ${words}`))
      change({ text: isTypedOn ? joinWords(words, text) : joinWords(text, words) });
    // Has to precede `sendDraft`, which puts `source` into the message.
    change({ source: "voice" });
    if (sends) sendDraft();
    // One that is gone, and still attends to its last sends, publishes nothing else.
    if (!isLive) written.publishAnew();
  }

  function show(draft: Draft): void {
    change(writingOf(draft), () => {
      dropUploadsBut(draft);
      uploads.putBack(draft.attachments);
    });
  }

  function endDictation(failure?: VoiceFailure): void {
    if (failure === "recordingFailed") change({ notice: { reason: "voiceFailed" } });
    field.focusAfterWait();
  }

  /** What is still uploading couldn't be had back, and goes on. */
  function dropUploadsBut({ attachments }: Draft): void {
    // Two ids are at work: the receipt's is compared with the draft's attachments, and the item's
    // own is used for removal.
    for (const { id, receipt } of uploads.getItems())
      if (receipt && !attachments.some((kept) => kept.id === receipt.id)) uploads.remove(id);
  }

  function sendDraft(): void {
    const sendWithWords = dictation.sendWithWords();
    const { readiness, items, cards, pastedPreview } = written.state.getSnapshot();
    // A send that was taken back can bring more files than there was room for.
    const obstacle = readiness === "ready" && items.length > MAX_UPLOADS ? "limit" : readiness;
    if (obstacle === "limit" || isSendWait(obstacle)) change({ notice: { reason: obstacle } });
    // A draft that is "notReady" may still go out if the owner takes sends now and dictation can
    // send it along with its words.
    const isReady =
      obstacle === "ready" || (obstacle === "notReady" && inputs.takesSends === true && sendWithWords);
    if (!isReady || !isLive) return;
    // The draft, idea and source are read before the change below empties the field. `onSend` is
    // also fixed here, so that later inputs can't redirect a send waiting in the line.
    const draft = written.inHand();
    const { idea, source } = writing();
    const { onSend } = inputs;
    const carriesPreview = pastedPreview && items.length === 0 && cards.length === 0;
    change(writingOf(EMPTY_DRAFT), () => {
      const taken = uploads.take();
      if (!taken) throw new Error("The uploads of a draft that was ready couldn’t be taken");
      const message = {
        ...draft,
        text: draft.text.trimEnd(),
        attachments: taken.attachments,
        ...(carriesPreview && { pastedLinkPreview: pastedPreview }),
        ...(idea && { idea }),
        ...(source && { source }),
      };
      if (!sendWithWords) return line.add({ draft: message, send: onSend, uploads: taken });
      // Dictation carries this send, so its uploads are committed at once. The line only gets an
      // empty entry that settles with it, and has no uploads to commit or restore.
      taken.commit();
      const sent = sendWithWords(message);
      // What is written next comes after it.
      line.add({ draft: EMPTY_DRAFT, send: () => sent, uploads: { commit() {}, restore() {} } });
    });
  }

  function onAccepted({ text }: SendDraft): void {
    // Accepting a send changes the owner's stored draft, so what is left is published even if it is the same as before.
    if (isLive || hasContent(written.whole())) written.publishAnew();
    written.refresh();
    const emoji = celebratedEmoji(text);
    // The sequence grows by one each time, so the same emoji twice in a row still makes two
    // different celebrations.
    if (emoji) change({ celebration: { sequence: (writing().celebration?.sequence ?? 0) + 1, emoji } });
    if (!isLive) endWhenSent();
  }

  function onFailed(sends: readonly LinedSend[], error: unknown): void {
    const messages = sends.map(({ draft }) => draft);
    // Read before `giveBack` mixes the returned text in. A failed "Hello" comes back to an empty
    // field as "Hello\n", but no break is added behind a message already begun.
    const isNextBegun = writing().text !== "";
    change({}, () => {
      // Here `uploads` is what the send took along, not the queue of the composer.
      for (const { uploads } of sends) uploads.restore();
      giveBack(messages, sendFailure(error));
      const { text } = writing();
      if (!isNextBegun && endsInLine(text)) change({ text: `${text}\n` });
    });
    if (!isLive) endWhenSent();
  }

  /** In front of what was written since. */
  function giveBack(messages: readonly SendDraft[], notice?: ComposerNotice): void {
    const draft = joinDrafts([...messages, written.inHand()]);
    // The first returned message with an idea wins over the current one. The source is that of the
    // last returned message only if the field is empty; otherwise the field keeps its own.
    const idea = messages.find((message) => message.idea)?.idea ?? writing().idea;
    const source = writing().text ? writing().source : messages.at(-1)?.source;
    change({ ...writingOf(draft), idea, source, notice }, () => uploads.putBack(draft.attachments));
  }

  function endWhenSent(): void {
    // Does nothing while sends remain, or if `attend` was never called or there is no voice
    // source.
    if (line.drafts().length === 0) stopAttending?.();
  }
}

/** What is written next is another message to the person, and begins beside one that has to wait. */
const endsInLine = (text: string) => /.$/.test(text);

function sendFailure(error: unknown): ComposerNotice {
  log.warning("Could not send a message", { error });
  return { reason: "sendFailed" };
}
