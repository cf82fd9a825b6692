/*
 * Plays the joining of a shared thread in a browser, from the button on its card to the opening of
 * the thread. A fake host offers an invitation but no thread, and each test decides how the join
 * ends.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { type SharedThreadHost, sharedThreadCards } from "./shared-thread-cards";

function drawInvited(join: () => Promise<void>) {
  const openThread = vi.fn();
  const host: SharedThreadHost = {
    // With no thread known, the card takes its branch with the Join button.
    useThread: () => undefined,
    useInvitation: (threadId) => (threadId ? { title: "Who brings the tent?", join } : undefined),
    useOpenThread: () => openThread,
    useOpenInvitation: () => async () => {},
  };
  return { openThread, card: <main>{specimenCard(sharedThreadCards(host), "threads", "invited")}</main> };
}

const button = (name: string) => page.getByRole("button", { name });

test("a chat opens once it is joined, after a failure too", async () => {
  const join = vi.fn(async () => {});
  // Only the first call fails; the second falls back to the resolving implementation.
  join.mockRejectedValueOnce(new Error("The invitation is no longer available"));
  const { openThread, card } = drawInvited(join);
  await renderScreen(card);
  await button("Join").click();
  await expect.element(button("Try again")).toBeVisible();
  expect(openThread).not.toHaveBeenCalled();
  expect(await accessibilityFaults()).toEqual([]);
  await button("Try again").click();
  await expect.poll(() => openThread.mock.calls.length).toBe(1);
});

test("who has left the card meanwhile stays where they are", async () => {
  // Replaced by the promise's own resolve as soon as the card calls join.
  let finish = () => {};
  const { openThread, card } = drawInvited(() => new Promise((resolve) => (finish = resolve)));
  const { rerender } = await renderScreen(card);
  await button("Join").click();
  await rerender(<main>Elsewhere</main>);
  finish();
  // One timer turn lets whatever follows the join run first, since the check below would otherwise
  // pass too early.
  await new Promise((resolve) => setTimeout(resolve));
  expect(openThread).not.toHaveBeenCalled();
});
