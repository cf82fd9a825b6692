/*
 * Checks in a real browser what a person sees and what assistive technology is told while content
 * changes: the cross-fade, the morphing letters and the preview card. Each test renders once and
 * then rerenders the same screen, so that the component keeps its state and takes the path of an
 * update, not of a fresh mount. The token styles are imported for the custom properties that the
 * components' own styles build on.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import { AnimatedText } from "./animated-text";
import { FadeSwap } from "./fade-swap";
import { PreviewCard } from "./preview-card";

test("a new id fades the old content out, inert; the same id updates in place", async () => {
  // The pane duration of 100 s keeps a leaving layer in the document for as long as the assertions
  // need it.
  const swap = (id: string, text: string) => (
    <FadeSwap id={id} style={{ "--duration-pane": "100s" } as object}>
      <b>{text}</b>
    </FadeSwap>
  );
  const screen = await render(swap("a", "One"));
  // Still under "a", so the layer keeps its key and only its text changes; no leaving "One" may
  // remain.
  await screen.rerender(swap("a", "Two"));
  expect(screen.container.textContent).toBe("Two");
  await screen.rerender(swap("b", "Three"));
  // The leaving layer comes before the new one, hence "TwoThree", and it alone is inert.
  expect(screen.container.textContent).toBe("TwoThree");
  expect(screen.container.querySelector("[inert]")?.textContent).toBe("Two");

  // "a" comes back while its old layer is still leaving. Finishing the animations by hand spares
  // the 100 s, and the poll waits for the removal that follows.
  await screen.rerender(swap("a", "Back"));
  for (const animation of document.getAnimations()) animation.finish();
  await expect.poll(() => screen.container.textContent).toBe("Back");
});

test("old content doesn’t pile up where nothing is drawn", async () => {
  // Without an `id` each string is its own key, so "One" and "Two" are different layers. Under
  // `hidden` no CSS animation runs, so removal can't depend on the end of one.
  const swap = (text: string) => (
    <div hidden>
      <FadeSwap>{text}</FadeSwap>
    </div>
  );
  const screen = await render(swap("One"));
  await screen.rerender(swap("Two"));
  await expect.poll(() => screen.container.textContent).toBe("Two");
});

test("morphing text is read as a whole, and stays plain where letters would come apart", async () => {
  const texts = (text: string) => (
    <>
      <h1>
        <AnimatedText>{text}</AnimatedText>
      </h1>
      <h2 dir="rtl">
        <AnimatedText>{text}</AnimatedText>
      </h2>
      <h3>
        <AnimatedText>مرحبا</AnimatedText>
      </h3>
    </>
  );
  const screen = await render(texts("Saving"));
  // Only the morphing form holds an `aria-hidden` copy, so its presence tells which lines morph:
  // the first does, while the right-to-left heading and the Arabic text stay plain.
  const morphs = () => [...screen.container.children].map((line) => !!line.querySelector("[aria-hidden]"));
  await expect.poll(morphs).toEqual([true, false, false]);
  await screen.rerender(texts("Saved"));
  // Were the moving letters exposed beside the hidden whole, the name would hold the word twice.
  await expect.element(page.getByRole("heading", { level: 1 })).toHaveAccessibleName("Saved");
});

test("text that fits on a line stays on it while it morphs", async () => {
  const text = (words: string) => (
    <div style={{ inlineSize: 600 }}>
      <AnimatedText>{words}</AnimatedText>
    </div>
  );
  const screen = await render(text("Price held for 1 min"));
  const root = () => screen.container.querySelector("[torph-root]");
  await expect.poll(root).not.toBeNull();
  await screen.rerender(text("Price held for 59 sec, and not for longer"));
  // Collects each vertical offset that any letter takes, frame by frame. The 400 ms outlast the
  // morph's 320, so its end is covered too.
  const tops = new Set<number>();
  const end = performance.now() + 400;
  while (performance.now() < end) {
    for (const piece of root()?.querySelectorAll<HTMLElement>("[torph-item]") ?? [])
      tops.add(piece.offsetTop);
    await new Promise(requestAnimationFrame);
  }
  // An empty set fails as well, so the test can't pass by finding no pieces.
  expect([...tops]).toEqual([0]);
});

test("a document’s card leaves out what a link’s card shows", async () => {
  // The trailing spaces keep the parts apart in `textContent`, which joins neighbouring spans
  // without any.
  const card = {
    title: "Trip ",
    excerpt: "excerpt ",
    tags: ["one ", "two "],
    footer: "footer",
    image: { src: "data:,", alt: "" },
  };
  const screen = await render(<PreviewCard {...card} onClick={() => {}} />);
  expect(page.getByRole("button").element().textContent).toBe("Trip excerpt one two footer");
  await screen.rerender(<PreviewCard {...card} document />);
  // The excerpt gives way to the image, the tags are cut to the first, and the footer goes for
  // want of metadata.
  expect(screen.container.textContent).toBe("Trip one ");
  expect(page.getByRole("button").query()).toBeNull();
});
