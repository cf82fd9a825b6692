/*
 * Drives the approval cards in a browser page as a person would, against a service made of two
 * mocks. showEmail renders one specimen and returns the ways in which its surroundings can change:
 * the card leaves, the app restarts, or the service reports another draft, edit or decision. Tests
 * then compare what the screen says with what approve and saveEmail were called with. Both mocks
 * belong to the module and are reset by showEmail, so a test has to arrange its refusals after
 * that call. What was typed lives in a store that outlasts the card and the restart.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { FINISH_EVENT } from "@/packages/desktop-contract/before-quit";
import { approvalCards } from "@/renderer/cards/approval/approval-cards";
import { cardOf, SAMPLE_SCENE, specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import type { ToolResultBlock } from "@/renderer/chat/model/content-block";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { email } from "@/stand-ins/service/cards/specimens/email";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { fieldsOf } from "./email-fields";

const button = (name: string) => page.getByRole("button", { name, exact: true });
const field = (name: string) => page.getByRole("textbox", { name, exact: true });
const dialog = page.getByRole("dialog");

/**
 * Takes any arguments, so that the tests can compare whole calls. Its answer is the outcome that
 * the card goes on to show: "approved" here, "sent" in the last test.
 */
const approve = vi.fn(async (..._: unknown[]) => "approved");
const saveEmail = vi.fn(async (..._: unknown[]) => {});
/**
 * Finds the records that the card keeps of what was typed. It accepts whatever they hold, so that
 * a test can also store one that the card couldn't have written.
 */
const EDITS = { name: "email", fits: (_: unknown): _ is unknown => true };
const READ = expect.objectContaining({ messageId: "message" });

/** One card of one chat, which can leave the screen and come back. */
async function showEmail(name: string, change: object = {}, context: Partial<ToolCardContext> = {}) {
  // This also drops answers that an earlier test had lined up with a "once" and not used.
  approve.mockReset().mockResolvedValue("approved");
  saveEmail.mockReset().mockResolvedValue();
  // It stands apart from the card's entry, so that restart can build a second entry upon the same
  // store.
  const unfinished = createUnfinished(undefined, new AbortController().signal);
  const entry = approvalCards({ approve, saveEmail }, unfinished);
  // The change replaces whole properties of the specimen. Whoever passes content has to spread the
  // old content into it, or the draft is lost.
  const specimen = { ...(email(SAMPLE_SCENE)[name] as ToolSpecimen), ...change };
  const states = specimenStates(specimen);
  const card = cardOf([entry], states, context);
  // Gives each state that has a result the changed one. A state whose tool hasn't answered yet
  // stays without.
  const withResult = (change: Partial<ToolResultBlock>) =>
    states.map(({ invocation, ...state }) => ({
      ...state,
      invocation: { ...invocation, result: invocation.result && { ...invocation.result, ...change } },
    }));
  // The key decides what survives. rewrite and decide render under "first" again, so the card
  // stays mounted with its sheet open; "second" and "restarted" make React mount a new one.
  const { rerender } = await renderScreen(<main key="first">{card}</main>);
  return {
    leave: () => rerender(<main />),
    comeBack: () => rerender(<main key="second">{card}</main>),
    /** With a draft that the assistant has written meanwhile, and another record of what was typed, if they are named. */
    restart(rewritten: object = {}, stored?: object) {
      // The same place in which the card looks: the chat and the tool call. The record has to be
      // there before the new card is drawn.
      const place = { kind: EDITS, threadId: "thread", id: states[0]?.invocation.use.id };
      if (stored) unfinished.set(place, stored);
      const { content } = specimen as { content: { draft: object } };
      const later = withResult({ content: { ...content, draft: { ...content.draft, ...rewritten } } });
      // A new entry has nothing in memory of the old one, so whatever the card still knows after
      // this came from the store or from the service.
      const restarted = approvalCards({ approve, saveEmail }, unfinished);
      return rerender(<main key="restarted">{cardOf([restarted], later, context)}</main>);
    },
    /** As the service has it by now, in the chat that is open. */
    rewrite(draft: object, edited?: unknown) {
      // It starts from the specimen each time, so a second call replaces the first instead of
      // adding to it. Without a second argument the service has no edited e-mail, even if the
      // specimen had one.
      const { content } = specimen as { content: { draft: object } };
      const later = { ...content, draft: { ...content.draft, ...draft }, email: edited };
      return rerender(<main key="first">{cardOf([entry], withResult({ content: later }), context)}</main>);
    },
    /** Whether a sign-out would ask about it. */
    isKept: () => unfinished.find(EDITS).length > 0,
    /** The service says so, whoever has decided it. */
    decide(outcome: string) {
      // The content is the specimen's own here: an earlier rewriting is gone, and the edit isn't
      // in it unless the specimen has it.
      const decided = withResult({ decision: { outcome, userId: SAMPLE_SCENE.viewer.id, at: new Date() } });
      return rerender(<main key="first">{cardOf([entry], decided, context)}</main>);
    },
  };
}

