/*
 * Drives the composer without React or a page. setUp builds one over calls that the test answers
 * by hand, so a test can act while a send, an edit, an upload or a link preview is still open. Two
 * views matter in many tests: shown() is what the field displays, and stored() is the last draft
 * handed to onDraftChange, which can still hold sends that nobody has accepted. Answering a call
 * also waits for a timer, so the lines after the await see its effects. Composers that follow one
 * another share state only through a setAside or draftParts that a test passes on.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { MessageChangedError } from "@/renderer/chat/conversation/message-actions";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { type Draft, EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import type { PastedLinkPreview } from "@/renderer/chat/model/link-preview";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import type { ComposerInputs } from "./composer-model";
import type { ThreadRecordings } from "./dictation/recordings";
import { createMessageComposer } from "./message-composer";
import { createSetAside } from "./set-aside";

const reply = (messageId: string): ReplyTarget => ({ messageId, kind: "text", preview: messageId });
const card = (id: string) => ({ id, text: id, preview: id, wordCount: 1 });
/**
 * Name and id are the same, so a test can compare either. The cast stands in for the fields that
 * no test here reads.
 */
const receipt = (id: string) => ({ id, filename: id, mimeType: "application/pdf" }) as MessageAttachment;
const file = (name: string) => new File(["x"], name, { type: "application/pdf" });
/**
 * The signal belongs to a controller that nobody keeps, so it stays unaborted for the whole test.
 */
const anyUnfinished = () => createUnfinished(undefined, new AbortController().signal);
const ids = (items: readonly { id: string }[]) => items.map(({ id }) => id);
/**
 * One of each part that a draft can lose: text, file, card and reply target. Tests share this
 * object, so none may change it in place.
 */
const FULL: Draft = {
  text: "one",
  attachments: [receipt("a")],
  pastedTexts: [card("c")],
  replyTo: reply("m1"),
};

/** A call of the outside world that the test answers. */
function heldCalls<Argument, Result = void>() {
  // In the order in which they were made: calls[1] is the second call, and is undefined until the
  // composer makes it. Hence the optional chaining where a test answers one.
  const calls: { argument: Argument; resolve(result: Result): Promise<void>; reject(): Promise<void> }[] = [];
  // Promise callbacks that follow from the answer run before the timer does, so awaiting this is
  // enough for a chain of them. Work that needs a timer of its own, or reads a file, has to be
  // polled for.
  const afterItsEffects = (answer: () => void) =>
    new Promise<void>((done) => {
      answer();
      setTimeout(done);
    });
  return {
    calls,
    // The call is recorded in the promise's executor, which runs at once. A test can therefore
    // count the sends right after send(), without an await.
    call: (argument: Argument) =>
      new Promise<Result>((resolve, reject) => {
        calls.push({
          argument,
          resolve: (result) => afterItsEffects(() => resolve(result)),
          reject: () => afterItsEffects(() => reject(new Error("Refused"))),
        });
      }),
  };
}

/**
 * What is given replaces whole inputs, not parts of them: a given draft has to be complete, which
 * is why tests spread EMPTY_DRAFT.
 */
function setUp(given: Partial<ComposerInputs> = {}) {
  const sends = heldCalls<SendDraft>();
  const edits = heldCalls<string>();
  const uploads = heldCalls<AbortSignal, MessageAttachment>();
  const links = heldCalls<string, PastedLinkPreview | undefined>();
  const discard = vi.fn();
  const onDraftChange = vi.fn<(draft: Draft) => void>();
  const onEditLeft = vi.fn();
  const setAside = createSetAside(anyUnfinished(), "chat");
  const inputs: ComposerInputs = {
    draft: EMPTY_DRAFT,
    uploader: { upload: (_content, _name, signal) => uploads.call(signal), discard },
    onDraftChange,
    onSend: sends.call,
    // Only the new text is recorded. A test that cares about the message's id or the text that is
    // replaced gives an onEdit of its own.
    onEdit: (_id, text) => edits.call(text),
    onEditLeft,
    setAside,
    // The same message as the one that many tests hand to startEdit, so both ways of opening an
    // edit meet in what is set aside for m9.
    lastEditable: () => ({ messageId: "m9", text: "before" }),
    takesSends: true,
    mentionable: [],
    keys: { send: "Enter", attach: null },
    ...given,
  };
  // One spy for all three ways to take the focus, so that a test can say that none of them was
  // used.
  const takeFocus = vi.fn();
  const field = {
    focus: takeFocus,
    focusAtEnd: takeFocus,
    focusAfterWait: takeFocus,
    append: () => false,
    appendAside: () => false,
  };
  const composer = createMessageComposer(inputs, { field, readPastedLink: links.call });
  return {
    ...composer,
    ...composer.actions,
    inputs,
    takeFocus,
    shown: composer.state.getSnapshot,
    // Until the composer publishes a change, the stored draft is the one that it was given.
    // Equality with that draft can thus mean that nothing has been published yet.
    stored: () => onDraftChange.mock.lastCall?.[0] ?? inputs.draft,
    sends: sends.calls,
    edits: edits.calls,
    uploads: uploads.calls,
    /** A file is read before its upload begins. */
    untilUploading: (count = 1) => expect.poll(() => uploads.calls.length, { interval: 1 }).toBe(count),
    links: links.calls,
    discard,
    onDraftChange,
    onEditLeft,
    setAside,
    // Looks into the set-aside edits directly, and so also finds a text whose save is still under
    // way, which first() doesn't offer.
    keptText: () => setAside.editOf({ messageId: "m9", text: "before" })?.text,
  };
}

