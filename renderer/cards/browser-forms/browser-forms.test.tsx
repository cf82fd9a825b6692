/*
 * Draws the card in a browser over a played service and uses it as a person would. `formCard`
 * keeps one mutable snapshot: reads return it, actions are logged in `sent` and merge their result
 * into it, and tests also change it directly, so that the page moves on without the person's
 * doing. The tests then compare what is shown with what was sent, above all whether a press was
 * held back because its page had changed. The open form is read again by itself, so they wait for
 * a read or a visible change before they go on.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { cardOf, SAMPLE_SCENE, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { beginsToWrite } from "@/renderer/platform/watch-person";
import { askForForm } from "@/stand-ins/service/cards/specimens/browser-form";
import { BROWSER_FORM_PAGES, hostileFormPage } from "@/stand-ins/service/cards/specimens/browser-form-pages";
import { createBrowserFormCard } from "./browser-form-cards";

type Sent = Readonly<{ revision: number; binding_id: string; value: unknown }>;

const CARD = askForForm("sign-in", { ownerId: SAMPLE_SCENE.viewer.id, newId: () => "one" });

/** The card, over a service that has one form. A read waits for `arrival`. */
function formCard(
  form: object,
  apply: (action: Sent) => object | Promise<object> = () => ({}),
  arrival: () => unknown = () => {},
) {
  const sent: Sent[] = [];
  let reads = 0;
  const { browser_form: reference } = CARD.content as { browser_form: object };
  // Shared with the test, which can alter it at any time; the next read then answers with the
  // change.
  const snapshot = {
    ...reference,
    html: BROWSER_FORM_PAGES["sign-in"].html,
    revision: 1,
    status: "active",
    ...form,
  };
  const { api } = playApi<Sent | undefined>(async ({ body: action }) => {
    if ("refused" in form) return form.refused;
    // Only an action has a body, so a request without one is a read. It counts as soon as it
    // begins, before `arrival` lets it answer.
    if (!action) {
      reads += 1;
      await arrival();
      return snapshot;
    }
    // Logged before `apply` is awaited, so a test sees the action even while its answer is held
    // back.
    sent.push(action);
    // An action counts as applied unless `apply` says otherwise, as its result is merged last.
    // Whatever it returns stays in the snapshot for later reads too.
    return Object.assign(snapshot, { action_applied: true }, await apply(action));
  });
  const entry = createBrowserFormCard(api, createUnsavedForms(NEVER_ABORTED));
  // The bound is taken once, at the call, while the poll looks at the counter anew: called after 3
  // reads, it waits for the fourth.
  const untilReadAgain = () => expect.poll(() => reads).toBeGreaterThan(reads);
  return { sent, snapshot, untilReadAgain, card: <main>{cardOf([entry], specimenStates(CARD))}</main> };
}

/**
 * The binding is the same whatever the label, so two pages can mean different fields by “entry”.
 */
const field = (label: string, more = "") => `<input aria-label="${label}" data-bind="entry" ${more}>`;

const open = page.getByRole("button", { name: "Open the form" });
const sheet = page.getByRole("dialog");

test("a form is filled in and closes once its page has gone on", async () => {
  const { sent, card } = formCard({}, ({ binding_id }) => ({
    status: binding_id === "sign-in" ? "completed" : "active",
  }));
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  await frame.getByLabelText("Email").fill("robin@example.com");
  await frame.getByLabelText("Password").fill("correct horse");
  expect(await accessibilityFaults()).toEqual([]);
  await frame.getByRole("button", { name: "Sign in" }).click();
  await expect.element(sheet).not.toBeInTheDocument();
  // What was typed goes out ahead of the press, in the order of the fields, and the press itself
  // has the value null.
  expect(sent.map(({ binding_id, value }) => [binding_id, value])).toEqual([
    ["email", "robin@example.com"],
    ["password", "correct horse"],
    ["sign-in", null],
  ]);
  await expect.element(page.getByText("The form was closed")).toBeVisible();
  expect(open.elements()).toEqual([]);
});

test("a form that takes long to load doesn’t take the focus from somebody who writes a message by then", async () => {
  let arrival = Promise.resolve();
  const { card } = formCard({}, undefined, () => arrival);
  await renderScreen(
    <>
      {card}
      <textarea aria-label="Message" />
    </>,
  );
  // The first read has to be over before `arrival` is replaced, or it would not be the read after
  // the click that hangs.
  await expect.element(open).not.toHaveAttribute("aria-busy", "true");
  const { promise, resolve } = Promise.withResolvers<void>();
  arrival = promise;
  await open.click();
  const message = page.getByRole("textbox", { name: "Message" });
  await message.fill("Dear Maya");
  resolve();
  // The form didn't open by itself, as the focus was in the message. The button offers it instead.
  await page.getByRole("button", { name: "It’s ready now. Click to open it." }).click();
  await expect.element(sheet).toBeVisible();
});

