/*
 * Renders the capture frame in a browser with a fake window and checks what it asks of that
 * window: which height to take, and when to hide. Focus changes are dispatched by hand, while
 * clicks and keys go through the browser.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { isPageAttended } from "@/renderer/platform/page-attention";
import { CaptureFrame } from "./capture-frame";

/**
 * Its height can change from 100 to 160 pixels. The search field uses up its keys, and the file
 * field opens no real chooser, though its click is still heard.
 */
function Content() {
  const [height, setHeight] = useState(100);
  return (
    <div style={{ height }}>
      <button type="button" onClick={() => setHeight(160)}>
        Grow
      </button>
      <input aria-label="Search" onKeyDown={(event) => event.preventDefault()} />
      <input aria-label="File" type="file" onClick={(event) => event.preventDefault()} />
    </div>
  );
}

async function openFrame() {
  const captureWindow = {
    onShown: () => () => {},
    fit: vi.fn(),
    hide: vi.fn(),
    comeBack() {},
    showApplication() {},
  };
  await render(
    <CaptureFrame captureWindow={captureWindow} keys={{ chooseChat: "Mod+K", goToChat: null }}>
      <Content />
    </CaptureFrame>,
  );
  return captureWindow;
}

const changeFocus = (type: "focus" | "blur") => window.dispatchEvent(new FocusEvent(type));

test("the window gets the height of the content with its margins, at once and whenever that changes", async () => {
  const { fit } = await openFrame();
  // 100 for the content and 72 for the margins; after growing, 160 + 72 = 232.
  expect(fit).toHaveBeenLastCalledWith(172);
  await page.getByRole("button", { name: "Grow" }).click();
  // Polled, because the size observer reports later than the click returns.
  await expect.poll(() => fit.mock.lastCall).toEqual([232]);
});

test("a press beside the card hides the window, and so does an Escape that nothing in it has used", async () => {
  const { hide } = await openFrame();
  await page.getByRole("textbox", { name: "Search" }).click();
  await userEvent.keyboard("{Escape}");
  expect(hide).not.toHaveBeenCalled();
  await page.getByRole("button", { name: "Grow" }).click();
  await userEvent.keyboard("{Escape}");
  expect(hide).toHaveBeenCalledTimes(1);
  const card = page.getByRole("main", { name: "Quick capture" }).element();
  // Dispatched on the backdrop itself, since a press whose target lies inside the card doesn't
  // hide the window.
  card.parentElement?.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  expect(hide).toHaveBeenCalledTimes(2);
});

test("the window hides with its focus, but not while the system's file chooser has that", async () => {
  const { hide } = await openFrame();
  await page.getByLabelText("File").click();
  changeFocus("blur");
  expect(hide).not.toHaveBeenCalled();
  // Coming back ends the choosing, so the next blur hides the window again.
  changeFocus("focus");
  expect(isPageAttended()).toBe(true);
  changeFocus("blur");
  expect(hide).toHaveBeenCalledTimes(1);
  expect(isPageAttended()).toBe(false);
});
