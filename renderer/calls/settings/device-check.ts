import { useRef, useState } from "react";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { onAbort } from "@/renderer/platform/async/abort";
import type { AudioCheckPlayback } from "@/renderer/platform/sounds/audio-checks";

/** How far a check is. Only one that sounds has a level, and can be stopped. */
export type DeviceCheck<Step> = Readonly<{ step: Step; level?(): number; stop?(): void }>;

/** Nothing that it opened stays open, and nothing sounds, once the signal has aborted. */
export type RunDeviceCheck<Step> = (
  show: (check: DeviceCheck<Step>) => void,
  signal: AbortSignal,
) => Promise<void>;

/** Runs one check at a time, for as long as its row shows. */
export function useDeviceCheck<Step>(
  run: RunDeviceCheck<Step>,
): DeviceCheck<Step | "idle"> & Readonly<{ start(): Promise<void>; reset(): void }> {
  const lifetime = useLifetimeController();
  const isRunning = useRef(false);
  const [check, setCheck] = useState<DeviceCheck<Step | "idle">>({ step: "idle" });
  return {
    ...check,
    async start() {
      if (isRunning.current) return;
      isRunning.current = true;
      const { signal } = lifetime.current;
      await run((next) => signal.aborted || setCheck(next), signal);
      isRunning.current = false;
    },
    reset: () => setCheck({ step: "idle" }),
  };
}

/** Shows what plays until it is over, and answers whether it played through. */
export async function showPlayback<Step>(
  playback: AudioCheckPlayback,
  step: Step,
  show: (check: DeviceCheck<Step>) => void,
  signal: AbortSignal,
): Promise<boolean> {
  let isStopped = false;
  const stop = () => {
    isStopped = true;
    playback.stop();
  };
  const stopListening = onAbort(signal, stop);
  show({ step, level: playback.level, stop });
  await playback.ended;
  stopListening();
  return !isStopped;
}
