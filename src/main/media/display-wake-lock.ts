import { powerSaveBlocker } from "electron";

/** Gives the switch that keeps the display from sleeping, such as while a call shows video. */
export function createDisplayWakeLock(): (awake: boolean) => void {
  let block: number | undefined;
  return (awake) => {
    if (awake) {
      block ??= powerSaveBlocker.start("prevent-display-sleep");
    } else if (block !== undefined) {
      powerSaveBlocker.stop(block);
      block = undefined;
    }
  };
}
