/*
 * Follows two dictations in one chat, the first to be sent at once and the second not. The
 * recordings are real, while the chat beneath them is a stub whose `transcribe` fails on demand.
 * After each step `told()` gives what was shown and taken back since the step before, so the order
 * of the steps matters.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { recordingsOf } from "@/renderer/composer/dictation/recordings";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { tellOfFailedDictations } from "./tell-of-failed-dictations";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("whoever dictates and leaves hears what became of it, until they see the chat or it has its words", async () => {
  const { signal } = new AbortController();
  const transcribe = vi.fn(async () => "Running late");
  const chat = {
    threads: sampleStore(sampleList([sampleThread("theo", { title: "Theo" })])),
    unfinished: createUnfinished(undefined, signal),
    conversation: () => ({ transcribe, getDraft: () => EMPTY_DRAFT, setDraft() {}, send: async () => {} }),
    flush: async () => {},
  };
  const recordings = recordingsOf(chat);
  const inChat = recordings.of("theo");
  // The chat is open behind another application.
  inChat.attend({ show() {}, takeWords() {}, send: async () => {}, giveBack() {} });
  const dictate = async (isSent: boolean) => {
    const recorded = { clip: new Blob(["sound"]), filename: "a.webm" };
    const recording = inChat.begin();
    recording.keep(recorded);
    if (isSent) recording.send(EMPTY_DRAFT, false);
    // Refuses just once: unless another refusal is queued, the next attempt gets "Running late".
    transcribe.mockRejectedValueOnce(new Error("Refused"));
    await recording.transcribe(recorded);
  };
  const retry = async () => {
    recordings.retryAll();
    await vi.advanceTimersByTimeAsync(1);
  };

  // This fails before anybody listens, so the first expectation below also proves that an earlier
  // failure is told on subscribing.
  await dictate(true);
  const show = vi.fn<Notifications["show"]>(() => true);
  const remove = vi.fn<Notifications["remove"]>();
  const visibleThread = createObservableValue<string | undefined>(undefined);
  tellOfFailedDictations({
    session: {
      ...{ account: { auth: { uid: "robin" }, profileId: "robin" }, chat, signal },
      queryClient: createQueryClient(),
    } as unknown as AccountSession,
    notifications: { show, remove } as unknown as Notifications,
    settings: createObservableValue(DEFAULT_NOTIFICATION_SETTINGS),
    visibleThread,
  });
  // `splice(0)` empties the mocks, so that each call reports only what is new. Shown notices come
  // first, then removals, whichever happened first.
  const told = () => [
    ...show.mock.calls.splice(0).map(([{ title, body }, , wish]) => [title, body, wish]),
    ...remove.mock.calls.splice(0),
  ];
  const failure = ["Theo", "Your recording couldn’t be transcribed.", "failure"];
  // The arguments of a single `remove` call: a list with one id, made of the prefix and the
  // thread's id.
  const takenBack = [["reply-theo"]];

  expect(told()).toEqual([failure]);
  transcribe.mockRejectedValueOnce(new Error("Refused"));
  await retry();
  // A retry that fails again neither repeats the notice nor takes it back.
  expect(told()).toEqual([]);
  await retry();
  // The words are there now but weren't sent, so the notice for the same chat carries them as its
  // body.
  expect(told()).toEqual([["Theo", "Running late", "failure"]]);
  // Unsent words wait until the person sees the chat, and this is what takes their notice back.
  visibleThread.set("theo");
  expect(told()).toEqual([takenBack]);

  visibleThread.set(undefined);
  await dictate(false);
  expect(told()).toEqual([failure]);
  // Nothing was to be sent this time, so once the words are written down the notice goes without a
  // new one.
  await retry();
  expect(told()).toEqual([takenBack]);
});
