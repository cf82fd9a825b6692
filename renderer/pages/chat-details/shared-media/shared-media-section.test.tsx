/*
 * Mounts the whole section in a browser, in a box 500 pixels high, and drives it by scrolling,
 * pressing and keys. Page plays the data source: its counter of requests decides whether more
 * pictures exist or the last request failed. The tests cover what is drawn, when more is asked
 * for, where the tabs stay and where the focus goes.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { SharedMediaItem, SharedMediaKind } from "@/renderer/chat/model/shared-media";
import { accessibilityFaults } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { attachment, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import { SharedMediaSection } from "./shared-media-section";
import type { SharedMediaKindState } from "./shared-media-view";

/**
 * Puts each file into a message of its own, with the file's id as the message's.
 */
const item = (file: MessageAttachment): SharedMediaItem => ({
  messageId: file.id,
  createdAt: new Date(2026, 4, 7),
  attachments: [file],
  gifs: [],
});
/**
 * Numbered from 1, so that a name tells the place in the list.
 */
const pictures = (count: number) =>
  Array.from({ length: count }, (_, index) => item(attachment(`picture ${index + 1}`)));

/**
 * A kind that has been read and has nothing more to come, unless the fields say otherwise.
 */
const loaded = (items: readonly SharedMediaItem[], fields: Partial<SharedMediaKindState> = {}) => ({
  items,
  failed: false,
  loading: false,
  hasMore: false,
  loadingMore: false,
  moreFailed: false,
  ...fields,
});

/**
 * Taller than the 500 pixel box, so no row is in sight until the test scrolls.
 */
const HEADER_PX = 600;

type PageProps = Readonly<{ count: number; isReading?: boolean; onLoad(kind: SharedMediaKind): void }>;

/** The next page of pictures fails when it is first asked for. */
function Page({ count, isReading, onLoad }: PageProps) {
  // Made once, so the items keep their identity when the page renders again.
  const [items] = useState(() => pictures(count));
  // At 0 there is more to load, at 1 the request has failed, and at 2 it is over with nothing
  // left. A retry counts as a request too, so it leads from 1 to 2.
  const [asked, setAsked] = useState(0);
  function loadMore(kind: SharedMediaKind) {
    onLoad(kind);
    setAsked(asked + 1);
  }
  return (
    <main
      style={{ display: "flex", flexDirection: "column", blockSize: 500, background: "var(--color-canvas)" }}
    >
      <SharedMediaSection
        header={<div style={{ blockSize: HEADER_PX }}>Details</div>}
        inputs={{
          media: loaded(items, { hasMore: asked < 2, moreFailed: asked === 1, loading: isReading === true }),
          files: loaded([item(attachment("list.txt", { mimeType: "text/plain" }))]),
          links: loaded([]),
          groups: [],
          participants: new Map(),
          loadMore,
          // Only for a failure of everything; the button in these tests goes through loadMore.
          retry() {},
        }}
        viewerId="me"
        openThread={() => {}}
      />
    </main>
  );
}

const tab = (name: string) => page.getByRole("radio", { name });
/**
 * Exact, since "picture 1" would otherwise also match "picture 10" and the rest.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Counts elements in the page, not the items that were given.
 */
const drawn = () => page.getByRole("listitem").all().length;
const tabsTop = () => page.getByRole("radiogroup").element().getBoundingClientRect().top;

async function open(count: number, isReading?: boolean) {
  await page.viewport(480, 500);
  // Without motion, positions can be measured straight after a step. It is a global switch, so it
  // is turned back when the test ends.
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  const onLoad = vi.fn();
  const { screen } = await showMedia(<Page {...{ count, isReading, onLoad }} />);
  // From the header up through the column to the element that scrolls.
  const scroller = page.getByText("Details").element().parentElement?.parentElement;
  if (!scroller) throw new Error("There is no scroller");
  // Rendering without isReading ends the reading while the page keeps its state.
  return { onLoad, scroller, endReading: () => screen.rerender(<Page {...{ count, onLoad }} />) };
}

