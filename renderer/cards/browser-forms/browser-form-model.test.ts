/*
 * Drives the form model through mocked reads and actions, with no component or frame around it.
 * `setUp` builds a fresh model for a test, and `openForm` also opens it, which leaves a refresh
 * due 2000 ms later. Time moves only when a test advances it, so cooldowns and refreshes fall on
 * exact milliseconds.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { browserFormEnded, createBrowserFormModel, type TypedForm } from "./browser-form-model";
import { BrowserFormError, type BrowserFormSnapshot } from "./browser-forms-api";

/**
 * `snapshot` spreads these fields, so an answer belongs to the followed form unless a test changes
 * one, such as `runId` or `sessionId`.
 */
const FORM = {
  ...{ interactionId: "form", runId: "run", sessionId: "session", ownerId: "owner" },
  ...{ title: "Sign in", pageHost: "rail.example" },
};

/**
 * The defaults describe a form that can be opened: active, not blank, at revision 5. With
 * `actionApplied` undefined, the same snapshot as the answer to an action counts as unconfirmed.
 * `change` is spread last, so it wins.
 */
function snapshot(change: Partial<BrowserFormSnapshot> = {}): BrowserFormSnapshot {
  return {
    ...FORM,
    ...{ html: "<main></main>", revision: 5, isActive: true, processing: false, errors: [], readAt: 0 },
    ...{ disabledBindingIds: ["off"], reason: undefined, actionApplied: undefined },
    ...change,
  };
}

const TYPED = { page: snapshot(), values: { email: "a" } };

function setUp(typed?: TypedForm) {
  const forms = { read: vi.fn(async () => snapshot()), apply: vi.fn(async () => snapshot()) };
  const unsaved = createObservableValue(typed);
  return { forms, model: createBrowserFormModel({ forms, form: FORM, threadId: "thread", unsaved }) };
}

async function openForm() {
  const { forms, model } = setUp();
  await model.open();
  forms.read.mockClear();
  // Clearing drops the recorded read of the opening but keeps the mocked answer, so later counts
  // start from the open form.
  return { forms, model };
}

/** The next action waits until the returned function gives its answer. */
function holdAnswer({ apply }: ReturnType<typeof setUp>["forms"]) {
  // The promise runs its callback at once, so `answer` is already the real `resolve` by the time
  // this helper returns.
  let answer = (_: BrowserFormSnapshot) => {};
  apply.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return (snapshot: BrowserFormSnapshot) => answer(snapshot);
}

// The fake clock moves `Date.now()` along with the timers, which the model's cooldown depends on.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("looks at most every 30 seconds by itself, and at once for the person", async () => {
  const { forms, model } = setUp();
  await model.check();
  // The first check sets the next one 30,000 ms ahead. At 29,999 it is skipped, and one
  // millisecond later the `>=` lets it through. `open` never asks the cooldown.
  await vi.advanceTimersByTimeAsync(29_999);
  await model.check();
  expect(forms.read).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(1);
  await model.check();
  expect(forms.read).toHaveBeenCalledTimes(2);
  await model.open();
  expect(forms.read).toHaveBeenCalledTimes(3);
  expect(model.getSnapshot()).toMatchObject({
    isOpen: true,
    drawn: { html: "<main></main>" },
    isChecking: false,
  });
});

// Blank markup counts as a failure only while the form is active, so the ended row has empty
// `html` and still no failure. Another session's snapshot is refused by `accept`, and a plain
// `Error` is read as "unavailable".
test.each([
  ["an empty page", () => snapshot({ html: " \n" }), { failure: "unavailable" }],
  ["another form", () => snapshot({ sessionId: "other" }), { failure: "unavailable" }],
  ["one that has ended", () => snapshot({ isActive: false, html: "" }), { failure: undefined }],
  ["none", () => Promise.reject(new BrowserFormError("gone")), { failure: "gone" }],
  ["no answer", () => Promise.reject(new Error("Offline")), { failure: "unavailable" }],
])("opens nothing for %s", async (_, answer, expected) => {
  const { forms, model } = setUp(TYPED);
  forms.read.mockImplementation(async () => answer());
  await model.open();
  expect(model.getSnapshot()).toMatchObject({ isOpen: false, isChecking: false, ...expected });
  // Only a form that is still there can take it.
  expect(model.unsaved.getSnapshot()).toEqual(browserFormEnded(model.getSnapshot()) ? undefined : TYPED);
});

