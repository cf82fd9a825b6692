/*
 * Checks that each kind of popup in a child window opens by keyboard, takes the focus and returns
 * it to its opener, while the page counts as hidden and no animation frame arrives.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import ChildWindowSection from "./sections/child-window";

/**
 * The keys have to equal the text of the opening buttons, and the values are the roles of the
 * popups they open.
 */
const POPUP_ROLES = { Menu: "menu", Popover: "dialog", Dialog: "dialog", "Built-in": "listbox" };

test("popups open in a child window and give the focus back, also while the page is hidden", async () => {
  // Comes before the render, so the section never sees a visible page.
  hidePage();
  const { unmount } = await render(<ChildWindowSection />);
  await page.getByRole("button", { name: "Show the window" }).click();
  const child = document.querySelector("iframe")?.contentDocument;
  await expect.poll(() => child?.querySelector("button")).toBeTruthy();
  const buttons = [...(child?.querySelectorAll("button") ?? [])];

  for (const [name, role] of Object.entries(POPUP_ROLES)) {
    const opener = buttons.find((button) => button.textContent === name);
    opener?.focus();
    await userEvent.keyboard("{Enter}");
    const focusedPopup = () => child?.activeElement?.closest(`[role=${role}]`);
    await expect
      .poll(() => focusedPopup()?.checkVisibility({ opacityProperty: true }), { message: name })
      .toBe(true);
    await userEvent.keyboard("{Escape}");
    await expect.poll(() => child?.activeElement).toBe(opener);
    // One that is still leaving takes part in where the next one's focus goes back to.
    await expect.poll(() => child?.querySelector(`[role=${role}]`)?.checkVisibility() ?? false).toBe(false);
  }
  await unmount();
});

function hidePage() {
  let lastFrame = 0;
  vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  // Gives out a new id each time but never runs the callback, so a popup that waits for a frame
  // before it shows or takes the focus fails the test.
  vi.spyOn(window, "requestAnimationFrame").mockImplementation(() => ++lastFrame);
  onTestFinished(() => void vi.restoreAllMocks());
}
