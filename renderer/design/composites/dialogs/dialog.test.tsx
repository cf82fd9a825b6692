/*
 * Runs dialogs, sheets, questions and the viewer in a real browser and checks them as a person
 * meets them: by focus, keys, presses and visible names. `Opens` is the building block, a button
 * with its dialog, and nesting it gives pages or stacked modals depending on the sizes.
 * `modalWidths` tells the two apart, since a page adds no modal to the list. Closing takes time to
 * fade, so the tests poll for the end before they rely on it.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ReactNode, StrictMode, useEffect, useState } from "react";
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import { pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { AlertDialog } from "./alert-dialog";
import { Dialog, type DialogProps } from "./dialog";
import { useHoldDialogBusy } from "./dialog-frame-context";
import { DialogBody, DialogFooter, DialogHeader } from "./dialog-parts";
import { NavStack } from "./nav-stack";
import { Sheet } from "./sheet";
import { useNavStackModel } from "./use-nav-stack-model";

// The positions used below count on this viewport. The platform is fixed so that shortcuts don't
// depend on the machine that runs the tests.
beforeAll(async () => {
  markPlatform("windows");
  await page.viewport(1100, 800);
});

const button = (name: string) => page.getByRole("button", { name, exact: true });
const press = (name: string) => button(name).click();
const pressEscape = () => userEvent.keyboard("{Escape}");
/**
 * A point at the left edge, halfway down. Even the widest modal here, 920 of 1100 pixels, leaves
 * room beside it.
 */
const pressOutside = async () => (await pressMouse({ x: 5, y: 400 })).release();
const expectFocusOn = (name: string) => expect.element(button(name)).toHaveFocus();
/**
 * The layout width isn't changed by transforms, so an animation that scales the modal doesn't blur
 * the numbers. Questions have the role `alertdialog` and aren't counted.
 */
const modalWidths = () =>
  [...document.querySelectorAll<HTMLElement>("div[role=dialog]")].map((it) => it.offsetWidth);

/** The dialog is named `name`, and so is the button that opens it. */
function Opens({ name, children, ...dialog }: Partial<DialogProps> & Readonly<{ name: string }>) {
  const [open, setOpen] = useState(false);
  // The Help button in the header gives the initial focus something to pass over: the tests expect
  // it on the content instead.
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        {name}
      </button>
      <Dialog size="small" {...dialog} open={open} onOpenChange={setOpen}>
        <DialogHeader title={name} action={<button type="button">Help</button>} />
        <DialogBody>{children}</DialogBody>
      </Dialog>
    </>
  );
}

/**
 * A component of its own, so that the shortcut belongs to the place where it is rendered: window,
 * dialog or page.
 */
function Key({ chord, run }: Readonly<{ chord: string; run(): void }>) {
  useHotkey(chord, run);
  return null;
}

/**
 * Strict mode mounts effects twice in development, which brings out a hold or registration that
 * isn't given back.
 */
const show = (tree: ReactNode) => render(<StrictMode>{tree}</StrictMode>);

// Large (2) outranks small (-1), so Members becomes a page of the Settings modal, which grows from
// 480 to 920 pixels for it.
test("a larger dialog becomes a page: the modal grows, shrinks again, and the focus walks back", async () => {
  await show(
    <Opens name="Settings">
      <input aria-label="Name" />
      <Opens name="Members" size="large">
        <button type="button">Invite</button>
      </Opens>
    </Opens>,
  );
  await press("Settings");
  await expect.element(page.getByLabelText("Name")).toHaveFocus();
  await userEvent.keyboard("kept");
  await press("Members");
  await expectFocusOn("Invite");
  await expect.poll(modalWidths).toEqual([920]);
  await expect.element(page.getByRole("dialog", { name: "Members" })).toBeVisible();
  // The covered view is hidden but stays mounted, which is why the typed "kept" is still there
  // after going back.
  await expect.element(page.getByLabelText("Name")).not.toBeVisible();

  await pressEscape();
  await expectFocusOn("Members");
  await expect.poll(modalWidths).toEqual([480]);
  await expect.element(page.getByLabelText("Name")).toHaveValue("kept");
  await pressEscape();
  await expectFocusOn("Settings");
  await expect.poll(modalWidths).toEqual([]);
});