test("only rows near the view are drawn, with the one that has the focus, and the end asks once", async () => {
  const { onLoad, scroller } = await open(3_000);
  await expect.element(button("picture 1")).toBeInTheDocument();
  scroller.scrollTop = HEADER_PX;
  expect(await accessibilityFaults()).toEqual([]);
  // Held on purpose by a row near the top, which is then scrolled far out of view.
  (button("picture 2").element() as HTMLElement).focus();

  scroller.scrollTop = scroller.scrollHeight;
  await expect.element(button("picture 3000")).toBeInTheDocument();
  // Out of 3,000, and the focused row is among those counted.
  expect(drawn()).toBeLessThan(40);
  expect(document.activeElement).toBe(button("picture 2").element());
  // Moving the focus away releases the row, and it goes.
  await userEvent.keyboard("{Tab}");
  await expect.element(button("picture 2")).not.toBeInTheDocument();

  await expect.element(page.getByRole("alert")).toBeVisible();
  // Reaches the end a second time after the failure. That must not ask again by itself; only the
  // button may.
  scroller.scrollTop -= 100;
  scroller.scrollTop = scroller.scrollHeight;
  // Two frames give an unwanted request the time to show up.
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  expect(onLoad.mock.calls).toEqual([["media"]]);
  await button("Try again").click();
  expect(onLoad).toHaveBeenCalledTimes(2);
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  // The pressed button is gone by now, and the focus would have dropped to the body had it not
  // been moved first.
  await expect.poll(() => document.activeElement).not.toBe(document.body);
});

// Three pictures lie wholly below the header, so the end of the rows is near from the start and
// still doesn't count until they come into view.
test("nothing is asked for before the person has seen a row", async () => {
  const { onLoad, scroller } = await open(3);
  await expect.element(button("picture 1")).toBeInTheDocument();
  expect(onLoad).not.toHaveBeenCalled();
  scroller.scrollTop = HEADER_PX;
  await expect.poll(() => onLoad.mock.calls).toEqual([["media"]]);
});

test("an end that was seen while its rows were read again asks for more after that", async () => {
  const { onLoad, scroller, endReading } = await open(3, true);
  await expect.element(button("picture 1")).toBeInTheDocument();
  scroller.scrollTop = HEADER_PX;
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  expect(onLoad).not.toHaveBeenCalled();
  // No scrolling happens in between, so the end of the reading alone must set off the request.
  await endReading();
  await expect.poll(() => onLoad.mock.calls).toEqual([["media"]]);
});

test("below the header, another tab begins under the tabs, however short it is", async () => {
  const { scroller } = await open(300);
  await expect.element(tab("Media")).toBeChecked();
  // Well past the header, where the tabs are already held at the top.
  scroller.scrollTop = 5_000;
  const pinnedTop = tabsTop();
  // Goes from long to short, back, and to short again, so the minimum height is tried in both
  // directions.
  for (const name of ["Files", "Media", "Files"]) {
    await tab(name).click({ force: true });
    await expect
      .element(page.getByRole("button", { name: name === "Files" ? "list.txt" : "picture 1" }).first())
      .toBeVisible();
    expect(tabsTop()).toBe(pinnedTop);
  }
});

test("the viewer leafs through all pictures from the one that was pressed", async () => {
  const { scroller } = await open(900);
  scroller.scrollTop = 10_000;
  await expect.element(button("picture 200")).toBeInTheDocument();
  const shown = (name: string) => page.getByRole("dialog").getByRole("img", { name });
  // Far down the list, so the gallery's place must come from all rows and not from the drawn ones.
  await button("picture 200").click();
  await expect.element(shown("picture 200")).toBeVisible();
  await expect.element(page.getByRole("dialog")).toHaveFocus();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(shown("picture 201")).toBeVisible();
  // The gallery holds 900 pictures, so it can't have drawn a button for each.
  expect(page.getByRole("dialog").getByRole("button").all().length).toBeLessThan(50);
  await userEvent.keyboard("{Escape}");
  // The focus returns to the tile that was pressed, although the next picture was on show.
  await expect.element(button("picture 200")).toHaveFocus();
});
