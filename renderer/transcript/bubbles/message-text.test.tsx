/*
 * Renders `MessageText` in a real browser and checks what a reader would notice: that characters
 * keep their places while an answer streams and settles, which words fade in, and how links, code,
 * tables, mentions and lone emoji behave. `Message` supplies the column and contexts that the
 * component reads. `places` records the position of each character, and `expectUnmoved` compares
 * two such records, so a test takes one, renders again and takes another. Several tests replace
 * browser functions and restore them when they finish.
 */
import axe from "axe-core";
import type { ComponentProps } from "react";
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import "@/renderer/design/foundation/tokens/tokens.css";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { RowArrivalContext } from "@/renderer/transcript/motion/row-contexts";
import { RICH_ANSWERS } from "@/renderer/transcript/rich-text/testing/rich-answers";
import { type ThreadPeople, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { MessageText } from "./message-text";

type Props = Partial<ComponentProps<typeof MessageText>> &
  Readonly<{ text: string; people?: ThreadPeople; arrives?: boolean }>;

/**
 * The props are spread after `sender`, so a test can still pass `sender="own"`. The column is a
 * size container of 600, the width that the overflow test below relies on.
 */
function Message({ people, arrives = false, ...props }: Props) {
  return (
    <div style={{ inlineSize: 600, containerType: "inline-size" }}>
      <ThreadPeopleContext value={people}>
        <RowArrivalContext value={arrives}>
          <MessageText sender="other" {...props} />
        </RowArrivalContext>
      </ThreadPeopleContext>
    </div>
  );
}

const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
/**
 * `:is` keeps a list such as "img, iframe" inside the message; without it, only the first selector
 * would be scoped.
 */
const inText = (selector: string) => all(`[data-message-text] :is(${selector})`);

/** Where every character stands, to the pixel. */
function places(): string[] {
  // Only the first message in the page is read, or the whole body where there is none.
  const [text = document.body] = all("[data-message-text]");
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  const found: string[] = [];
  const range = new Range();
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    // The pattern has no `u` flag, so it steps through UTF-16 units, the same units in which a
    // range counts its offsets. Whitespace is skipped, as it may collapse at the end of a line.
    for (const { 0: character, index } of (node.nodeValue ?? "").matchAll(/\S/g)) {
      range.setStart(node, index);
      range.setEnd(node, index + 1);
      const { x, y } = range.getBoundingClientRect();
      found.push(`${character} ${x} ${y}`);
    }
  }
  return found;
}

/** Cutting text into elements rounds their edges by fractions of a pixel. */
function expectUnmoved(before: readonly string[], now: readonly string[]) {
  // Without this, an empty record would pass as unmoved.
  expect(before.length).toBeGreaterThan(0);
  // The records are compared by index. A character that is now missing counts as moved, but
  // further ones at the end are ignored, so text may be added after what was recorded.
  const moved = before.filter((place, index) => {
    // An entry such as "T 12 30" splits into the character, x and y. The character must be the
    // same, and neither x nor y may differ by more than a pixel.
    const [was, is] = [place.split(" "), now[index]?.split(" ") ?? []];
    return was[0] !== is[0] || [1, 2].some((axis) => Math.abs(Number(was[axis]) - Number(is[axis])) > 1);
  });
  expect(moved).toEqual([]);
}

// The setting outlives a single render, so it would leak into the next test.
afterEach(() => forceReducedMotion(false));

test.each(Object.entries(RICH_ANSWERS))(
  "streamed %s stay where they are when they settle",
  async (_, text) => {
    // With motion reduced, positions are measured at rest and not in the middle of a glide.
    forceReducedMotion(true);
    const screen = await render(<Message text="" isPartial />, { wrapper: ToastProvider });
    // The bound lies one step past the end, so the last slice holds the whole text: for 20
    // characters the lengths are 7, 14 and 21. Steps of 7 also cut through markdown marks, as a
    // stream may.
    for (let length = 7; length < text.length + 7; length += 7) {
      await screen.rerender(<Message text={text.slice(0, length)} isPartial />);
    }
    const streamed = places();
    await screen.rerender(<Message text={text} written={text} />);
    const settled = places();
    expectUnmoved(streamed, settled);

    // A new key mounts the message afresh, as if opened from the history. It must look just like
    // the one that was streamed.
    await screen.rerender(<Message key="opened later" text={text} />);
    expectUnmoved(settled, places());
  },
);

