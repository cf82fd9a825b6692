/*
 * Renders the hook on a layer of fixed size and follows the canvas that a pour puts there and
 * takes away again. New participants are handed over by rendering again, as a change in the call
 * would do.
 */
import { afterEach, expect, test } from "vitest";
import { render } from "vitest-browser-react";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useReactionPour } from "./use-reaction-pour";

const REACTION = { id: "first", emoji: "🎉", expiresAt: Date.now() + 5000 };
/**
 * Looked up anew each time, because the canvas comes and goes.
 */
const canvas = () => document.querySelector("canvas");

afterEach(() => forceReducedMotion(false));

test("somebody’s reaction rains down once, and leaves nothing behind", async () => {
  const ana = sampleParticipant({ reaction: REACTION });
  // A reaction that is skipped as the person's own isn't noted as poured, so the same one can
  // still rain below.
  const { rerender } = await render(<Stage participants={[{ ...ana, isLocal: true }]} />);
  expect(canvas()).toBeNull();
  await rerender(<Stage participants={[ana]} />);
  expect(canvas()).toMatchObject({ width: 300 * devicePixelRatio, height: 200 * devicePixelRatio });
  // Drops begin at random moments, so the first frames may be empty.
  await expect.poll(hasPainted).toBe(true);
  await expect.poll(canvas).toBeNull();

  // A new list with the same reaction must not pour it again; only another `id` does.
  await rerender(<Stage participants={[{ ...ana, isSpeaking: true }]} />);
  expect(canvas()).toBeNull();
  await rerender(<Stage participants={[{ ...ana, reaction: { ...REACTION, id: "second" } }]} />);
  expect(canvas()).not.toBeNull();
});

test("nothing rains for a person who wants less motion", async () => {
  forceReducedMotion(true);
  await render(<Stage participants={[sampleParticipant({ reaction: REACTION })]} />);
  expect(canvas()).toBeNull();
});

function Stage({ participants }: Readonly<{ participants: readonly CallParticipant[] }>) {
  const { layerRef } = useReactionPour(participants);
  return <div ref={layerRef} style={{ position: "relative", inlineSize: 300, blockSize: 200 }} />;
}

function hasPainted(): boolean {
  // A cleared canvas holds nothing but zeros, so one higher value proves a drop.
  const context = canvas()?.getContext("2d");
  return context?.getImageData(0, 0, 300, 200).data.some((value) => value > 0) === true;
}
