/*
 * Tests both ways of showing templates through the real card entry, with mocks for the host's
 * `start` and `openThread`. The first test takes one sheet through a failure, a second try and a
 * start that outlasts its card; its call counts build on each other, so the steps depend on their
 * order. The second checks what two picks send.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { topicTemplateCards } from "./topic-template-cards";

const button = (name: string | RegExp) => page.getByRole("button", { name });

function templateCards() {
  const start = vi.fn(async (_template: unknown, _requestId: string) => "new-thread");
  const openThread = vi.fn();
  const entry = topicTemplateCards({ assetUrl: (path) => path, start, useOpenThread: () => openThread });
  return { start, openThread, entry };
}

test("a chat is started once, however often it takes, and opens if the card is still there", async () => {
  const { start, openThread, entry } = templateCards();
  const card = specimenCard([entry], "template", "open");
  const { rerender } = await renderScreen(<main>{card}</main>);
  await button(/^Balcony garden/).click();
  expect(await accessibilityFaults()).toEqual([]);
  // Holds for one call; after it the mock resolves to `new-thread` again.
  start.mockRejectedValueOnce(new Error("Offline"));
  await button("Start").click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await button("Start").dblClick();
  await expect.poll(() => openThread.mock.calls).toEqual([["new-thread"]]);
  const [first, second, third] = start.mock.calls.map(([, requestId]) => requestId);
  // The second try repeats the failed one's id. `third` is undefined because the double click led
  // to one call, not two.
  expect([second, third]).toEqual([first, undefined]);

  // Settled by hand further down, so that the card can be removed while the start is still
  // running.
  const { promise, resolve } = Promise.withResolvers<string>();
  start.mockReturnValueOnce(promise);
  await button(/^Balcony garden/).click();
  await button("Start").click();
  await expect.element(button("Setting up")).toBeVisible();
  await rerender(<main />);
  resolve("late-thread");
  await promise;
  // Index 2 is the third call. The success before it removed the stored id, so the same template
  // now gets a fresh one.
  expect(start.mock.calls[2]?.[1]).not.toBe(first);
  // Still the single opening from before: `late-thread` arrived after the card had gone.
  expect(openThread).toHaveBeenCalledTimes(1);
});

test("templates that are answers go on in this chat", async () => {
  const { entry } = templateCards();
  const send = vi.fn(async () => true);
  await renderScreen(<main>{specimenCard([entry], "template", "choices", { send })}</main>);
  await expect.element(page.getByText("What would you like to begin with?")).toBeVisible();
  await button("Balcony garden").click();
  await button(/^Dinner/).click();
  const selection = (cardId: string) => ({ messageId: "message", cardId });
  expect(send.mock.calls).toEqual([
    ["Help me start a balcony garden.", undefined, selection("balcony-garden")],
    [expect.stringContaining("Dinner for friends"), undefined, selection("dinner-for-friends")],
  ]);
  expect(await accessibilityFaults()).toEqual([]);
});
