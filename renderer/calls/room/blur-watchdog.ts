import type { BackgroundProcessorWrapper } from "@livekit/track-processors";
import type { ProcessorOptions, Track, TrackProcessor } from "livekit-client";

export type CameraProcessor = TrackProcessor<Track.Kind>;

const START_LIMIT_MS = 5000;

/**
 * A processor that blurs can stall, or stop finding the person, and go on without a word: the others would see a still
 * picture, or the room behind. So only blurred frames leave this one, and its start ends with the first of them.
 * `onFailure` hears at most once, of a failure after the start.
 */
export function watchBlur(
  processor: BackgroundProcessorWrapper,
  onFailure: (error: Error) => void,
): CameraProcessor {
  const { transformer } = processor;
  const transform = transformer.transform.bind(transformer);
  let hasSegmented = false;
  let isStarting = false;
  /** While it starts anew, it lets frames through as they are. */
  let isRunning = false;
  let isDestroyed = false;
  let failure: Error | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiter: Readonly<{ resolve(): void; reject(error: Error): void }> | undefined;

  // It would let the first frame through as it is, and then wait for an element that shows nothing before the start.
  transformer.isFirstFrame = false;
  transformer.transform = passFrame;

  return {
    name: processor.name,
    get processedTrack() {
      return processor.processedTrack;
    },
    async init(options) {
      try {
        await start(options, () => processor.init(options));
      } catch (error) {
        await cleanUp(processor);
        throw error;
      }
    },
    async restart(options) {
      try {
        await start(options, () => processor.restart(options));
      } catch (error) {
        const { processedTrack } = processor;
        await cleanUp(processor);
        // Without one, the library would send the camera's own picture. This one has ended.
        processor.processedTrack = processedTrack;
        if (!isDestroyed) onFailure(error as Error);
      }
    },
    async destroy() {
      isDestroyed = true;
      isRunning = false;
      clearTimeout(timer);
      endWait(stoppedEarly());
      await processor.destroy();
    },
  };

  async function start(options: ProcessorOptions<Track.Kind>, run: () => Promise<void>): Promise<void> {
    endWait(new Error("Background blur restarted before producing a frame"));
    clearTimeout(timer);
    hasSegmented = false;
    failure = undefined;
    isRunning = false;
    isStarting = true;
    try {
      await run();
      // It can't be destroyed in the middle of that.
      if (isDestroyed) throw stoppedEarly();
      isRunning = true;
      await firstFrame(options.track);
    } finally {
      isStarting = false;
    }
  }

  async function firstFrame(camera: MediaStreamTrack): Promise<void> {
    if (failure) throw failure;
    if (camera.readyState === "ended") throw cameraEnded();
    timer = setTimeout(
      () => fail(new Error("Background blur timed out before segmenting a frame")),
      START_LIMIT_MS,
    );
    // Without frames of its own it draws from an element, which plays only after the start.
    if (!processor.processor) return;
    const onEnded = () => fail(cameraEnded());
    camera.addEventListener("ended", onEnded);
    try {
      await new Promise<void>((resolve, reject) => {
        waiter = { resolve, reject };
      });
    } finally {
      camera.removeEventListener("ended", onEnded);
    }
  }

  async function passFrame(
    frame: VideoFrame,
    output: Pick<TransformStreamDefaultController<VideoFrame>, "enqueue">,
  ): Promise<void> {
    if (failure) return frame.close();
    const hasPicture = frame.codedWidth > 0 && frame.codedHeight > 0;
    let drawn: VideoFrame | undefined;
    let isUnchanged = false;
    transformer.segmentationResults = undefined;
    await transform(frame, {
      enqueue(next: VideoFrame) {
        if (next === frame) {
          isUnchanged = true;
          return;
        }
        drawn?.close();
        drawn = next;
      },
    } as TransformStreamDefaultController<VideoFrame>);
    if (isUnchanged) frame.close();

    if (drawn && transformer.segmentationResults && !failure) {
      // A frame is drawn with what was found in the one before.
      if (hasSegmented) deliver(drawn, output);
      else drawn.close();
      hasSegmented = true;
      return;
    }
    drawn?.close();
    if (hasPicture && isRunning) fail(new Error("Background blur failed to segment a video frame"));
  }

  function deliver(
    frame: VideoFrame,
    output: Pick<TransformStreamDefaultController<VideoFrame>, "enqueue">,
  ): void {
    output.enqueue(frame);
    clearTimeout(timer);
    waiter?.resolve();
    waiter = undefined;
  }

  function fail(error: Error): void {
    if (failure) return;
    failure = error;
    clearTimeout(timer);
    if (waiter) endWait(error);
    else if (!isStarting) onFailure(error);
  }

  function endWait(error: Error): void {
    waiter?.reject(error);
    waiter = undefined;
  }
}

function stoppedEarly(): Error {
  return new Error("Background blur stopped before producing a frame");
}

function cameraEnded(): Error {
  return new Error("Camera track ended before blur produced a frame");
}

/** A processor that didn't start can't end itself. */
async function cleanUp(processor: BackgroundProcessorWrapper): Promise<void> {
  await Promise.allSettled([processor.destroy(), processor.transformer.destroy()]);
  processor.trackGenerator?.stop();
  processor.processedTrack?.stop();
  processor.displayCanvas?.remove();
  processor.processedTrack = undefined;
}
