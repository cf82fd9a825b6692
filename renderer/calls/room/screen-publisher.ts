/*
 * Captures a screen or window, publishes its picture to the room and withdraws it again. Each call
 * of `set` gets a number and waits in line behind the run before it; a run that finds a newer
 * number at one of its checks gives up. A stream belongs to `captured` until the old share is
 * withdrawn, then to `share`, so that it can be stopped from outside the run. A rest mutes the
 * current share and is read again when the next is published.
 */
import { LocalVideoTrack, type Room, ScreenSharePresets, Track, TrackEvent } from "livekit-client";
import { createLogger } from "@/packages/log/logger";
import type { DisplayCapture } from "@/renderer/platform/host/display-capture";
import { whenReconnected } from "./when-reconnected";

const log = createLogger("call-room");

export type ScreenPublisher = Readonly<{
  /** Without a source it stops sharing. */
  set(sourceId: string | undefined): Promise<void>;
  /** What is shared stays so, but the others don't see it. */
  rest(rests: boolean): void;
  dispose(): void;
}>;

type Needs = Readonly<{
  room: Room;
  capture: DisplayCapture["capture"] | undefined;
  onChange(): void;
}>;

type Share = Readonly<{ track: LocalVideoTrack; stream: MediaStream; stopListening(): void }>;

/** What covered the screen has also gone from the picture by then. */
const WAKES_AFTER_MS = 1000;

/** Shares one screen or window of this device at a time, and of several wishes the last. */
export function createScreenPublisher({ room, capture, onChange }: Needs): ScreenPublisher {
  const { localParticipant } = room;
  let latestRequest = 0;
  let lastRun: Promise<unknown> = Promise.resolve();
  // Built with `allSettled`, so it doesn't reject: a failed withdrawal reaches only the one who
  // called `withdraw` for it.
  let lastWithdrawal: Promise<unknown> = Promise.resolve();
  /** On its way to the others. */
  let captured: MediaStream | undefined;
  let share: Share | undefined;
  let isResting = false;
  let waking: ReturnType<typeof setTimeout> | undefined;

  return {
    set(sourceId) {
      const request = supersede();
      // A stop withdraws at once, without waiting in line, so the capture ends even while an
      // earlier run is pending.
      const withdrawn = sourceId === undefined ? withdraw() : lastWithdrawal;
      const run = Promise.allSettled([lastRun])
        .then(() => withdrawn)
        .then(() => (sourceId === undefined ? undefined : shareSource(sourceId, request)));
      lastRun = run;
      return run;
    },
    rest(rests) {
      isResting = rests;
      clearTimeout(waking);
      if (rests) void share?.track.mute();
      else waking = setTimeout(() => void share?.track.unmute(), WAKES_AFTER_MS);
    },
    /** The others lose the screen with the room. */
    dispose() {
      clearTimeout(waking);
      supersede();
      stopAll(share?.stream);
    },
  };

  function supersede(): number {
    stopAll(captured);
    captured = undefined;
    latestRequest += 1;
    return latestRequest;
  }

  async function shareSource(sourceId: string, request: number): Promise<void> {
    const isStale = () => request !== latestRequest;
    if (isStale()) return;
    if (!capture) throw new Error("Screen capture is unavailable");
    const stream = await capture(sourceId);
    const [screen, ...others] = stream.getVideoTracks();
    for (const track of [...others, ...stream.getAudioTracks()]) track.stop();
    // A newer wish came while the system was asked; the stream isn't in `captured` yet, so it has
    // to be stopped here.
    if (isStale()) return stopAll(stream);
    if (screen?.readyState !== "live") {
      stopAll(stream);
      throw new Error("Screen capture returned no live video");
    }
    captured = stream;
    try {
      await withdraw();
    } catch (error) {
      // Nobody would see it, and the system would go on recording.
      stopAll(stream);
      throw error;
    }
    // Whoever superseded this run has already stopped `captured`.
    if (isStale()) return;
    if (screen.readyState !== "live") throw new Error("Screen capture ended before publishing");
    // From here to the setting of `share` nothing awaits, so the stream is never without an owner.
    captured = undefined;
    await publish(stream, screen, isStale);
  }

  async function publish(
    stream: MediaStream,
    screen: MediaStreamTrack,
    isStale: () => boolean,
  ): Promise<void> {
    const track = new LocalVideoTrack(screen, undefined, true);
    track.source = Track.Source.ScreenShare;
    track.on(TrackEvent.UpstreamPaused, onChange).on(TrackEvent.UpstreamResumed, onChange);
    // Text has to stay sharp, at the cost of smoothness.
    screen.contentHint = "detail";
    const isCurrent = () => share?.track === track;
    const onEnded = () => {
      if (!isCurrent()) return;
      // Makes a run that is still publishing this screen stale, so that it won't report a change.
      // A newer wish, if there is one, keeps its number and goes on.
      if (!isStale()) supersede();
      withdraw().catch((error) => log.warning("Could not unpublish an ended screen", { error }));
    };
    screen.addEventListener("ended", onEnded);
    share = {
      track,
      stream,
      stopListening() {
        screen.removeEventListener("ended", onEnded);
        track.off(TrackEvent.UpstreamPaused, onChange).off(TrackEvent.UpstreamResumed, onChange);
      },
    };
    try {
      // Muted before it is published, so that a share that starts during a rest shows the others
      // nothing.
      if (isResting) await track.mute();
      await localParticipant.publishTrack(track, {
        source: Track.Source.ScreenShare,
        screenShareEncoding: ScreenSharePresets.h1080fps15.encoding,
      });
    } catch (error) {
      if (isCurrent()) await Promise.allSettled([withdraw()]);
      throw error;
    }
    // Superseded while publishing: a next source or a disposal leaves the share in place, and it
    // goes now; a stop has already taken it.
    if (!isStale()) onChange();
    else if (isCurrent()) await withdraw();
  }

  /** The capture ends at once, and the promise settles when the others have lost it too. */
  function withdraw(): Promise<unknown> {
    if (!share) return lastWithdrawal;
    const { track, stream, stopListening } = share;
    // Cleared first, so that a second call finds nothing to withdraw and waits for this one
    // instead.
    share = undefined;
    stopListening();
    stopAll(stream);
    track.stop();
    onChange();
    const withdrawal = unpublish(track);
    lastWithdrawal = Promise.allSettled([withdrawal]);
    return withdrawal;
  }

  async function unpublish(track: LocalVideoTrack): Promise<void> {
    await whenReconnected(room);
    await localParticipant.unpublishTrack(track);
    onChange();
  }
}

function stopAll(stream: MediaStream | undefined): void {
  for (const track of stream?.getTracks() ?? []) track.stop();
}
