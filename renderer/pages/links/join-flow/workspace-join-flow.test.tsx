/*
 * Drives `WorkspaceJoinFlow` in a browser against a fake client, from confirming an address
 * through reading what is shared to joining, cancelling or declining. `openFlow` gives each test
 * its own client, handlers and screen, and a test that needs a refusal queues it for a single
 * call. What the handlers were called with shows what got through. Several tests press twice in
 * quick succession, since a second press must not agree to a screen that has only just appeared.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAtOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { baseDefaultsSchema } from "@/renderer/platform/workspaces/workspace";
import type { WorkspaceEmailOptions } from "@/renderer/platform/workspaces/workspace-joining";
import type { WorkspaceOnboardingApi } from "@/renderer/platform/workspaces/workspaces-api";
import { WorkspaceJoinFlow } from "./workspace-join-flow";

const TARGET = { workspaceId: "press", linkToken: "t" };
/**
 * Exact, so that a button isn't found by a part of a longer name.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const calendar = page.getByRole("switch", { name: "Calendar" });
const code = page.getByRole("textbox", { name: "Code" });

/** Each load of the choices gives the next of them, up to the last. */
async function openFlow(...choices: (Partial<WorkspaceEmailOptions> | Error)[]) {
  const client = {
    emails: vi.fn(async () => {
      // The last entry is never taken off, so further loads repeat it. Without any entries this is
      // undefined, and the answer below is one without addresses.
      const next = choices.length > 1 ? choices.shift() : choices[0];
      if (next instanceof Error) throw next;
      return { emails: [], primary_email: null, email_hint: null, ...next };
    }),
    sendCode: vi.fn(async () => ({ resend_seconds: 30 })),
    verify: vi.fn<WorkspaceOnboardingApi["verify"]>(async (_, email) => ({ email })),
  };
  // Whoever has joined is led away.
  const onJoin = vi.fn((_email?: string) => new Promise<void>(() => {}));
  const onCancel = vi.fn(async () => {});
  const onDecline = vi.fn(async () => {});
  // Draws the flow with the two things that can change while it is open: the permissions and the
  // words of the action.
  const draw = (permissions: object, action = "Ask to join") => (
    <WorkspaceJoinFlow
      {...{ client, onJoin, onCancel, onDecline }}
      baseDefaults={baseDefaultsSchema.parse({ permissions })}
      target={TARGET}
      name="Harbour Press"
      action={action}
    />
  );
  const { rerender } = await renderScreen(draw({ calendar: true }));
  // Keeps the same client and handlers, so the flow stays mounted and sees only the new terms.
  const share = (...terms: Parameters<typeof draw>) => rerender(draw(...terms));
  // `leave` renders a bare page instead, which unmounts the flow while its requests may still be
  // running.
  return { client, onJoin, onCancel, onDecline, share, leave: () => rerender(<main />) };
}

test("nobody joins before they have seen what is shared, also once their own address is confirmed", async () => {
  const { client, onJoin } = await openFlow(
    { emails: ["a@one.example", "b@two.example"], primary_email: "b@two.example" },
    { emails: ["c@three.example"] },
  );
  // Refuses the first join for want of another address. The flow then loads the choices again and
  // gets the second set.
  onJoin.mockRejectedValueOnce(new ApiStatusError(409, { error_code: "workspace_email_required" }));
  await expect.element(page.getByRole("combobox", { name: "Work email" })).toHaveTextContent("b@two.example");
  expect(await accessibilityFaults()).toEqual([]);
  // The second press of the double click may land on the next screen, where it must not join.
  await button("Continue").dblClick();
  await expect.element(calendar).toBeChecked();
  // The switch tells what is shared, and can't be changed here.
  await expect.element(calendar).toBeDisabled();
  expect(await accessibilityFaults()).toEqual([]);
  expect(onJoin).not.toHaveBeenCalled();
  await button("Ask to join").click();
  // The service wants another one.
  await expect.element(page.getByRole("combobox")).toHaveTextContent("c@three.example");
  await expect.element(page.getByRole("alert")).toHaveTextContent("didn’t work");
  await button("Continue").click();
  await expect.element(calendar).toBeVisible();
  // The refusal of the first join is gone once the person has moved on with another address.
  expect(page.getByRole("alert").elements()).toEqual([]);
  await button("Ask to join").dblClick();
  await expect.poll(() => onJoin.mock.calls).toEqual([["b@two.example"], ["c@three.example"]]);
  // The third argument is the code, and the person's own addresses are confirmed without one.
  expect(client.verify.mock.calls.every(([, , sent]) => sent === undefined)).toBe(true);
});

