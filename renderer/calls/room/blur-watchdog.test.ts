/*
 * Checks what `watchBlur` lets through when the library's processor misbehaves, without a browser
 * camera or a real model. The fake processor produces the outcome that the test picks for each
 * frame, `seen` collects what leaves, and fake timers stand in for the waiting. A start needs
 * frames to finish, so tests call `init` or `restart` first, let pending promises run, pass frames
 * and only then await the start.
 */
import type { BackgroundProcessorWrapper } from "@livekit/track-processors";
import type { ProcessorOptions, Track } from "livekit-client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { watchBlur } from "./blur-watchdog";

beforeEach(() => void vi.useFakeTimers());
// Real timers come back after each test, so that no fake clock carries over into the next.
afterEach(() => void vi.useRealTimers());

type Outcome = "segmented" | "unsegmented" | "unchanged" | "nothing";

/**
 * The name lets a test tell which picture came out, and a width of 0 makes an empty frame.
 */
const picture = (name: string, codedWidth = 640) =>
  ({ name, codedWidth, codedHeight: codedWidth, close: vi.fn() }) as unknown as VideoFrame & { name: string };

/** The library's processor, whose outcome for each frame the test chooses. */
function watchFake() {
  const drawn: ReturnType<typeof picture>[] = [];
  let outcome: Outcome = "segmented";
  const transformer = {
    isFirstFrame: true,
    segmentationResults: undefined as object | undefined,
    // "unchanged" hands on the camera's own frame unclosed; the other outcomes close it.
    // `segmentationResults` gets a new object for each segmented frame and otherwise keeps the old
    // one, so its mere presence doesn't prove that the current frame was segmented.
    async transform(frame: VideoFrame, { enqueue }: { enqueue(frame: VideoFrame): void }) {
      if (outcome === "unchanged") return enqueue(frame);
      frame.close();
      if (outcome === "nothing") return;
      if (outcome === "segmented") transformer.segmentationResults = {};
      const result = picture(`blurred ${drawn.length}`);
      drawn.push(result);
      enqueue(result);
    },
    destroy: vi.fn(async () => {}),
  };
  const processor = {
    name: "blur",
    processor: {},
    processedTrack: { stop: vi.fn() },
    transformer,
    init: vi.fn(async () => {}),
    restart: vi.fn(async () => {}),
    destroy: vi.fn(async () => {}),
  };
  const onFailure = vi.fn();
  const watched = watchBlur(processor as unknown as BackgroundProcessorWrapper, onFailure);
  // A real event target, so that a test can end the camera by dispatching "ended".
  const camera = Object.assign(new EventTarget(), { readyState: "live" });
  const options = { track: camera } as unknown as ProcessorOptions<Track.Kind>;
  const seen: string[] = [];
  return {
    watched,
    processor,
    camera,
    options,
    onFailure,
    drawn,
    /** What the others see. */
    seen,
    async pass(next: Outcome, frame = picture("camera")) {
      outcome = next;
      const output = { enqueue: ({ name }: { name: string }) => seen.push(name) };
      // Looked up on the transformer at each call, so a function that has been put in its place
      // since is the one that runs.
      await transformer.transform(frame, output as unknown as { enqueue(frame: VideoFrame): void });
      return frame;
    },
  };
}

async function startFake() {
  const fake = watchFake();
  // Not awaited yet: the start settles only after the frames passed below, so waiting here would
  // hang.
  const started = fake.watched.init(fake.options);
  await vi.advanceTimersByTimeAsync(0);
  await fake.pass("segmented");
  await fake.pass("segmented");
  await started;
  return fake;
}