describe("sending", () => {
  test.each<[string, Partial<ComposerInputs>, number]>([
    ["spaces", { draft: { ...EMPTY_DRAFT, text: " \n" } }, 0],
    ["only a reply target", { draft: { ...EMPTY_DRAFT, replyTo: reply("m1") } }, 0],
    ["a chat that takes no sends", { draft: FULL, takesSends: false }, 0],
    ["only a file", { draft: { ...EMPTY_DRAFT, attachments: [receipt("a")] } }, 1],
    ["only a card", { draft: { ...EMPTY_DRAFT, pastedTexts: [card("c")] } }, 1],
  ])("with %s", (_, inputs, count) => {
    const composer = setUp(inputs);
    composer.send();
    expect(composer.sends).toHaveLength(count);
  });

  test("empties the field at once, and the stored draft only when the send is accepted", async () => {
    const composer = setUp({ draft: FULL });
    composer.send();
    // The second press finds an empty field and must not send the same draft again. The comparison
    // with a single FULL below would show it.
    composer.send();
    expect(composer.shown()).toMatchObject({ text: "", items: [], cards: [], replyTo: undefined });
    expect(composer.stored()).toEqual(FULL);
    await composer.sends[0]?.resolve();
    expect(composer.sends.map(({ argument }) => argument)).toMatchObject([FULL]);
    expect(composer.stored()).toEqual(EMPTY_DRAFT);
    // The files now belong to the message, so accepting the send must not remove them.
    expect(composer.discard).not.toHaveBeenCalled();
  });

  test("a fast typist's messages go once each and in order, and the next one stays", async () => {
    const composer = setUp();
    // The three texts begin alike on purpose: “ok”, “ok then”, “okay”. Taking an accepted text out
    // of the draft by its first letters would damage the others.
    for (const text of ["ok", "ok then"]) {
      composer.setText(text);
      composer.send();
    }
    composer.setText("okay");
    expect(composer.sends).toHaveLength(1);
    await composer.sends[0]?.resolve();
    // The first message is accepted and gone from the draft. The second is on its way and the
    // third still in the field, and both are stored in that order, with a blank line between them.
    expect(composer.stored().text).toBe("ok then\n\nokay");
    await composer.sends[1]?.resolve();
    expect(composer.sends.map(({ argument }) => argument.text)).toEqual(["ok", "ok then"]);
    expect([composer.shown().text, composer.stored().text]).toEqual(["okay", "okay"]);
  });

  test("a message that waits behind another can be had back, and isn't sent", async () => {
    const composer = setUp();
    for (const text of ["one", "two", "three"]) {
      composer.setText(text);
      composer.send();
    }
    const [first, second] = composer.shown().underWay.map(({ clientId = "" }) => clientId);
    // The first message has already been handed to onSend and can't be called off. The second only
    // waits for its turn, so it leaves the queue and its text returns to the field.
    expect([first, second].map((id) => composer.callOff(id ?? ""))).toEqual([false, true]);
    expect(composer.shown().text).toBe("two");
    await composer.sends[0]?.resolve();
    // The second call is now that of “three”, since “two” was called off before its turn.
    await composer.sends[1]?.resolve();
    expect(composer.sends.map(({ argument }) => argument.text)).toEqual(["one", "three"]);
  });

  test("a message goes to the chat that it was written for, also when its turn comes after a change", async () => {
    const composer = setUp();
    for (const text of ["one", "two"]) {
      composer.setText(text);
      composer.send();
    }
    const onSend = vi.fn(async () => {});
    // “two” is still waiting when the inputs change. It must keep the onSend that was there when
    // it was sent, or it would land in another chat.
    composer.setInputs({ ...composer.inputs, onSend });
    await composer.sends[0]?.resolve();
    expect(composer.sends.map(({ argument }) => argument.text)).toEqual(["one", "two"]);
    expect(onSend).not.toHaveBeenCalled();
  });

  test("a failure gives back that send and those behind it, in front of what came since", async () => {
    const composer = setUp({ draft: FULL });
    composer.send();
    composer.setText("two");
    composer.attach([file("b")]);
    await composer.untilUploading();
    await composer.uploads[0]?.resolve(receipt("b"));
    composer.send();
    composer.setText("three");
    composer.paste([], "pasted");
    // One refusal brings back three generations: the refused “one”, the “two” that waited behind
    // it, and the “three” typed since. Texts, files and cards each keep that order.
    await composer.sends[0]?.reject();

    const { text, items, cards, replyTo, notice } = composer.shown();
    expect(text).toBe("one\n\ntwo\n\nthree");
    expect(items.map(({ filename }) => filename)).toEqual(["a", "b"]);
    expect(cards.map((each) => each.text)).toEqual(["c", "pasted"]);
    expect([replyTo, notice]).toEqual([reply("m1"), { reason: "sendFailed" }]);
    // “two” came back without having been tried, because going on after a failure would change the
    // order of the messages.
    expect(composer.sends).toHaveLength(1);
    composer.send();
    expect(composer.sends[1]?.argument).toMatchObject(composer.stored());
  });

  test.each(["resolve", "reject"] as const)("a reply begun during a send outlasts its %s", async (end) => {
    const composer = setUp({ draft: FULL });
    composer.send();
    // The refused send brings back its own reply target, m1, but the one chosen later wins. After
    // an accepted send there is simply nothing to bring back.
    composer.startReply(reply("m2"));
    await composer.sends[0]?.[end]();
    expect([composer.shown().replyTo, composer.stored().replyTo]).toEqual([reply("m2"), reply("m2")]);
  });

  test("says what it waits for, as long as it waits", async () => {
    const composer = setUp();
    composer.attach([file("a")]);
    composer.send();
    expect(composer.shown().notice).toEqual({ reason: "uploading" });
    await composer.untilUploading();
    await composer.uploads[0]?.reject();
    composer.send();
    expect(composer.shown().notice).toEqual({ reason: "uploadFailed" });
    composer.retry(composer.shown().items[0]?.id ?? "");
    // This press only renews the notice. When the upload ends, the notice goes and the draft is
    // ready, but no send follows by itself, as the last expectation shows.
    composer.send();
    await composer.uploads[1]?.resolve(receipt("a"));
    expect(composer.shown()).toMatchObject({ readiness: "ready", notice: undefined });
    expect(ids(composer.stored().attachments)).toEqual(["a"]);
    expect(composer.sends).toEqual([]);
  });
});

