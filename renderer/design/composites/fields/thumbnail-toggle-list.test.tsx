/*
 * Checks the strip of pictures inside a real menu, where the keyboard has to reach and toggle a
 * picture without closing the menu.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { ThumbnailToggleList } from "./thumbnail-toggle-list";

test("a picture is toggled by keyboard, and its menu stays open", async () => {
  const onToggle = vi.fn();
  // Each id doubles as the label, and only "Beach" starts turned on. The source is an empty data
  // URL, so nothing is loaded over the network.
  const items = ["Beach", "Dog"].map((id) => ({ id, label: id, src: "data:,", checked: id === "Beach" }));
  await render(
    <Menu menu={<ThumbnailToggleList label="Recent photos" items={items} onToggle={onToggle} />}>
      <button type="button">Attach</button>
    </Menu>,
  );
  const strip = page.getByRole("group", { name: "Recent photos" });
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(strip.getByRole("menuitemcheckbox", { name: "Beach", checked: true })).toHaveFocus();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(strip.getByRole("menuitemcheckbox", { name: "Dog" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  // Moving past "Beach" must not toggle it, so the only call is for "Dog", with its id.
  expect(onToggle.mock.calls).toEqual([["Dog"]]);
  // The trigger's own attribute tells that the menu is still open after the toggle.
  await expect.element(page.getByText("Attach")).toHaveAttribute("aria-expanded", "true");
});