test("follows an open form, and passes over what is old, another's or lost on the way", async () => {
  const { forms, model } = await openForm();
  // Queues one answer and moves on by one refresh interval, so that a single read takes it.
  const refresh = async (answer: () => unknown) => {
    forms.read.mockImplementationOnce(async () => answer() as BrowserFormSnapshot);
    await vi.advanceTimersByTimeAsync(2000);
    return model.getSnapshot();
  };
  const newer = await refresh(() => snapshot({ revision: 6, html: "<main>New</main>" }));
  // The newer snapshot is kept, but nothing was pressed or entered, so the drawn page stays as it
  // was.
  expect(newer).toMatchObject({ snapshot: { revision: 6 }, drawn: { html: "<main></main>" } });
  // `toBe` asks for the very same state object, so an ignored answer mustn't even notify
  // subscribers. Revision 4 is behind 6; revision 7 is ahead but belongs to another run.
  expect(await refresh(() => snapshot({ revision: 4 }))).toBe(newer);
  expect(await refresh(() => snapshot({ revision: 7, runId: "other" }))).toBe(newer);
  expect(await refresh(() => Promise.reject(new BrowserFormError("unavailable")))).toBe(newer);
  const gone = await refresh(() => Promise.reject(new BrowserFormError("gone")));
  expect(gone).toMatchObject({ isOpen: false, failure: "gone" });
  forms.read.mockClear();
  // Closing ends the chain of timers. Still open, the form would have been read 30 times in this
  // minute.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(forms.read).not.toHaveBeenCalled();
});

// The last two columns are what `apply` returns and whether the outcome is unknown. A refusal by
// the page is a known outcome. Revision 4 is behind the 5 that is held, so its `actionApplied:
// true` isn't believed.
test.each([
  ["applied", { revision: 6, actionApplied: true }, true, false],
  ["refused by the page", { revision: 6, actionApplied: false }, false, false],
  ["not confirmed", { revision: 6 }, false, true],
  ["answered with an older form", { revision: 4, actionApplied: true }, false, true],
])("an action that was %s", async (_, answer, isApplied, needsHandback) => {
  const { forms, model } = await openForm();
  forms.apply.mockResolvedValue(snapshot(answer));
  expect(await model.apply("email", "robin@example.com")).toBe(isApplied);
  const failure = needsHandback ? "unavailable" : undefined;
  expect(model.getSnapshot()).toMatchObject({ needsHandback, failure, isOpen: true, isSending: false });
  // `actionId` is random and therefore left out of the match.
  expect(forms.apply.mock.calls[0]).toMatchObject([
    FORM,
    "thread",
    { revision: 5, bindingId: "email", value: "robin@example.com" },
    {},
  ]);
});

test("what was typed is forgotten once its form has ended, though nobody looks at it", async () => {
  const { forms, model } = setUp(TYPED);
  // Stopping straight away shows that the watch over typed entries, begun by `start`, doesn't end
  // with the model's own requests.
  model.start();
  model.stop();
  // The looks get an active form, then no answer, then "gone". Only the last is proof of an end,
  // so only then are the entries dropped and the looks over.
  forms.read.mockResolvedValueOnce(snapshot()).mockRejectedValueOnce(new BrowserFormError("unavailable"));
  await vi.advanceTimersByTimeAsync(1_200_000);
  expect(model.unsaved.getSnapshot()).toEqual(TYPED);
  forms.read.mockRejectedValueOnce(new BrowserFormError("gone"));
  await vi.advanceTimersByTimeAsync(600_000);
  expect(model.unsaved.getSnapshot()).toBeUndefined();
  forms.read.mockClear();
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(forms.read).not.toHaveBeenCalled();
});

