/*
 * Draws messages in a real browser page and checks what changes once the host's detector answers:
 * addresses in text already on screen turn into links, and map cards appear below. A test builds
 * its host with `createHost`, draws the host's `message` through `showMedia`, and picks the moment
 * to call `answer`, so that it can compare the page before and after. One text parse cache is
 * shared by the messages of a host, which lets a test follow known runs through a remount or a
 * clearing.
 */
import axe from "axe-core";
import { type ComponentProps, Profiler } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { TextDetection } from "@/renderer/platform/host/system";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { MessageText } from "@/renderer/transcript/bubbles/message-text";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import { addressOf, drawing, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import {
  createTextParseCache,
  TextParseCacheContext,
} from "@/renderer/transcript/rich-text/text-parse-cache";

/** A host that finds numbered streets, and holds its answers back until `answer`. */
function createHost() {
  // One gate serves every call of the detector. Once it is open it stays open, so a test may call
  // `answer` before it draws anything.
  const gate = Promise.withResolvers<void>();
  const textDetector = vi.fn<TextDetection>(async (text) => {
    await gate.promise;
    // Repeats are reported as often as they are written: "1 Elm St, 1 Elm St" gives two equal
    // runs, and it is up to the code under test to merge them.
    return [...text.matchAll(/\d+ \w+ St/g)].map(([street]) => ({ kind: "address", text: street }));
  });
  const mapPictures = (place: string) => ({
    light: addressOf(`${place} light`),
    dark: addressOf(`${place} dark`),
  });
  const mapsApp = createObservableValue<"apple" | "google">("google");
  const host = { textDetector, mapPictures, openMaps: vi.fn(), mapsApp };
  const cache = createTextParseCache();
  // The key sits on the message, inside the providers: another key mounts a new message while the
  // cache around it stays the same.
  const message = (props: Omit<ComponentProps<typeof MessageText>, "sender">, key?: string) => (
    <div style={{ inlineSize: 400, containerType: "inline-size" }}>
      <HostCapabilitiesProvider {...host}>
        <TextParseCacheContext value={cache}>
          <MessageText key={key} sender="other" {...props} />
        </TextParseCacheContext>
      </HostCapabilitiesProvider>
    </div>
  );
  return { ...host, cache, message, answer: gate.resolve };
}

const links = () => [...document.links].map(({ textContent }) => textContent);
/**
 * A card is known by its map button, which holds the pictures and has the address as its label.
 * The directions button holds no picture, so no card counts twice.
 */
const cards = () => [...document.querySelectorAll("button:has(img)")].map(({ ariaLabel }) => ariaLabel);

/** The x and y of every character, one after the other. */
function coordinates(text: Element): number[] {
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  const found: number[] = [];
  const range = new Range();
  // Goes by text nodes and not by elements, so the list keeps its length and order when a link
  // splits a text in two. Only then can positions be compared index by index.
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    for (const { index } of (node.nodeValue ?? "").matchAll(/\S/g)) {
      range.setStart(node, index);
      range.setEnd(node, index + 1);
      const { x, y } = range.getBoundingClientRect();
      found.push(x, y);
    }
  }
  return found;
}

test("every address is a link, and the first two get a card that opens the maps app", async () => {
  const { message, answer, openMaps, mapsApp } = createHost();
  const text = "1 Elm St, 1 Elm St, 2 Oak St or 3 Ash St";
  const { screen } = await showMedia(message({ text, below: <i data-testid="below" /> }));
  const below = page.getByTestId("below").element();
  answer();
  // Four mentions of three places give two cards: the repeated street counts once, and the third
  // place is over the limit.
  await expect.poll(cards).toEqual(["1 Elm St", "2 Oak St"]);
  expect(links()).toEqual(["1 Elm St", "1 Elm St", "2 Oak St", "3 Ash St"]);
  // The cards have come in above what was already below the text.
  expect(below.parentElement?.lastElementChild).toBe(below);
  expect((await axe.run(screen.container)).violations).toEqual([]);
  // The logos follow a change of the maps app while the cards are on screen, one for each card.
  mapsApp.set("apple");
  await expect.poll(() => document.querySelectorAll("img[src*=apple-maps]").length).toBe(2);

  // The link, the map and the button all end in `openMaps`. The last directions button belongs to
  // the second card, hence Oak St.
  await page.getByRole("link", { name: "3 Ash St" }).click();
  await page.getByRole("button", { name: "1 Elm St" }).click();
  await page.getByRole("button", { name: "Directions" }).last().click();
  expect(openMaps.mock.calls.flat()).toEqual([
    { kind: "place", address: "3 Ash St" },
    { kind: "place", address: "1 Elm St" },
    { kind: "directions", address: "2 Oak St" },
  ]);
});

