import { ConnectionState, LocalTrack, type Room, type Track } from "livekit-client";
import { createLogger, type LogMetadata } from "@/packages/log/logger";
import { createMediaQualityReader } from "./media-quality-reader";

const log = createLogger("call-quality");

const PAUSE_MS = 30_000;
const LINE_VERSION = 1;

/** Writes down how the media of every track fares, each half minute. Returns the end of it. */
export function startMediaQualityLog(room: Room): () => void {
  const readers = new Map<Track, ReturnType<typeof createMediaQualityReader>>();
  /** Each is complained about once, until it can be read again. */
  const unreadable = new WeakSet<Track>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;
  void pass();

  return () => {
    isStopped = true;
    clearTimeout(timer);
  };

  async function pass(): Promise<void> {
    const tracks = liveTracks(room);
    for (const track of readers.keys()) if (!tracks.includes(track)) readers.delete(track);
    for (const track of tracks) await read(track);
    if (!isStopped) timer = setTimeout(pass, PAUSE_MS);
  }

  async function read(track: Track): Promise<void> {
    try {
      const report = await track.getRTCStatsReport();
      unreadable.delete(track);
      // It may have ended meanwhile, or the whole call.
      if (!report || isStopped || !liveTracks(room).includes(track)) {
        readers.delete(track);
        return;
      }
      const reader = readers.get(track) ?? createMediaQualityReader();
      readers.set(track, reader);
      for (const line of reader(report)) {
        log.info("Call media quality", { metadata: { ...line, ...originOf(track) } });
      }
    } catch (error) {
      readers.delete(track);
      if (unreadable.has(track)) return;
      unreadable.add(track);
      log.warning("Could not read call media quality", { error });
    }
  }
}

/** None without a connection, so that nothing is compared across a gap. */
function liveTracks({ state, localParticipant, remoteParticipants }: Room): readonly Track[] {
  if (state !== ConnectionState.Connected) return [];
  return [localParticipant, ...remoteParticipants.values()]
    .flatMap((participant) => [...participant.trackPublications.values()])
    .flatMap(({ track }) => (track && track.mediaStreamTrack.readyState === "live" ? [track] : []));
}

function originOf(track: Track): LogMetadata {
  const { width, height, frameRate } = track instanceof LocalTrack ? track.getSourceTrackSettings() : {};
  return {
    version: LINE_VERSION,
    source: track.source,
    captureWidth: width,
    captureHeight: height,
    captureFps: frameRate,
  };
}