test("finished paragraphs keep their places and their selection while a table arrives and the answer ends", async () => {
  const first = "A paragraph that is long enough to wrap in its bubble, ".repeat(4);
  const screen = await render(<Message text={first} isPartial />);
  const before = places();
  // A selection lives in the DOM nodes, so it is lost if the paragraph is built anew rather than
  // kept.
  getSelection()?.selectAllChildren(inText("p")[0] as Node);

  const text = `${first}\n\n${RICH_ANSWERS.table}`;
  await screen.rerender(<Message text={text} isPartial />);
  await screen.rerender(<Message text={text} />);
  // The table comes after the recorded paragraph, so its characters don't enter the comparison.
  expectUnmoved(before, places());
  expect(getSelection()?.toString().trim()).toBe(first.trim());
});

test("only words that arrive fade in, one after another, and none under reduced motion", async () => {
  const animate = vi.spyOn(Element.prototype, "animate");
  onTestFinished(() => animate.mockRestore());
  // Vitest keeps the arguments and the `this` of each call in two parallel lists, so the index of
  // a call finds the element that was animated.
  const faded = () =>
    animate.mock.calls.flatMap(([, timing], call) => {
      const element = animate.mock.contexts[call] as Element;
      const { delay = 0 } = timing as KeyframeAnimationOptions;
      return element.matches("[data-word]") ? [{ word: element.textContent.trim(), delay }] : [];
    });

  const screen = await render(<Message text={"Old words.\n\nHalf a "} isPartial />);
  await screen.rerender(<Message text={"Old words.\n\nHalf a **new line** unfini"} isPartial />);
  // Neither the words of the first render nor "unfini", which may still grow, are expected to
  // fade. Pieces that are blank once trimmed are left out.
  await expect
    .poll(() =>
      faded()
        .map(({ word }) => word)
        .filter(Boolean),
    )
    .toEqual(["new", "line"]);
  const [one, two] = faded().filter(({ word }) => word);
  // Each word starts 40 milliseconds after the one before it.
  expect((two?.delay ?? 0) - (one?.delay ?? 0)).toBeCloseTo(40);

  animate.mockClear();
  forceReducedMotion(true);
  // The rest of the answer does bring new words, so an empty list shows that the setting
  // suppressed their fades.
  await screen.rerender(<Message text={"Old words.\n\nHalf a **new line** unfinished no more"} />);
  expect(faded()).toEqual([]);
});

test("words that come faster than anyone reads show without a fade", async () => {
  const screen = await render(<Message text="Go " isPartial />);
  const animate = vi.spyOn(Element.prototype, "animate");
  // The clock stands still, so the first three updates all arrive at the same moment, however long
  // rendering takes.
  const clock = vi.spyOn(performance, "now").mockReturnValue(0);
  onTestFinished(() => void vi.restoreAllMocks());
  // The count is that of all words so far, so each call adds only the difference to the last.
  // Clearing the spy limits the result to that update.
  const fadedAfter = async (count: number) => {
    animate.mockClear();
    await screen.rerender(<Message text={`Go ${"on ".repeat(count)}`} isPartial />);
    return animate.mock.contexts.filter((element) => (element as Element).matches("[data-word]")).length;
  };

  // The calls run in order: 30 words fade, the next 70 come too fast, and so does the single one
  // after them.
  expect([await fadedAfter(30), await fadedAfter(100), await fadedAfter(101)]).toEqual([30, 0, 0]);
  // Nor are the words before still on their way, as a gap in front of these.
  expect(inText("[data-word]").flatMap((word) => word.getAnimations())).toEqual([]);
  // A second later the backlog no longer counts, and one new word fades again.
  clock.mockReturnValue(1000);
  expect(await fadedAfter(102)).toBe(1);
});