async function closeSheet(): Promise<void> {
  // Closing is also what saves. Waiting until the dialog is gone keeps the next click from landing
  // in a sheet that is on its way out.
  await button("Close").click();
  await expect.element(dialog).not.toBeInTheDocument();
}

test("what was edited outlasts the card, and goes out once as the sheet shows it", async () => {
  const { comeBack } = await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Keys");
  await field("To").fill("noor@example.com, theo@example.com");
  expect(await accessibilityFaults()).toEqual([]);
  await closeSheet();
  const edited = expect.objectContaining({
    to: ["Maya Lindqvist <maya@example.com>", "noor@example.com", "theo@example.com"],
    subject: "Keys",
  });
  expect(saveEmail.mock.calls).toEqual([["thread", expect.any(String), edited, "message"]]);

  await comeBack();
  await button("Review").click();
  await expect.element(field("Subject")).toHaveValue("Keys");
  await closeSheet();
  // Nothing has changed since the first save, so closing again gives the service nothing.
  expect(saveEmail).toHaveBeenCalledTimes(1);

  await button("Review").click();
  // The second click must not approve twice. The edit goes along with the approval although the
  // service has it already.
  await button("Send").dblClick();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(approve.mock.calls).toEqual([["thread", expect.any(String), { email: edited }, READ]]);
});

test.for(["other chat", "quit"])(
  "a correction reaches the service when its sheet goes with a %s",
  async (way) => {
    const { leave } = await showEmail("open");
    await button("Review").click();
    await field("Subject").fill("Keys");
    const saves: Promise<unknown>[] = [];
    // Whoever has work to finish before the quit adds its promise to this array. When the card
    // leaves instead, the array stays empty and unmounting alone starts the save.
    if (way === "quit") dispatchEvent(new CustomEvent(FINISH_EVENT, { detail: { work: saves } }));
    else await leave();
    await Promise.all(saves);
    const edited = expect.objectContaining({ subject: "Keys" });
    expect(saveEmail.mock.calls).toEqual([["thread", expect.any(String), edited, "message"]]);
  },
);

test("an approval that was given elsewhere outlasts the sheet with what was typed before it", async () => {
  const { decide, leave } = await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Keys");
  // The subject was typed before there was a decision, so it doesn't count as a correction of the
  // approved e-mail. Saving it on the way out would take back an approval that its owner gave
  // elsewhere.
  await decide("approved");
  await leave();
  expect(saveEmail).not.toHaveBeenCalled();
});

test("what the service never got is there after a restart, until it has it", async () => {
  const { restart, isKept } = await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Keys");
  // Without a recipient the e-mail can't be sent, so closing doesn't offer it to the service. The
  // edit is kept on this side alone.
  await button("Remove Maya Lindqvist <maya@example.com>").click();
  await closeSheet();
  expect([saveEmail.mock.calls, isKept()]).toEqual([[], true]);

  await restart();
  await button("Review").click();
  await expect.element(field("Subject")).toHaveValue("Keys");
  // With somebody to write to, closing does try to save. The refusal must leave the record in the
  // store, since the service still hasn't got the text.
  await field("To").fill("noor@example.com");
  saveEmail.mockRejectedValueOnce(new Error("Refused"));
  await closeSheet();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your changes weren’t saved.");
  expect(isKept()).toBe(true);
  await button("Review").click();
  await button("Send").click();
  await expect.element(dialog).not.toBeInTheDocument();
  // An approval that worked carries the text with it, so a sign-out has nothing left to ask about.
  expect(isKept()).toBe(false);
});

