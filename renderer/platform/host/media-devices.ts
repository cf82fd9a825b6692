/*
 * Wraps the host's requests for microphone and camera access, and adds what the page does itself:
 * recording sound and keeping the choice of background blur. Each adapter is undefined unless the
 * bridge offers both the access request and the way to the system's settings. Recording makes no
 * bridge call here; it loads its module on demand and takes the device from the audio settings
 * passed in.
 */
import * as z from "zod/mini";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import type { MicrophoneRecording, OnRecordingEnd } from "@/renderer/platform/media/record-microphone";
import { onDemand } from "@/renderer/platform/on-demand";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import { followedSetting, type LocalSetting } from "@/renderer/platform/settings/local-setting";
import { offers } from "./offers";

export type Microphone = Readonly<{
  requestAccess(): Promise<MicrophoneAccess>;
  /** From the microphone that the person chose. */
  record(onEnd: OnRecordingEnd): Promise<MicrophoneRecording>;
  openSettings(): Promise<void>;
}>;

const recorder = onDemand(() => import("@/renderer/platform/media/record-microphone"));

export function adaptMicrophone(
  bridge: DesktopBridge,
  audioDevices: LocalSetting<AudioDevices>,
): Microphone | undefined {
  if (!offers(bridge, "requestMicrophoneAccess", "openMicrophoneSettings")) return undefined;
  return {
    requestAccess: () => bridge.requestMicrophoneAccess(),
    async record(onEnd) {
      const { recordMicrophone } = await recorder.load();
      // The setting is read after the module has loaded, so a microphone chosen during the load
      // still counts.
      return recordMicrophone(onEnd, audioDevices.getSnapshot().microphone);
    },
    openSettings: () => bridge.openMicrophoneSettings(),
  };
}

export type Camera = Readonly<{
  requestAccess(): Promise<"allowed" | "denied">;
  openSettings(): Promise<void>;
  /** The person's choice, where the page can work on video frames. */
  backgroundBlur?: LocalSetting<boolean>;
}>;

export function adaptCamera(bridge: DesktopBridge): Camera | undefined {
  if (!offers(bridge, "requestCameraAccess", "openCameraSettings")) return undefined;
  return {
    // Every answer but "allowed" becomes "denied", so callers handle two outcomes. A rejected
    // request still rejects here.
    requestAccess: async () => ((await bridge.requestCameraAccess()) === "allowed" ? "allowed" : "denied"),
    openSettings: () => bridge.openCameraSettings(),
    backgroundBlur: canProcessVideoFrames()
      ? followedSetting("duvo.camera-background-blur", z.boolean(), false)
      : undefined,
  };
}

/**
 * The three frame and canvas features are required, and then one of two ways to get a stream out:
 * the generator and processor together, or a canvas with `captureStream`. With the generator but
 * no processor, the answer rests on `captureStream`.
 */
function canProcessVideoFrames(): boolean {
  const has = (...names: string[]) => names.every((name) => name in globalThis);
  return (
    has("OffscreenCanvas", "VideoFrame", "createImageBitmap") &&
    (has("MediaStreamTrackGenerator", "MediaStreamTrackProcessor") ||
      "captureStream" in HTMLCanvasElement.prototype)
  );
}
