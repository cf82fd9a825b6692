/*
 * Measures `MessageBubble` in a real browser: its width in columns of several sizes, its glides
 * while text streams or is edited, and the contrast of its text in every theme. The tests share
 * `renderBubble`, which mounts a bubble in a column of fixed width and waits for a paint. Where
 * motion matters, `holdAnimations` comes before the render, so that a test can seek to a moment
 * instead of waiting for it.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ReactNode, StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { THEME_FINISHES } from "@/renderer/chat/model/thread";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { THEME_HUES } from "@/renderer/platform/chat-colors";
import { afterPaint, holdAnimations } from "@/renderer/transcript/motion/testing/hold-animations";
import { MessageBubble } from "./message-bubble";
import { THEME_SURFACE_STYLES, themeAppearanceStyle } from "./theme-appearance";

const LONG = "The ferry leaves at nine, so we should be at the harbour well before. ".repeat(4);

// Each case gives the column's width, then the bubble's. Two thirds of 900 are 600. Two thirds of
// 420 would be 280, so there the minimum of 320 wins. In a column of 300 neither fits, and 268 is
// left.
test.each([
  [
    "a long text takes two thirds",
    900,
    <MessageBubble key="" sender="own">
      {LONG}
    </MessageBubble>,
    600,
  ],
  [
    "but no less than it takes to read",
    420,
    <MessageBubble key="" sender="other">
      {LONG}
    </MessageBubble>,
    320,
  ],
  [
    "one long word stays inside",
    300,
    <MessageBubble key="" sender="own">
      {"x".repeat(400)}
    </MessageBubble>,
    268,
  ],
  [
    "a quote widens a short text",
    900,
    <MessageBubble key="" sender="own" quote={<p>Tea?</p>}>
      Yes
    </MessageBubble>,
    600,
  ],
  [
    "as far as there is room",
    300,
    <MessageBubble key="" sender="own" quote={<p>Tea?</p>}>
      Yes
    </MessageBubble>,
    268,
  ],
  [
    "a table takes it all",
    900,
    <MessageBubble key="" sender="other" fullWidth>
      Yes
    </MessageBubble>,
    900,
  ],
])("%s", async (_, column, bubble, width) => {
  const { box } = await renderBubble(bubble, column);
  // With a precision of 0, up to half a pixel of difference passes.
  expect(box().width).toBeCloseTo(width, 0);
});

test("a settled bubble mounts without measuring or moving", async () => {
  // The spies must be in place before the render, as it is the mount itself that may not measure.
  const measures = [
    vi.spyOn(window, "getComputedStyle"),
    vi.spyOn(Element.prototype, "getBoundingClientRect"),
  ];
  onTestFinished(() => void vi.restoreAllMocks());
  await renderBubble(
    <MessageBubble sender="own" written="Hello" edited readState="read">
      Hello
    </MessageBubble>,
  );
  for (const measure of measures) expect(measure).not.toHaveBeenCalled();
  expect(document.getAnimations()).toEqual([]);
});

test("a streaming bubble glides after its text, which stays where it will settle", async () => {
  const animations = holdAnimations();
  // Text that grows has no `written` yet; it is passed with the final render, as when a stream
  // ends.
  const answer = (text: string, grows: boolean) => (
    <MessageBubble sender="other" grows={grows} written={grows ? undefined : text}>
      <span>{text}</span>
    </MessageBubble>
  );
  const { show, box, bubble } = await renderBubble(answer("The", true));
  // An inline span has one rectangle for each line, so these show both where the text wraps and
  // where it stands. `toJSON` makes plain values that can be compared.
  const lines = () =>
    [...(bubble().querySelector("span")?.getClientRects() ?? [])].map((line) => line.toJSON());
  animations.finish();

  await show(answer(LONG, true));
  const streamedLines = lines();
  expect(streamedLines.length).toBeGreaterThan(2);
  // At the start of the glide the bubble still has the height of one line, 36, though the text
  // inside is already laid out in full.
  animations.seek(0);
  expect(box().height).toBeCloseTo(36, 0);
  animations.seek(100);
  const halfway = box().height;
  expect(halfway).toBeGreaterThan(40);
  // The bubble is midway, yet no line has moved or wrapped anew.
  expect(lines()).toEqual(streamedLines);

  // The stream ends in the middle of a glide. The next step has to start from the height on
  // screen, not from either end of the step before.
  await show(answer(LONG, false));
  animations.seek(0);
  expect(box().height).toBeCloseTo(halfway, 0);
  animations.finish();
  const lastStep = box().toJSON();
  // A finished step holds its last frame until the sizer rests and cancels it, which happens in an
  // event, hence the poll. The box must not change when the held size gives way to the natural
  // one.
  await expect.poll(() => bubble().getAnimations({ subtree: true })).toEqual([]);
  expect([box().toJSON(), lines()]).toEqual([lastStep, streamedLines]);
});

test("an edit glides from the old size, and jumps under reduced motion", async () => {
  const animations = holdAnimations();
  const message = (text: string) => (
    <MessageBubble sender="own" written={text}>
      {text}
    </MessageBubble>
  );
  const { show, box } = await renderBubble(message("One"));
  await show(message("One\nTwo"));
  // One line is 36 high and each further line adds 20, so the edits lead to 56 and then 76.
  expect(box().height).toBeCloseTo(36, 0);
  animations.finish();
  expect(box().height).toBe(56);

  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  await show(message("One\nTwo\nThree"));
  // Nothing is finished by hand here: without a duration, the new size stands at once.
  expect(box().height).toBe(76);
});

test("the badge lines up with the last piece", async () => {
  // The piece above is 300 wide and the bubble around "Look" narrower, so the badge can't simply
  // follow the stack's edge.
  const { container, box } = await renderBubble(
    <MessageBubble sender="own" above={<div style={{ width: 300 }} />} badge={<b>1</b>}>
      Look
    </MessageBubble>,
  );
  // A precision of -0.3 allows a difference of 10^0.3 / 2, about one pixel.
  expect(container.querySelector("b")?.getBoundingClientRect().left).toBeCloseTo(box().left, -0.3);
});

test("every text on an own bubble can be read, in every theme", async () => {
  const themes = ["light", "dark"].flatMap((scheme) =>
    THEME_HUES.flatMap((hue) => THEME_FINISHES.map((finish) => ({ scheme, hue, finish }))),
  );
  // Every theme is nested in a yellow, glossy one, so its own style has to win over what it would
  // inherit. The spans stay empty, as only their computed colours are read.
  const { container } = await render(
    <div style={themeAppearanceStyle({ hue: "yellow", finish: "glossy" })}>
      {themes.map(({ scheme, hue, finish }) => (
        <div
          key={scheme + hue + finish}
          style={{ colorScheme: scheme, ...themeAppearanceStyle({ hue, finish }) }}
        >
          <p className={THEME_SURFACE_STYLES.own} title={`${scheme} ${hue} ${finish}`}>
            {["ink", "secondary", "tertiary", "accent"].map((token) => (
              <span key={token} style={{ color: `var(--color-${token})`, background: "var(--sheen)" }} />
            ))}
          </p>
        </div>
      ))}
    </div>,
  );

  const faint = [...container.querySelectorAll("span")].flatMap((text) => {
    const surface = text.parentElement as HTMLElement;
    const fill = getComputedStyle(surface).backgroundColor;
    const { color, backgroundColor: sheen } = getComputedStyle(text);
    const ink = luminance(color);
    // The contrast is that of WCAG, the lighter luminance over the darker, each raised by 0.05:
    // black on white gives 1.05 / 0.05 = 21. It is taken on the bare fill and on the fill under
    // the sheen, and the worse one counts.
    const contrasts = [luminance(fill), luminance(fill, sheen)].map(
      (ground) => (Math.max(ink, ground) + 0.05) / (Math.min(ink, ground) + 0.05),
    );
    // A failing pair returns its theme's title and both values, so the failed assertion names the
    // theme.
    return Math.min(...contrasts) < 4.5 ? [`${surface.title}: ${contrasts}`] : [];
  });
  expect(faint).toEqual([]);
});

async function renderBubble(content: ReactNode, width = 600) {
  const inColumn = (children: ReactNode) => (
    <div style={{ width, containerType: "inline-size" }}>{children}</div>
  );
  // Strict Mode mounts effects twice, so one that doesn't clean up after itself shows here.
  const { container, rerender } = await render(inColumn(content), { wrapper: StrictMode });
  await afterPaint();
  // Looked up on each call, so it holds even if a render replaces the element.
  const bubble = () => container.querySelector("[data-look]") as Element;
  return {
    container,
    bubble,
    box: () => bubble().getBoundingClientRect(),
    async show(next: ReactNode) {
      await rerender(inColumn(next));
      await afterPaint();
    },
  };
}

/** Of colours painted over each other. */
function luminance(...colors: string[]): number {
  // Painting on one pixel lets the browser parse any CSS colour and blend translucent ones. The
  // order counts: the first colour lies at the bottom.
  const canvas = new OffscreenCanvas(1, 1).getContext("2d") as OffscreenCanvasRenderingContext2D;
  for (const color of colors) {
    canvas.fillStyle = color;
    canvas.fillRect(0, 0, 1, 1);
  }
  // Turns the sRGB bytes into linear light, as the weights below expect. The fourth byte, alpha,
  // is dropped.
  const [red = 0, green = 0, blue = 0] = [...canvas.getImageData(0, 0, 1, 1).data]
    .map((byte) => byte / 255)
    .map((value) => (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
