/*
 * Replaces the page's capture functions and connection class with ones that also note what they
 * hand out, and reads the totals from there on request. The lists live in the page's window, so a
 * reload loses them and the page has to be watched anew.
 */
import type { Page } from "playwright-core";

export type WatchedMedia = Readonly<{
  /** How many captures run and connections are open. */
  open(): Promise<number>;
  /** What has come in from others so far. */
  received(): Promise<Readonly<{ frames: number; loudness: number }>>;
}>;

/** Watches every microphone, camera, screen and connection that the page opens from now on. */
export async function watchMedia(page: Page): Promise<WatchedMedia> {
  await page.evaluate(() => {
    const tracks: MediaStreamTrack[] = [];
    const connections: RTCPeerConnection[] = [];
    const { mediaDevices } = navigator;
    for (const name of ["getUserMedia", "getDisplayMedia"] as const) {
      // The original is kept with its owner bound, as the browser refuses such a call on another
      // object.
      const open = mediaDevices[name].bind(mediaDevices);
      mediaDevices[name] = async (wish) => {
        const stream = await open(wish);
        tracks.push(...stream.getTracks());
        return stream;
      };
    }
    const Connection = RTCPeerConnection;
    window.RTCPeerConnection = class extends Connection {
      constructor(configuration?: RTCConfiguration) {
        super(configuration);
        connections.push(this);
      }
    };

    // Ended tracks and closed connections stay listed but don't count. A live microphone, a live
    // camera and one open connection make 3.
    const countOpen = () =>
      tracks.filter(({ readyState }) => readyState === "live").length +
      connections.filter(({ connectionState }) => connectionState !== "closed").length;
    async function received() {
      const total = { frames: 0, loudness: 0 };
      for (const connection of connections) {
        for (const entry of (await connection.getStats()).values()) {
          if (entry.type !== "inbound-rtp") continue;
          // Audio entries have no decoded frames, and a missing value would turn the sum into NaN.
          total.frames += entry.framesDecoded ?? 0;
          total.loudness += entry.totalAudioEnergy ?? 0;
        }
      }
      return total;
    }
    // The functions can't leave the page, so they become a global that the expressions below call
    // by name.
    Object.assign(window, { watchedMedia: { countOpen, received } });
  });
  return {
    open: () => page.evaluate("watchedMedia.countOpen()"),
    received: () => page.evaluate("watchedMedia.received()"),
  };
}
