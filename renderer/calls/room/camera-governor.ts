import {
  type RemoteTrackPublication,
  type Room,
  RoomEvent,
  Track,
  TrackEvent,
  VideoQuality,
} from "livekit-client";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("call-room");

const TICK_MS = 2000;
/** Of the time, in tasks that are long enough to be felt. */
const OVERLOAD_SHARE = 0.2;
const OVERLOADED_TICKS = 3;
const CALM_TICKS = 10;

/** What the cameras of those who don't speak are fetched in, by level. */
const QUALITIES = [VideoQuality.HIGH, VideoQuality.MEDIUM, VideoQuality.LOW] as const;

/**
 * Keeps the page quick in a call with several cameras: while it is overloaded, it fetches smaller pictures of those who
 * don't speak. Returns the end of it.
 */
export function startCameraGovernor(room: Room): () => void {
  if (!PerformanceObserver.supportedEntryTypes.includes("longtask")) return () => {};
  /** Whoever was never touched stays at the library's own choice. */
  const touched = new WeakSet<RemoteTrackPublication>();
  let level = 0;
  let overloadedTicks = 0;
  let calmTicks = 0;
  let longTaskMs = 0;
  let lastTick = 0;
  let timer: ReturnType<typeof setInterval> | undefined;
  const longTasks = new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) longTaskMs += duration;
  });

  const reapply = () => {
    if (level > 0) apply();
  };
  const followTrack = (track: Pick<Track, "on"> | undefined) =>
    track?.on(TrackEvent.VisibilityChanged, reapply);
  for (const { publication } of subscribedCameras(room)) followTrack(publication.track);
  room
    .on(RoomEvent.TrackSubscribed, followTrack)
    .on(RoomEvent.ActiveSpeakersChanged, reapply)
    .on(RoomEvent.TrackMuted, reapply)
    .on(RoomEvent.TrackUnmuted, reapply);
  document.addEventListener("visibilitychange", begin);
  begin();

  // What listens to the room ends with it.
  return () => {
    document.removeEventListener("visibilitychange", begin);
    rest();
  };

  function begin(): void {
    rest();
    if (document.visibilityState !== "visible") return;
    lastTick = performance.now();
    longTasks.observe({ type: "longtask" });
    timer = setInterval(tick, TICK_MS);
  }

  function rest(): void {
    clearInterval(timer);
    longTasks.disconnect();
    level = 0;
    overloadedTicks = 0;
    calmTicks = 0;
    longTaskMs = 0;
    apply();
  }

  function tick(): void {
    const now = performance.now();
    const isOverloaded = longTaskMs / (now - lastTick) >= OVERLOAD_SHARE;
    longTaskMs = 0;
    lastTick = now;
    const cameras = apply();
    // A single camera is what the person looks at.
    const isStrained = isOverloaded && cameras > 1;
    overloadedTicks = isStrained ? overloadedTicks + 1 : 0;
    calmTicks = isStrained ? 0 : calmTicks + 1;
    if (overloadedTicks >= OVERLOADED_TICKS && level < QUALITIES.length - 1) changeLevel(level + 1, cameras);
    else if (calmTicks >= CALM_TICKS && level > 0) changeLevel(level - 1, cameras);
  }

  function changeLevel(next: number, cameras: number): void {
    level = next;
    overloadedTicks = 0;
    calmTicks = 0;
    log.info("Adjusted camera quality for UI load", { metadata: { level, cameras } });
    apply();
  }

  /** Answers how many cameras send pictures. */
  function apply(): number {
    const cameras = subscribedCameras(room);
    const active = cameras.filter(({ publication }) => publication.isEnabled && !publication.isMuted).length;
    for (const { publication, isSpeaking } of cameras) {
      const quality = (active > 1 && !isSpeaking ? QUALITIES[level] : undefined) ?? VideoQuality.HIGH;
      if (!publication.simulcasted || (quality === VideoQuality.HIGH && !touched.has(publication))) continue;
      touched.add(publication);
      publication.setVideoQuality(quality);
    }
    return active;
  }
}

function subscribedCameras({ remoteParticipants }: Pick<Room, "remoteParticipants">) {
  return [...remoteParticipants.values()].flatMap((participant) => {
    const publication = participant.getTrackPublication(Track.Source.Camera);
    return publication?.isSubscribed ? [{ publication, isSpeaking: participant.isSpeaking }] : [];
  });
}
