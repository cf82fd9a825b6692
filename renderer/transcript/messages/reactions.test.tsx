/*
 * Runs the reaction features in a real browser through rendered transcript rows: picking, the
 * badge and its list, the burst, and the room that the badge takes. Most tests render rows, then
 * pass changed ones through `change` as a server update would, and check the page or the calls to
 * a mocked `onReact`. The mock changes no rows, so a test that needs the result of a reaction
 * supplies it itself. The last test calls the tint calculation directly on pixel data.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Reaction } from "@/renderer/chat/model/message";
import { dominantTint } from "./emoji-tint";
import { showRows, textRow } from "./testing/show-rows";

const article = page.getByRole("article");
/**
 * Matches the badge's spoken label in singular and plural, such as "1 reaction with 😂".
 */
const badge = page.getByRole("button", { name: /reactions? with/ });
const search = page.getByRole("combobox");
/**
 * The burst's layer is inserted as the badge's sibling, directly inside the element that carries
 * `data-place`.
 */
const bursts = () => [...document.querySelectorAll("[data-place] > [aria-hidden]")];

/**
 * Builds one message from user and emoji pairs. The pair of "me", if there is one, also becomes
 * the viewer's own reaction.
 */
const reacted = (...pairs: [userId: string, reaction: string][]) => [
  textRow("Hello", {
    reactions: pairs.map(([userId, reaction]): Reaction => ({ userId, reaction })),
    ownReaction: pairs.find(([userId]) => userId === "me")?.[1],
  }),
];

// The attribute sits on the document's root, so it would otherwise carry over into the tests that
// follow.
afterEach(() => document.documentElement.removeAttribute("data-motion"));

test("a quick reaction is set, and picking one's own removes it, however its heart is written", async () => {
  const onReact = vi.fn();
  // This heart has no variation selector, while the one in the picker does. The two must still
  // match for the second pick to count as a removal.
  await showRows({ rows: reacted(["me", "\u2764"]), actions: { onReact } });
  for (const name of ["👍", "❤️"]) {
    await article.hover();
    await page.getByRole("button", { name: "Add reaction" }).click();
    await page.getByRole("menuitemcheckbox", { name }).click();
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  }
  // The rows never change, so the heart is still the viewer's own at the second pick, which
  // therefore reports undefined.
  expect(onReact.mock.calls).toEqual([
    ["m1", "👍"],
    ["m1", undefined],
  ]);
});

test("the emojis stay under the hand while news moves their message", async () => {
  const rowOf = (key: string) => textRow(key, { key, messageId: key });
  const rows = [rowOf("one")];
  const { change } = await showRows({ rows, actions: { onReact: vi.fn() } });
  const message = page.getByText("one", { exact: true });
  const topOf = (element: Element | null) => element?.getBoundingClientRect().top;
  // Adds a row above the message and checks that the message moved while the popup did not. The
  // first check matters, because a popup that stays put proves nothing if its message stayed too.
  async function expectToStay(popup: Element) {
    const place = popup.parentElement;
    const before = { popup: topOf(place), message: topOf(message.element()) };
    // The length grows with each call, so the new keys differ: "news 1", then "news 2".
    rows.unshift(rowOf(`news ${rows.length}`));
    await change({ rows: [...rows] });
    // The scroll event and the three frames give a popup that follows its anchor the chance to
    // move before it is measured.
    window.dispatchEvent(new Event("scroll"));
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    expect(topOf(message.element())).not.toBe(before.message);
    expect(topOf(place)).toBe(before.popup);
  }

  await message.hover();
  await page.getByRole("button", { name: "Add reaction" }).click();
  await expectToStay(page.getByRole("menu").element());
  await page.getByRole("menuitem", { name: "More reactions" }).click();
  await expect.element(search).toHaveFocus();
  await expectToStay(page.getByRole("dialog").element());
});

test.for([
  ["the row's menu", "{Enter}"],
  ["the hover bar", "{Tab}{Enter}"],
] as const)("all emoji open from %s by keyboard, and the focus returns to the row", async ([, keys]) => {
  const onReact = vi.fn();
  await showRows({ rows: reacted(), actions: { onReact } });
  await userEvent.keyboard("{Shift}");
  article.element().focus();
  await expect.element(page.getByRole("button", { name: "Add reaction" })).toBeVisible();
  await userEvent.keyboard(keys);
  const more = page.getByRole("menuitem", { name: "More reactions" });
  // Waits until the menu has taken the focus, so that it can't take it back from the item focused
  // next.
  await expect.poll(() => document.activeElement?.closest("[role=menu]")).toBeTruthy();
  more.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(more).not.toBeInTheDocument();
  await expect.element(search).toHaveFocus();

  await userEvent.keyboard("avocado");
  // Enter picks the highlighted result, so the search must have highlighted one first.
  await expect.element(search).toHaveAttribute("aria-activedescendant");
  await userEvent.keyboard("{Enter}");
  expect(onReact).toHaveBeenCalledExactlyOnceWith("m1", "🥑");
  await expect.element(article).toHaveFocus();
});

