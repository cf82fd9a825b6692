/*
 * Drives chat drafts through a simulated device whose windows share one storage, and checks when a
 * draft is stored, what the chat list shows and which text survives when pages end or windows
 * compete. Most tests set a draft, move time on with `pass` and compare the stored record with the
 * status the conversation reports. Faults set on the storage hold writes, fail them or silence the
 * announcements between windows, which brings about races that timing alone wouldn't. The order of
 * set, pass, flush and kill is what each test is about, so moving one of these steps changes the
 * case.
 */
import { describe, expect, it, vi } from "vitest";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { type BegunReply, REPLY } from "@/renderer/chat/outbox/begun-replies";
import { CARD_CHANGES, draftPartsOf } from "@/renderer/chat/outbox/draft-parts";
import { SET_ASIDE } from "@/renderer/chat/outbox/drafts";
import { ChatRecordsError } from "@/renderer/platform/storage/chat-storage";
import { createChatDevice, draftOf, pass } from "./chat-device";

/**
 * Both windows show the same thread, so each conversation counts as on screen until it is left;
 * `leaveTwo` does that for the second. `stored` reads the record anew on each call, so call it
 * after the wait, not before.
 */
async function inTwoWindows() {
  const device = createChatDevice();
  const threadId = device.threads.maya;
  const windows = [await device.openWindow(), await device.openWindow()] as const;
  const [first, second] = [await windows[0].show(threadId), await windows[1].show(threadId)];
  return {
    ...device,
    threadId,
    windows,
    one: first.conversation,
    two: second.conversation,
    leaveTwo: second.leave,
    stored: () => device.storage.record(threadId)?.draft,
  };
}

function writeReply(
  { unfinished }: Pick<ChatEngine, "unfinished">,
  threadId: string,
  reply: BegunReply,
  rootId = "root",
): void {
  // Empty text alone sets undefined, which takes the entry away, but a chosen message keeps a
  // reply alive without any text.
  unfinished.set({ kind: REPLY, threadId, id: rootId }, reply.text || reply.replyTo ? reply : undefined);
}

