/*
 * Drives the real sidebar in a browser with keys and a mouse, and reads the result from the drawn
 * width, the separator's value and the preference store. Each case mounts a fresh 310 px column
 * with 1000 px available. Cases that run in both directions swap the arrow keys or mirror the
 * pointer's path, since the column's edge lies on the other side in right-to-left.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { beforeAll, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { Sidebar } from "./sidebar";
import { useSidebarMode } from "./use-sidebar";

const handle = page.getByRole("separator", { name: "Resize sidebar" });
const drawnWidth = () => page.getByRole("complementary").element().getBoundingClientRect().width;

beforeAll(() => page.viewport(1000, 600));

function Neighbour({ onRender }: Readonly<{ onRender(): void }>) {
  onRender();
  return <p>{useSidebarMode()}</p>;
}

/**
 * The same spy counts renders inside the sidebar and beside it, so one assertion covers both
 * places.
 */
async function renderSidebar(dir: string) {
  const preference = createObservableValue({ width: 310, collapsed: false });
  const rendered = vi.fn();
  const { unmount } = await render(
    <div dir={dir} style={{ display: "flex", height: 300 }}>
      <Sidebar.Provider preference={preference} availableWidth={1000}>
        <Sidebar.Frame>
          <Sidebar.Body>
            <Neighbour onRender={rendered} />
          </Sidebar.Body>
          <Sidebar.Handle />
        </Sidebar.Frame>
        <Neighbour onRender={rendered} />
      </Sidebar.Provider>
    </div>,
  );
  // The first render has called the spy already; from here it counts only what the test itself
  // causes.
  rendered.mockClear();
  return { preference, rendered, unmount };
}

test.for([
  ["ltr", "{ArrowLeft}", "{ArrowRight}"],
  ["rtl", "{ArrowRight}", "{ArrowLeft}"],
] as const)("%s: the keys resize, collapse and expand it at once", async ([dir, narrow, widen]) => {
  await renderSidebar(dir);
  handle.element().focus();
  // The steps build on each other. From 310 a 16 px step asks for 294 and stops at the minimum,
  // 300; the next collapses to the rail, where narrowing changes nothing. Widening reopens at 300,
  // then adds 16, and both toggle keys keep that 316.
  for (const [key, width] of [
    [narrow, 300],
    [narrow, 96],
    [narrow, 96],
    [widen, 300],
    [widen, 316],
    ["{Enter}", 96],
    [" ", 316],
  ] as const) {
    await userEvent.keyboard(key);
    expect([drawnWidth(), handle.element().ariaValueNow]).toEqual([width, String(width)]);
  }
});

test.for([
  ["ltr", 1],
  ["rtl", -1],
] as const)(
  "%s: its edge stays under a dragging pointer, and nothing in or beside it renders",
  async ([dir, sign]) => {
    const { preference, rendered } = await renderSidebar(dir);
    const mouse = await pressMouse(centreOf(handle.element()));
    for (const distance of [20, 150, 60]) {
      await mouse.moveBy(sign * distance, 0);
      // Distances count from where the mouse was pressed, not from the last move: 150 gives 460,
      // and 60 then gives 370.
      expect(drawnWidth()).toBe(310 + distance);
    }
    await mouse.release();
    // Back at the starting point with the button up: a drag that was still alive would set 310
    // again.
    await mouse.moveBy(0, 0);
    expect(preference.getSnapshot()).toEqual({ width: 370, collapsed: false });
    expect(drawnWidth()).toBe(370);
    expect(rendered).not.toHaveBeenCalled();
  },
);

test("a drag glides between column and rail, and is kept if the sidebar goes away under it", async () => {
  const { preference, unmount } = await renderSidebar("ltr");
  const glide = vi.fn();
  const frame = page.getByRole("complementary").element();
  frame.addEventListener("transitionrun", (event) => event.target === frame && glide());
  const mouse = await pressMouse(centreOf(handle.element()));
  // This asks for 210, far enough below the minimum to collapse. The next move asks for 350, so
  // each of the two leaps starts one transition.
  await mouse.moveBy(-100, 0);
  await expect.poll(drawnWidth).toBe(96);
  await mouse.moveBy(40, 0);
  await expect.poll(drawnWidth).toBe(350);
  expect(glide).toHaveBeenCalledTimes(2);
  await unmount();
  expect(preference.getSnapshot()).toEqual({ width: 350, collapsed: false });
  await mouse.release();
});
