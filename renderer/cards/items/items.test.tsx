import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { itemCards } from "./item-cards";

const show = (name: string, context = {}) =>
  renderScreen(
    <main style={{ background: COLORS.canvas }}>{specimenCard(itemCards, "items", name, context)}</main>,
  );
const button = (name: string | RegExp) => page.getByRole("button", { name });

test("an offer is sent as the choice that it is, and closes all that led to it", async () => {
  const send = vi.fn(async () => true);
  await show("many offers", { send });
  await button("View all").click();
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /Headphones/ })
    .click();
  await page.getByRole("radio", { name: /Violet/ }).click();
  await button("Choose Violet").click();
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("Violet"), undefined, {
    messageId: "message",
    cardId: expect.any(String),
  });
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
});

test("what there is to choose can be read and reached", async () => {
  await show("offers");
  await button(/Headphones/).click();
  await expect.element(page.getByRole("radio", { name: /Violet/ })).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
});

test("a product's button asks for that product", async () => {
  const send = vi.fn(async () => true);
  await show("products", { send });
  await button(/Oak chair/).click();
  // A second Enter presses nothing, least of all the link that leads out of the client.
  await expect.poll(() => document.activeElement?.matches("a, button, body")).toBe(false);
  expect(await accessibilityFaults()).toEqual([]);
  await button("Buy this").click();
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("https://shop.example/chairs/oak"));
});

test("one picture keeps its shape, and several open at the pressed one", async () => {
  const openImage = vi.fn();
  const { unmount } = await show("one picture", { openImage });
  const single = button("Hills in the evening");
  const shape = () => {
    const { width, height } = single.element().getBoundingClientRect();
    return width / height;
  };
  await expect.poll(shape).toBeCloseTo(1.5);
  await unmount();
  await show("pictures", { openImage });
  await button("The pool").click();
  expect(openImage).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ index: 2, images: expect.objectContaining({ length: 4 }) }),
  );
});