test("an action that wasn’t confirmed says so, and the form takes no other", async () => {
  // Afterwards the button could no longer be pressed.
  const isPressed = Promise.withResolvers<void>();
  const { sent, card } = formCard({}, async () => {
    await isPressed.promise;
    // Null means that the service can't tell whether the action took effect, unlike false, which
    // says that it didn't.
    return { action_applied: null };
  });
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  await frame.getByLabelText("Email").fill("robin@example.com");
  await frame.getByRole("button", { name: "Sign in" }).click();
  isPressed.resolve();
  await expect.element(page.getByText(/Close the form and ask Vesk/)).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  await page.getByRole("button", { name: "View the status" }).click();
  await page.getByRole("button", { name: "Close the form" }).click();
  await expect.element(page.getByRole("button", { name: "View the status" })).toBeVisible();
  // Just the email went out. The press was waiting behind it and is dropped once that answer is
  // uncertain.
  expect(sent).toHaveLength(1);
  expect(await accessibilityFaults()).toEqual([]);
});

test("Escape closes the form, whose frame has the focus from the start, and no press beside it; what was typed stays", async () => {
  const { sent, card } = formCard({});
  await renderScreen(card);
  await open.click();
  await expect.poll(() => document.activeElement?.localName).toBe("iframe");
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  await frame.getByLabelText("Email").fill("robin@example.com");
  // A press in the corner, beside the sheet, which has to stay open.
  await (await pressMouse({ x: 5, y: 5 })).release();
  await expect.element(sheet).toHaveAttribute("data-open");
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  await open.click();
  await frame.getByLabelText("Password").fill("correct horse");
  await frame.getByRole("button", { name: "Sign in" }).click();
  // Three actions, though only the password was typed after the form was opened again: the email
  // from before is still there and goes first.
  await expect.poll(() => sent).toHaveLength(3);
  expect(sent[0]).toMatchObject({ binding_id: "email", value: "robin@example.com" });
});

test("the rest of a password is for no message when its form ends under the hands", async () => {
  const { snapshot, card } = formCard({});
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  await frame.getByLabelText("Password").fill("correct");
  // No action is involved here: a later read brings the end and closes the sheet while the person
  // is still typing.
  Object.assign(snapshot, { status: "ended" });
  await expect.element(sheet).not.toBeInTheDocument();
  // The focus must land on the body and not count as the beginning of a message, or the next keys
  // of the password would end up in one.
  expect([document.activeElement, beginsToWrite()]).toEqual([document.body, false]);
});

test("a press counts for the page that the person has read, whatever they have entered there", async () => {
  const pay = (sum: string) =>
    `<p>You pay ${sum}</p><input aria-label="Email" data-bind="email"><button data-action="pay">Pay</button>`;
  /** Only the service knows of it when the press arrives. */
  let change: object | undefined;
  const { sent, snapshot, untilReadAgain, card } = formCard({ html: pay("€10") }, ({ revision, value }) => {
    Object.assign(snapshot, change);
    change = undefined;
    // A revision that isn't the current one is refused, and the snapshot stays as it is.
    if (revision !== snapshot.revision) return { action_applied: false };
    // The service writes an entered value into its HTML. That alone must not make the page count
    // as another one, or no press would ever follow an entry.
    const html = value ? snapshot.html.replace("<input", `<input value="${value}"`) : snapshot.html;
    return { revision: revision + 1, html };
  });
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  const press = () => frame.getByRole("button", { name: "Pay" }).click();
  const sentSince = (count: number) =>
    sent.slice(count, count + 2).map(({ revision, value }) => [revision, value]);
  await frame.getByLabelText("Email").fill("robin@example.com");
  await press();
  // The email goes out for revision 1 and its answer raises that to 2, so the press has to carry
  // 2.
  await expect
    .poll(() => sentSince(0))
    .toEqual([
      [1, "robin@example.com"],
      [2, null],
    ]);

  // Takes hold only as the press arrives: the press still carries 3, the service is at 5 by then
  // and refuses it.
  change = { revision: 5 };
  await press();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Try again");
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  await open.click();
  await expect.element(sheet).toBeVisible();
  expect(page.getByRole("alert").elements()).toEqual([]);
  Object.assign(snapshot, { revision: 7, html: pay("€100") });
  await press();
  // The alert sets the old page against the new one. Their texts adjoin without a space, hence
  // “PayYou”.
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("You pay €10 Email PayYou pay €100 Email Pay");
  // Waits until the frame itself shows the new price, so that the next change is measured against
  // €100.
  await frame.getByText("€100").click();

  const { length } = sent;
  Object.assign(snapshot, { revision: 8, html: pay("€1000"), title: "Pay for the sleeper" });
  await untilReadAgain();
  await press();
  await expect.element(page.getByRole("alert")).toHaveTextContent("You pay €1000");
  await expect.element(sheet).toHaveTextContent("Pay for the sleeper");
  // The new page had lost the email, so it was sent again, but the press was held back because the
  // price had changed.
  expect(sentSince(length)).toEqual([[8, "robin@example.com"]]);
  // Presses until a press has gone out and then only reports, so that polling can't pay twice. The
  // email raises revision 8 to 9, which the press then carries.
  const pressAgain = async () => {
    if (sent.at(-1)?.value !== null) await press();
    return sentSince(length);
  };
  await expect.poll(pressAgain, { interval: 600 }).toEqual([
    [8, "robin@example.com"],
    [9, null],
  ]);
});