describe("a draft", () => {
  it("is stored half a second after the last change, shows in the list, and is there at once after a restart", async () => {
    const { one, windows, stored, createWindow, threadId } = await inTwoWindows();
    one.setDraft(draftOf("See"));
    await pass(400);
    // Starts the half second again: the change comes at 400 ms, so nothing is stored at 899 ms and
    // the record appears at 900 ms.
    one.setDraft(draftOf(" See \n you "));
    await pass(499);
    expect([stored(), one.getDraftStatus().state]).toEqual([undefined, "saving"]);
    // The list shows the text before it is stored, with its whitespace trimmed and collapsed; the
    // conversation itself keeps the text exactly as typed.
    expect(windows[0].threads.getSnapshot().draftByThreadId.get(threadId)?.text).toBe("See you");
    await pass(1);
    expect([stored()?.version, one.getDraftStatus().state]).toEqual([1, "saved"]);
    expect(createWindow().engine.conversation(threadId).getDraft().text).toBe(" See \n you ");
  });

  it.each<[string, (text: string, chat: Awaited<ReturnType<typeof inTwoWindows>>) => void]>([
    ["the chat", (text, { one }) => one.setDraft(draftOf(text))],
    ["a chain", (text, { windows, threadId }) => writeReply(windows[0].engine, threadId, draftOf(text))],
  ])("in %s has the list drawn anew every other second, and at once when it is gone", async (_, write) => {
    const chat = await inTwoWindows();
    const { threads } = chat.windows[0];
    const drawn = vi.fn();
    threads.subscribe(drawn);
    // Twenty changes 200 ms apart take four seconds, so one drawing every two seconds leaves room
    // for three at most, and the last has to carry all 20 characters.
    for (let keys = 1; keys <= 20; keys++) {
      write("x".repeat(keys), chat);
      await pass(200);
    }
    expect(drawn.mock.calls.length).toBeLessThanOrEqual(3);
    expect(threads.getSnapshot().draftByThreadId.get(chat.threadId)?.text).toHaveLength(20);
    write("", chat);
    await pass(1);
    expect(threads.getSnapshot().draftByThreadId.size).toBe(0);
  });

  it("gives way in the list to none that was begun in a chain, of which the latest shows", async () => {
    const { one, windows, threadId, createWindow } = await inTwoWindows();
    const [{ engine, threads }] = windows;
    const shown = () => threads.getSnapshot().draftByThreadId.get(threadId)?.text;
    const replyTo = { messageId: "m1", kind: "text" as const, preview: "Who brings wine?" };
    // Neither of these two replies counts as begun for the list: one has only a chosen message,
    // the other has nothing beyond its prompt but a space.
    writeReply(engine, threadId, { ...draftOf(""), replyTo }, "only chosen");
    writeReply(
      engine,
      threadId,
      { ...draftOf("Change it to "), replyTo, prompt: "Change it to" },
      "prompted",
    );
    expect(shown()).toBeUndefined();
    engine.unfinished.set({ kind: SET_ASIDE, threadId, id: "m2" }, draftOf("An edit"));
    expect(shown()).toBe("An edit");
    // Written first but with the later `writtenAt`, so the list must go by that time and not by
    // the order of the calls.
    writeReply(engine, threadId, { ...draftOf("I do"), writtenAt: 2 }, "early chain");
    writeReply(engine, threadId, { ...draftOf("At nine"), writtenAt: 1 }, "late chain");
    expect(shown()).toBe("I do");
    one.setDraft(draftOf("Hello all"));
    expect(shown()).toBe("Hello all");
    // Clearing the chat's own draft lets the latest chain show again. The flush comes first
    // because the new window can only know what was stored.
    one.setDraft(draftOf(""));
    await engine.flush();
    expect(createWindow().threads.getSnapshot().draftByThreadId.get(threadId)?.text).toBe("I do");
  });

  it("is stored every other second while somebody types on", async () => {
    const { one, windows, createWindow, threadId } = await inTwoWindows();
    // Pauses of 220 ms never reach the half second of quiet, so only the limit of two seconds can
    // cause a write here.
    for (let keys = 1; keys <= 20; keys++) {
      one.setDraft(draftOf("x".repeat(keys)));
      await pass(220);
    }
    windows[0].kill();
    const { text } = createWindow().engine.conversation(threadId).getDraft();
    // Two seconds hold about 9.1 changes, so at least 11 of the 20 characters must have been
    // stored before the kill.
    expect(text.length).toBeGreaterThan(20 - 2_000 / 220);
  });

  it("is stored at once when the page hides, and by a flush even if it changed back during a write", async () => {
    const { one, windows, stored, storage } = await inTwoWindows();
    one.setDraft(draftOf("Quick"));
    windows[0].surroundings.pageHide.emit();
    await pass();
    expect(stored()?.text).toBe("Quick");

    // Changes the draft back once the record holds "Quicker", while that write is still under way.
    // A flush that ended after this one write would leave "Quicker" stored.
    storage.faults.pause = () => stored()?.text === "Quicker" && one.setDraft(draftOf("Quick"));
    one.setDraft(draftOf("Quicker"));
    await windows[0].engine.flush();
    expect(stored()?.text).toBe("Quick");
  });

  it("stays in memory and is written again five seconds after a failure, but never once storage is outdated", async () => {
    const { one, windows, stored, storage } = await inTwoWindows();
    storage.faults.writeError = new ChatRecordsError("write", "unavailable");
    one.setDraft(draftOf("Hold on"));
    // The flush resolves although the write fails; the failure shows only in the status.
    await windows[0].engine.flush();
    expect(one.getDraftStatus().state).toBe("failing");
    storage.faults.writeError = undefined;
    await pass(5_000);
    expect([stored()?.text, one.getDraftStatus().state]).toEqual(["Hold on", "saved"]);

    storage.outdate();
    one.setDraft(draftOf("Only here"));
    // Twelve times the delay for another attempt, so one that still ran against outdated storage
    // would have shown.
    await pass(60_000);
    expect([stored()?.text, one.getDraft().text, one.getDraftStatus().state]).toEqual([
      "Hold on",
      "Only here",
      "failing",
    ]);
  });

  it.each([
    { its: "send isn't stored", heldAt: "before", sent: 0, left: "Hello\n\nNext" },
    { its: "send is stored", heldAt: "after", sent: 1, left: "Next" },
    {
      its: "text is stored, which another window sends",
      heldAt: "after",
      elsewhere: true,
      sent: 1,
      left: "",
    },
  ])("survives a page that ends before it hears of it, and only if its $its", async (row) => {
    const { one, two, windows, storage, openWindow, textsIn, threadId } = await inTwoWindows();
    // The hook runs before and after a write: `[true]` holds the first write before it is stored,
    // `[false, true]` only once it is. Later calls find the list empty and go through, also those
    // of the next window.
    const pauses = row.heldAt === "before" ? [true] : [false, true];
    storage.faults.pause = () => pauses.shift() && new Promise(() => {});
    one.setDraft(draftOf("Hello"));
    if (row.elsewhere) await pass(500);
    else {
      one.send(draftOf("Hello"));
      await pass();
      one.setDraft(draftOf("Hello\n\nNext"));
    }
    // Hiding the page lets the text typed since the send be stored while the held write still
    // hasn't answered; the kill must come after it.
    windows[0].surroundings.pageHide.emit();
    await pass();
    windows[0].kill();
    if (row.elsewhere) await two.send(draftOf("Hello"));

    const { engine } = await openWindow();
    await pass(1_000);
    // A stored send takes its "Hello" out of the draft and leaves "Next". Without one the whole
    // text comes back, so nothing is lost or sent twice.
    expect(engine.conversation(threadId).getDraft().text).toBe(row.left);
    expect(textsIn(threadId).filter((text) => text === "Hello")).toHaveLength(row.sent);
  });

  it("that lies outside the chats has its large parts after a start, too", async () => {
    const { openWindow } = createChatDevice();
    const place = { kind: CARD_CHANGES, id: "pasted" };
    const changes = new Map([[0, "Written anew"]]);
    const { engine } = await openWindow();
    draftPartsOf(engine.unfinished, "messages").set(place, changes);
    await engine.flush();
    // A second start shows whether the first, given five seconds to settle, removed parts that are
    // still needed.
    for (const start of ["first", "second"]) {
      const next = await openWindow();
      await pass(5_000);
      expect(draftPartsOf(next.engine.unfinished, "messages").get(place), start).toEqual(changes);
    }
  });

  it("keeps its record when cleared, until the next start", async () => {
    const { one, stored, openWindow } = await inTwoWindows();
    for (const text of ["Gone", ""]) {
      one.setDraft(draftOf(text));
      await pass(500);
    }
    // Clearing is a write like any other, so the version goes from 1 to 2. The record goes at the
    // next start, and its count with it.
    expect(stored()).toMatchObject({ text: "", version: 2 });
    await openWindow();
    expect(stored()).toBeUndefined();
  });
});