test("hostile text loads and runs nothing, and line breaks are kept", async () => {
  const text = `<img src=x onerror="alert(1)"><iframe src="https://a.example"></iframe>\n[run](javascript:alert(1))\n![pixel](https://a.example/p.png "bank.example")`;
  await render(<Message text={text} />);
  expect(inText("img, iframe, script")).toEqual([]);
  // The `javascript:` target yields no link at all, while its label stays as text. An image turns
  // into a link to its address.
  expect(inText("a").every((link) => link.getAttribute("href")?.startsWith("https://a.example"))).toBe(true);
  // The tooltip puts the real address before the title that the message claims.
  await expect
    .element(page.getByRole("link", { name: "pixel" }))
    .toHaveAttribute("title", "https://a.example/p.png\nbank.example");
  // biome-ignore lint/performance/useDomNodeTextContent: the line breaks must be drawn, not only be there
  expect(inText("p")[0]?.innerText).toMatch(/^<img src=x .*\nrun\npixel$/);
});

test("where nobody reads markdown, each line has its own direction", async () => {
  await render(<Message isPlain text={"See you!\n\nתודה!"} />);
  // The last "!" ends the Hebrew line. Read from right to left, it stands to the left of the
  // letters, so its x is the smaller one. A character that isn't found gives NaN, which fails the
  // comparison.
  const [sign = 0, letter = 0] = ["!", "ת"].map((character) => {
    const place = places().findLast((each) => each.startsWith(character));
    return Number(place?.split(" ")[1]);
  });
  expect(sign).toBeLessThan(letter);
});

test("code gets its colours in place, in others’ messages only, and is copied whole", async () => {
  // A long block, so that colouring and copying are tried on more than a few lines.
  const code = `/* sum */\n${'const sum = add(1, "two");\n'.repeat(300)}return sum;`;
  const text = `\`\`\`ts\n${code}\n\`\`\``;
  const screen = await render(
    <>
      <Message text={text} />
      <Message text={"```ts\nconst own = 1;\n```"} sender="own" />
      <Message text={"```nonesuch\nconst unknown = 1;\n```"} />
      <Message text={"```ts\nclass Last {}\n```"} />
    </>,
    { wrapper: ToastProvider },
  );
  // Taken before the colours arrive, to show that they shift nothing.
  const plain = places();
  // The last block is the sign that colouring is done. Only then does a block without tokens mean
  // that it stays plain.
  await expect.poll(() => inText("[data-token=title]").at(-1)?.textContent).toBe("Last");
  expectUnmoved(plain, places());
  // In order: a known language, the viewer's own message, an unknown language, and a known one
  // again.
  expect(inText("pre").map((pre) => !!pre.querySelector("[data-token]"))).toEqual([true, false, false, true]);
  expect(inText("[data-language]").map((block) => block.dataset.language)).toContain("nonesuch");
  // The tokens split the code into elements, but joined together they must give back every
  // character.
  expect(inText("pre")[0]?.textContent).toBe(code);

  const writeText = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  onTestFinished(() => writeText.mockRestore());
  await screen.getByRole("button", { name: "Copy" }).first().click();
  await expect.element(screen.getByRole("button", { name: "Copied" })).toBeVisible();
  expect(writeText).toHaveBeenCalledExactlyOnceWith(code);

  // Moving the pointer off the button brings back its first label, so the refused copy starts from
  // a clean state.
  await userEvent.hover(inText("pre")[0] as HTMLElement);
  await expect.element(screen.getByRole("button", { name: "Copied" })).not.toBeInTheDocument();
  // When the clipboard refuses, a notice appears and the button must not claim success.
  writeText.mockRejectedValue(new DOMException("Denied", "NotAllowedError"));
  const copy = screen.getByRole("button", { name: "Copy" }).first();
  await pressAndSee(copy, page.getByRole("alert").getByText("The text couldn’t be copied."));
  expect(screen.getByRole("button", { name: "Copied" }).query()).toBeNull();
});

test("code that goes on after a copy isn't said to be copied", async () => {
  const writeText = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  onTestFinished(() => writeText.mockRestore());
  const screen = await render(<Message text={"```\nfirst();\nsec"} isPartial />, { wrapper: ToastProvider });
  await screen.getByRole("button", { name: "Copy" }).click();
  await expect.element(screen.getByRole("button", { name: "Copied" })).toBeVisible();
  // The copied text is now only a part of the block, so the confirmation has to go.
  await screen.rerender(<Message text={"```\nfirst();\nsecond();\n```"} />);
  await expect.element(screen.getByRole("button", { name: "Copied" })).not.toBeInTheDocument();
});