describe("going away", () => {
  test("finishes the sends that have left the field, and discards none of their files", async () => {
    const composer = setUp({ draft: FULL });
    composer.send();
    composer.setText("two");
    composer.send();
    composer.setText("three");
    composer.attach([file("late")]);
    await composer.untilUploading();
    // At this point “one” is with the owner, “two” waits behind it, and “three” is unsent. Both
    // sends still go through in order; the running upload is aborted, and without draftParts its
    // file doesn't stay in the draft.
    composer.dispose();
    await composer.sends[0]?.resolve();
    await composer.sends[1]?.resolve();
    expect(composer.sends.map(({ argument }) => argument.text)).toEqual(["one", "two"]);
    expect(composer.stored()).toEqual({ ...EMPTY_DRAFT, text: "three" });
    expect(composer.uploads[0]?.argument.aborted).toBe(true);
    expect(composer.discard).not.toHaveBeenCalled();
  });

  test("leaves the files that hadn't uploaded in the draft, where their files are kept", async () => {
    const draftParts = createUnfinished(undefined, new AbortController().signal);
    // The draft names the files, and draftParts keeps what they consist of. The next composer gets
    // both, and could not upload the unfinished ones without the second.
    const composer = setUp({ draft: FULL, draftParts });
    composer.attach([file("done"), file("failed"), file("running")]);
    await composer.untilUploading(3);
    await composer.uploads[0]?.resolve(receipt("done"));
    await composer.uploads[1]?.reject();
    composer.dispose();
    const { attachments } = composer.stored();
    expect(attachments.map(({ filename }) => filename)).toEqual(["a", "done", "failed", "running"]);

    const next = setUp({ draft: composer.stored(), draftParts });
    next.attend();
    // Only “failed” and “running” are uploaded again, after attend(). “a” and “done” already have
    // their receipts.
    await next.untilUploading(2);
    next.send();
    expect([next.sends, next.shown().notice]).toEqual([[], { reason: "uploading" }]);
  });

  test.each(["resolve", "reject"] as const)(
    "a late %s doesn't write over the next composer's draft",
    async (end) => {
      const composer = setUp({ draft: FULL });
      composer.send();
      composer.dispose();
      await composer.sends[0]?.[end]();
      // Not one call in the whole test: neither the send, nor the leaving, nor the late answer
      // writes a draft, since by then another composer may own it.
      expect(composer.onDraftChange).not.toHaveBeenCalled();
    },
  );
});

