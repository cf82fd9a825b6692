import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import { CardFace } from "./card-face";
import { CARD_ART_PICTURES } from "./card-pictures";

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
  const pictures = () =>
    Array.from(face.querySelectorAll("img"), (it) => it.src.match(/[\w-]+(?=\.svg)/)?.[0]);
  expect(pictures()).toEqual(["citi-base", "network-visa"]);
  expect(getComputedStyle(face.lastElementChild as Element).maskImage).toContain("citi-base");
  expect([face.offsetWidth, face.offsetHeight]).toEqual([168, 106]);

  await rerender(<CardFace card={{}} width={168} />);
  expect(pictures()).toEqual(["default-base"]);
  expect(face.childElementCount).toBe(1);
});