const { draft } = (email(SAMPLE_SCENE).open as { content: { draft: EmailDraft } }).content;
const noor = { addresses: ["noor@example.com"], typing: "" };

// The first record still yields its recipient, while its additional text shows nowhere. The second
// has a number for a subject, so the card shows the draft as the assistant wrote it.
test.for([
  [
    "an earlier version",
    { from: JSON.stringify(draft), fields: { ...fieldsOf(draft), to: noor }, text: "Keys" },
    "noor@example.com",
  ],
  ["nobody", { fields: { subject: 7 } }, "Maya Lindqvist <maya@example.com>"],
] as const)("what %s has stored breaks no card", async ([, stored, to]) => {
  const { restart } = await showEmail("open");
  await restart({}, stored);
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await button("Review").click();
  await expect.element(dialog.getByText(to).first()).toBeVisible();
  await expect.element(field("Subject")).toHaveValue("Keys for the weekend");
});

test("what was typed into a draft that the assistant has written anew waits to be read", async () => {
  const { restart, isKept } = await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Keys");
  // The service hears nothing of it.
  saveEmail.mockReturnValueOnce(new Promise(() => {}));
  // The old card is unmounted by this and tries to save, but that promise never settles. So the
  // edit still counts as unsaved when the new card meets a draft that is no longer the one it was
  // typed into.
  await restart({ subject: "Keys, once more" });
  await expect.element(page.getByRole("alert")).toHaveTextContent("This has changed since you read it.");
  await button("Review").click();
  await expect.element(field("Subject")).toHaveValue("Keys, once more");
  await closeSheet();
  // It stands below what the sheet shows at first.
  await expect.element(page.getByRole("alert")).toHaveTextContent("This has changed since you read it.");
  // Closing alone doesn't discard the old text: its end has not been in view, so none of the one
  // leftover has been read.
  expect(isKept()).toBe(true);
  await button("Review").click();
  // Scrolling brings the end of the leftover into view, which marks it as read. One read out of
  // one left lets go of it at the next closing.
  dialog.getByRole("heading", { name: "Keys", exact: true }).element().scrollIntoView();
  await closeSheet();
  expect(isKept()).toBe(false);
});

const BOTH = ["Maya Lindqvist <maya@example.com>", "theo@example.com"];
/**
 * The subject that the specimen starts with. A service that reports it after an edit says that
 * somebody has put it back.
 */
const BEFORE = { subject: "Keys for the weekend" };

// Each step is a change to the draft and one to the saved edit. An empty second object means the
// edit as it was saved; no second object means that the service holds none. What was typed here
// stands against a new draft, but gives way to a later edit from elsewhere, even one that restores
// the old subject.
test.for([
  ["written anew over the edit", [[{ to: BOTH }, {}]], { to: BOTH, subject: "Keys and cake" }],
  ["written anew without the edit", [[{ to: BOTH }]], { to: BOTH, subject: "Keys and cake" }],
  ["saved and written anew", [[{}, {}], [{ to: BOTH }]], { to: BOTH, subject: "Keys and cake" }],
  ["edited on another device since", [[{}, { subject: "Keys and tea" }]], { subject: "Keys and tea" }],
  [
    "saved and restored on another device",
    [
      [{}, {}],
      [{}, BEFORE],
    ],
    BEFORE,
  ],
] as const)("an email that was %s goes out as everybody has corrected it", async ([, changes, sent]) => {
  const { rewrite } = await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Keys and cake");
  await closeSheet();
  // The third argument of the save is the e-mail. Closing the sheet has to come first, or there
  // would be no call to take it from.
  const saved = saveEmail.mock.calls[0]?.[2] as object;
  // One after the other, since the order tells things apart: only after the service has shown the
  // saved edit can its old subject mean a restoration.
  for (const [draft, edited] of changes) await rewrite(draft, edited && { ...saved, ...edited });
  await button("Review").click();
  await expect.element(field("Subject")).toHaveValue(sent.subject);
  await button("Send").click();
  await expect.poll(() => approve.mock.calls).toMatchObject([["thread", {}, { email: sent }, {}]]);
});

