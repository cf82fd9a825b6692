import type { Draft } from "@/renderer/chat/model/draft";
import { joinDrafts } from "@/renderer/chat/model/join-drafts";
import { replyTargetsEqual } from "@/renderer/chat/model/reply-target";
import { draftsEqual } from "@/renderer/chat/outbox/draft-content";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { UploadQueue } from "./attachments/upload-queue";
import type { ComposerInputs, ComposerState } from "./composer-model";
import type { DictationState } from "./dictation/dictation";
import type { createPastedLinkPreview } from "./pasted-link-preview";
import { isSendWait, readinessOf } from "./readiness";
import type { SendLine } from "./send-line";
import { type Writing, writingOf } from "./writing";

type Needs = Readonly<{
  first: Draft;
  inputs(): ComposerInputs;
  /** Once it isn't, nothing more is shown, and only `publishAnew` publishes. */
  isLive(): boolean;
  uploads: Pick<UploadQueue, "getItems" | "getAttachments">;
  line: Pick<SendLine, "drafts">;
  link: Pick<ReturnType<typeof createPastedLinkPreview>, "offeredFor">;
  dictation: Readonly<{ state(): DictationState }>;
}>;

type WrittenDraft = Readonly<{
  state: Observable<ComposerState>;
  writing(): Writing;
  /** `alongside` changes the uploads or the line in the same step, so that nobody sees half of it. */
  change(members: Partial<Writing>, alongside?: () => void): void;
  /** Shows and publishes what has changed elsewhere. */
  refresh(): void;
  /** Publishes it even if it is the same as before. */
  publishAnew(): void;
  /** How often what is replied to has changed. */
  replyChanges(): number;
  /** What the field shows. */
  shownText(): string;
  inHand(): Draft;
  /** What the person would miss of it. */
  own(): Draft;
  whole(): Draft;
}>;

/**
 * What is being written, and what has left the field and isn't accepted yet. Both together are the owner's draft, which is
 * published with every change.
 */
export function createWrittenDraft({
  first,
  inputs,
  isLive,
  uploads,
  line,
  link,
  dictation,
}: Needs): WrittenDraft {
  let writing: Writing = { ...writingOf(first), edit: inputs().setAside?.openEdit() };
  let published = first;
  let replyChanges = 0;
  let isChanging = false;
  const state = createObservableValue(currentState());

  return {
    state: { getSnapshot: state.getSnapshot, subscribe: state.subscribe },
    writing: () => writing,
    change(members, alongside) {
      const before = writing;
      writing = { ...writing, ...members };
      if (!replyTargetsEqual(before.replyTo, writing.replyTo)) replyChanges++;
      const wasChanging = isChanging;
      isChanging = true;
      try {
        alongside?.();
      } finally {
        isChanging = wasChanging;
        refresh();
      }
    },
    refresh,
    publishAnew: () => publish(whole()),
    replyChanges: () => replyChanges,
    shownText,
    inHand,
    own() {
      const draft = inHand();
      return writing.text === writing.prompt ? { ...draft, text: "", replyTo: undefined } : draft;
    },
    whole,
  };

  function refresh(): void {
    if (isChanging || !isLive()) return;
    const next = currentState(state.getSnapshot());
    writing = { ...writing, notice: next.notice };
    if (!haveSameMembers(next, state.getSnapshot())) state.set(next);
    const draft = whole();
    if (!draftsEqual(draft, published)) publish(draft);
  }

  function publish(draft: Draft): void {
    published = draft;
    inputs().onDraftChange(draft);
  }

  function currentState(before?: ComposerState): ComposerState {
    const { cards, replyTo, edit, notice, celebration } = writing;
    const { takesSends, isTooLong, uploader, mentionable, keys } = inputs();
    const content = { text: shownText(), items: uploads.getItems(), cards };
    const readiness = isTooLong?.({ text: content.text, pastedTexts: cards })
      ? "tooLong"
      : readinessOf(content, takesSends === true, !uploader.finishesSent);
    const underWay = line.drafts();
    return {
      ...content,
      underWay: before && areSameItems(before.underWay, underWay) ? before.underWay : underWay,
      replyTo,
      editing: edit?.message,
      readiness,
      notice: isSendWait(notice?.reason) && notice.reason !== readiness ? undefined : notice,
      pastedPreview: link.offeredFor(content.text),
      celebration,
      // An owner may make these anew with each of its renders.
      mentionable: before && areSameItems(before.mentionable, mentionable) ? before.mentionable : mentionable,
      keys: before && haveSameMembers(before.keys, keys) ? before.keys : keys,
      ...dictation.state(),
    };
  }

  function shownText(): string {
    return (writing.edit ?? writing).text;
  }

  function inHand(): Draft {
    const { text, cards, replyTo } = writing;
    return { text, attachments: uploads.getAttachments(), pastedTexts: cards, ...(replyTo && { replyTo }) };
  }

  function whole(): Draft {
    return joinDrafts([...line.drafts(), inHand()]);
  }
}
