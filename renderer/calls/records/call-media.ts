import type { DisplaySource } from "@/packages/desktop-contract/display-capture";

/** One handle for each media track, for as long as the track lives: whoever shows it compares by identity. */
export type CallVideo = Readonly<{
  id: string;
  attach(element: HTMLVideoElement): void;
  detach(element: HTMLVideoElement): void;
  /**
   * For video that a drawn room paints into its scene. `observed` holds the room's canvas, and the track is fetched
   * at `size` pixels while that is in view. Returns the end of it.
   */
  attachDrawn(element: HTMLVideoElement, size: number, observed: Element): () => void;
  /** For the floating call window, whose document the page can't observe. Returns the end of it. */
  attachFloating(element: HTMLVideoElement): () => void;
}>;

export type CallScreen = Readonly<{
  id: string;
  video?: CallVideo;
  isMuted: boolean;
  isPaused: boolean;
}>;

/** Somebody in the media room, as the room tells it. */
export type CallRoomMember = Readonly<{
  identity: string;
  /** The identity for whoever has none. */
  name: string;
  attributes: Readonly<Record<string, string>>;
  isLocal: boolean;
  isSpeaking: boolean;
  isMicrophoneOn: boolean;
  /** It has stopped by itself, as one that is unplugged does. */
  hasLostMicrophone?: boolean;
  /** The system lets nothing through, whatever the person wants. */
  isMicrophoneSilenced?: boolean;
  canPublish: boolean;
  video?: CallVideo;
  screen?: CallScreen;
  /** Epoch milliseconds. */
  joinedAt?: number;
}>;

export type CallDevice = Readonly<{ id: string; label: string }>;
export type CallDeviceKind = "audioinput" | "audiooutput" | "videoinput";

/** A call's media, from when this device has entered until it leaves. */
export type CallRoom = Readonly<{
  /** This device's own comes first. */
  members(): readonly CallRoomMember[];
  /** What the service says about the whole room, as JSON. */
  metadata(): string;
  setMicrophone(on: boolean): Promise<void>;
  setCamera(on: boolean): Promise<void>;
  setBackgroundBlur(on: boolean): void;
  /** No source stops sharing. */
  setScreenShare(sourceId: string | undefined): Promise<void>;
  /** The others don't see the shared screen for now. */
  restScreen(rests: boolean): void;
  /** How loud a member is right now, from 0 to 1. */
  level(identity: string): number;
  setAudible(identity: string, audible: boolean): void;
  devices(kind: CallDeviceKind): Promise<readonly CallDevice[]>;
  activeDevice(kind: CallDeviceKind): string | undefined;
  switchDevice(kind: CallDeviceKind, deviceId: string): Promise<void>;
  disconnect(): Promise<void>;
}>;

export type CallRoomHandlers = Readonly<{
  onChange(): void;
  /** `disconnected` by the service, or `lost` for good without its word. */
  onConnection(state: "connected" | "reconnecting" | "disconnected" | "lost"): void;
  onDevices(): void;
  /** The background can't be blurred, and so the camera is off. */
  onBlurFallback?(): void;
  /** Asked of a microphone that has just opened. Nobody hears one that is to be muted by then. */
  isMuted?(): boolean;
}>;

export type OpenCallRoom = (
  serverUrl: string,
  participantToken: string,
  handlers: CallRoomHandlers,
) => Promise<CallRoom>;

/** What this device shares, with the name that its picker showed. */
export type SharedSource = DisplaySource;