test("the badge sums up, lists who reacted, and removes only the viewer's own", async () => {
  const onReact = vi.fn();
  // The laughing face comes first here but has one vote against two, so the badge puts it second.
  // The list below keeps the order of arrival instead.
  const rows = reacted(["gone", "😂"], ["me", "👍"], ["duvo-agent:1", "👍"]);
  const { change } = await showRows({ rows, actions: { onReact } });
  await expect.element(badge).toHaveTextContent("👍😂3");
  await expect.element(badge).toHaveAccessibleName("2 reactions with 👍, 1 reaction with 😂");

  await badge.click();
  const reactors = () => page.getByRole("listitem").elements();
  await expect
    .poll(() => reactors().map((each) => each.textContent))
    .toEqual(["Former member😂", "YouRemove👍", "Vesk👍"]);

  await change({ rows: reacted(["me", "👍"]) });
  // A single reaction shows its emoji without a number.
  expect(badge.element().textContent).toBe("👍");
  await page.getByRole("button", { name: "Remove" }).click();
  expect(onReact).toHaveBeenCalledExactlyOnceWith("m1", undefined);
  // The focus can be checked once the badge is gone, which takes new rows, as the mocked call
  // leaves the reaction in place.
  await change({ rows: reacted() });
  await expect.element(badge).not.toBeInTheDocument();
  await expect.element(article).toHaveFocus();
});

test("only a new reaction bursts, one at a time, and leaves nothing behind", async () => {
  const { change } = await showRows({ rows: reacted(["kit", "👍"]) });
  // The same reaction in a new array is not news, so nothing may burst.
  await change({ rows: reacted(["kit", "👍"]) });
  expect(bursts()).toEqual([]);

  await change({ rows: reacted(["kit", "👍"], ["me", "🎉"]) });
  // The second change arrives while the first burst would still be playing. One layer left means
  // that the new burst replaced the old one.
  await change({ rows: reacted(["kit", "👍"], ["me", "🖤"]) });
  expect(bursts()).toHaveLength(1);
  await expect.poll(bursts).toEqual([]);

  await change({ rows: reacted(["kit", "👍"]) });
  document.documentElement.dataset.motion = "reduced";
  await change({ rows: reacted(["kit", "👍"], ["me", "🎉"]) });
  expect(bursts()).toEqual([]);
});

test("the room for the first reaction opens gradually, and holds all of the badge", async () => {
  const { change } = await showRows({ rows: reacted() });
  const bottomOf = (element: Element) => element.getBoundingClientRect().bottom;
  const before = bottomOf(article.element());
  // At this length the transition barely advances during the test, so the next measurement catches
  // its start.
  document.documentElement.style.setProperty("--duration-move", "1000s");
  onTestFinished(() => void document.documentElement.style.removeProperty("--duration-move"));
  await change({ rows: reacted(["kit", "👍"]) });
  // A precision of -1 allows a difference of less than 5 pixels. Once the animations are finished,
  // the row must end exactly at the badge's bottom.
  expect(bottomOf(article.element())).toBeCloseTo(before, -1);
  for (const animation of document.getAnimations()) animation.finish();
  expect(bottomOf(article.element())).toBe(bottomOf(badge.element()));
});

test("an emoji's tint follows its colourful pixels, and a grey one has none", () => {
  // Red, green, blue and alpha, from 0 to 255. The last pixel is strongly coloured but mostly
  // transparent.
  const [blue, grey, faintRed] = [
    [0, 0, 255, 255],
    [120, 120, 120, 255],
    [255, 0, 0, 100],
  ];
  // Two grey pixels outnumber the blue one, yet the hue is blue's 240. The faint red doesn't
  // count, as the next two checks confirm.
  expect(dominantTint([...grey, ...grey, ...blue, ...faintRed])).toMatchObject({ hue: expect.closeTo(240) });
  expect(dominantTint([...grey, ...faintRed])).toBeUndefined();
  expect(dominantTint(faintRed)).toBeUndefined();
});
