/*
 * Plays the report, block and leave dialogs through in a browser against a service that refuses
 * chosen requests. `setUp` makes that service and keeps the bodies it accepted, and `Opened`
 * stands in for the caller that owns the open state. The tests follow what happens after refusals,
 * late answers and early exits: which dialog shows, where the focus is and what was sent.
 */
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { BlockSuggestionDialog } from "./block-suggestion-dialog";
import { LeaveSuggestionDialog } from "./leave-suggestion-dialog";
import { ReportDialog } from "./report-dialog";

/**
 * Without `exact`, "Report" would also match "Send report".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const question = page.getByRole("alertdialog");
const choice = (name: string) => question.getByRole("button", { name, exact: true });
const answer = (name: string) => choice(name).click();
/**
 * The role "dialog" doesn't match an "alertdialog", so the report and the questions can be checked
 * apart.
 */
const dialog = page.getByRole("dialog");
/**
 * A text may be on the page more than once, and a locator that finds several elements would fail.
 */
const toast = (text: string) => page.getByText(text).first();

/**
 * One reason of each sort: "Spam" leads straight to a question with "Submit", while "Something
 * else" needs a text first.
 */
const REASONS = {
  items: [
    { id: "spam", text: "Spam", required_comment: false },
    { id: "other", text: "Something else", required_comment: true },
  ],
};
const BLOCKED = { relationship: { has_blocked: true, is_blocked_by: false } };

type Answers = Readonly<{
  /**
   * The end of a path, the status to answer with and, if given, the error code.
   */
  refusals?: readonly (readonly [string, number, string?])[];
  /** Until then a report has no answer. */
  until?: Promise<void>;
}>;

/** A service that refuses a request for each of its `refusals`, in turn. */
function setUp({ refusals = [], until }: Answers = {}) {
  // A copy, because refusals are removed as they are used.
  const waiting = [...refusals];
  const posted: unknown[] = [];
  const { api } = playApi(async ({ method, path, body }) => {
    // Only the sending of a report is held up: the path of the reasons ends in "reports/reasons",
    // so it doesn't match.
    if (path.endsWith("reports")) await until;
    // Each refusal serves once. With two for "reasons", the first two reads fail and the third
    // gets the list.
    const at = waiting.findIndex(([refused]) => path.endsWith(refused));
    if (at >= 0) {
      const [, status, error_code] = waiting.splice(at, 1)[0] ?? [];
      return Response.json({ error_code }, { status });
    }
    // Reached only by requests that weren't refused. A block is recorded too, as `undefined`,
    // since it has no body.
    if (method === "POST") posted.push(body);
    return path.endsWith("reasons") ? REASONS : BLOCKED;
  });
  const unfinished = createUnfinished(undefined, NEVER_ABORTED);
  return { posted, session: { api, queryClient: createQueryClient(), chat: { unfinished } } };
}

function Opened({ children }: Readonly<{ children(state: OpenState): ReactNode }>) {
  // Starts open and follows `onOpenChange`, so a dialog can really close itself.
  const [open, onOpenChange] = useState(true);
  return children({ open, onOpenChange });
}
type OpenState = Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

test("a refused report keeps what was typed, and can be sent again", async () => {
  const { session, posted } = setUp({
    refusals: [
      // Strict mode asks twice.
      ["reasons", 500],
      ["reasons", 500],
      ["reports", 500],
    ],
  });
  const onReported = vi.fn();
  // As the dialog takes the focus, a window that had none would read again what was refused.
  window.focus();
  await renderScreen(
    <Opened>
      {(state) => (
        <ReportDialog
          {...state}
          session={session}
          subject={{ kind: "user", userId: "ann" }}
          onReported={onReported}
        />
      )}
    </Opened>,
  );
  // Both refusals of the reasons are used up by now, so this read succeeds.
  await button("Try again").click();
  await button("Something else").click();
  const field = page.getByRole("textbox", { name: "Something else" });
  await expect.element(field).toHaveFocus();
  // Blanks alone don't count as the required comment.
  await userEvent.keyboard("  ");
  await expect.element(button("Send report")).toBeDisabled();
  // Control and Enter send from within the field, and this first attempt meets the refusal of
  // "reports".
  await userEvent.keyboard("Rude{Control>}{Enter}{/Control}");
  await expect.element(page.getByText("Something went wrong. Try again.")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  // Leaving with a text typed asks first. Whoever goes on editing finds it as typed, blanks
  // included; they are trimmed only on sending.
  await userEvent.keyboard("{Escape}");
  await answer("Keep editing");
  await expect.element(field).toHaveValue("  Rude");

  // Two clicks on the element itself, with no wait between them, come before a new render could
  // disable the button. Still only one report may arrive.
  const send = button("Send report").element() as HTMLElement;
  send.click();
  send.click();
  await expect.element(toast("Report sent")).toBeInTheDocument();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(posted).toEqual([{ type: "user", subject_id: "ann", reason_id: "other", reason_comment: "Rude" }]);
  await expect.poll(() => onReported).toHaveBeenCalledOnce();
});

test("whoever has left before a report was refused gets its text back", async () => {
  // Holds the refusal back until the dialog has gone.
  const left = Promise.withResolvers<void>();
  const { session } = setUp({ refusals: [["reports", 500]], until: left.promise });
  const { rerender } = await renderScreen(
    <Opened>
      {(state) => <ReportDialog {...state} session={session} subject={{ kind: "user", userId: "ann" }} />}
    </Opened>,
  );
  await button("Something else").click();
  await userEvent.keyboard("Rude{Control>}{Enter}{/Control}");
  // Unmounts everything while the report is still under way, so the text can't be shown by the
  // dialog itself.
  await rerender(null);
  left.resolve();
  await expect.element(page.getByText("Rude", { exact: true }).first()).toBeVisible();
});

test("a report that ends late doesn't close the dialog that was opened again", async () => {
  // Keeps the first report unanswered while the dialog is closed and opened again.
  const answered = Promise.withResolvers<void>();
  const { session } = setUp({ until: answered.promise });
  await renderScreen(
    <Opened>
      {(state) => (
        <>
          <button type="button" onClick={() => state.onOpenChange(true)}>
            Report
          </button>
          <ReportDialog {...state} session={session} subject={{ kind: "user", userId: "ann" }} />
        </>
      )}
    </Opened>,
  );
  await button("Spam").click();
  await answer("Submit");
  // While the network is away, nobody is held.
  const unclear = settleChange(
    () => Promise.reject(new ApiTransportError("network")),
    () => answered.promise.then(() => "done"),
  );
  // The report is still running: its reasons are locked, though the question has closed.
  await expect.element(button("Spam")).toBeDisabled();
  await expect.element(question).not.toBeInTheDocument();
  // The dialog can be left even though the report has no answer yet.
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog).not.toBeInTheDocument();
  await button("Report").click();
  // The reopened dialog starts afresh and isn't locked by the report still running.
  await expect.element(button("Spam")).toBeEnabled();
  // Ends both the held report and the unclear change, which wait for the same promise.
  answered.resolve();
  await unclear;
  await expect.element(toast("Report sent")).toBeInTheDocument();
  // A question can come up only if the late answer left the reopened dialog in place.
  await button("Spam").click();
  await expect.element(question).toBeVisible();
});

