/*
 * Runs the item cards in a real browser page, from the specimens to the message that a press
 * sends. A spy stands in for send or openImage, and the tests check both what it received and what
 * the page shows then. The longest one redraws the same card with changed offers, to see that a
 * choice follows what the viewer has read. Dialogs and lists are also checked for accessibility
 * faults.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { cardOf, SAMPLE_SCENE, specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { itemCards } from "./item-cards";

/**
 * Draws a specimen by its name; the context is where a test puts its spies.
 */
const show = (name: string, context = {}) =>
  renderScreen(
    <main style={{ background: COLORS.canvas }}>{specimenCard(itemCards, "items", name, context)}</main>,
  );
const button = (name: string | RegExp) => page.getByRole("button", { name });

test("an offer is sent as the choice that it is, and closes all that led to it", async () => {
  // Resolves to true, as a message that was sent does.
  const send = vi.fn(async () => true);
  await show("many offers", { send });
  await button("View all").click();
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /Headphones/ })
    .click();
  await page.getByRole("radio", { name: /Violet/ }).click();
  await button("Choose Violet").click();
  // The third argument ties the message to its card, by which the choice can be found again later.
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("Violet"), undefined, {
    messageId: "message",
    cardId: expect.any(String),
  });
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
});

test("an offer is taken as it was read, once, and becomes no other one", async () => {
  // Registered before the clock is replaced, so the real one returns even if the test fails
  // midway.
  onTestFinished(() => void vi.useRealTimers());
  // Only performance is faked. Timers run on, which the polling of expect.element needs.
  vi.useFakeTimers({ toFake: ["performance"] });
  const send = vi.fn(async () => true);
  const specimen = SPECIMENS.items?.(SAMPLE_SCENE).offers as ToolSpecimen;
  const [headphones] = (specimen.content as { offer_cards: { offers: { name: string }[] }[] }).offer_cards;
  // Each offer is replaced by what change returns for it: an empty array removes it, an array of
  // one keeps or alters it. The rest of the card stays the same, so a redraw is an update and not
  // another card.
  const draw = (change: (offer: { name: string }) => object[]) => {
    const offer_cards = [{ ...headphones, offers: headphones?.offers.flatMap(change) }];
    return (
      <main>{cardOf(itemCards, specimenStates({ ...specimen, content: { offer_cards } }), { send })}</main>
    );
  };
  const { rerender } = await renderScreen(draw((offer) => [offer]));
  await button(/Headphones/).click();
  await page.getByRole("radio", { name: /Violet/ }).click();
  const choose = button("Choose Violet");
  // The picked offer goes while the dialog is open. The choice must not slip to one of those left,
  // so the button still names Violet and is disabled.
  await rerender(draw((offer) => (offer.name === "Violet" ? [] : [offer])));
  await expect.element(choose).toBeDisabled();
  await expect.element(page.getByText("This has changed since you read it.")).toBeVisible();

  const price = { amount_minor: 99_900, currency: "EUR" };
  // 99,900 in the smallest unit is €999. Violet is back, at another price than the one read
  // before.
  await rerender(draw((offer) => [{ ...offer, price }]));
  // This press sends nothing: it brings up the old price beside the new one.
  await choose.click();
  await expect.element(page.getByRole("listitem").last()).toHaveTextContent("€229€999");
  expect(send).not.toHaveBeenCalled();
  // The faked clock has stood still so far. Once it has moved on by half a second, the next press
  // counts as an answer to the new price.
  vi.advanceTimersByTime(500);
  await choose.click();
  // The price closes the message on a line of its own, and it is the new one.
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/\n€999$/),
    undefined,
    expect.anything(),
  );
  await button(/Headphones.*Your choice/).click();
  await expect.element(page.getByRole("radio", { name: /Violet/ })).toBeChecked();
  // The button has given way to the mark of the choice.
  expect(choose.elements()).toEqual([]);

  // Another price is another choice, also of what is only picked after it has changed.
  await rerender(draw((offer) => [{ ...offer, price: { ...price, amount_minor: 88_800 } }]));
  // Picked after the price fell to €888, yet the press is held back as before, and the one call
  // counted below is the earlier one.
  await page.getByRole("radio", { name: /Violet/ }).click();
  await choose.click();
  await expect.element(page.getByRole("listitem").last()).toHaveTextContent("€999€888");
  expect(send).toHaveBeenCalledOnce();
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
  // Just the text, with no reference to a card as an offer has.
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
  // Polled, since the tile is square until the picture has loaded. A ratio of 1.5 lies within the
  // card's limits and is kept as it is.
  await expect.poll(shape).toBeCloseTo(1.5);
  // Removes the first card, so that the next queries find the buttons of the second alone.
  await unmount();
  await show("pictures", { openImage });
  await button("The pool").click();
  // The index counts from 0, so this is the third of four.
  expect(openImage).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ index: 2, images: expect.objectContaining({ length: 4 }) }),
  );
});