describe("taking back", () => {
  test("publishes at once, and keeps what was written and what is uploading", async () => {
    const composer = setUp();
    composer.setText("since");
    composer.attach([file("b")]);
    await composer.untilUploading();
    composer.takeBack(FULL);
    // The file that still uploads isn't in the stored draft, only in the items shown. This
    // composer has no draftParts to keep it in.
    expect(composer.stored()).toEqual({ ...FULL, text: "one\n\nsince" });
    expect(composer.shown().items.map(({ phase }) => phase)).toEqual(["uploaded", "uploading"]);
    expect(composer.uploads[0]?.argument.aborted).toBe(false);
  });

  test("keeps more files than a message holds, and sends once some are removed", () => {
    // Four files here and one in FULL make five, one more than can be sent. Nothing is dropped;
    // the send is refused until the fifth item, “e”, is removed.
    const composer = setUp({ draft: { ...EMPTY_DRAFT, attachments: ["b", "c", "d", "e"].map(receipt) } });
    composer.takeBack(FULL);
    composer.send();
    expect(composer.shown().notice).toEqual({ reason: "limit" });
    composer.remove(composer.shown().items[4]?.id ?? "");
    composer.send();
    expect(composer.sends.map(({ argument }) => ids(argument.attachments))).toEqual([["a", "b", "c", "d"]]);
  });

  test.each([
    [1, 2, 0],
    [1, 0, 2],
    [0, 2, 1],
  ])("keeps the order of several, in front of what was written since: %i, %i, %i", (...times) => {
    const composer = setUp();
    composer.setText("since");
    // The times say when each message was written, not when it comes back. With 1, 2, 0 the last
    // one taken back, “zero”, still goes to the front, and “since” stays at the end in each row.
    for (const time of times) {
      const text = ["zero", "one", "two"][time] ?? "";
      composer.takeBack({ ...EMPTY_DRAFT, text, createdAt: new Date(time) });
    }
    expect(composer.shown().text).toBe("zero\n\none\n\ntwo\n\nsince");
  });

  test("waits behind an edit with changes in it", () => {
    const composer = setUp();
    composer.editLast();
    composer.setText("after");
    composer.takeBack(FULL);
    // During an edit the field and the draft are two things: the field shows the edited text,
    // while what is taken back goes straight into the stored draft and shows once the edit is
    // cancelled.
    expect([composer.shown().text, composer.stored()]).toEqual(["after", FULL]);
    composer.cancelEdit();
    expect(composer.shown().text).toBe("one");
  });
});

