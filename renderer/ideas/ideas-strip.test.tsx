/*
 * Renders the strip inside a test composer in a real browser and works it with keyboard and
 * pointer. setUp clicks the field first, because the strip stays inert until the field has had the
 * focus. Ideas have one-character names, so a string such as "456" stands for the tags in their
 * order, and the ideas reported as shown read the same way. Tests replace the set or the width
 * through show, which renders the same strip again and keeps its state.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { IdeaSet } from "@/renderer/chat/model/ideas";
import { TestComposer } from "@/renderer/composer/testing/test-composer";
import { AnalyticsProvider } from "@/renderer/design/foundation/analytics/analytics-provider";
import { createScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { IdeasStrip } from "./ideas-strip";

const field = page.getByRole("textbox", { name: "Message" });
const tag = (name: string) => page.getByRole("button", { name, exact: true });
const turn = tag("More ideas");
const dismiss = tag("Hide ideas in this chat");
/**
 * The role query passes over tags that are aria-hidden for measuring, and the icon buttons add no
 * text, so this gives just the tags on show.
 */
const tags = () =>
  page
    .getByRole("toolbar", { name: "Ideas" })
    .getByRole("button")
    .elements()
    .map((element) => element.textContent)
    .join("");

/**
 * Each character becomes one idea, with the character as both id and label.
 */
const setOf = (setId: string, labels: string): IdeaSet => ({
  setId,
  ideas: [...labels].map((label) => ({
    id: label,
    label,
    description: "",
    prompt: `Ask ${label}`,
    art: { kind: "default" },
  })),
});

async function setUp(ideas: IdeaSet, width?: number) {
  const onReach = vi.fn();
  const onDismiss = vi.fn();
  const analytics = { track: vi.fn(), elementTapped: vi.fn(), screenView: vi.fn() };
  const tracker = createScreenTracker({ analytics, pageVisibility: createObservableValue(true) });
  const draw = (set: IdeaSet, inlineSize?: number) => (
    <AnalyticsProvider analytics={analytics} tracker={tracker}>
      <TestComposer width={inlineSize}>
        <IdeasStrip ideas={set} onReach={onReach} onDismiss={onDismiss} />
      </TestComposer>
    </AnalyticsProvider>
  );
  const screen = await render(draw(ideas, width));
  await field.click();
  await expect.poll(tags).not.toBe("");
  return {
    onReach,
    onDismiss,
    show: (set: IdeaSet, inlineSize?: number) => screen.rerender(draw(set, inlineSize)),
    unmount: screen.unmount,
    reported: () => analytics.track.mock.calls.map(([, { idea_id }]) => idea_id).join(""),
  };
}

// The pointer may rest where a strip will stand.
beforeEach(() => userEvent.hover(document.documentElement, { position: { x: 1, y: 1 } }));

test("the keyboard goes along the strip, turns through the set and comes back to the field", async () => {
  const { reported } = await setUp(setOf("a", "1234567"));
  expect(tags()).toBe("123");
  // Tab enters at the first tag, and ArrowLeft there has nowhere to go: the ends do not wrap.
  await userEvent.keyboard("{Tab}{ArrowLeft}");
  await expect.element(tag("1")).toHaveFocus();
  await userEvent.keyboard("{ArrowRight}{ArrowRight}{ArrowRight}");
  await expect.element(turn).toHaveFocus();
  const dealt = [];
  for (let turns = 0; turns < 3; turns++) {
    await userEvent.keyboard("{Enter}");
    dealt.push(tags());
  }
  // Seven ideas are dealt three at a time. After 456 one is left, so the next deal is 7 and then 1
  // and 2 from the start.
  expect(dealt).toEqual(["456", "712", "345"]);
  // Each deal reports its tags anew, so 1 to 5 appear twice.
  expect(reported()).toBe("123456712345");

  await userEvent.keyboard("{ArrowRight}{ArrowRight}");
  await expect.element(dismiss).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveFocus();
  // The strip remembers its last active control, so Tab returns to the dismiss button and not to
  // the first tag.
  await userEvent.keyboard("{Tab}");
  await expect.element(dismiss).toHaveFocus();
});