test("after an action whose answer was lost nothing is sent until the form has ended", async () => {
  const { forms, model } = await openForm();
  model.type({ email: "a" });
  forms.apply.mockRejectedValueOnce(new BrowserFormError("unavailable"));
  expect(await model.apply("pay", null)).toBe(false);
  // Refused before it reaches the client, because the lost answer left a `failure` behind.
  expect(await model.apply("pay", null)).toBe(false);
  expect(forms.apply).toHaveBeenCalledOnce();
  // A refresh that finds the form still active doesn't settle what became of the action, so the
  // uncertainty stays. Only the inactive snapshot below clears it.
  await vi.advanceTimersByTimeAsync(2000);
  expect(model.getSnapshot()).toMatchObject({ needsHandback: true, failure: "unavailable" });
  expect(model.unsaved.getSnapshot()).toBeUndefined();
  forms.read.mockResolvedValue(snapshot({ isActive: false }));
  await vi.advanceTimersByTimeAsync(2000);
  expect(model.getSnapshot()).toMatchObject({ needsHandback: false, failure: undefined, isOpen: false });
});

test("an action that never left the computer can be taken again once there is a network", async () => {
  const { forms, model } = await openForm();
  // The second argument marks the request as one that never left, so there is no outcome to be
  // unsure of and no handback.
  forms.apply.mockRejectedValueOnce(new BrowserFormError("unavailable", true));
  expect(await model.apply("email", "a")).toBe(false);
  expect(model.getSnapshot()).toMatchObject({ needsHandback: false, failure: "unavailable", isOpen: true });
  // This refresh succeeds and clears the failure, which would otherwise have blocked the next
  // `apply`.
  await vi.advanceTimersByTimeAsync(2000);
  expect(model.getSnapshot().failure).toBeUndefined();
  await model.apply("email", "a");
  expect(forms.apply).toHaveBeenCalledTimes(2);
});

test("sends one action at a time, none to what is switched off, and stays open until it is answered", async () => {
  const { forms, model } = await openForm();
  const answer = holdAnswer(forms);
  const first = model.apply("email", "a");
  // The first call sets `isSending` before it waits for anything, so both of these are refused at
  // once.
  expect(await Promise.all([model.apply("name", "b"), model.apply("off", "c")])).toEqual([false, false]);
  model.close();
  expect(model.getSnapshot().isOpen).toBe(true);
  // Still revision 5: an answer may equal the held revision, it just can't be older.
  answer(snapshot({ actionApplied: true }));
  expect(await first).toBe(true);
  expect(await model.apply("off", null)).toBe(false);
  // A busy frame holds the form open just as an action on its way does.
  model.setFrameBusy(true);
  model.close();
  expect(model.getSnapshot().isOpen).toBe(true);
  model.setFrameBusy(false);
  model.close();
  expect(model.getSnapshot().isOpen).toBe(false);
  expect(forms.apply).toHaveBeenCalledOnce();
});

test("an answer that comes after the end changes nothing, and a new start is free to act", async () => {
  const { forms, model } = await openForm();
  const answer = holdAnswer(forms);
  const sent = model.apply("email", "a");
  // The aborted `apply` leaves `isSending` true, and revision 9 is never taken. `start` puts the
  // flag back; `isOpen` has lasted through the stop, so the refreshes resume as well.
  model.stop();
  answer(snapshot({ revision: 9, actionApplied: true }));
  expect(await sent).toBe(false);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(forms.read).not.toHaveBeenCalled();
  model.start();
  expect(model.getSnapshot()).toMatchObject({ snapshot: { revision: 5 }, isSending: false });
  await vi.advanceTimersByTimeAsync(2000);
  expect(forms.read).toHaveBeenCalledOnce();
});