describe("two windows with one draft", () => {
  // Leaves "a" stored as version 1 and the second window in conflict. "a" is written at 500 ms
  // without the second window hearing of it, so its own write of "b" at 600 ms meets a version it
  // doesn't know.
  async function inConflict() {
    const windows = await inTwoWindows();
    windows.storage.faults.dropsAnnouncements = true;
    windows.one.setDraft(draftOf("a"));
    await pass(100);
    windows.two.setDraft(draftOf("b"));
    await pass(500);
    windows.storage.faults.dropsAnnouncements = false;
    return windows;
  }

  it("never write over each other until the person keeps one", async () => {
    const { one, two, stored } = await inConflict();
    expect(two.getDraftStatus()).toEqual({ state: "conflict", other: draftOf("a") });
    expect(stored()).toMatchObject({ text: "a", version: 1 });

    // Keeping "b" replaces "a" as version 2, and since announcements work again, the first window
    // is now the one in conflict.
    two.keepDraft();
    await pass();
    expect(stored()).toMatchObject({ text: "b", version: 2 });
    expect([one.getDraftStatus(), two.getDraftStatus()]).toEqual([
      { state: "conflict", other: draftOf("b") },
      { state: "saved" },
    ]);
  });

  it("both survive the end of their pages, and are one draft at the next start", async () => {
    const { windows, two, stored, openWindow, threadId } = await inConflict();
    two.setDraft(draftOf("bc"));
    await windows[1].engine.flush();
    for (const { kill } of windows) kill();
    // The second start proves that joining happens once: a leftover copy of "bc" would be added
    // again. The second of waiting lets the joined draft be stored before the kill.
    for (let starts = 0; starts < 2; starts++) {
      const { engine, kill } = await openWindow();
      expect(engine.conversation(threadId).getDraft().text).toBe("a\n\nbc");
      await pass(1_000);
      kill();
    }
    expect(stored()?.text).toBe("a\n\nbc");
  });

  it("both survive a window that closes while somebody types, and a page that crashes as it starts", async () => {
    const { windows, one, openWindow, threadId } = await inConflict();
    await windows[1].engine.flush();
    windows[1].kill();
    one.setDraft(draftOf("aa"));
    windows[0].surroundings.pageHide.emit();
    await pass();
    windows[0].kill();
    // Killed right after it opens, so a start must not give up either text before the joined one
    // is kept.
    (await openWindow()).kill();
    const { engine } = await openWindow();
    expect(engine.conversation(threadId).getDraft().text).toBe("aa\n\nb");
  });

  it("end a conflict without a write when the other draft is taken", async () => {
    const { two, stored } = await inConflict();
    // Taking hands over "a" and makes it this window's draft in place of "b". It is what the
    // record already holds, so the version stays 1.
    expect(two.takeOtherDraft()).toEqual(draftOf("a"));
    expect(two.takeOtherDraft()).toBeUndefined();
    await pass(1_000);
    expect([two.getDraft().text, stored()?.version]).toEqual(["a", 1]);
  });

  it("leave the other draft stored when one sends during a conflict", async () => {
    const { two, stored, textsIn, threadId } = await inConflict();
    // The stored "a" belongs to the other window, so a send here must not clear it as it would its
    // own draft.
    await two.send(draftOf("b"));
    await pass(1_000);
    expect([textsIn(threadId).at(-1), stored()?.text]).toEqual(["b", "a"]);
  });

  it("store the waiting draft once the other has been sent", async () => {
    const { one, two, stored } = await inConflict();
    // The send empties the stored draft, so nothing stands against "b" any more and it is written
    // without anybody choosing.
    await one.send(draftOf("a"));
    await pass(500);
    expect([stored()?.text, two.getDraftStatus().state]).toEqual(["b", "saved"]);
  });

  it("tell a composer on screen without a keystroke, and adopt in silence when there is none", async () => {
    const { one, two, leaveTwo } = await inTwoWindows();
    const heard = vi.fn();
    // With a composer on screen, even an empty draft isn't replaced: the window reports a conflict
    // instead. Only after the listener and the view are both gone does it take over "a".
    const stopHearing = two.subscribeDraftStatus(heard);
    one.setDraft(draftOf("a"));
    await pass(500);
    expect([heard.mock.calls.length, two.getDraft().text, two.getDraftStatus().state]).toEqual([
      1,
      "",
      "conflict",
    ]);

    stopHearing();
    leaveTwo();
    await pass();
    expect([two.getDraft().text, two.getDraftStatus().state]).toEqual(["a", "saved"]);
  });

  it("aren't fooled by a version that has come round again", async () => {
    const { one, storage, openWindow, threadId, stored } = await inTwoWindows();
    storage.faults.dropsAnnouncements = true;
    // Leaves the first window knowing version 2. The next start removes the cleared record, so the
    // later window counts from 1 again and also reaches 2 with "Precious words". Equal numbers
    // alone must not let "Other words" replace it.
    for (const text of ["Gone", ""]) {
      one.setDraft(draftOf(text));
      await pass(500);
    }
    const later = (await openWindow()).engine.conversation(threadId);
    for (const text of ["Precious", "Precious words"]) {
      later.setDraft(draftOf(text));
      await pass(500);
    }
    one.setDraft(draftOf("Other words"));
    await pass(500);
    expect(stored()).toMatchObject({ text: "Precious words", version: 2 });
  });
});