test("a map that can't be drawn takes its card away", async () => {
  const { message, answer } = createHost();
  answer();
  // Only the dark picture of the first place is broken. That is enough to lose the card, since a
  // map needs both colour schemes.
  await showMedia(message({ text: "1 Elm St or 2 Oak St" }), (name) =>
    name === "1 Elm St dark" ? new Blob(["no picture"], { type: "image/png" }) : drawing(),
  );
  await expect.poll(cards).toEqual(["2 Oak St"]);
});

// In the first text the address starts inside bold and ends outside it, so its link has to cut
// through the emphasis. In the second it runs left to right amid Hebrew, where a new element could
// change the order of what is around it.
test.each([
  "We could **meet at 12** Main St tomorrow, or else at 7 Harbour St, whichever suits you.",
  "נתראה מחר meet at 12 Main St today ושלום",
])("links neither move nor fade the streamed text %j", async (text) => {
  const { message, answer, textDetector } = createHost();
  const { screen } = await showMedia(message({ text, isPartial: true }), () => undefined);
  // A text that is still streaming isn't sent to the detector; the same text is once it has
  // finished.
  expect(textDetector).not.toHaveBeenCalled();
  await screen.rerender(message({ text }));
  const element = screen.container.querySelector("[data-message-text]") ?? document.body;
  // Waits for the animations of the streamed text to end, or they would move the characters
  // between the two measurements.
  await expect.poll(() => document.getAnimations()).toEqual([]);
  const before = coordinates(element);

  const animate = vi.spyOn(Element.prototype, "animate");
  answer();
  await expect.poll(links).toContain("12 Main St");
  // Read before the spy is restored, because restoring also forgets its calls.
  const animated = animate.mock.calls.length;
  animate.mockRestore();
  expect(animated).toBe(0);
  // Cutting text into elements rounds their edges by fractions of a pixel.
  const shifts = coordinates(element).map((value, index) => Math.abs(value - (before[index] ?? 0)));
  expect(Math.max(...shifts)).toBeLessThan(1);
});

test("a row that comes back has its links at once, and keeps them when the cache forgets", async () => {
  const { message, answer, textDetector, cache } = createHost();
  const text = "At **12 Main St**";
  answer();
  const { screen } = await showMedia(message({ text }));
  await expect.poll(links).toEqual(["12 Main St"]);
  // The new key mounts the row afresh. From here on nothing polls, so the links have to come from
  // the first render, out of the cache.
  await screen.rerender(message({ text }, "again"));
  cache.detected.clear();
  await screen.rerender(message({ text, edited: true }, "again"));
  // The detector was asked once in all, and with the plain text, without the stars of the bold.
  expect([links(), textDetector.mock.calls]).toEqual([["12 Main St"], [["At 12 Main St"]]]);
});

test("a text in which nothing is found isn't drawn again", async () => {
  const { message, answer } = createHost();
  const onRender = vi.fn();
  await showMedia(
    <>
      <Profiler id="plain" onRender={onRender}>
        {message({ text: "Nothing here" })}
      </Profiler>
      {message({ text: "12 Main St" })}
    </>,
  );
  // Forgets the renders of mounting, so that only those caused by the answer count.
  onRender.mockClear();
  answer();
  // Both messages wait at the same gate, so the card of the second shows that the answers have
  // come through.
  await expect.poll(cards).toEqual(["12 Main St"]);
  expect(onRender).not.toHaveBeenCalled();
});