describe("editing", () => {
  test("ends at once when it is saved, and what is written next is the next message", async () => {
    const composer = setUp({ draft: FULL });
    composer.startEdit({ messageId: "m9", text: "before" });
    composer.setText("after ");
    composer.send();
    expect(composer.shown()).toMatchObject({ text: "one", editing: undefined });
    composer.setText("one more");
    // Starting and saving the edit may take the focus. Only what the late answer does is of
    // interest, as it must not pull the person out of what they write now.
    composer.takeFocus.mockClear();
    await composer.edits[0]?.resolve();
    // The space at the end of “after ” is trimmed before the edit is handed over.
    expect(composer.edits.map(({ argument }) => argument)).toEqual(["after"]);
    expect([composer.shown().text, composer.setAside.first()]).toEqual(["one more", undefined]);
    expect(composer.takeFocus).not.toHaveBeenCalled();
  });

  // Trimmed, the one text is empty and the other equals the message as it stands. Neither is worth
  // a save, so the edit closes without a call.
  test.each([" ", "before "])(
    "an edit to “%s” just ends, and what is typed next is the next message",
    (text) => {
      const composer = setUp();
      composer.editLast();
      composer.setText(text);
      composer.send();
      composer.setText("next");
      expect(composer.shown()).toMatchObject({ text: "next", editing: undefined });
      expect([composer.edits, composer.stored().text]).toEqual([[], "next"]);
    },
  );

  test("a message can be corrected before the owner has accepted it, and the next one isn't held up", async () => {
    const composer = setUp({
      // Offers the latest message that is under way, under the id that the composer gave it, since
      // the owner hasn't named it yet.
      lastEditable: (underWay) =>
        underWay.map(({ clientId = "", text }) => ({ messageId: clientId, clientId, text })).at(-1),
    });
    composer.setText("Meet at 7");
    composer.send();
    expect(composer.editLast()).toBe(true);
    composer.setText(`${composer.shown().text}, no, 8`);
    composer.send();
    composer.setText("Bring bread");
    composer.send();
    // The correction waits for the message that it changes, and “Bring bread” for its turn, so
    // only the first send has been made.
    expect([composer.edits, composer.sends.length]).toEqual([[], 1]);
    // The edit is left unanswered all along, yet the second send is made. Only sends wait for each
    // other.
    for (const index of [0, 1]) await composer.sends[index]?.resolve();
    expect(composer.sends.map(({ argument }) => argument.text)).toEqual(["Meet at 7", "Bring bread"]);
    expect(composer.edits.map(({ argument }) => argument)).toEqual(["Meet at 7, no, 8"]);
  });

  test("one that was left and is taken up again replaces only the text that it began with, or that the person was told of", async () => {
    const onEdit = vi.fn(async () => {});
    const composer = setUp({ onEdit });
    composer.editLast();
    composer.setText("after");
    composer.interruptEdit();
    const present = { messageId: "m9", text: "from the phone" };
    // Refuses the first save with the text that the message has by now. The composer has to
    // remember that text as what the next try replaces.
    onEdit.mockRejectedValueOnce(new MessageChangedError("from the phone"));
    for (const _ of ["refused", "saved"]) {
      composer.startEdit(present);
      expect(composer.shown().text).toBe("after");
      composer.send();
      await expect.poll(() => composer.setAside.editOf(present)?.message.text).not.toBe("after");
    }
    // The third argument is the text that the person believes they are replacing. The first try
    // still says “before”, although startEdit was given the newer text; only after the refusal has
    // told them does it say “from the phone”.
    expect(onEdit.mock.calls).toEqual([
      ["m9", "after", "before"],
      ["m9", "after", "from the phone"],
    ]);
  });

  test.each<[string, (composer: ReturnType<typeof setUp>) => void, told: string[]]>([
    ["writes on", ({ setText }) => setText("next"), []],
    ["edits another message", ({ startEdit }) => startEdit({ messageId: "m8", text: "other" }), ["after"]],
    ["has left", ({ dispose }) => dispose(), ["after"]],
  ])(
    "a text is offered again only once its save has failed, and disturbs nobody who %s",
    async (_, go, told) => {
      const composer = setUp();
      composer.editLast();
      composer.setText("after");
      composer.send();
      go(composer);
      const { text, editing } = composer.shown();
      // While the save is under way the text is kept, but first() doesn't offer it, since it will
      // most likely be of no more use.
      expect([composer.keptText(), composer.setAside.first()]).toEqual(["after", undefined]);
      await composer.edits[0]?.reject();
      expect(composer.setAside.first()?.text).toBe("after");
      // Compared with what was shown just before the refusal: neither the field nor the edit that
      // is open may change, and no notice appears.
      expect(composer.shown()).toMatchObject({ text, editing, notice: undefined });
      // The arguments of all calls together. The owner is told only where the person has gone on
      // to another edit or left; one who just writes on gives an empty list.
      expect(composer.onEditLeft.mock.calls.flat()).toEqual(told);
    },
  );

  test.each<["resolve" | "reject", string | undefined]>([
    ["resolve", undefined],
    ["reject", "later"],
  ])("of two saves of a message the later one counts, whatever the first %ss", async (end, left) => {
    const composer = setUp();
    for (const text of ["after", "later"]) {
      composer.editLast();
      composer.setText(text);
      composer.send();
    }
    await composer.edits[0]?.[end]();
    // The first save has ended, well or badly, and the later text must survive both. An accepted
    // “after” may not clear it, and a refused “after” may not come back over it.
    expect(composer.keptText()).toBe("later");
    await composer.edits[1]?.[end]();
    expect([composer.keptText(), composer.onEditLeft.mock.calls]).toEqual([left, []]);
  });

  test("one that the person gives up is offered until they go on, and the next begins with the message", () => {
    const composer = setUp();
    composer.editLast();
    composer.setText("after");
    composer.cancelEdit();
    const edit = { message: { messageId: "m9", text: "before" }, text: "after" };
    // The notice carries the edit itself, so the text can be offered for taking up again although
    // nothing is set aside.
    expect(composer.shown()).toMatchObject({ text: "", notice: { reason: "editCancelled", edit } });
    expect(composer.setAside.first()).toBeUndefined();
    // Opening the message again counts as going on: the offer goes, and the field begins with
    // “before”, not with the text given up. Cancelled without a change, this edit leaves no
    // notice.
    composer.editLast();
    expect(composer.shown()).toMatchObject({ text: "before", notice: undefined });
    composer.cancelEdit();
    expect(composer.shown().notice).toBeUndefined();
  });

  type Composer = ReturnType<typeof setUp>;
  // The third entry is the message that the next composer opens by itself. Only leaving has one:
  // the other endings were decided on within the chat, while a person who left was still editing.
  test.each<[string, (composer: Composer) => void, open?: string]>([
    ["the message's deletion", ({ interruptEdit }) => interruptEdit()],
    ["another edit", ({ startEdit }) => startEdit({ messageId: "m8", text: "other" })],
    ["a reply", ({ startReply }) => startReply(reply("m1"))],
    ["a quote", ({ quote }) => quote("that")],
    ["an idea", ({ insertIdea }) => insertIdea({ ideaId: "i", prompt: "Plan" })],
    ["a prompt", ({ startPrompt }) => startPrompt("Draw")],
    ["another draft", ({ replaceDraft }) => replaceDraft(EMPTY_DRAFT)],
    ["leaving", ({ dispose }) => dispose(), "m9"],
  ])("%s leaves the new text to be taken up again, until it is saved", async (_, end, open) => {
    const composer = setUp();
    composer.editLast();
    composer.setText("after");
    end(composer);
    const edited = { messageId: "m9", text: "before" };
    expect(composer.setAside.first()).toMatchObject({ text: "after", edited });

    // Shares the set-aside store with the first composer, as the next one in the same chat would.
    // The accepted save below therefore clears it for both.
    const next = setUp({ setAside: composer.setAside });
    expect(next.shown().editing?.messageId).toBe(open);
    next.startEdit(edited);
    expect(next.shown().text).toBe("after");
    next.send();
    await next.edits[0]?.resolve();
    expect(composer.setAside.first()).toBeUndefined();
  });

  test.each(["before ", " "])("an edit to “%s” leaves nothing", (text) => {
    const composer = setUp();
    composer.editLast();
    // First a real change, then back to nothing worth keeping, so the test also covers a text that
    // had been kept in between.
    composer.setText("after");
    composer.setText(text);
    composer.dispose();
    expect([composer.setAside.first(), composer.onEditLeft.mock.calls]).toEqual([undefined, []]);
  });

  test("files join the draft that waits, and the person is told", async () => {
    const composer = setUp();
    composer.editLast();
    // A message that is being edited takes no files, so the file goes to the draft behind the edit
    // and uploads there.
    composer.paste([file("a")]);
    expect(composer.shown().notice).toEqual({ reason: "filesWait" });
    await composer.untilUploading();
    await composer.uploads[0]?.resolve(receipt("a"));
    expect(ids(composer.stored().attachments)).toEqual(["a"]);
  });

  // Any part counts as a draft in progress, also a mere space, which could not be sent. Opening an
  // edit over it would hide it.
  test.each<Partial<Draft>>([
    { text: " " },
    { replyTo: reply("m1") },
    { pastedTexts: [card("c")] },
    { attachments: [receipt("a")] },
  ])("the last message isn't opened over %j", (draft) => {
    expect(setUp({ draft: { ...EMPTY_DRAFT, ...draft } }).editLast()).toBe(false);
  });
});