test("after a refusal the reasons say so, and the chosen one has the focus", async () => {
  const { session } = setUp({ refusals: [["reports", 500]] });
  // The content is neither an attachment nor a tool image, so the report names the message alone.
  const subject = { kind: "message", threadId: "t", messageId: "m", content: { kind: "message" } } as const;
  await renderScreen(
    <Opened>{(state) => <ReportDialog {...state} session={session} subject={subject} />}</Opened>,
  );
  await button("Spam").click();
  await answer("Submit");
  await expect.element(page.getByText("Something went wrong. Try again.")).toBeVisible();
  // With the focus back on the chosen reason, Enter is enough to try again, and doing so takes the
  // error away.
  await expect.element(button("Spam")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Something went wrong. Try again.")).not.toBeInTheDocument();
  await answer("Submit");
  await expect.element(dialog).not.toBeInTheDocument();
});

test("only who was blocked is also reported, if the viewer likes", async () => {
  const { session, posted } = setUp({ refusals: [["block", 403]] });
  const person = { id: "ann", name: "Ann Berg" };
  // An empty screen first, so that each visit can be put into it by `rerender`.
  const { rerender } = await renderScreen(null);
  const ask = async (visit: number) => {
    await rerender(
      <Opened key={visit}>
        {(state) => <BlockSuggestionDialog {...state} session={session} person={person} />}
      </Opened>,
    );
    await answer("Block");
  };
  await ask(1);
  // The only refusal is spent on this visit. The failed block must not lead on to the suggestion.
  await expect.element(toast("That person couldn’t be blocked. Try again.")).toBeInTheDocument();
  await expect.element(question).not.toBeInTheDocument();

  await ask(2);
  await expect.element(question).toHaveTextContent("Report Ann Berg too?");
  await answer("Not now");
  await expect.element(question).not.toBeInTheDocument();
  await ask(3);
  await answer("Report");
  await button("Spam").click();
  await pressAndSee(choice("Submit"), toast("Report sent"));
  // Filtering drops the empty bodies of the two blocks that went through. One report remains, from
  // the third visit, as "Not now" sent none.
  expect(posted.filter(Boolean)).toEqual([{ type: "user", subject_id: "ann", reason_id: "spam" }]);
});

test.each([
  ["a group of somebody else's", true, undefined, "Report sent", true],
  ["the viewer's own group", false, undefined, "Report sent", false],
  ["a group that is gone", true, "thread_not_found", "That group is no longer there.", false],
])("a report of %s leads to the right end", async (_, canLeave, code, message, isOffered) => {
  // A code stands for a group that is gone and makes the service answer 404; without one the
  // report is accepted.
  const { session } = setUp({ refusals: code ? [["reports", 404, code]] : [] });
  const onLeave = vi.fn();
  await renderScreen(
    <Opened>
      {(state) => <LeaveSuggestionDialog {...state} {...{ session, canLeave, onLeave }} threadId="t" />}
    </Opened>,
  );
  await button("Spam").click();
  await pressAndSee(choice("Submit"), toast(message));
  // Leaving is offered only after an accepted report by somebody who can leave. In the other cases
  // no question may remain, and `onLeave` isn't called.
  if (isOffered) await answer("Leave");
  await expect.element(question).not.toBeInTheDocument();
  expect(onLeave).toHaveBeenCalledTimes(isOffered ? 1 : 0);
});