test("wide tables and code show that they go on, and scroll inside the bubble, by keyboard too", async () => {
  // Thirty columns and sixty words are far wider than the column of 600, so both blocks have to
  // scroll.
  const text = `|${"heading|".repeat(30)}\n|${"-:|".repeat(30)}\n\n\`\`\`\n${"wide ".repeat(60)}\n\`\`\`\n\n- [x] milk\n- [ ] eggs`;
  const screen = await render(<Message text={text} />, { wrapper: ToastProvider });
  for (const name of ["Table", "Code"]) {
    const scroller = screen.getByRole("group", { name }).element() as HTMLElement;
    expect(scroller.getBoundingClientRect().right).toBeLessThan(600);
    // Scrolling by arrow keys needs the focus, which a plain element takes only with a `tabindex`.
    await expect.element(scroller).toHaveAttribute("tabindex", "0");
    await expect.poll(() => getComputedStyle(scroller).getPropertyValue("--scroll-fade-end")).toBe("24px");
    scroller.focus();
    await userEvent.keyboard("{ArrowRight}");
    await expect.poll(() => scroller.scrollLeft).toBeGreaterThan(0);
  }
  // The state of a task is there as text, not only as a drawn box.
  expect(inText("li").map((item) => item.textContent)).toEqual(["Done: milk", "To do: eggs"]);
  expect((await axe.run(screen.container)).violations).toEqual([]);
});

test("mentions open profiles and show cards, the assistant’s does neither, and the viewer’s stands out", async () => {
  const members = [
    { id: "me", username: "mia" },
    { id: "ann", username: "ann", displayName: "Ann Lee" },
    { id: "impostor", username: "Vesk" },
  ];
  const onOpenProfile = vi.fn();
  const people: ThreadPeople = {
    viewerId: "me",
    members: new Map(members.map((member) => [member.id, member])),
    isGroup: true,
    resolvesMentions: true,
    onOpenProfile,
  };
  const text = "@ann @mia @vesk @nobody";
  // Gives the element's name and whether it carries `data-self`, which marks the viewer.
  const drawn = () => inText("[data-mention]").map((each) => [each.localName, "self" in each.dataset]);

  const screen = await render(<Message text={text} people={people} mentions="unresolved" />);
  expect(drawn()).toEqual([
    ["button", false],
    ["button", true],
    ["span", false],
  ]);
  const ann = screen.getByRole("button", { name: "Ann Lee (@ann)" });
  await ann.hover();
  await expect.element(page.getByText("Ann Lee")).toBeVisible();
  await ann.click();
  expect(onOpenProfile).toHaveBeenCalledExactlyOnceWith({ userId: "ann", username: "ann" });

  // The same text and members, but in a thread that doesn't resolve mentions, draw none.
  await screen.rerender(
    <Message text={text} people={{ ...people, resolvesMentions: false }} mentions="unresolved" />,
  );
  expect(drawn()).toEqual([]);
});

// The last two columns are the expected look and the number of flying copies. Five fly for an
// unedited emoji that arrives. An edit keeps the large look without a burst, while a quote or a
// running stream puts the emoji into an ordinary bubble.
test.each<[string, Partial<Props>, string, number]>([
  ["that arrives", { arrives: true }, "emoji", 5],
  ["from the history", {}, "emoji", 0],
  ["that was edited", { arrives: true, edited: true }, "emoji", 0],
  ["with a quote", { arrives: true, quote: "Well?" }, "bubble", 0],
  ["that still streams", { arrives: true, isPartial: true }, "bubble", 0],
])("an emoji %s", async (_, props, look, copies) => {
  await render(<Message text="🎉" {...props} />);
  expect(all("[data-message-text]")[0]?.closest<HTMLElement>("[data-look]")?.dataset.look).toBe(look);
  expect(all("[data-emoji]")).toHaveLength(copies);
});