test("ideas make way for a text, and one that is chosen becomes the text", async () => {
  const { reported } = await setUp(setOf("a", "12"));
  await expect.element(turn).not.toBeInTheDocument();
  await userEvent.keyboard("x");
  await expect.element(tag("1")).not.toBeInTheDocument();
  await userEvent.keyboard("{Backspace}");
  await tag("2").click();
  await expect.element(field).toHaveValue("Ask 2");
  await expect.element(field).toHaveFocus();
  // The strip was hidden by the text and came back, but within one deal each idea is reported
  // once.
  expect(reported()).toBe("12");
});

test("another set waits while the person is at the strip, and one that grows goes on where it was", async () => {
  const { show, reported } = await setUp(setOf("a", "123"));
  await tag("1").hover();
  await show(setOf("b", "4567"));
  expect(tags()).toBe("123");
  await field.hover();
  await expect.poll(tags).toBe("456");
  await turn.click();
  // The click left the pointer on the strip, where it would hold back the next change.
  await field.hover();
  await show(setOf("b", "456789"));
  await expect.element(tag("8")).toBeVisible();
  // The turn went from 456 to 745. When the set grows, the strip still begins at 7 and now goes on
  // with 8 and 9 instead of wrapping. The 7 is not reported again, so the reports are 123, 456,
  // 745 and 89.
  expect([tags(), reported()]).toEqual(["789", "12345674589"]);
});

test("a set that leaves nothing to turn gives the keyboard back to the field, and the next one still comes", async () => {
  const { show } = await setUp(setOf("a", "1234567"));
  await userEvent.keyboard("{Tab}{ArrowRight}{ArrowRight}{ArrowRight}");
  await expect.element(turn).toHaveFocus();
  await show(setOf("b", "xyz"));
  // The waiting set comes in with this turn. Its three ideas all fit, so the turn button that had
  // the focus is removed.
  await userEvent.keyboard("{Enter}");
  await expect.element(turn).not.toBeInTheDocument();
  expect(tags()).toBe("xyz");
  await expect.element(field).toHaveFocus();
  // Removing a focused button need not tell of a blur. If the strip still believed it had the
  // focus, this set would wait forever.
  await show(setOf("c", "456"));
  await expect.poll(tags).toBe("456");
});

test("the strip holds what fits, and gets fuller only when it gets wider", async () => {
  const long = { ...setOf("a", "123456") };
  const wide = { ...long, ideas: long.ideas.map((idea) => ({ ...idea, label: idea.label.repeat(12) })) };
  const { show } = await setUp(wide, 420);
  // Each label is one character repeated 12 times, so 24 characters of text are two tags.
  const count = () => tags().length / 12;
  expect(count()).toBe(2);
  await show(setOf("b", "abc"), 420);
  // The short labels leave room for a third tag, but at an unchanged width the strip keeps to two.
  await expect.poll(tags).toBe("ab");
  await show(setOf("b", "abc"), 700);
  await expect.poll(tags).toBe("abc");
  await show(wide, 150);
  await expect.poll(count).toBe(1);
  const { right } = turn.element().getBoundingClientRect();
  expect(right).toBeLessThanOrEqual(field.element().closest("form")?.getBoundingClientRect().right ?? 0);
});

test("dismissed once, from the strip or when it goes away before", async () => {
  const { onDismiss, unmount } = await setUp(setOf("a", "12"));
  await userEvent.keyboard("{Tab}{ArrowRight}{ArrowRight}{Enter}");
  await expect.element(field).toHaveFocus();
  // Unmounting straight after the choice may cut the leaving short, and the dismissal must still
  // be told, once.
  await unmount();
  expect(onDismiss).toHaveBeenCalledOnce();

  const stays = await setUp(setOf("a", "12"));
  await dismiss.click();
  await expect.poll(() => stays.onDismiss).toHaveBeenCalledOnce();
});