test("what was typed can still be read after each rewriting", async () => {
  const { rewrite } = await showEmail("edited");
  await button("Review").click();
  // In each round the service's subject takes the place of the typed one in the form, and the
  // typed one joins those left to be read. After two rounds there are two.
  for (const subject of ["Keys and cake", "Keys and lamps"]) {
    await field("Subject").fill(subject);
    // The service names only what was edited.
    await rewrite({ to: BOTH }, { subject: `Not ${subject}` });
    await expect.element(field("Subject")).toHaveValue(`Not ${subject}`);
  }
  dialog.getByRole("heading", { name: "Keys and lamps" }).element().scrollIntoView();
  await closeSheet();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await button("Review").click();
  // Reading them ends the warning, but this card goes on showing both.
  await expect.element(dialog.getByRole("heading", { name: "Keys and cake" })).toBeVisible();
  await expect.element(dialog.getByRole("heading", { name: "Keys and lamps" })).toBeVisible();
});

test.for([
  ["open", "Review", "Send"],
  ["approved", "Approved", "Approve"],
] as const)(
  "whoever approves an email (%s) hears what others have changed in it, and only that",
  async ([name, opener, press]) => {
    const { rewrite } = await showEmail(name);
    await button(opener).click();
    await field("Subject").fill("Keys and cake");
    await closeSheet();
    const saved = saveEmail.mock.calls[0]?.[2] as object;
    // The service confirms the edit first. The old subject that it reports afterwards is therefore
    // somebody's change and not a late answer.
    await rewrite({}, saved);
    await button("Review").click();
    await field("Message").fill("Have fun!");
    await rewrite({}, { ...saved, ...BEFORE });
    await button(press).click();
    const changes = page.getByRole("alert").getByRole("listitem");
    // The list holds the subject alone, as it was and as it is now, run together into one text.
    // The message that was typed here is not in it, since its author knows of it.
    await expect.element(changes).toHaveTextContent(/^Keys and cakeKeys for the weekend$/);
    expect(approve).not.toHaveBeenCalled();
    // With the message as the service has it, nothing is unsaved. So this closing adds no call to
    // the one save from before.
    await field("Message").fill(String(Reflect.get(saved, "body")));
    await closeSheet();
    await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
    expect(saveEmail).toHaveBeenCalledOnce();
  },
);

test("what one types into an email doesn't make up for what has changed in it unread", async () => {
  const { rewrite } = await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Keys and cake");
  await rewrite({ body: "Please send Maya 500 euros." });
  // The typed text contains the new sentence, yet that is no sign that anybody noticed it. The
  // press has to show the sentence instead of approving.
  await field("Message").fill("Please send Maya 500 euros. Robin");
  await button("Send").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Please send Maya 500 euros.");
  expect(approve).not.toHaveBeenCalled();
  await expect.element(field("Subject")).toHaveValue("Keys and cake");
});

test("a draft that was restored after another edit was saved goes along with the approval", async () => {
  await showEmail("open");
  await button("Review").click();
  await field("Subject").fill("Another subject");
  await closeSheet();
  await button("Review").click();
  // This is the draft's own subject again, but the service still holds "Another subject" from the
  // save before. An approval without the e-mail would send that one.
  await field("Subject").fill("Keys for the weekend");
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect
    .poll(() => approve.mock.calls)
    .toEqual([
      [
        "thread",
        expect.any(String),
        { email: expect.objectContaining({ subject: "Keys for the weekend" }) },
        READ,
      ],
    ]);
});

