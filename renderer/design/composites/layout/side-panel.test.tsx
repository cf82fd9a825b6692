/*
 * Drives the side panel with a real mouse and keyboard, and reads its width from the resize handle
 * and the space it leaves from the main area. `Screen` puts a main area, a list with one tile and
 * a panel with a navigation stack in one row. The expected numbers follow from a closed list of
 * 150 px, a card that starts at 400 px, and 20 px of margins around it.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { Profiler, useState } from "react";
import { beforeAll, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { SideCardButton } from "./side-card-button";
import { SidePanel, type SidePanelProps } from "./side-panel";

// Wider than the widest screen below, which takes 1000 px.
beforeAll(() => page.viewport(1100, 600));

const button = (name: string) => page.getByRole("button", { name, exact: true });
const handle = page.getByRole("separator", { name: "Resize panel" });
const expectWidth = (width: number) => expect.element(handle).toHaveAttribute("aria-valuenow", String(width));
/**
 * Polls, because the main area gets its width step by step while the panel's column is in
 * transition.
 */
const expectMainWidth = (width: number) =>
  expect.poll(() => page.getByRole("main").element().clientWidth).toBe(width);

type Props = Partial<SidePanelProps> &
  Readonly<{ width?: number; dir?: string; expandable?: boolean; onRender?(): void }>;

/**
 * Props left in `panel` come after the defaults, so a test can override `isOpen` or take
 * `onDismiss` away with an explicit `undefined`.
 */
function Screen({ width = 1000, dir, expandable = true, onRender = () => {}, ...panel }: Props) {
  const [isOpen, setOpen] = useState(false);
  const stack = useNavStackModel();
  const close = () => setOpen(false);
  // The quote in the id checks that the tile is still found when its id has characters that are
  // special in a selector.
  const tile = (
    <div data-id='a"b'>
      <SideCardButton title="Tile" onClick={() => setOpen(true)} />
    </div>
  );
  return (
    <div dir={dir} style={{ position: "relative", display: "flex", width, height: 400 }}>
      <main style={{ flex: 1 }}>
        <button type="button" onClick={() => setOpen(!isOpen)}>
          Toggle
        </button>
      </main>
      <SidePanel isOpen={isOpen} list={tile} listWidth={150} onDismiss={close} {...panel}>
        <Profiler id="card" onRender={onRender}>
          <NavStack stack={stack} shown={isOpen} onClose={close}>
            <NavPage title="Details" expandable={expandable} onBack={close} />
          </NavStack>
        </Profiler>
      </SidePanel>
    </div>
  );
}

test.each([
  ["ltr", -1],
  ["rtl", 1],
])("%s: the card follows the pointer within its bounds, and nothing in it renders", async (dir, outward) => {
  const [onRender, onMoved] = [vi.fn(), vi.fn()];
  await render(<Screen dir={dir} onRender={onRender} onMoved={onMoved} />);
  await button("Toggle").click();
  // The docked column takes 400 + 20 px of the 1000.
  await expectMainWidth(580);
  // Docking ends with a width transition, which counts as the first finished move.
  await expect.poll(() => onMoved).toHaveBeenCalledOnce();

  const mouse = await pressMouse(centreOf(handle.element()));
  // Cleared after the press, so that only renders during the movement count.
  onRender.mockClear();
  await mouse.moveBy(outward * 100, 0);
  await expectWidth(500);
  // At once: a transition would trail behind the pointer.
  expect(page.getByRole("main").element().clientWidth).toBe(480);
  // Back to the start, so the key press below begins at 400.
  await mouse.moveBy(outward * -100, 0);
  await expectWidth(400);
  expect(onRender).not.toHaveBeenCalled();
  await mouse.release();
  // Releasing the handle reports the second move.
  await expect.poll(() => onMoved).toHaveBeenCalledTimes(2);

  // The arrow that points away from the card widens it by one step of 16 px.
  await userEvent.keyboard(outward < 0 ? "{ArrowLeft}" : "{ArrowRight}");
  await expectWidth(416);
});