test("whoever joins has read what is shared by then, also where only the service knew of a change", async () => {
  const { onJoin, share } = await openFlow({ emails: ["a@one.example"] });
  const notice = page.getByRole("alert").filter({ hasText: "changed" });
  await button("Continue").click();
  await expect.element(calendar).toBeVisible();
  // Location is added while the person is reading, so the press that follows isn't taken as
  // consent to it.
  await share({ calendar: true, location: true });
  await button("Ask to join").dblClick();
  // The end of the pattern makes sure that only what is new is listed, and not the calendar, which
  // was shown before.
  await expect.element(notice).toHaveTextContent(/again\.Location$/);
  expect(onJoin).not.toHaveBeenCalled();
  // Here the terms change during the join itself, and the service refuses with a 409.
  onJoin.mockImplementationOnce(async () => {
    await share({ location: true });
    throw new ApiStatusError(409);
  });
  const pressed = () => onJoin.mock.calls.length;
  const press = () => button("Ask to join").click().then(pressed);
  // Presses again every 600 ms until one counts, since a press too soon after a change is ignored.
  await expect.poll(press, { interval: 600 }).toBe(1);
  // Something that is no longer shared is listed as a change too: the calendar has gone from the
  // terms.
  await expect.element(notice).toHaveTextContent(/again\.Google Calendar$/);
  // From here on, every press comes as soon as the second one of a double press, however busy the machine is.
  vi.useFakeTimers({ toFake: ["performance"] });
  // Restores the real clock even if the test fails on the way.
  onTestFinished(() => void vi.useRealTimers());
  // The permissions stay the same and only the action's words differ, which has to be read again
  // as well.
  await share({ location: true }, "Join workspace");
  await button("Join workspace").click();
  // The old and new words stand next to each other, so they run together in the text. The calendar
  // is still listed, because nothing has been agreed to since it was dropped.
  await expect.element(notice).toHaveTextContent(/again\.Ask to joinJoin workspaceGoogle Calendar$/);
  // Reading the same once more agrees to nothing.
  let reads = 0;
  // Gives back how often the terms were drawn again, so that the poll below ends after the second
  // time.
  const readAgain = () => share({ location: true }, "Join workspace").then(() => ++reads);
  await expect.poll(readAgain, { interval: 600 }).toBe(2);
  await expect.element(notice).toBeVisible();
  // The one call is the join that was refused with the 409.
  expect(onJoin).toHaveBeenCalledOnce();
});