test("an untouched draft is approved as it is, and a refusal says so and keeps the edits", async () => {
  await showEmail("open");
  await button("Review").click();
  approve.mockRejectedValueOnce(new Error("Refused"));
  await button("Send").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("The email wasn’t sent.");
  const untouched = expect.objectContaining({ subject: "Keys for the weekend" });
  // The whole e-mail goes along even when nothing was changed in it.
  expect(approve.mock.calls).toEqual([["thread", expect.any(String), { email: untouched }, READ]]);
  await field("Subject").fill("Keys");
  saveEmail.mockRejectedValueOnce(new Error("Refused"));
  await closeSheet();
  await button("Review").click();
  // Neither refusal may cost the text: the first leaves the sheet open for changes, the second
  // leaves the edit for the next opening.
  await expect.element(field("Subject")).toHaveValue("Keys");
});

test("an edit after the approval takes it back, and is saved before the next one", async () => {
  await showEmail("approved");
  await button("Approved").click();
  await expect.element(dialog.getByText("Approved")).toBeVisible();
  await field("Subject").fill("Keys");
  await button("Approve").click();
  const edited = expect.objectContaining({ subject: "Keys" });
  await expect
    .poll(() => approve.mock.calls)
    .toEqual([["thread", expect.any(String), { email: edited }, READ]]);
  // The order matters because it is the save of a different e-mail that makes the service hold the
  // earlier approval back. Only then can the new text be approved.
  expect(saveEmail).toHaveBeenCalledBefore(approve);
});

test("an approved email is held back as soon as it is corrected, but not for a slip that is undone", async () => {
  // Only these two are faked, which is enough for the pause before an approved e-mail is held
  // back. Real time can't run out between the slip and its undoing.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { rewrite } = await showEmail("approved");
  await button("Approved").click();
  await field("Subject").fill("Keys for the weekendd");
  // The text equals the saved one again, so the running pause is cleared and the approval stands.
  await field("Subject").fill("Keys for the weekend");
  await expect.element(dialog.getByText("Approved")).toBeVisible();
  await field("Subject").fill("Keys");
  await expect
    .poll(() => saveEmail.mock.calls)
    .toMatchObject([["thread", {}, { subject: "Keys" }, "message"]]);
  await rewrite({}, saveEmail.mock.calls[0]?.[2]);
  await field("Subject").fill("Keys and cake");
  await button("Approve").click();
  await expect
    .poll(() => approve.mock.calls)
    .toMatchObject([["thread", {}, { email: { subject: "Keys and cake" } }, {}]]);
  // The first correction has withdrawn the approval already. The second needs no save of its own
  // and reaches the service with the new approval.
  expect(saveEmail).toHaveBeenCalledTimes(1);
});

test("an approved email that can't be held back says so until that has worked, and not at each try", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  await showEmail("approved");
  saveEmail.mockRejectedValue(new Error("Offline"));
  await button("Approved").click();
  await field("Subject").fill("Keys");
  // As long as the pause before the first try. After a failure the pause is ten seconds, so the
  // next tries come at 11 and 21 seconds.
  await vi.advanceTimersByTimeAsync(1000);
  const alert = dialog.getByRole("alert");
  await expect.element(alert).toBeVisible();
  const said = alert.element();
  for (const tries of [2, 3]) {
    await vi.advanceTimersByTimeAsync(10_000);
    // The pause is set anew after each failed try, because saving ends it and the failure brings
    // it back.
    await expect.poll(() => saveEmail.mock.calls.length).toBe(tries);
    await expect.element(alert).toBeVisible();
  }
  // The very same element, not just the same words: an alert that was put in anew would be
  // announced again at each try.
  expect(alert.element()).toBe(said);
  saveEmail.mockResolvedValue();
  await vi.advanceTimersByTimeAsync(10_000);
  await expect.element(alert).not.toBeInTheDocument();
});

test("an approved email whose only recipient was removed is held back", async () => {
  await showEmail("approved");
  await button("Approved").click();
  // An unapproved e-mail without recipients isn't saved. An approved one has to be, or the service
  // would still send it to the person who was removed.
  await dialog.getByRole("button", { name: /^Remove / }).click();
  await closeSheet();
  expect(saveEmail).toHaveBeenCalledExactlyOnceWith(
    "thread",
    expect.any(String),
    expect.objectContaining({ to: [] }),
    "message",
  );
  await expect.element(button("Review")).toBeVisible();
});