test("expanding covers the area, a key ends that, and closing forgets the width", async () => {
  const onExpandedChange = vi.fn();
  await render(<Screen onExpandedChange={onExpandedChange} />);
  await button("Tile").click();
  await button("Expand panel").click();
  // Expanded, the card takes the whole 1000 px but its margins.
  await expectWidth(980);
  expect(onExpandedChange).toHaveBeenLastCalledWith(true);

  // One step down from 980 gives 964, which no longer covers the area, so the button offers to
  // expand again.
  await userEvent.type(handle, "{ArrowRight}");
  await expectWidth(964);
  await expect.element(button("Expand panel")).toBeVisible();
  expect(onExpandedChange).toHaveBeenLastCalledWith(false);

  // 964 + 16 is the maximum again, and reaching it by key counts as expanded too.
  await userEvent.keyboard("{ArrowLeft}");
  await expectWidth(980);
  await button("Collapse panel").click();
  // Collapsing goes back to 400, not to the 964 from before.
  await expectWidth(400);

  await button("Close").click();
  await button("Tile").click();
  await expectWidth(400);
});

test("in a narrow area the card floats over a scrim that closes it", async () => {
  const onFloatingChange = vi.fn();
  // At 700 px a docked card would leave only 280 px, too little for the main area, so it floats.
  await render(<Screen width={700} expandable={false} onFloatingChange={onFloatingChange} />);
  await button("Tile").click();
  expect(onFloatingChange).toHaveBeenLastCalledWith(true);
  // A floating card reserves no column: the main area loses just the 150 px of the list.
  await expectMainWidth(550);
  // Content that can't be expanded doesn't enable resizing, so there is no handle.
  await expect.element(handle).not.toBeInTheDocument();
  // This point is left of the card, on the scrim.
  await (await pressMouse({ x: 150, y: 300 })).release();
  await expect.poll(() => onFloatingChange).toHaveBeenLastCalledWith(false);
});

test("a card that is open from the start takes its place at once", async () => {
  await render(<Screen width={700} isOpen />);
  // Read once without polling, since a transition from another width would show here.
  expect(page.getByRole("main").element().clientWidth).toBe(550);
});

test("the list goes where it would leave the main area too little", async () => {
  // With the list, 330 px would be left for the main area.
  await render(<Screen width={480} />);
  await expectMainWidth(480);
  await expect.element(button("Tile")).not.toBeInTheDocument();
});

test.each([
  [{ width: 700, onDismiss: undefined }, 280],
  [{ placement: "top" }, 1000],
] as const)("with %o it doesn't float, and leaves the main area %i px", async (props, mainWidth) => {
  // Without `onDismiss` a press on the scrim could do nothing, so the card docks and leaves 700 -
  // 420 = 280 px. At the top there is no column to reserve.
  const onFloatingChange = vi.fn();
  await render(<Screen {...props} onFloatingChange={onFloatingChange} />);
  await button("Tile").click();
  await expectMainWidth(mainWidth);
  expect(onFloatingChange).not.toHaveBeenCalledWith(true);
});

test.each([
  ['a"b', "Tile"],
  [undefined, "Toggle"],
])("with the item %s the focus goes into the card, and back to %s", async (itemId, expected) => {
  await render(<Screen itemId={itemId} />);
  // Opened by the toggle in both cases, so the first one shows that the item's tile comes before
  // the button that had the focus.
  await button("Toggle").click();
  await expect.element(button("Toggle")).not.toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(button(expected)).toHaveFocus();
});

test("the row around a button that has gone since gets the focus back", async () => {
  const screen = (isOpen: boolean, hasButton: boolean) => (
    <div style={{ position: "relative", display: "flex", width: 1000, height: 400 }}>
      <article tabIndex={-1}>{hasButton && <button type="button">Reply</button>}</article>
      <SidePanel isOpen={isOpen}>
        <button type="button">Close</button>
      </SidePanel>
    </div>
  );
  const { rerender } = await render(screen(false, true));
  // The panel can only give back a focus that was there before it opened.
  (button("Reply").element() as HTMLElement).focus();
  await rerender(screen(true, true));
  await expect.element(button("Close")).toHaveFocus();
  // The button goes while the card is still open, so at closing the nearest thing left to focus is
  // its row.
  await rerender(screen(true, false));
  await rerender(screen(false, false));
  await expect.element(page.getByRole("article")).toHaveFocus();
});