describe("what is spoken", () => {
  type Composer = ReturnType<typeof setUp>;

  // A composer with a pretended microphone and recordings, so that no sound is needed. The tests
  // speak for the recordings by calling what the composer handed to attend().
  function attending(draft = EMPTY_DRAFT) {
    const attend = vi.fn<ThreadRecordings["attend"]>(() => () => {});
    const words = heldCalls<unknown>();
    const kept = {
      keep: vi.fn(),
      send: vi.fn(),
      transcribe: words.call,
      giveUp: vi.fn(),
      discard: vi.fn(),
    };
    const clip = { clip: new Blob(["sound"]), filename: "a.webm" };
    const recording = { level: () => 0, soFar: () => clip, stop: async () => clip, cancel: vi.fn() };
    const microphone = {
      requestAccess: async () => "allowed" as const,
      record: async () => recording,
      openSettings: vi.fn(),
    };
    const composer = setUp({ draft, voice: { microphone, recordings: { begin: () => kept, attend } } });
    composer.attend();
    // The object through which recordings reach the composer: takeWords, send and giveBack. It
    // exists only once attend() has run.
    const [spoken] = attend.mock.lastCall ?? [];
    if (!spoken) throw new Error("The composer doesn’t attend");
    const speak = async () => {
      // There is no page here, and an object that can take and send events is enough of a window
      // for the recording. It is removed again when the test ends.
      vi.stubGlobal("window", new EventTarget());
      onTestFinished(() => void vi.unstubAllGlobals());
      composer.startVoice();
      await expect.poll(() => composer.shown().voice?.phase).toBe("recording");
      const now = performance.now();
      // Stops the clock one second after the recording has begun, so that it counts as that long
      // without a wait.
      vi.spyOn(performance, "now").mockReturnValue(now + 1000);
      onTestFinished(() => void vi.restoreAllMocks());
    };
    return { composer, spoken, speak, kept, words: words.calls };
  }

  // In the field the words follow after one space, and “A note: ” already has it. Beside an edit
  // they go to the draft alone, and beside a send they join “next”, while the unaccepted “sent”
  // stays in front in the stored draft.
  test.each<[string, (composer: Composer) => void, shown: string, stored: string]>([
    ["text", ({ setText }) => setText("A note: "), "A note: words", "A note: words"],
    ["a message that is being edited", ({ editLast }) => editLast(), "before", "words"],
    [
      "a send under way",
      ({ setText, send }) => {
        setText("sent");
        send();
        setText("next");
      },
      "next words",
      "sent\n\nnext words",
    ],
  ])("joins the draft beside %s", (_, write, shown, stored) => {
    const { composer, spoken } = attending();
    write(composer);
    composer.takeFocus.mockClear();
    spoken.takeWords("words");
    expect([composer.shown().text, composer.stored().text]).toEqual([shown, stored]);
    expect(composer.takeFocus).not.toHaveBeenCalled();
  });

  test("is kept by a composer that is gone, until its sends are accepted", async () => {
    const { composer, spoken } = attending();
    composer.setText("sent");
    composer.send();
    composer.dispose();
    spoken.takeWords("words");
    // The composer is gone but its send isn't accepted, so it still writes the draft: the words
    // are added behind the text that may yet come back.
    expect(composer.stored().text).toBe("sent\n\nwords");
    await composer.sends[0]?.resolve();
    expect(composer.stored().text).toBe("words");
  });

  test("comes back also to a composer that is gone", async () => {
    const { composer, spoken } = attending();
    composer.setText("sent");
    composer.send();
    composer.dispose();
    spoken.giveBack({ ...EMPTY_DRAFT, text: "words", attachments: [receipt("a")] });
    await composer.sends[0]?.resolve();
    expect(composer.stored()).toEqual({ ...EMPTY_DRAFT, text: "words", attachments: [receipt("a")] });
  });

  // Each row is a way for the spoken message to stop holding up the next one: its transcription is
  // answered, or the composer is disposed of.
  test.each<[string, (scene: ReturnType<typeof attending>) => unknown]>([
    ["it is sent", ({ words }) => vi.waitUntil(() => words[0], 30_000).then((each) => each.resolve())],
    ["the person leaves", ({ composer }) => composer.dispose()],
  ])("takes the draft with it at the press, and what is sent next waits until %s", async (_, go) => {
    const scene = attending(FULL);
    const { composer, speak, kept } = scene;
    await speak();
    composer.send();
    // Unlike a written send, this one leaves the stored draft at once: the recording takes over
    // the draft and all its parts at the press.
    expect([composer.stored(), kept.send.mock.calls]).toEqual([EMPTY_DRAFT, [[FULL, false]]]);
    composer.setText("next");
    composer.send();
    expect([composer.sends, composer.stored().text]).toEqual([[], "next"]);
    // Not awaited, since the poll below sees the result in both rows.
    void go(scene);
    await expect.poll(() => composer.sends).not.toEqual([]);
    expect(composer.sends.map(({ argument }) => argument.text)).toEqual(["next"]);
    expect(composer.discard).not.toHaveBeenCalled();
  });

  test("waits in the draft for a file that uploads", async () => {
    const { composer, speak, kept } = attending();
    composer.attach([file("b")]);
    await speak();
    composer.send();
    // The recording isn't handed over without the file, and the person is told why, just as with a
    // written message.
    expect([kept.send.mock.calls, composer.shown().notice]).toEqual([[], { reason: "uploading" }]);
  });

  test.each([
    ["what came back with a failure", FULL, 1],
    ["something else, too", { ...FULL, text: "" }, 0],
  ])("is sent after another try with %s in the draft", async (_, sendsWith, count) => {
    // The second argument says which draft the words may be sent with. FULL matches what is there,
    // so they go out at once; with another text they only join the draft.
    const { composer, spoken } = attending(FULL);
    spoken.takeWords("words", sendsWith);
    expect(composer.sends).toHaveLength(count);
  });

  test.each<[string, (composer: Composer) => void, Partial<Draft>]>([
    ["something is written", ({ setText }) => setText("Since"), { text: "Since" }],
    ["a reply has begun", ({ startReply }) => startReply(reply("m1")), { replyTo: reply("m1") }],
    ["a message is being edited", ({ editLast }) => editLast(), {}],
  ])("is sent while %s, and comes back in front of that when it can’t be", async (_, write, left) => {
    const { composer, spoken } = attending();
    const message = { ...EMPTY_DRAFT, text: "words", attachments: [receipt("a")] };
    write(composer);
    const { editing } = composer.shown();
    const sending = spoken.send(message);
    // The promise of spoken.send settles only after the send does, so the held call has to be
    // answered before the await below, or the test would hang.
    await composer.sends[0]?.resolve();
    await sending;
    expect(composer.stored()).toEqual({ ...EMPTY_DRAFT, ...left });
    spoken.giveBack(message);
    // With “Since” in the field this gives “words”, a blank line and “Since”; without a text it is
    // just “words”, as the filter drops what is missing.
    const text = ["words", left.text].filter(Boolean).join("\n\n");
    expect(composer.stored()).toEqual({ ...message, ...left, text });
    expect(composer.shown().editing).toBe(editing);
  });
});

