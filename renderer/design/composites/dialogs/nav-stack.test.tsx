/*
 * Drives navigation stacks in a real browser with real clicks and keys, and checks what a person
 * would notice: the bar's title, where the focus goes, what Escape closes, stray presses, moves
 * between stacks and the exit slide. Small components hold the open state that an app would hold,
 * and the tests act through their buttons. The assertions on elements retry until they hold, while
 * plain ones look once, so the latter come after a wait that settles the page.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ComponentProps, type ReactNode, useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { watchFieldPresses } from "@/renderer/platform/message-field";
import { AlertDialog } from "./alert-dialog";
import { Dialog } from "./dialog";
import { DialogHeader } from "./dialog-parts";
import { NavPage } from "./nav-page";
import { NavStack } from "./nav-stack";
import { NavStackContext } from "./nav-stack-context";
import { useNavStackModel } from "./use-nav-stack-model";

/**
 * Without `exact`, a name matches as a substring, and "More" would also find "More actions".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * A locator is resolved anew at each use, so this constant follows the title as pages come and go.
 */
const barTitle = page.getByRole("heading");

function Column({ children }: Readonly<{ children: ReactNode }>) {
  return (
    <div style={{ height: 400 }}>
      <NavStack stack={useNavStackModel()} title="Root" landmark>
        {children}
      </NavStack>
    </div>
  );
}

/** Keeps its page mounted while closed. */
function Opens({ title, ...rest }: Partial<ComponentProps<typeof NavPage>> & Readonly<{ title: string }>) {
  const [open, setOpen] = useState(false);
  // The page's children and other props travel in `rest`, which is spread last and would therefore
  // win over `open` and `onBack` too.
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        {title}
      </button>
      <NavPage title={title} open={open} onBack={() => setOpen(false)} {...rest} />
    </>
  );
}

/**
 * Early is declared before Late but opened from Late's menu, so the order of declaration and the
 * order of opening contradict each other.
 */
function Pages() {
  const [isEarlyOpen, setEarlyOpen] = useState(false);
  return (
    <>
      <NavPage title="Early" open={isEarlyOpen} onBack={() => setEarlyOpen(false)}>
        <input />
      </NavPage>
      <Opens title="Late" actions={<MenuItem onClick={() => setEarlyOpen(true)}>Early</MenuItem>} />
    </>
  );
}

test("the bar belongs to the page opened last, and the focus returns to each opener", async () => {
  await render(
    <Column>
      <Pages />
    </Column>,
  );
  await expect.element(barTitle).toHaveTextContent("Root");
  await button("Late").click();
  await expect.element(page.getByRole("complementary", { name: "Late" })).toBeVisible();

  await button("More actions").click();
  await expect.element(page.getByRole("menu")).toHaveFocus();
  // The menu takes this Escape for itself, so the title below has to be Late still.
  await userEvent.keyboard("{Escape}");
  await expect.element(button("More actions")).toHaveFocus();
  await expect.element(barTitle).toHaveTextContent("Late");

  await button("More actions").click();
  await page.getByRole("menuitem").click();
  await expect.element(barTitle).toHaveTextContent("Early");
  await expect.element(page.getByRole("textbox")).toHaveFocus();

  await userEvent.keyboard("{Escape}");
  // The menu item that opened Early went away with its menu, so the focus falls to the button that
  // opened the menu.
  await expect.element(button("More actions")).toHaveFocus();
  await button("Back").click();
  await expect.element(button("Late")).toHaveFocus();
  await expect.element(button("Back")).not.toBeInTheDocument();
});

/**
 * Nothing sets `isBusy` back, so once sent, the form stays busy with its field disabled for the
 * rest of the test.
 */
function Adding() {
  const [isBusy, setBusy] = useState(false);
  return (
    <form action={() => setBusy(true)}>
      <TextField label="Address" value="" onValueChange={() => {}} disabled={isBusy} />
      <Button type="submit" loading={isBusy}>
        Add
      </Button>
    </form>
  );
}