const PASSWORD = field("Password");
/**
 * The order when a page has changed: both entries go out, the press is held back, and the next one
 * sends both again before it pays.
 */
const ANEW = "name entry name entry pay";

/** Of a page with clocks, after so many seconds. */
type Part = string | ((seconds: number) => string);
const countdown = (seconds: number) => `Held for 9:${59 - seconds}`;
/**
 * One clock runs down and one up: after 3 seconds they show 9:56 and 14:03:13. This holds for 49
 * seconds; then 9:59 would have shrunk to “9:9”, which doesn't read as a clock.
 */
const clocks = (seconds: number) => `<p>Step 2</p><p>9:${59 - seconds}</p>It is 14:03:${10 + seconds}`;

// `comparePages` takes “1,200” for one number that is no clock, so even a fall by 1 is a change.
// In “9:00 for 2” the time jumps by 720 minutes' worth of seconds, far more than has passed. Where
// a field's label, placeholder or type changes, “entry” is missing from the order: the password is
// never sent to it.
test.each<[string, Part, Part, string]>([
  ["a countdown goes on", countdown, countdown, "name entry pay"],
  ["two clocks go on", clocks, clocks, "name entry pay"],
  ["a price rises", "1 200 €", "9 200 €", ANEW],
  ["a price falls", "1,200円", "1,199円", ANEW],
  ["a price with its own grouping rises", "$1'200", "$1'900", ANEW],
  ["two numbers rise", "9:00 for 2", "21:00 for 12", ANEW],
  ["the page refuses", "", "This passport has expired", ANEW],
  ["a fixed value changes", "<input readonly value='Porto'>", "<input readonly value='Faro'>", ANEW],
  ["a field gets another label", PASSWORD, field("Your question"), "name name pay"],
  [
    "a field gets another placeholder",
    PASSWORD,
    field("Password", "placeholder='Of your bank'"),
    "name name pay",
  ],
  ["a field shows what is typed", field("Password", "type='password'"), PASSWORD, "name name pay"],
])("when %s, a press sends what was meant for the page", async (_, drawn, now, expected) => {
  // A part that brings its own bound field stands in place of the password field; any other part
  // stands before it.
  const draw = (part: Part, seconds: number) => {
    const text = typeof part === "string" ? part : part(seconds);
    return `<input aria-label="Name" data-bind="name">
    ${text.includes("data-bind") ? text : text + PASSWORD}<button data-action="pay">Pay</button>`;
  };
  const begunAt = Date.now();
  // At least 1, so that a clock drawn after an action differs from the one drawn at 0 even if the
  // answer comes at once.
  const secondsSince = () => Math.max(1, Math.round((Date.now() - begunAt) / 1000));
  const { sent, card } = formCard({ html: draw(drawn, 0) }, () => ({ html: draw(now, secondsSince()) }));
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  await frame.getByLabelText("Name").fill("Robin");
  await frame.getByLabelText("Password").fill("secret");
  const press = async () => {
    const isPaid = sent.some(({ binding_id }) => binding_id === "pay");
    if (!isPaid) await frame.getByRole("button", { name: "Pay" }).click();
    return sent.map(({ binding_id }) => binding_id).join(" ");
  };
  await expect.poll(press, { interval: 600 }).toBe(expected);
});