test("a notice of what the message lacks stays while its text is typed, until it is sent", () => {
  const composer = setUp({ draft: { ...EMPTY_DRAFT, attachments: ["a", "b", "c", "d"].map(receipt) } });
  // A fifth file is one too many. Typing has nothing to do with that, so the notice stays until
  // the send of the four that are there.
  composer.attach([file("e")]);
  composer.setText("Look");
  expect(composer.shown().notice).toEqual({ reason: "limit" });
  composer.send();
  expect(composer.shown().notice).toBeUndefined();
});

test("another draft replaces everything but what still uploads, and sets aside what was there", () => {
  const composer = setUp({
    draft: FULL,
    draftParts: createUnfinished(undefined, new AbortController().signal),
  });
  // Not awaited, so the file is still on its way when the draft is replaced. It has no receipt
  // then, hence the loose match by its name below.
  composer.attach([file("late")]);
  composer.startEdit({ messageId: "m9", text: "before" });
  const other = { text: "other", attachments: [receipt("b")], pastedTexts: [] };
  composer.replaceDraft(other);
  expect(composer.stored()).toEqual({
    ...other,
    attachments: [receipt("b"), expect.objectContaining({ filename: "late" })],
  });
  expect(composer.shown()).toMatchObject({ text: "other", editing: undefined, replyTo: undefined });
  expect(composer.discard.mock.calls).toEqual([["a"]]);
  expect(composer.setAside.first()).toEqual(FULL);
});

test("the beginning of a request sets aside only what the person wrote, and makes way for it again", () => {
  const composer = setUp({ draft: { ...EMPTY_DRAFT, text: "one" } });
  composer.startPrompt("Draw");
  // The untouched “Draw” was put there by the composer, not by the person, so it isn't set aside
  // over “one”.
  composer.startPrompt("Film");
  expect([composer.shown().text, composer.setAside.first()?.text]).toEqual(["Film ", "one"]);
  composer.takeBack({ ...EMPTY_DRAFT, text: "one" });
  expect(composer.shown().text).toBe("one");
  composer.startPrompt("Draw");
  composer.setText("Draw a cat");
  // This time the person has written on after the beginning, so it no longer makes way, and the
  // text that returns goes in front of it.
  composer.takeBack({ ...EMPTY_DRAFT, text: "one" });
  expect(composer.shown().text).toBe("one\n\nDraw a cat");
});