test("another address gets a code, which a change of the address takes back", async () => {
  const { client, onJoin } = await openFlow();
  const email = page.getByRole("textbox", { name: "Work email" });
  await expect.element(email).toHaveFocus();
  await expect.element(button("Send code")).toBeDisabled();
  // The space in front of the address doesn't keep it from being accepted.
  await userEvent.keyboard(" ann@three.example{Enter}");
  await expect.element(code).toHaveFocus();
  await email.fill("ann@four.example");
  await expect.element(code).not.toBeInTheDocument();
  await button("Send code").click();
  // Five digits are one short of a whole code.
  await code.fill("12345");
  await expect.element(button("Continue")).toBeDisabled();
  client.verify.mockRejectedValueOnce(new ApiStatusError(422));
  // Completes 123457, which is refused for good. That empties the field, so the next code can be
  // typed without deleting anything.
  await userEvent.keyboard("7{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("That code didn’t work");
  await expect.element(code).toHaveFocus();
  // A 503 says nothing about the code, so 123456 stays in the field and the next Enter sends it
  // again.
  client.verify.mockRejectedValueOnce(new ApiStatusError(503));
  await userEvent.keyboard("123456{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("That code didn’t work");
  await expect.element(code).toHaveFocus();
  // The first Enter confirms the code, and the second must not go on to join.
  await pressAtOnce("{Enter}{Enter}");
  await expect.element(calendar).toBeVisible();
  expect(onJoin).not.toHaveBeenCalled();
  await button("Ask to join").click();
  await expect.poll(() => onJoin.mock.calls).toEqual([["ann@four.example"]]);
  expect(client.verify).toHaveBeenLastCalledWith(TARGET, "ann@four.example", "123456");
});

test("whoever comes back with their code finds its field, though their addresses couldn’t be read", async () => {
  // The load fails, so the form falls back to a field for typing an address.
  const { client } = await openFlow(new Error("Offline"));
  await page.getByRole("textbox", { name: "Work email" }).fill("ann@three.example");
  await button("Send code").click();
  await code.fill("123");
  // The query library listens for this event to refetch when somebody returns to the page. A
  // refetch here could start the form again and lose the three digits.
  window.dispatchEvent(new Event("visibilitychange"));
  expect(client.emails).toHaveBeenCalledTimes(1);
  await expect.element(code).toHaveValue("123");
});

test("an address that only the service knows is named by its hint", async () => {
  const { client } = await openFlow({ email_hint: "r•••@press.example" });
  await expect.element(page.getByText("We’ll send a code to r•••@press.example.")).toBeVisible();
  await expect.element(page.getByLabelText("Work email")).not.toBeInTheDocument();
  await button("Send code").click();
  await expect.element(page.getByText("We sent a six-digit code to r•••@press.example.")).toBeVisible();
  // The form has no address of its own to pass on here, only the hint.
  expect(client.sendCode).toHaveBeenCalledWith(TARGET, "");
});

test("an invitation can be declined before an address is given, and only after a question", async () => {
  const { client, onJoin, onCancel, onDecline } = await openFlow();
  onDecline.mockRejectedValueOnce(new ApiStatusError(500));
  await button("Decline").click();
  const question = page.getByRole("alertdialog");
  // Looked up inside the question, because the page has a Cancel button of its own.
  await question.getByRole("button", { name: "Cancel" }).click();
  expect(onDecline).not.toHaveBeenCalled();
  // The first round meets the queued failure and shows it, and the second goes through, so a
  // failed decline can be tried again.
  for (const calls of [1, 2]) {
    await expect.element(question).not.toBeInTheDocument();
    await button("Decline").click();
    await question.getByRole("button", { name: "Decline" }).click();
    await expect.poll(() => onDecline.mock.calls.length).toBe(calls);
    if (calls === 1) await expect.element(page.getByRole("alert")).toHaveTextContent("didn’t get through");
  }
  for (const other of [client.verify, onJoin, onCancel]) expect(other).not.toHaveBeenCalled();
});

test("whoever has gone elsewhere hears that they haven’t joined", async () => {
  const { onJoin, leave } = await openFlow({ emails: ["a@one.example"] });
  // Held open so that the flow is gone before the answer comes.
  const answer = Promise.withResolvers<void>();
  onJoin.mockReturnValueOnce(answer.promise);
  await button("Continue").click();
  await button("Ask to join").click();
  await leave();
  answer.reject(new ApiStatusError(500));
  // The flow is no longer on the page, so this text has to come from a notice outside it.
  await expect.element(page.getByText("Join Harbour Press")).toBeVisible();
});

test("a page that can’t be left says so, and goes on", async () => {
  const { onCancel } = await openFlow({ emails: ["a@one.example"] });
  // Stands for a way out that fails, after which the flow must still be usable.
  onCancel.mockRejectedValueOnce(new Error("The page didn't load"));
  await button("Cancel").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("This page couldn’t be closed");
  await button("Continue").click();
  await expect.element(button("Ask to join")).toBeEnabled();
  // Going on to the next step has cleared the message about closing.
  expect(page.getByRole("alert").elements()).toEqual([]);
});