test.each([
  ["the field", () => page.getByRole("textbox")],
  ["the button", () => button("Add")],
])(
  "while a page works on what was sent from %s, Escape leaves the page and not its dialog",
  async (_, sender) => {
    // The dialog is controlled and stays open whatever happens, so an Escape that reached it would
    // show as a call of this spy.
    const onOpenChange = vi.fn();
    await render(
      <Dialog open onOpenChange={onOpenChange} title="Settings" size="window">
        <Column>
          <Opens title="New server">
            <Adding />
          </Opens>
        </Column>
      </Dialog>,
    );
    await button("New server").click();
    // Focusing by script presses nothing; the Enter that follows sends the form, either from the
    // field or by pressing the button.
    (sender().element() as HTMLElement).focus();
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByRole("textbox")).toBeDisabled();
    // The browser takes the focus from a disabled field with the next frame.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    await userEvent.keyboard("{Escape}");
    await expect.element(button("New server")).toHaveFocus();
    expect(onOpenChange).not.toHaveBeenCalled();
  },
);

test("the second press of a double click does nothing on the page that the first one opened", async () => {
  const onPress = vi.fn();
  // The button is 100 pixels high so that the second press, made at the same spot as the first,
  // would land on it if the page let it through.
  await render(
    <Column>
      <Opens title="Details">
        <button type="button" style={{ blockSize: 100 }} onClick={onPress}>
          Remove
        </button>
      </Opens>
      <Opens title="More">
        <p style={{ margin: 0, fontSize: 40 }}>Everything</p>
      </Opens>
    </Column>,
  );
  await button("Details").dblClick();
  await expect.element(page.getByRole("region", { name: "Details" })).toBeVisible();
  expect(onPress).not.toHaveBeenCalled();
  // A later, separate click must count, which shows that the page ignores the stray press and not
  // presses in general.
  await button("Remove").click();
  expect(onPress).toHaveBeenCalledOnce();
  await button("Back").click();

  await button("More").dblClick();
  await expect.element(page.getByRole("region", { name: "More" })).toBeVisible();
  // The second press of a double click would normally select the word under it, here the large
  // text of the new page.
  expect(getSelection()?.toString()).toBe("");
  await page.getByText("Everything").dblClick();
  // Some platforms select the space after a word as well, hence the trim.
  expect(getSelection()?.toString().trim()).toBe("Everything");
});

test("a page may take the focus itself, and Tab leads to its first control", async () => {
  await render(
    <Column>
      <Opens title="Details" focusesPage>
        <input />
      </Opens>
    </Column>,
  );
  await button("Details").click();
  await expect.element(page.getByRole("region", { name: "Details" })).toHaveFocus();
  await userEvent.tab();
  await expect.element(page.getByRole("textbox")).toHaveFocus();
});

test("in the middle of a message, the next space presses nothing on a page that has opened", async () => {
  // The watch starts right here, and the function it returns ends it after the test.
  onTestFinished(watchFieldPresses());
  const onClick = vi.fn();
  await render(
    <>
      <Column>
        <Opens title="Maya">
          <button type="button" onClick={onClick}>
            Start chat
          </button>
        </Opens>
      </Column>
      <textarea data-message-field defaultValue="So" />
    </>,
  );
  await page.getByRole("textbox").click();
  await button("Maya").click();
  await expect.element(page.getByRole("region", { name: "Maya" })).toHaveFocus();
  // The leading space is the key that would press a focused button, so the page itself must hold
  // the focus rather than "Start chat".
  await userEvent.keyboard(" at 8");
  expect(onClick).not.toHaveBeenCalled();
});

/**
 * `hasForm` starts as true, so one press on Add opens Item and Form together. Closing Form leaves
 * Item, whose own turn at the focus was skipped.
 */
function NewItem() {
  const [isOpen, setOpen] = useState(false);
  const [hasForm, setHasForm] = useState(true);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Add
      </button>
      {isOpen && (
        <NavPage title="Item" focusesPage onBack={() => setOpen(false)}>
          <button type="button">Delete</button>
          <NavPage title="Form" open={hasForm} onBack={() => setHasForm(false)}>
            <input />
          </NavPage>
        </NavPage>
      )}
    </>
  );
}

test("a page that takes the focus itself gets it back from the form with which it opened", async () => {
  await render(
    <Column>
      <NewItem />
    </Column>,
  );
  await button("Add").click();
  await expect.element(page.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  // Neither Delete nor Add gets the focus: Item asked for it itself, so it counts as what Form was
  // opened from.
  await expect.element(page.getByRole("region", { name: "Item" })).toHaveFocus();
});

function Picture() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        View
      </button>
      <AlertDialog title="Picture" open={open} onOpenChange={setOpen} />
    </>
  );
}

