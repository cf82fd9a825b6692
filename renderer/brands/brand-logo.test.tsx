/*
 * Checks the logos in a real browser, since decoding, computed colours and load errors need one.
 * The stylesheet is imported first for the tokens that the drawing relies on.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { BrandLogo } from "./brand-logo";
import { BRAND_LOGOS, hasBrandLogo } from "./brand-logos";

// `mail` is drawn as a glyph and has no picture, and `toString` shows that inherited keys don't
// count.
test.each([
  ["docs", true],
  ["google-docs", true],
  ["mail", false],
  ["", false],
  ["toString", false],
])("“%s” has a logo: %s", (id, hasLogo) => expect(hasBrandLogo(id)).toBe(hasLogo));

test("every picture draws, and none runs or loads anything", async () => {
  const files = import.meta.glob<string>("./{apps,logos}/**/*.svg", {
    eager: true,
    import: "default",
    query: "?raw",
  });
  // A reference within the picture, such as `href="#a"` or `url(#a)`, passes; one that starts with
  // anything but `#` is caught.
  const active = Object.entries(files).filter(([, text]) =>
    /<(?:script|style|image|foreignObject|iframe|a)\b|\son\w+=|href="[^#]|url\([^#]/i.test(text),
  );
  expect(active).toEqual([]);

  // `decode` rejects for a picture that the browser can't draw, which fails the test.
  const draw = (text: string) =>
    Object.assign(new Image(), { src: `data:image/svg+xml,${encodeURIComponent(text)}` }).decode();
  await Promise.all(Object.values(files).map(draw));
});

test("a silhouette follows the page's scheme, and Apple's the text", async () => {
  const { container } = await render(
    <div style={{ color: "rgb(1, 2, 3)" }}>
      <div style={{ colorScheme: "light" }}>
        <BrandLogo brand="github" size={20} />
      </div>
      <div style={{ colorScheme: "dark" }}>
        <BrandLogo brand="github" size={20} />
      </div>
      <BrandLogo brand="apple" size={20} />
    </div>,
  );
  // A silhouette is a span whose background shows through a mask, so its colour is read from
  // there.
  const colors = Array.from(container.querySelectorAll("span"), (it) => getComputedStyle(it).backgroundColor);
  expect(colors).toEqual(["rgb(0, 0, 0)", "rgb(255, 255, 255)", "rgb(1, 2, 3)"]);
});

test("a picture that doesn't load leaves nothing, and the next one is tried", async () => {
  const { container, rerender } = await render(<BrandLogo src="data:image/png,broken" size={20} />);
  await expect.poll(() => container.querySelector("img")).toBeNull();
  // The same component stays mounted, so this shows that a failure is remembered for one address
  // only.
  await rerender(<BrandLogo src={BRAND_LOGOS.google} size={20} />);
  await expect.poll(() => container.querySelector("img")?.naturalWidth).toBeGreaterThan(0);
});
