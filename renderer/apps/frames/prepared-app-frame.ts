import type { AppFrame } from "./app-frame";

/** Keeps one app loaded that the person is about to open. */
export type PreparedAppFrame = Readonly<{
  preconnect(frameUrl: string): void;
  prepare(appId: string, frameUrl: string): void;
  /** Hands over the frame of that app and address, if it is the prepared one and hasn't failed. */
  take(appId: string, frameUrl: string): TakenAppFrame | undefined;
  start(): void;
  stop(): void;
}>;

export type TakenAppFrame = Readonly<{ frame: AppFrame; giveBack(): void }>;