test("a clock on the page costs no press, and one that was done leads to the next page, however slow", async () => {
  const begunAt = Date.now();
  // Without a colon a number passes for a clock only while it falls, as from 600 to 597 within
  // about 3 seconds.
  const clock = () => `Held for ${600 - Math.round((Date.now() - begunAt) / 1000)} s`;
  const booking = () => `${clock()} ${field("Email")}<button data-action="next">Next</button>`;
  const payment = (sum: string) => () =>
    `${field("Seat")}<input readonly value="${sum}"><input type="submit" data-action="pay" value="Pay">`;
  let draw = booking;
  let isTaken = false;
  // Entries are always applied, a press only once `isTaken` is set. The press that is taken also
  // leads to the waiting page.
  const { sent, snapshot, untilReadAgain, card } = formCard({}, ({ value }) => {
    if (value === null && isTaken) draw = () => "Please wait";
    return { action_applied: value !== null || isTaken };
  });
  // A getter, so that each read shows the clock as it stands then. Changes of the revision leave
  // it in place.
  Object.defineProperty(snapshot, "html", { get: () => draw(), enumerable: true });
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  const press = (name: string) => frame.getByRole("button", { name }).click();
  const actions = () => sent.map(({ binding_id, value }) => [binding_id, value]);
  await frame.getByLabelText("Email").fill("robin@example.com");
  await untilReadAgain();
  await press("Next");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Try again");
  // A higher revision with the same page is no answer to the failed press, so the alert has to
  // outlast the read.
  Object.assign(snapshot, { revision: 2 });
  await untilReadAgain();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Try again");
  isTaken = true;
  await press("Next");
  await frame.getByText("Please wait").click();
  // The email appears once: the second press doesn't send again what the service already has.
  expect(actions()).toEqual([
    ["entry", "robin@example.com"],
    ["next", null],
    ["next", null],
  ]);

  draw = payment("€10");
  await frame.getByLabelText("Seat").click();
  expect(page.getByRole("alert").elements()).toEqual([]);
  // The frame takes presses for the page before until it has loaded the new one.
  const form = page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title).element();
  // Listens before the page changes, as a load that came earlier would be missed and the wait
  // would never end.
  const isDrawn = new Promise((resolve) => form.addEventListener("load", resolve, { once: true }));
  draw = payment("€100");
  await isDrawn;
  await press("Pay");
  // The press was meant for €10, so both sums are shown and nothing is sent: the count stays at
  // the three actions from before.
  await expect.element(page.getByRole("alert")).toHaveTextContent("€10 PaySeat €100 Pay");
  expect(sent).toHaveLength(3);
});

// An end leaves no button at all, whether a snapshot tells of it or status 410 does. After a 500
// the form may still exist, so the card offers another try.
test.each([
  [{ status: "expired", reason: "expired" }, "The form has expired", undefined],
  [{ status: "ended", reason: "connection_lost" }, "The form is no longer available", undefined],
  [{ refused: 410 }, "The form is no longer available", undefined],
  [{ refused: 500 }, "Couldn’t load the form. Try again.", "Try again"],
])("a form that stands as %o says how", async (form, text, button) => {
  await renderScreen(formCard(form).card);
  await expect.element(page.getByText(text)).toBeVisible();
  expect(
    page
      .getByRole("button")
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(button ? [button] : []);
});

test("a hostile form runs none of its scripts and stays in its frame", async () => {
  const hear = vi.fn();
  window.addEventListener("message", hear);
  const { sent, card } = formCard({ html: hostileFormPage("https://elsewhere.example/").html });
  await renderScreen(card);
  await open.click();
  const frame = page.frameLocator(page.getByTitle(BROWSER_FORM_PAGES["sign-in"].title));
  await frame.getByLabelText("Card number").fill("4000");
  await frame.getByRole("button", { name: "Claim" }).click();
  // Filling the field again after the press shows that the frame still holds the form and hasn't
  // gone to another page.
  await frame.getByLabelText("Card number").fill("4001");
  window.removeEventListener("message", hear);
  // Only messages that are plain strings count here; those with other data are left out.
  expect(hear.mock.calls.map(([{ data }]) => data).filter((data) => typeof data === "string")).toEqual([]);
  expect(sent).toEqual([]);
});
