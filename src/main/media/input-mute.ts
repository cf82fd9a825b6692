import type { CallControl, CallControls } from "@/packages/desktop-contract/call-window";
import { createLogger } from "@/packages/log/logger";
import type { NativeInputMute } from "@/src/main/native/native-module";

/**
 * A press on AirPods asks whoever records to mute. Nobody takes it unless the system is told, and then it says
 * “Cannot Control Mic”. So while a call is on, a press there is one on the call's own button.
 */
export type InputMute = Readonly<{
  /** Follows the call's controls, as the page shows them. */
  show(controls: CallControls): void;
}>;

const log = createLogger("input-mute");

export function createInputMute(native: NativeInputMute, press: (control: CallControl) => void): InputMute {
  let current: CallControls = null;
  let observation: "none" | "failed" | Readonly<{ stop(): void }> = "none";
  /** Counts observations, as the system may still report to one that has ended. */
  let listening = 0;
  let isSystemMuted = false;

  function tellSystem(muted: boolean): void {
    try {
      native.setInputMuted(muted);
      isSystemMuted = muted;
    } catch (error) {
      log.warning("Could not tell macOS a call's mute", { error });
    }
  }

  function hear(muted: boolean): void {
    isSystemMuted = muted;
    if (!current) return;
    // A call that hasn't begun shows as muted, and whoever mutes themselves then isn't to be heard in it.
    if (current.canMute || (muted && current.muted)) press(muted ? "mute" : "unmute");
    else if (muted !== current.muted) tellSystem(current.muted);
  }

  function observe(): void {
    const own = ++listening;
    try {
      const stop = native.observeInputMute((muted) => {
        if (own === listening) hear(muted);
      });
      observation = { stop };
    } catch (error) {
      log.warning("Could not take AirPods' press to mute", { error });
      observation = "failed";
    }
  }

  function endObservation(): void {
    if (typeof observation === "object") {
      tellSystem(false);
      observation.stop();
    }
    observation = "none";
    listening++;
  }

  return {
    show(controls) {
      current = controls;
      if (!controls) {
        endObservation();
        return;
      }
      if (observation === "none") observe();
      if (typeof observation === "object" && controls.canMute && controls.muted !== isSystemMuted) {
        tellSystem(controls.muted);
      }
    },
  };
}
