import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { ParticipantFace } from "./participant-face";
import { TileBadges } from "./tile-badges";
import "@/renderer/design/foundation/tokens/tokens.css";

test("a face shows the camera that is on, and lets go of each track", async () => {
  const attached = new Set<string>();
  const track = (id: string): CallVideo => ({
    id,
    attach: () => void attached.add(id),
    detach: () => void attached.delete(id),
    attachDrawn: () => () => {},
    attachFloating: () => () => {},
  });
  const face = (video?: CallVideo) => <ParticipantFace person={sampleParticipant({ video })} size={40} />;
  const { rerender, unmount } = await render(face(track("first")));
  expect([...attached]).toEqual(["first"]);
  await rerender(face(track("second")));
  expect([...attached]).toEqual(["second"]);
  await rerender(face());
  expect([...attached]).toEqual([]);
  await rerender(face(track("third")));
  await unmount();
  expect([...attached]).toEqual([]);
});

test("a reaction is gone when it expires, and another one pops up anew", async () => {
  const now = Date.now();
  vi.useFakeTimers({ toFake: ["Date"], now });
  const badges = (id: string, expiresAt: number) => (
    <TileBadges person={{ name: "Ana", isHandRaised: false, reaction: { id, emoji: "🎉", expiresAt } }} />
  );
  const bubble = page.getByRole("img", { name: "Ana: 🎉" });
  const { rerender } = await render(badges("first", now + 3000));
  const first = bubble.element();
  const endings = () =>
    bubble
      .element()
      .getAnimations()
      .map(({ effect }) => effect?.getComputedTiming().endTime);
  expect(endings()).toEqual([1000, 3000]);

  await rerender(badges("second", now + 100));
  expect(bubble.element()).not.toBe(first);
  expect(endings()).toEqual([1000, 250]);
  vi.useRealTimers();
  await expect.poll(() => getComputedStyle(bubble.element()).opacity).toBe("0");
});
