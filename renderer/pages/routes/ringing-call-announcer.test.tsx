/*
 * Rerenders the announcer with a growing list of calls and records what its live region says. A
 * mutation observer stands in for a screen reader, and a mocked document focus for the system's
 * own notices taking over.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { RingingCallAnnouncer } from "./ringing-call-announcer";

const session = {
  account: { profileId: "robin" },
  chat: { threads: { row: (id: string) => createObservableValue({ thread: sampleThread(id) }) } },
} as unknown as AccountSession;

const ringing = (...threadIds: readonly string[]) => (
  <RingingCallAnnouncer
    session={session}
    calls={new Map(threadIds.map((id) => [id, { isDirect: false, line: "Maya started a call" }]))}
  />
);

test("each call is spoken once, where the system doesn’t tell of it", async () => {
  const hasFocus = vi.spyOn(document, "hasFocus").mockReturnValue(true);
  onTestFinished(() => void hasFocus.mockRestore());
  const { container, rerender } = await renderScreen(ringing());
  const spoken: (string | null)[] = [];
  const observer = new MutationObserver((changes) => {
    // New nodes count by their own text. A change without added nodes, such as edited text, counts
    // by its target.
    for (const { target, addedNodes } of changes)
      spoken.push(...(addedNodes.length > 0 ? [...addedNodes] : [target]).map((node) => node.textContent));
  });
  const region = container.querySelector("[aria-live]") as Element;
  observer.observe(region, { subtree: true, childList: true, characterData: true });

  await rerender(ringing("Lisbon"));
  await rerender(ringing("Lisbon", "Book club"));
  // Without focus the third call must stay unspoken.
  hasFocus.mockReturnValue(false);
  await rerender(ringing("Lisbon", "Book club", "Sourdough"));
  hasFocus.mockReturnValue(true);
  // The same three calls with focus back: "Sourdough" was passed over earlier and isn't caught up
  // on.
  await rerender(ringing("Lisbon", "Book club", "Sourdough"));
  // Two entries from four rerenders also show that "Lisbon" isn't repeated when "Book club" joins
  // it.
  expect(spoken).toEqual([
    "Incoming call: Lisbon, Maya started a call",
    "Incoming call: Book club, Maya started a call",
  ]);
});
