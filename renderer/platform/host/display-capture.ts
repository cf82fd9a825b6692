/*
 * Lists the screens and windows that the host can share and captures one of them as a video
 * stream. A capture has three steps in a fixed order: the host is told the chosen source, the page
 * asks the browser for a display stream, and the host is told to drop the choice.
 */
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import { createLogger } from "@/packages/log/logger";
import { createMutex } from "@/renderer/platform/async/mutex";
import { logRefusal } from "./log-refusal";
import { offers } from "./offers";

/** The screens and windows that a call can share. */
export type DisplayCapture = Readonly<{
  sources(): Promise<DisplaySources>;
  /** One video track and no sound. */
  capture(sourceId: string): Promise<MediaStream>;
  openSettings(): void;
}>;

const log = createLogger("display-capture");

export function adaptDisplayCapture(bridge: DesktopBridge): DisplayCapture | undefined {
  const isOffered = offers(
    bridge,
    "listDisplaySources",
    "prepareDisplayCapture",
    "cancelDisplayCapture",
    "openDisplaySettings",
  );
  if (!isOffered) return undefined;
  // The host holds one choice of source: a second capture would get the first one's, or take it away.
  const inTurn = createMutex();

  return {
    sources: () => bridge.listDisplaySources(),
    capture: (sourceId) =>
      inTurn(async () => {
        // Ties the cancel below to this selection.
        const requestId = crypto.randomUUID();
        // Stands outside the `try`: if the host refuses the source, the caller gets that error and
        // no cancel is sent.
        await bridge.prepareDisplayCapture({ sourceId, requestId });
        try {
          return await captureVideo();
        } finally {
          // Runs after a success too, so that no choice is left over for the next turn. A failure
          // is only logged, which keeps the stream or the error from `captureVideo` as the
          // outcome.
          await bridge
            .cancelDisplayCapture(requestId)
            .catch(logRefusal("Could not clear the screen capture selection.", log.warning));
        }
      }),
    openSettings() {
      bridge
        .openDisplaySettings()
        .catch(logRefusal("Could not open Screen Recording settings.", log.warning));
    },
  };
}

async function captureVideo(): Promise<MediaStream> {
  const stream = await navigator.mediaDevices.getDisplayMedia({ video: true, audio: false });
  for (const track of stream.getAudioTracks()) {
    track.stop();
    stream.removeTrack(track);
  }
  // With no video track, or with several, all tracks are stopped before the throw, since the
  // caller never gets a stream that it could stop.
  if (stream.getVideoTracks().length === 1) return stream;
  for (const track of stream.getTracks()) track.stop();
  throw new Error("No screen video was captured.");
}