test("a double click opens a dialog, and one press outside closes it", async () => {
  await show(<Opens name="Settings" />);
  // The second click arrives when the dialog may already be open, and must not count as a press
  // outside it.
  await button("Settings").dblClick();
  // One that was closed again would still be fading.
  expect(page.getByRole("dialog").element()).toHaveAttribute("data-open");
  await pressOutside();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

test.each([
  ["sheet", Sheet],
  ["question", ConfirmDialog],
])("the second click of the one that opens a %s presses nothing in it", async (_, Surface) => {
  const onPress = vi.fn();
  // Fills the viewport, so both clicks of a double click hit a cover: first the screen's, then
  // possibly the one in the surface that has just opened.
  const cover = (run: () => void) => (
    <button type="button" aria-label="Cover" style={{ position: "fixed", inset: 0 }} onClick={run} />
  );
  function Screen() {
    const [open, setOpen] = useState(false);
    // Holds the texts of both surfaces together, as the same markup draws either one.
    const texts = { title: "Pay", closeLabel: "Close", confirmLabel: "Pay" };
    return (
      <>
        {cover(() => setOpen(true))}
        <Surface
          {...texts}
          open={open}
          onOpenChange={setOpen}
          onConfirm={() => {}}
          description={cover(onPress)}
        />
      </>
    );
  }
  await show(<Screen />);
  await button("Cover").dblClick();
  await expect.element(page.getByRole(Surface === Sheet ? "dialog" : "alertdialog")).toBeVisible();
  expect(onPress).not.toHaveBeenCalled();
  // Shows that the inner cover can be pressed after all, so the missing call above comes from
  // ignoring the second click and not from a button out of reach.
  await button("Cover").click();
  expect(onPress).toHaveBeenCalledOnce();
});

/** F2 in the chat's field opens the dialog, which Enter or the answer closes. */
function ChatWithDialog({ answer, onSend }: Readonly<{ answer: EventTarget; onSend(): void }>) {
  const [open, setOpen] = useState(false);
  // Closes the dialog without a key or a press, as a save does when its answer arrives while the
  // person is still typing.
  useEffect(() => answer.addEventListener("saved", () => setOpen(false)), [answer]);
  return (
    <>
      <textarea
        aria-label="Message"
        onKeyDown={({ key }) => (key === "Enter" ? onSend() : key === "F2" && setOpen(true))}
      />
      <Dialog open={open} onOpenChange={setOpen}>
        <input aria-label="Name" onKeyDown={({ key }) => key === "Enter" && setOpen(false)} />
      </Dialog>
    </>
  );
}

test("neither a second Enter nor what somebody types on in a dialog that closes is for the field behind it", async () => {
  // On a busy machine the two would be further apart than a double press.
  const time = vi.spyOn(Event.prototype, "timeStamp", "get").mockReturnValue(performance.now());
  // Gives the real clock back even when an expectation fails, so that later tests don't run with a
  // frozen one.
  onTestFinished(() => time.mockRestore());
  const onSend = vi.fn();
  const answer = new EventTarget();
  await show(<ChatWithDialog answer={answer} onSend={onSend} />);
  const message = page.getByLabelText("Message");
  await message.click();
  await userEvent.keyboard("{F2}");
  await expect.element(page.getByLabelText("Name")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(message).toHaveFocus();
  // The field has the focus again and would send on Enter, but this press still belongs to the
  // dialog that the first one closed.
  await userEvent.keyboard("{Enter}");
  expect(onSend).not.toHaveBeenCalled();

  await userEvent.keyboard("{F2}");
  await page.getByLabelText("Name").fill("Maya");
  answer.dispatchEvent(new Event("saved"));
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // The person hasn't noticed that the dialog is gone. The text is dropped rather than written
  // into the chat.
  await userEvent.keyboard(" and Theo");
  await expect.element(message).toHaveValue("");
  // A click in the field shows that the person means it, and from then on its keys count again.
  await message.click();
  await userEvent.keyboard("{Enter}");
  expect(onSend).toHaveBeenCalledOnce();
});

test("a smaller dialog opens on top, and closes alone", async () => {
  await show(
    <Opens name="Settings" size="large">
      <Opens name="Rename">
        {/* biome-ignore lint/a11y/noAutofocus: Content that focuses itself must not be taken for the opener. */}
        <input aria-label="Name" autoFocus />
      </Opens>
      <button type="button">Other</button>
    </Opens>,
  );
  await press("Settings");
  await press("Rename");
  // Small (-1) ranks below large (2), so Rename gets a modal of its own and Settings keeps its
  // width underneath.
  await expect.poll(modalWidths).toEqual([920, 480]);
  await pressEscape();
  await expectFocusOn("Rename");
  await expect.poll(modalWidths).toEqual([920]);
});

test("a press outside closes page after page, and stops at edits that the person keeps", async () => {
  const onDiscard = vi.fn();
  await show(
    <Opens name="First">
      <Opens name="Edited" unsaved onDiscard={onDiscard}>
        <Opens name="Top" />
      </Opens>
    </Opens>,
  );
  for (const name of ["First", "Edited", "Top"]) await press(name);
  // One press is enough to close Top, which has nothing unsaved, and to reach Edited, which asks.
  await pressOutside();
  await press("Keep editing");
  // Includes hidden elements so as to wait until the question has left the page, not just the
  // accessibility tree.
  await expect.element(page.getByRole("alertdialog", { includeHidden: true })).not.toBeInTheDocument();
  await expect.element(page.getByRole("dialog", { name: "Top" })).not.toBeInTheDocument();
  // Top is gone but Edited stayed, so the focus is on the button inside Edited that had opened
  // Top.
  await expectFocusOn("Top");
  expect(onDiscard).not.toHaveBeenCalled();

  // Close leaves the whole modal and not just the page on top, so the focus goes back to the
  // button of First.
  await press("Close");
  await press("Discard");
  await expectFocusOn("First");
  await expect.poll(modalWidths).toEqual([]);
  expect(onDiscard).toHaveBeenCalledOnce();
});

test("what comes from outside shows once every dialog is gone, after the person gave up their edits", async () => {
  const arrive = vi.fn();
  await show(
    <Opens name="Settings" size="large">
      <Opens name="Rename" unsaved />
    </Opens>,
  );
  await press("Settings");
  await press("Rename");
  // Asks for a free page, which means closing both dialogs. The unsaved one puts its question
  // first.
  uncoverPage(arrive);
  // Keeping the edits drops the request as well. When the person later closes both dialogs by
  // hand, `arrive` must not come after them.
  await press("Keep editing");
  // Read once without polling, because neither modal may even have begun to close.
  expect(modalWidths()).toEqual([920, 480]);
  await pressEscape();
  await press("Discard");
  await expectFocusOn("Rename");
  await pressEscape();
  await expect.poll(modalWidths).toEqual([]);
  expect(arrive).not.toHaveBeenCalled();

  await press("Settings");
  await press("Rename");
  uncoverPage(arrive);
  // Giving up the edits lets the request go on: both modals close, and `arrive` runs after that.
  await press("Discard");
  await expect.poll(modalWidths).toEqual([]);
  expect(arrive).toHaveBeenCalledOnce();
  // With nothing open there is nothing to wait for, so the callback has run by the time of the
  // next line.
  uncoverPage(arrive);
  expect(arrive).toHaveBeenCalledTimes(2);
});

/** As a section of the settings whose content opens pages of its own. */
function Pane() {
  // The panel finds this stack around it and becomes its page, beside the dialog's own pages
  // instead of among them.
  return (
    <NavStack stack={useNavStackModel()}>
      <Opens name="Server" panel unsaved />
    </NavStack>
  );
}

test("a dialog asks before it takes away what a page beside its own holds unsaved", async () => {
  await show(
    <Opens name="Settings">
      <Pane />
      <button type="button">Other</button>
    </Opens>,
  );
  await press("Settings");
  await press("Server");
  // Settings has no edits of its own. Both ways out have to ask on behalf of the page in the inner
  // stack.
  for (const leave of [() => press("Close"), pressOutside]) {
    await leave();
    await press("Keep editing");
    await expect.element(page.getByRole("alertdialog", { includeHidden: true })).not.toBeInTheDocument();
  }
  await press("Close");
  await press("Discard");
  await expectFocusOn("Settings");
  await expect.poll(modalWidths).toEqual([]);
});

test("discarding gives the focus back, from a page and from the dialog itself", async () => {
  await show(
    <Opens name="Form" unsaved>
      <input aria-label="Name" />
      <Opens name="More" unsaved />
    </Opens>,
  );
  await press("Form");
  await press("More");
  // From the inside out: first the page gives the focus to its opener in the form, then the form
  // to the button on the screen.
  for (const opener of ["More", "Form"]) {
    await pressEscape();
    await press("Discard");
    await expectFocusOn(opener);
  }
});

/**
 * The checkbox stands for work in progress: while it is ticked, the surface around it is held.
 */
function Work() {
  const [isBusy, setBusy] = useState(false);
  useHoldDialogBusy(isBusy);
  return <input type="checkbox" checked={isBusy} onChange={() => setBusy(!isBusy)} />;
}

// Maya opens the dialog and is then removed. From Theo, Maya, Priya the focus goes to Priya, who
// takes the second place; from Theo, Maya it goes to Theo, as nobody follows.
test.each([
  ["the row that moves up", ["Theo", "Maya", "Priya"], "Priya"],
  ["the row before the last one", ["Theo", "Maya"], "Theo"],
])("%s gets the focus when the dialog's own row has gone", async (_, names, next) => {
  const screen = (shown: readonly string[], open: boolean) => (
    <main>
      <ul>
        {shown.map((name) => (
          <li key={name}>
            <button type="button">{name}</button>
          </li>
        ))}
      </ul>
      <Dialog size="small" open={open} onOpenChange={() => {}}>
        <DialogHeader title="Picture" />
      </Dialog>
    </main>
  );
  const { rerender } = await render(screen(names, false));
  // The row needs the focus before the dialog opens, since that is how the dialog knows where to
  // return it.
  (button("Maya").element() as HTMLElement).focus();
  await rerender(screen(names, true));
  await expect.element(page.getByRole("dialog")).toBeVisible();
  const left = names.filter((name) => name !== "Maya");
  // The row goes while the dialog is still open, as after a deletion. At the close there is no
  // element left to return to, and a neighbour has to be found.
  await rerender(screen(left, true));
  await rerender(screen(left, false));
  await expectFocusOn(next);
});

test("busy work in a page holds the whole dialog, and what was asked for meanwhile doesn’t come minutes later", async () => {
  await show(
    <Opens name="First">
      <Opens name="Second">
        <Work />
      </Opens>
    </Opens>,
  );
  await press("First");
  await press("Second");
  await page.getByRole("checkbox").click();
  await expect.element(button("Close")).toBeDisabled();
  await expect.element(button("Back")).toBeDisabled();
  // Neither Escape nor a press outside may close anything, and the focus must not move either.
  await pressEscape();
  await pressOutside();
  await expect.element(page.getByRole("checkbox")).toHaveFocus();

  const arrive = vi.fn();
  // Replaces `setTimeout` alone, so a minute passes at once for the waiting request while the
  // browser commands keep their real timing.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  uncoverPage(arrive);
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  // Ends the work. The dialog can close now, but the request from a minute ago has lapsed and must
  // not run.
  await page.getByRole("checkbox").click();
  await press("Close");
  await expectFocusOn("First");
  expect(arrive).not.toHaveBeenCalled();
});

test("busy work holds nobody while it isn't clear whether it has happened", async () => {
  // Stays open on purpose: as long as it does, nobody knows whether the change has happened.
  const found = Promise.withResolvers<string>();
  await show(
    <Opens name="First">
      <Work />
    </Opens>,
  );
  await press("First");
  await page.getByRole("checkbox").click();
  await expect.element(button("Close")).toBeDisabled();
  // The change fails in transport, which leaves its outcome unclear, and the second function goes
  // looking for it. During that search the hold is lifted although the checkbox is still ticked.
  const settled = settleChange(
    () => Promise.reject(new ApiTransportError("network")),
    () => found.promise,
  );
  await press("Close");
  await expectFocusOn("First");
  // Lets the search end before the test does, so that it doesn't reach into the next one.
  found.resolve("done");
  await settled;
});

test("inside a dialog only its own shortcuts fire, arrows among them", async () => {
  const heard: string[] = [];
  // Each layer registers the same two chords under its own name, so `heard` shows which layer
  // answered.
  const keys = (name: string) =>
    ["Mod+K", "Mod+ArrowDown"].map((chord) => <Key key={chord} chord={chord} run={() => heard.push(name)} />);
  const pressBoth = () => userEvent.keyboard("{Control>}k{ArrowDown}{/Control}");
  await show(
    <>
      {keys("window")}
      <Opens name="First">
        {keys("dialog")}
        <Opens name="Second">{keys("page")}</Opens>
      </Opens>
    </>,
  );
  await press("First");
  await expectFocusOn("Second");
  await pressBoth();
  await press("Second");
  await pressBoth();
  await press("Close");
  await expectFocusOn("First");
  // The window's shortcuts are tried after the modal has gone, because while it fades the answer
  // could still be the dialog's.
  await expect.poll(modalWidths).toEqual([]);
  await pressBoth();
  // Two entries for each round of two chords. A layer that let a key through to the one below
  // would add further names.
  expect(heard).toEqual(["dialog", "dialog", "page", "page", "window", "window"]);
});

test("Mod+Enter submits the top view, never the one that it covers", async () => {
  const heard: string[] = [];
  // The field notes every Enter that reaches it. "field" is missing from the result below, so the
  // shortcut is taken before the field hears it.
  const form = (name: string) => (
    <>
      <textarea aria-label={`${name} text`} onKeyDown={({ key }) => key === "Enter" && heard.push("field")} />
      <DialogFooter primary={<button type="button" onClick={() => heard.push(name)} />} />
    </>
  );
  await show(
    <Opens name="First">
      {form("first")}
      <Opens name="Second">{form("second")}</Opens>
    </Opens>,
  );
  await press("First");
  await press("Second");
  // Submits the page, then goes back with Escape. Meta is used here and Control below, and both
  // have to work.
  await userEvent.keyboard("{Meta>}{Enter}{/Meta}{Escape}");
  await expectFocusOn("Second");
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  expect(heard).toEqual(["second", "first"]);
});

/**
 * Takes a function instead of a boolean, so a retry sees the new answer without the test rendering
 * everything again.
 */
function Content({ fails }: Readonly<{ fails(): boolean }>) {
  if (fails()) throw new Error("Broken");
  return "Mended";
}

test("content that fails stays inside its dialog, and can be tried again", async () => {
  let fails = true;
  await show(
    <Opens name="Broken" title="Broken">
      <Content fails={() => fails} />
    </Opens>,
  );
  await press("Broken");
  await expect
    .element(page.getByRole("dialog", { name: "Broken" }))
    .toHaveTextContent("Something went wrong");
  // Has to change before the retry, or the content would throw again and the message would return.
  fails = false;
  await press("Try again");
  await expect.element(page.getByText("Mended")).toBeVisible();
});

test("a sheet leaves its field the keys and the Escape that it has used, and asks before every other way out", async () => {
  const onOpenChange = vi.fn();
  await show(
    <Sheet open onOpenChange={onOpenChange} title="Edit" closeLabel="Close" unsaved>
      <input aria-label="Name" />
      <input aria-label="Search" onKeyDown={(event) => event.preventDefault()} />
    </Sheet>,
  );
  // This field prevents the default of every key, which marks Escape as used. The sheet must then
  // neither close nor ask.
  await page.getByLabelText("Search").click();
  await pressEscape();
  await page.getByLabelText("Name").click();
  // A heading can't take the focus, and pressing it must not take the focus from the field either.
  await page.getByRole("heading", { name: "Edit" }).click();
  await expect.element(page.getByLabelText("Name")).toHaveFocus();
  for (const leave of [pressEscape, pressOutside, () => press("Close")]) {
    await leave();
    await press("Keep editing");
    await expect.element(page.getByRole("alertdialog", { includeHidden: true })).not.toBeInTheDocument();
  }
  // Covers the Escape that the field used as well as the three ways out that ended in keeping the
  // edits.
  expect(onOpenChange).not.toHaveBeenCalled();
});

test("Escape closes a sheet from the button that still works on something", async () => {
  const onOpenChange = vi.fn();
  const send = <Button loading>Send</Button>;
  await show(<Sheet open onOpenChange={onOpenChange} title="Email" closeLabel="Close" primary={send} />);
  // Focused directly, since the test is about the key and not the click: a button at work must not
  // swallow Escape.
  (button("Send").element() as HTMLElement).focus();
  await pressEscape();
  expect(onOpenChange).toHaveBeenCalledExactlyOnceWith(false);
});

test("a long text in a sheet can be reached by the keyboard", async () => {
  await show(
    <Sheet open onOpenChange={() => {}} title="Rules" closeLabel="Close">
      <p style={{ height: 2000 }}>Long</p>
    </Sheet>,
  );
  // The element that takes the Tab key must hold just the text. If it held the sheet's title, too,
  // it would be the whole sheet and not its scrolling part.
  await expect
    .poll(() => page.getByText("Long").element().closest("[tabindex='0']")?.textContent)
    .toBe("Long");
});

/**
 * The viewer is declared beside the dialog and not in it, so it has to come out on top by itself.
 */
function Screen({ onClosed }: Readonly<{ onClosed(): void }>) {
  const [isViewing, setViewing] = useState(false);
  return (
    <>
      <Opens name="Files">
        <button type="button" onClick={() => setViewing(true)}>
          View
        </button>
      </Opens>
      <AlertDialog open={isViewing} onOpenChange={setViewing} onClosed={onClosed} title="Picture" />
    </>
  );
}

test("the viewer lies above a dialog, and Escape closes only the viewer even while nothing has the focus", async () => {
  const onClosed = vi.fn();
  await show(<Screen onClosed={onClosed} />);
  await press("Files");
  await press("View");
  const viewer = page.getByRole("dialog", { name: "Picture" });
  await expect.element(viewer).toHaveFocus();
  // The middle of the 1100 by 800 viewport, where both surfaces lie. The topmost element there has
  // to belong to the viewer's layer.
  expect(viewer.element().parentElement?.contains(document.elementFromPoint(550, 400))).toBe(true);
  // Without a focused element the key goes to the document's body, and the viewer has to hear it
  // all the same.
  (viewer.element() as HTMLElement).blur();
  await pressEscape();
  // The View button is inside the Files dialog, so its focus also shows that this dialog is still
  // open.
  await expectFocusOn("View");
  expect(onClosed).toHaveBeenCalledOnce();
});