test("the start ends with the first blurred frame, and the one before it is kept back", async () => {
  const { watched, options, seen, drawn, pass, onFailure } = watchFake();
  const onStarted = vi.fn();
  void watched.init(options).then(onStarted);
  // Still under the 5000 ms after which a start without a segmented frame fails.
  await vi.advanceTimersByTimeAsync(4000);
  // A camera may begin with empty frames.
  await pass("nothing", picture("empty", 0));
  await pass("segmented");
  expect([seen, onStarted.mock.calls]).toEqual([[], []]);
  // A picture that is held back must be closed, since nobody further on will do it.
  expect(drawn[0]?.close).toHaveBeenCalledOnce();
  await pass("segmented");
  // Long past the time limit, which must no longer count once the start has succeeded.
  await vi.advanceTimersByTimeAsync(60_000);
  expect([seen, onStarted.mock.calls.length]).toEqual([["blurred 1"], 1]);
  expect(onFailure).not.toHaveBeenCalled();
});

test.each<[Outcome]>([["unsegmented"], ["unchanged"], ["nothing"]])(
  "once a frame comes out %s, none leaves any more, and that is told once",
  async (outcome) => {
    const { pass, seen, drawn, onFailure } = await startFake();
    // The good frame in the middle shows that a recovery doesn't let pictures out again, and the
    // second bad one that the failure isn't reported twice.
    const frames = [await pass(outcome), await pass("segmented"), await pass(outcome)];
    expect(seen).toEqual(["blurred 1"]);
    expect(onFailure.mock.calls).toEqual([[new Error("Background blur failed to segment a video frame")]]);
    // The first two drawn pictures belong to the start and are skipped. Everything after them is
    // closed exactly once, so nothing leaks and nothing is closed twice.
    for (const frame of [...frames, ...drawn.slice(2)]) expect(frame.close).toHaveBeenCalledOnce();
  },
);

test.each([
  ["no frame comes", () => vi.advanceTimersByTimeAsync(5000), "timed out before segmenting a frame"],
  [
    "only empty frames come",
    async ({ pass }: ReturnType<typeof watchFake>) => {
      await pass("nothing", picture("empty", 0));
      await vi.advanceTimersByTimeAsync(5000);
    },
    "timed out before segmenting a frame",
  ],
  [
    "the camera ends",
    ({ camera }: ReturnType<typeof watchFake>) => camera.dispatchEvent(new Event("ended")),
    "Camera track ended before blur produced a frame",
  ],
  [
    "it is stopped",
    ({ watched }: ReturnType<typeof watchFake>) => watched.destroy(),
    "stopped before producing a frame",
  ],
])("a start in which %s fails, and leaves nothing behind", async (_name, happen, message) => {
  const fake = watchFake();
  // The expectation is attached before the failure is brought about, so the rejection never goes
  // unhandled.
  const started = expect(fake.watched.init(fake.options)).rejects.toThrow(message);
  await vi.advanceTimersByTimeAsync(0);
  await happen(fake);
  await started;
  expect(fake.processor.transformer.destroy).toHaveBeenCalled();
  expect(fake.watched.processedTrack).toBeUndefined();
  // A failed first start is told by the rejected promise alone.
  expect(fake.onFailure).not.toHaveBeenCalled();
});

test("another camera gets a start of its own, whose failure leaves no picture at all", async () => {
  const { watched, processor, options, pass, seen, onFailure } = await startFake();
  // A frame handed through during the restart must neither reach the others nor count as a
  // failure.
  processor.restart.mockImplementation(async () => {
    // Between two cameras the library hands frames through.
    await pass("unchanged");
  });
  const restarted = watched.restart(options);
  await vi.advanceTimersByTimeAsync(0);
  await pass("segmented");
  await pass("segmented");
  await restarted;
  // The first start drew pictures 0 and 1 and the frame handed through drew none. The restart then
  // holds back 2 and lets out 3.
  expect([seen, onFailure.mock.calls]).toEqual([["blurred 1", "blurred 3"], []]);

  const failing = watched.restart(options);
  await vi.advanceTimersByTimeAsync(5000);
  // Unlike `init`, a restart that fails still resolves, and the failure is heard through
  // `onFailure`.
  await failing;
  expect(onFailure).toHaveBeenCalledOnce();
  // Without one the camera's own would be sent.
  expect(watched.processedTrack?.stop).toHaveBeenCalled();
});
