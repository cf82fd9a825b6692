/*
 * Presses buttons in a browser while the row around them is rendered again, and checks that the
 * click reaches the button on which the press began. One bar serves the presses in turn, and
 * `pressed` gathers names across them, so each expectation also covers the steps before it.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { keepPress } from "./keep-press";

test("a button that slides away while it is held is pressed, and what comes in its place isn't", async () => {
  const pressed: string[] = [];
  const button = (name: string) => (
    <button type="button" style={{ inlineSize: 80 }} onClick={() => pressed.push(name)}>
      {name}
    </button>
  );
  const bar = (...names: string[]) => (
    <div ref={keepPress} style={{ display: "flex" }}>
      {names.map((name) => (
        <span key={name}>{button(name)}</span>
      ))}
    </div>
  );
  const { rerender } = await render(bar("Leave"));
  // The listener is in place before the click starts, so the new render falls into the 300 ms for
  // which the button is held.
  const isHeld = new Promise((resolve) => addEventListener("mousedown", resolve, { once: true }));
  const slideAway = async () => {
    await isHeld;
    await rerender(bar("React", "Leave"));
  };
  await Promise.all([page.getByRole("button", { name: "Leave" }).click({ delay: 300 }), slideAway()]);
  expect(pressed).toEqual(["Leave"]);

  // One that is on its way out takes no press any more.
  const leave = page.getByRole("button", { name: "Leave" });
  const element = leave.element() as HTMLElement;
  // `mousedown` follows `pointerdown`, so `keepPress` has already noted the button when it turns
  // inert.
  element.addEventListener("mousedown", () => element.toggleAttribute("inert", true));
  await leave.click({ delay: 50 });
  expect(pressed).toEqual(["Leave"]);

  // Elsewhere nothing has slid away.
  await page.getByRole("button", { name: "React" }).click();
  expect(pressed).toEqual(["Leave", "React"]);
});
