/*
 * Drives the screen publisher through a simulated room while the test decides when each capture
 * gives its stream, so that requests can overlap in a chosen order. `set` settles only after its
 * capture has been given, which is why `give` and `set` mostly run side by side. The checks look
 * at what the room has published and at whether the captured tracks still run, since a live one
 * means that the screen is still recorded.
 */
import { Track } from "livekit-client";
import { expect, test, vi } from "vitest";
import { inventPictures, simulateRoom } from "@/renderer/calls/testing/simulated-room";
import { createScreenPublisher } from "./screen-publisher";

/** Each source gives its stream when the test says so. */
async function startSharing() {
  const room = await simulateRoom();
  // Keeps the resolver of each capture by source id; a second capture of the same source would
  // replace the first one's.
  const give = new Map<string, (stream: MediaStream) => void>();
  const capture = vi.fn(
    (sourceId: string) => new Promise<MediaStream>((resolve) => void give.set(sourceId, resolve)),
  );
  const screen = createScreenPublisher({ room, capture, onChange: vi.fn() });
  return {
    ...screen,
    capture,
    room,
    async give(sourceId: string, stream = inventPictures()) {
      // `set` reaches the capture only after some promise steps, so this waits until the source
      // has been asked for. For a source that is never captured the poll fails.
      await expect.poll(() => give.has(sourceId)).toBe(true);
      give.get(sourceId)?.(stream);
      return stream;
    },
    shared: () =>
      [...room.localParticipant.trackPublications.values()].map(({ track, source }) => [
        source,
        track?.mediaStreamTrack,
      ]),
  };
}

const isLive = (stream: MediaStream) => stream.getTracks().map(({ readyState }) => readyState === "live");

test("of two screens that are picked quickly only the second is shared, and its sound isn't", async () => {
  const { set, give, shared, capture } = await startSharing();
  const first = set("first");
  // Without this wait the second wish would make the first stale before it captures, and
  // `give("first")` would wait for nothing.
  await expect.poll(() => capture).toHaveBeenCalled();
  const second = set("second");
  const late = await give("first");
  await first;
  const stream = inventPictures(2);
  stream.addTrack(
    new MediaStreamAudioDestinationNode(new AudioContext()).stream.getTracks()[0] as MediaStreamTrack,
  );
  await give("second", stream);
  await second;
  const [screen] = stream.getVideoTracks();
  expect(shared()).toEqual([[Track.Source.ScreenShare, screen]]);
  expect([screen?.contentHint, isLive(late)]).toEqual(["detail", [false]]);
  // Of two pictures and one sound only the first picture still runs.
  expect(isLive(stream).filter(Boolean)).toHaveLength(1);

  await set(undefined);
  expect([shared(), isLive(stream)]).toEqual([[], [false, false, false]]);
});

test("another screen takes the place of the one that is shared", async () => {
  const { set, give, shared } = await startSharing();
  const first = await Promise.all([give("first"), set("first")]);
  const [second] = await Promise.all([give("second"), set("second")]);
  expect(shared()).toEqual([[Track.Source.ScreenShare, second.getVideoTracks()[0]]]);
  expect(isLive(first[0])).toEqual([false]);
});

test("a screen that can't take the place of another isn't recorded any longer", async () => {
  const { set, give, room } = await startSharing();
  await Promise.all([give("first"), set("first")]);
  // The first share's withdrawal fails here, after the second stream has been captured but before
  // it is published.
  vi.spyOn(room.localParticipant, "unpublishTrack").mockRejectedValueOnce(new Error("no answer"));
  const refused = expect(set("second")).rejects.toThrow("no answer");
  const second = await give("second");
  await refused;
  expect(isLive(second)).toEqual([false]);
});

test("a screen that rests shows nothing until a moment after, and another one that is picked does at once", async () => {
  const { set, rest, give, shared } = await startSharing();
  const isShown = () => shared().map(([, track]) => (track as MediaStreamTrack).enabled);
  await Promise.all([give("first"), set("first")]);
  rest(true);
  await expect.poll(isShown).toEqual([false]);
  rest(false);
  // It opens again, and the first end of it wakes nobody.
  rest(true);
  // 1200 ms is longer than the 1000 ms of the wake timer, so a first timer that hadn't been
  // cleared would have shown the screen by now.
  await new Promise((resolve) => setTimeout(resolve, 1200));
  expect(isShown()).toEqual([false]);
  rest(false);
  expect(isShown()).toEqual([false]);
  await expect.poll(isShown).toEqual([true]);

  rest(true);
  rest(false);
  // The wake timer is still pending, but the new share starts unmuted because nothing rests any
  // more.
  await Promise.all([give("second"), set("second")]);
  expect(isShown()).toEqual([true]);

  // The picker opens again before that shows.
  const third = set("third");
  // Rest is read when the share is published, not when it was asked for, so the third one starts
  // muted.
  rest(true);
  await Promise.all([give("third"), third]);
  expect(isShown()).toEqual([false]);
  rest(false);
  await expect.poll(isShown).toEqual([true]);
});

test("a share that the system ends is withdrawn, and the next one works", async () => {
  const { set, give, shared } = await startSharing();
  const [stream] = await Promise.all([give("first"), set("first")]);
  const [screen] = stream.getVideoTracks();
  screen?.stop();
  // `stop()` fires no `ended` event by itself, so the test sends the one that the system would.
  screen?.dispatchEvent(new Event("ended"));
  await expect.poll(shared).toEqual([]);
  await Promise.all([give("second"), set("second")]);
  expect(shared()).toHaveLength(1);
});

test.each([
  [
    "an ended picture",
    () => {
      const stream = inventPictures();
      for (const track of stream.getTracks()) track.stop();
      return stream;
    },
  ],
  ["no picture", () => new MediaStream()],
])("%s is refused", async (_name, streamOf) => {
  const { set, give, shared } = await startSharing();
  const refused = expect(set("first")).rejects.toThrow("Screen capture returned no live video");
  await give("first", streamOf());
  await refused;
  expect(shared()).toEqual([]);
});

test("nothing that is captured for a room outlives it", async () => {
  const { set, give, capture, dispose } = await startSharing();
  const [shown] = await Promise.all([give("first"), set("first")]);
  const next = set("second");
  await expect.poll(() => capture.mock.calls.length).toBeGreaterThan(1);
  dispose();
  const [late] = await Promise.all([give("second"), next]);
  expect([isLive(shown), isLive(late)]).toEqual([[false], [false]]);
});
