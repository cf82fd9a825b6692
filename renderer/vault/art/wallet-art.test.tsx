import { expect, onTestFinished, test } from "vitest";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import "@/renderer/design/foundation/tokens/tokens.css";
import { CardFace } from "./card-face";
import { CARD_ART_PICTURES } from "./card-pictures";
import { WALLET_ART_COMPONENTS } from "./wallet-art";

test("every picture draws, in the shape of a card", async () => {
  const sizes = Object.values(CARD_ART_PICTURES).map(async (src) => {
    const picture = Object.assign(new Image(), { src });
    await picture.decode();
    return `${picture.naturalWidth} × ${picture.naturalHeight}`;
  });
  expect(new Set(await Promise.all(sizes))).toEqual(new Set(["512 × 323"]));
});

test("a card has its bank's design below its network's mark, and the light on it keeps to its outline", async () => {
  const card = { issuerName: "Citi", countryCode: "US", network: "visa" };
  const { container, rerender } = await render(<CardFace card={card} width={168} tilts />);
  const face = container.firstElementChild as HTMLElement;
  expect(picturesIn(face)).toEqual(["citi-base", "network-visa"]);
  expect(getComputedStyle(face.lastElementChild as Element).maskImage).toContain("citi-base");
  expect([face.offsetWidth, face.offsetHeight]).toEqual([168, 106]);

  await rerender(<CardFace card={{}} width={168} />);
  expect(picturesIn(face)).toEqual(["default-base"]);
  expect(face.childElementCount).toBe(1);
});

test.each([
  ["Visa", ["default-base", "network-visa"]],
  ["American Express", ["default-base", "network-amex"]],
  ["Harbour", ["default-base"]],
])("a card of which only the brand “%s” is known has %j", async (brand, expected) => {
  const { container } = await render(<WALLET_ART_COMPONENTS.Card brand={brand} width={44} />);
  expect(picturesIn(container)).toEqual(expected);
});

test("the engraving turns, unless motion is reduced", async () => {
  const { container } = await render(<WALLET_ART_COMPONENTS.Engraving />);
  const states = () => container.getAnimations({ subtree: true }).map(({ playState }) => playState);
  // It turns from the first frame on in which it is seen.
  await expect.poll(states).toEqual(["running", "running"]);
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  expect(states()).toEqual(["paused", "paused"]);
});

function picturesIn(element: HTMLElement) {
  return Array.from(element.querySelectorAll("img"), ({ src }) => src.match(/[\w-]+(?=\.svg)/)?.[0]);
}