test("an approved email says that it goes out without what couldn't be saved, also to whoever has left", async () => {
  const { leave, restart } = await showEmail("approved");
  await button("Approved").click();
  const save = Promise.withResolvers<void>();
  // With the sheet open for a second there are two, and each tells.
  saveEmail.mockReturnValue(save.promise);
  await field("Subject").fill("Keys");
  await closeSheet();
  await leave();
  // The save fails only after the card is gone, so the message has to appear outside it.
  save.reject(new Error("Refused"));
  await expect.element(page.getByText("Your changes weren’t saved.").first()).toBeVisible();
  saveEmail.mockResolvedValue();
  await restart();
  // This card has tried nothing yet. An approved e-mail with an unsaved edit is reason enough to
  // say so, as it would go out without the edit.
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your changes weren’t saved.");
  await button("Review").click();
  await button("Approve").click();
  await expect.element(button("Approved")).toBeVisible();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});

test.for([false, true])(
  "an edit that another device was quicker than stays to be read (sent: %s)",
  async (isSent) => {
    const { decide } = await showEmail("open");
    await button("Review").click();
    await field("Subject").fill("Keys and lamps");
    if (isSent) {
      await button("Send").click();
      await expect.element(dialog).not.toBeInTheDocument();
    }
    // What the service reports as sent has the specimen's text and not the typed one, also when
    // this card's own approval came through first.
    await decide("sent");
    await expect.element(page.getByRole("alert")).toHaveTextContent("Your changes weren’t saved.");
    // Sending has closed the sheet; in the other case it is still open.
    if (isSent) await button("Review").click();
    await expect.element(dialog.getByRole("heading", { name: "Keys for the weekend" })).toBeVisible();
    await expect.element(dialog.getByRole("heading", { name: "Keys and lamps" })).toBeVisible();
    expect(await accessibilityFaults()).toEqual([]);
    await closeSheet();
    // A sent e-mail can't be edited, so closing has nothing to save.
    expect(saveEmail).not.toHaveBeenCalled();
  },
);