test("a request about a card leaves the reply that it interrupts to its own text", () => {
  const [toMaya, toCard] = [reply("m1"), reply("m2")];
  const composer = setUp({ draft: { ...EMPTY_DRAFT, text: "one", replyTo: toMaya } });
  // Sets aside the text together with the reply that it was written for. The prompt that follows
  // must not mix in the reply target of the card.
  composer.replaceDraft({ ...EMPTY_DRAFT, replyTo: toCard });
  composer.startPrompt("Change this:");
  const written = composer.setAside.first();
  expect(written).toMatchObject({ text: "one", replyTo: toMaya });
  composer.takeBack({ ...EMPTY_DRAFT, ...written });
  expect(composer.shown()).toMatchObject({ text: "one", replyTo: toMaya });
});

test("a text from outside joins the field, becomes a card when long, and is refused when too long", () => {
  const composer = setUp({ draft: { ...EMPTY_DRAFT, text: "see" } });
  composer.insert("this");
  // 10,000 characters become a card of 2,000 words. The next insert, of 2,000,001 characters, is
  // refused with a notice, and the field keeps “see this” through both.
  composer.insert("long ".repeat(2_000));
  composer.insert("x".repeat(2_000_001));
  expect(composer.shown()).toMatchObject({ text: "see this", notice: { reason: "pastedTooLong" } });
  expect(composer.stored().pastedTexts).toMatchObject([{ wordCount: 2_000 }]);
});

test("a pasted link's preview belongs to the last paste, and to a text that is only that link", async () => {
  const previewOf = (url: string) => ({ url, title: url, image: "", width: 100, height: 100 });
  const [old, url] = ["https://old.example", "https://new.example"];
  const composer = setUp();
  // The http address asks for no preview, so the links hold two calls: the older address, then the
  // newer.
  for (const pasted of ["http://plain.example", old, url]) composer.prepareLink(pasted, "<a></a>");
  composer.setText(url);
  await composer.links[1]?.resolve(previewOf(url));
  // The older answer arrives last and must not take the place of the newer one.
  await composer.links[0]?.resolve(previewOf(old));
  expect(composer.links.map(({ argument }) => argument)).toEqual([old, url]);

  composer.setText(`${url}!`);
  expect(composer.shown().pastedPreview).toBeUndefined();
  // A space around the link doesn't count, so the preview returns and goes out with the message,
  // while the exclamation mark before had hidden it.
  composer.setText(`${url} `);
  composer.send();
  await composer.sends[0]?.resolve();
  composer.setText(url);
  // With a card beside it the link is no longer the whole message, so the second send has no
  // preview.
  composer.paste([], "a card");
  composer.send();
  expect(composer.sends.map(({ argument }) => argument.pastedLinkPreview)).toEqual([
    previewOf(url),
    undefined,
  ]);
});

test("an owner's render that changes nothing wakes nobody", () => {
  const composer = setUp();
  const listener = vi.fn();
  composer.state.subscribe(listener);
  // A new array and a new object with the same content, as each render of an owner makes them.
  // Compared by identity, they would wake every subscriber.
  composer.setInputs({ ...composer.inputs, mentionable: [], keys: { ...composer.inputs.keys } });
  expect(listener).not.toHaveBeenCalled();
});

test("a send names the idea that it began with, also after a failure, but not once the field was emptied", async () => {
  const composer = setUp();
  const idea = { setId: "s1", ideaId: "trip" };
  composer.insertIdea({ ...idea, prompt: "Plan a trip" });
  composer.setText("Plan a trip to Lisbon");
  composer.send();
  // The refused send returns its text, and the idea has to come back with it for the second try.
  await composer.sends[0]?.reject();
  composer.send();
  await composer.sends[1]?.resolve();
  composer.insertIdea({ ...idea, prompt: "Plan a trip" });
  // A field with nothing but a space counts as emptied, and that cuts the tie to the idea for
  // whatever is typed next.
  composer.setText(" ");
  composer.setText("Never mind");
  composer.send();
  expect(composer.sends.map(({ argument }) => argument.idea)).toEqual([idea, idea, undefined]);
});

test("a reply that a send around the composer took comes back, unless the person chose another since", () => {
  const composer = setUp({ draft: { ...EMPTY_DRAFT, replyTo: reply("m1") } });
  const first = composer.takeReply();
  expect([first?.replyTo, composer.shown().replyTo]).toEqual([reply("m1"), undefined]);
  first?.restore();
  expect(composer.shown().replyTo).toEqual(reply("m1"));
  const second = composer.takeReply();
  composer.startReply(reply("m2"));
  // Choosing m2 is enough to make the old reply void, even though it is cancelled again. Otherwise
  // restore() would bring back a reply that the person had moved on from.
  composer.cancelReply();
  second?.restore();
  expect([composer.shown().replyTo, composer.takeReply()]).toEqual([undefined, undefined]);
});

test("each accepted send with something to celebrate counts one more celebration", async () => {
  const composer = setUp();
  const celebrations = [];
  for (const [index, text] of ["🥳 done!", "ok", "🎂"].entries()) {
    composer.setText(text);
    composer.send();
    await composer.sends[index]?.resolve();
    celebrations.push(composer.shown().celebration);
  }
  // “ok” has nothing to celebrate and leaves the first celebration as it is. The sequence rises
  // with each new one, so two in a row with the same emoji can be told apart.
  const first = { sequence: 1, emoji: "🥳" };
  expect(celebrations).toEqual([first, first, { sequence: 2, emoji: "🎂" }]);
});
