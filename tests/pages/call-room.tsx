/*
 * Joins a call with the server and token from the page's address, shows a tile for each camera and
 * screen, and leaves what happens in globals that can be read and changed from outside. The
 * wrappers around getUserMedia, setTimeout and Room's `on` have to be in place before openCallRoom
 * runs, or the call would use the plain ones. After that, each change in the room leads to show(),
 * which brings the tiles and the record of the other microphone up to date.
 */
import { Room } from "livekit-client";
import { configureLogging, consoleSink, type LogMetadata } from "@/packages/log/logger";
import type { CallRoom, CallVideo } from "@/renderer/calls/records/call-media";
import { openCallRoom } from "@/renderer/calls/room/open-call-room";
import { createDesktopSettings } from "@/renderer/platform/settings/desktop-settings";

declare global {
  /** Joins the media room that the page's address names, and shows who is there. */
  var room: Promise<CallRoom>;
  /** Every camera and microphone that was opened. */
  var captures: MediaStreamTrack[];
  /** It isn't the system's default. */
  var chosenMicrophone: string | undefined;
  /** What was written down of how the media fares. */
  var qualityLines: LogMetadata[];
  /** Has the media server forget this client, which then brings everything anew. */
  var joinAnew: () => Promise<void>;
  /** Whether nobody is to hear this client. */
  var isMuted: boolean;
  /** How the other one's microphone was, in order. */
  var microphonesOfOther: string[];
}

const parameters = new URLSearchParams(location.search);
/**
 * The tile that each video is attached to now. Only show() changes it.
 */
const tiles = new Map<CallVideo, HTMLVideoElement>();
globalThis.captures = [];
globalThis.isMuted = false;
globalThis.microphonesOfOther = [];
/**
 * Bound, because the browser refuses this method when it is called without its object.
 */
const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
navigator.mediaDevices.getUserMedia = async (wish) => {
  const stream = await open(wish);
  captures.push(...stream.getTracks());
  return stream;
};

globalThis.qualityLines = [];
const keepQualityLines = {
  write: ({ category, metadata }: { category: string; metadata: LogMetadata }) => {
    if (category === "call-quality") qualityLines.push(metadata);
  },
};
configureLogging({ sinks: [consoleSink, keepQualityLines], minimumLevel: "debug" });
// They come each half minute.
const wait = setTimeout;
// Only a wait of exactly 30,000 ms becomes 1,000 ms, whoever asks for it. Others keep their
// length. The original is kept in `wait`, as calling setTimeout in here would call this function
// again.
Object.assign(globalThis, {
  setTimeout: (run: () => void, ms?: number, ...rest: unknown[]) =>
    wait(run, ms === 30_000 ? 1_000 : ms, ...rest),
});

const { on } = Room.prototype;
// openCallRoom gives back a CallRoom, so the library's Room is caught when a listener is added to
// it. It has to be a `function` to get that room as `this`. Until the first listener, joinAnew is
// undefined.
Room.prototype.on = function (this: Room, ...listener) {
  globalThis.joinAnew = () => this.simulateScenario("full-reconnect");
  return on.apply(this, listener);
};

const { audioDevices } = createDesktopSettings();

globalThis.room = chooseMicrophone().then(() =>
  openCallRoom(
    parameters.get("server") ?? "",
    parameters.get("token") ?? "",
    {
      // A change can come before the room has opened; show() waits for the room itself.
      onChange: () => void show(),
      onConnection: (state) => {
        document.title = state;
      },
      onDevices() {},
      isMuted: () => globalThis.isMuted,
      onBlurFallback: () => document.body.append("The camera can’t be blurred"),
    },
    {
      audioDevices,
      displayCapture: { capture: async () => redScreen() },
      backgroundBlur: true,
    },
  ),
);

async function chooseMicrophone(): Promise<void> {
  const devices = await navigator.mediaDevices.enumerateDevices();
  globalThis.chosenMicrophone = devices.findLast(({ kind }) => kind === "audioinput")?.deviceId;
  // The room is given these same settings, so the choice is made before it opens.
  audioDevices.set({ microphone: globalThis.chosenMicrophone });
}

async function show(): Promise<void> {
  const members = (await room).members();
  // The second member counts as the other one, and without a second that one is "gone".
  const other = members[1];
  const microphone = other ? (other.isMicrophoneOn ? "on" : "off") : "gone";
  // Only changes are kept: on, on, off is recorded as on, off.
  if (microphone !== microphonesOfOther.at(-1)) microphonesOfOther.push(microphone);
  const shown = new Map<CallVideo, string>();
  for (const { name, video, screen } of members) {
    if (video) shown.set(video, `${name}’s camera`);
    if (screen?.video) shown.set(screen.video, `${name}’s screen`);
  }
  for (const [video, tile] of tiles) {
    // Tiles whose video is no longer shown go first. A Map allows deleting the current entry while
    // it is walked through.
    if (shown.has(video)) continue;
    video.detach(tile);
    tile.remove();
    tiles.delete(video);
  }
  for (const [video, title] of shown) {
    const tile = tiles.get(video) ?? document.createElement("video");
    // Set before the check below, so a tile that stays still gets a new name, while each video is
    // attached only once.
    tile.title = title;
    if (tiles.has(video)) continue;
    tile.width = 320;
    tiles.set(video, tile);
    document.body.append(tile);
    video.attach(tile);
  }
}

/** No camera gives such a picture. */
function redScreen(): MediaStream {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: 640, height: 400 });
  const pen = canvas.getContext("2d");
  // A canvas stream brings a new frame only when something is drawn, so it is painted anew ten
  // times a second, in a red from 200 to just under 250.
  setInterval(() => {
    if (!pen) return;
    pen.fillStyle = `rgb(${200 + 50 * Math.random()} 0 0)`;
    pen.fillRect(0, 0, canvas.width, canvas.height);
  }, 100);
  const stream = canvas.captureStream();
  // This stream doesn't pass through the wrapped getUserMedia, so its tracks are added here.
  captures.push(...stream.getTracks());
  return stream;
}