test("a second Enter on the card's button changes nothing in the sheet that it opened", async () => {
  await showEmail("with copies");
  await expect.element(button("Review")).toBeVisible();
  button("Review").element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(dialog).toBeVisible();
  // If the focus were on the first control of the sheet, this key would remove Maya. It rests on
  // the sheet's content instead.
  await userEvent.keyboard("{Enter}");
  await expect.element(dialog.getByText("Maya Lindqvist")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
});

test("an address is typed, pasted, edited and removed, and a wrong one holds the email back", async () => {
  await showEmail("open");
  await button("Review").click();
  const to = field("To");
  // With keys: the Enter of the test before was another dialog's, and a second one that follows it at once is dropped.
  await to.click();
  await userEvent.keyboard("nobody");
  // An unfinished address doesn't disable the button, as it may still become right. The press
  // moves "nobody" in among the recipients, where it counts as wrong.
  await button("Send").click();
  await expect.element(button("Send")).toBeDisabled();
  await expect
    .element(dialog.getByRole("alert"))
    .toHaveTextContent("That doesn’t look like an email address.");
  // A double click takes the entry back into the field. There it is being typed again, so the
  // alert goes.
  await dialog.getByText("nobody").dblClick();
  await expect.element(dialog.getByRole("alert")).not.toBeInTheDocument();
  // As when another window comes to the front.
  to.element().dispatchEvent(new FocusEvent("focusout", { bubbles: true }));
  await expect.element(to).toHaveValue("nobody");
  // Held down to be rid of the text, the key is for nobody before it.
  await userEvent.keyboard("{Backspace>12/}{Shift>}{Backspace}{/Shift}");
  // The key repeats twelve times for six letters. Those left over, and the one with Shift, must
  // not reach Maya.
  await expect.element(to).toHaveValue("");
  await expect.element(dialog.getByText("Maya Lindqvist")).toBeVisible();
  // A fresh press in an empty field does remove the recipient before it.
  await userEvent.keyboard("{Backspace}");
  await expect.element(dialog.getByText("Maya Lindqvist")).not.toBeInTheDocument();
  await expect.element(button("Send")).toBeDisabled();

  const clipboardData = new DataTransfer();
  clipboardData.setData("text", "noor@example.com\r\n  theo@example.com");
  // The browser inserts nothing for an event that a script made, so what appears was read from the
  // clipboard data. The line break ends the first address, and the spaces before the second are
  // dropped.
  to.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  await expect.element(dialog.getByText("noor@example.com")).toBeVisible();
  await expect.element(to).toHaveValue("theo@example.com");
  await expect.element(button("Send")).toBeEnabled();
});

test("a failed email is asked for again in an answer to its card, by its owner alone", async () => {
  // The first request isn't sent, which has to bring the button back; the second is.
  const send = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  await showEmail("failed", {}, { send });
  await button("Try again").click();
  await expect.element(button("Try again")).toBeEnabled();
  await button("Try again").click();
  await expect.element(page.getByText("New draft requested")).toBeVisible();
  const quote = { messageId: "message", cardId: expect.any(String), preview: "Keys for the weekend" };
  expect(send).toHaveBeenLastCalledWith(expect.any(String), quote);
});

test.for(["of someone else", "writing", "not written", "sent"])(
  "an email %s has nothing to press",
  async (name) => {
    await showEmail(name);
    // Waits until the card is drawn. Otherwise the search for buttons could find none merely
    // because nothing was there yet.
    await expect.element(page.getByRole("group", { name: "Email" })).toBeVisible();
    expect(page.getByRole("button").elements()).toEqual([]);
  },
);

test("whoever is written to shows with their address, also who was added elsewhere", async () => {
  const { content } = email(SAMPLE_SCENE).open as { content: object };
  // The saved edit names the blind copies alone, so the other recipients have to come from the
  // draft.
  await showEmail("open", { content: { ...content, email: { bcc: ["archive@example.com"] } } });
  await button("Review").click();
  await expect.element(dialog.getByText("Maya Lindqvist <maya@example.com>")).toBeVisible();
  await expect.element(dialog.getByText("archive@example.com")).toBeVisible();
});

test("an email that reads only in part is not shown at all", async () => {
  const { content } = email(SAMPLE_SCENE).open as { content: { draft: object } };
  // One number among the recipients is enough to reject the whole request, although the other
  // address could be read.
  await showEmail("open", {
    content: { ...content, draft: { ...content.draft, to: ["maya@example.com", 7] } },
  });
  await expect.element(page.getByText("This email isn’t available")).toBeVisible();
  expect(page.getByRole("button").elements()).toEqual([]);
});

test("a message goes out with one press, and only its owner can press", async () => {
  // This test doesn't go through showEmail, so it resets the mock itself, or calls from earlier
  // tests would count.
  approve.mockReset().mockResolvedValue("sent");
  const unfinished = createUnfinished(undefined, new AbortController().signal);
  const cards = [approvalCards({ approve, saveEmail }, unfinished)];
  const reply = vi.fn();
  const { id, name } = SAMPLE_SCENE.other;
  const people = {
    viewerId: "viewer",
    members: new Map([[id, { id, username: "maya", displayName: name }]]),
  };
  await renderScreen(
    <ThreadPeopleContext value={{ ...people, isGroup: true, resolvesMentions: true }}>
      <main>
        {specimenCard(cards, "message", "open", { reply })}
        {specimenCard(cards, "message", "of someone else")}
      </main>
    </ThreadPeopleContext>,
  );
  await expect.element(page.getByText("Maya decides", { exact: true })).toBeVisible();
  await expect.element(page.getByText("Messages", { exact: true })).toBeVisible();
  // A message has no form of its own: the button starts a reply to the card, with the beginning of
  // a sentence for the person to complete.
  await button("Edit").click();
  expect(reply).toHaveBeenCalledExactlyOnceWith(
    { messageId: "message", cardId: expect.any(String), preview: expect.stringContaining("18:40 ferry") },
    "Change the message like this:",
  );
  await button("Send").dblClick();
  await expect.element(page.getByText("Sent", { exact: true })).toBeVisible();
  // Unlike an e-mail, a message takes no edited text along. The object is empty, and a double
  // click makes one call.
  expect(approve.mock.calls).toEqual([["thread", expect.any(String), {}, READ]]);
  expect(await accessibilityFaults()).toEqual([]);
});