test("an Escape before a viewer has the focus closes the viewer, not the page that it covers", async () => {
  await render(
    <Column>
      <Opens title="Details">
        <Picture />
      </Opens>
    </Column>,
  );
  await button("Details").click();
  // The focus moves with a frame, which a busy machine gives late.
  const frames = vi.spyOn(window, "requestAnimationFrame").mockReturnValue(0);
  // Restores the frames even if an assertion fails before the call further down.
  onTestFinished(() => frames.mockRestore());
  await button("View").click();
  await expect.element(page.getByRole("dialog", { name: "Picture" })).toBeVisible();
  // From here frames run again, so closing the viewer can move the focus back. The callbacks
  // swallowed before are lost, and the viewer's first move of focus with them.
  frames.mockRestore();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await expect.element(button("View")).toHaveFocus();
});

/** A call takes the window, and the chat's pages go into its panel. */
function Window({ isInCall }: Readonly<{ isInCall: boolean }>) {
  // Both models live as long as the window does, but one at a time is drawn and handed to the
  // pages as their host. A change of `isInCall` therefore makes the pages leave one stack and join
  // the other.
  const column = useNavStackModel();
  const panel = useNavStackModel();
  return (
    <>
      {isInCall ? <NavStack key="panel" stack={panel} /> : <NavStack key="column" stack={column} />}
      <NavStackContext value={(isInCall ? panel : column).host}>
        <Dialog panel open onOpenChange={() => {}}>
          Reasons
          <Opens title="What happened">
            <textarea />
          </Opens>
        </Dialog>
      </NavStackContext>
    </>
  );
}

test("pages that move to another stack keep their order, and what was typed in them", async () => {
  const { rerender } = await render(<Window isInCall={false} />);
  await button("What happened").click();
  await page.getByRole("textbox").fill("He is rude");
  // Goes there and back. The textarea is uncontrolled, so its text exists in the DOM element alone
  // and survives only if that very element moves along.
  for (const isInCall of [true, false]) {
    await rerender(<Window isInCall={isInCall} />);
    await expect.element(barTitle).toHaveTextContent("What happened");
    await expect.element(page.getByRole("textbox")).toHaveValue("He is rude");
  }
});

test("a page with a heading of its own gives the landmark that name, and nothing of what else it says", async () => {
  await render(
    <Column>
      <NavPage onBack={() => {}}>
        <DialogHeader title="Members" />
        <p>Robin, Maya and Theo</p>
      </NavPage>
    </Column>,
  );
  // The page has no `title`, so the name must come from its header. An exact match would fail if
  // the paragraph's names were read out with it.
  await expect.element(page.getByRole("complementary", { name: "Members", exact: true })).toBeVisible();
});

test.each([false, true])(
  "a removed page slides out as a still copy, reduced motion: %s",
  async (isReduced) => {
    forceReducedMotion(isReduced);
    onTestFinished(() => forceReducedMotion(false));
    const tree = (hasPage: boolean) => (
      // The slide lasts until the test ends it.
      <div style={{ ["--duration-enter" as string]: isReduced ? undefined : "600s" }}>
        <Column>
          <p>Root view</p>
          {hasPage && (
            <NavPage title="App" onBack={() => {}}>
              <div data-scroller style={{ height: 100, overflow: "auto" }}>
                <iframe title="App" style={{ height: 500 }} />
              </div>
            </NavPage>
          )}
        </Column>
      </div>
    );
    const { container, rerender } = await render(tree(true));
    const scroller = () => container.querySelector("[data-scroller]");
    await new Promise(requestAnimationFrame);
    // The frame is 500 pixels high in a box of 100, which leaves room to scroll to 120.
    scroller()?.scrollTo(0, 120);

    await rerender(tree(false));
    // With motion, the copy holds an empty box in place of the iframe, and that box keeps the
    // inline height, so the scroll position below can still be reached. With reduced motion there
    // is no copy at all, hence `undefined`.
    expect(container.querySelector("iframe")).toBeNull();
    expect(scroller()?.scrollTop).toBe(isReduced ? undefined : 120);
    // Cancelling stands in for the end of the 600 second slide, since the copy is removed on
    // cancel as well as on finish.
    for (const animation of container.getAnimations({ subtree: true })) animation.cancel();
    // The cancel event comes a little later, so the removal has to be polled for.
    await expect.poll(scroller).toBeNull();
  },
);
