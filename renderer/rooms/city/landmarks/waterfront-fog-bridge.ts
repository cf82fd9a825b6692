/*
 * Plays a short show of three puffs, waits a random while and plays it again. The start time is
 * the only state: it lies in the future while waiting, which gives each puff a negative age and
 * draws nothing.
 */
import { pointOnBearing } from "@/renderer/rooms/city/kit/rings";
import type { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { WaterfrontCells } from "./waterfront-life";
import { FOG_BRIDGE } from "./waterfront-places";

/** In seconds. */
const WAITS = [45, 120] as const;
/**
 * Has to outlast the last puff, which starts at 1.2 and ends at 10 seconds.
 */
const SHOW_S = 10.5;
const PUFF_S = 8.8;
const PUFF_DELAY_S = 0.6;

const PUFFS = [0.1, 0.25, 0.4].map((along) => pointOnBearing(FOG_BRIDGE, FOG_BRIDGE.bearing, along));

/** Now and then, fog rises along the footbridge, puff by puff. */
export function createFogBridge(
  random: () => number,
): Readonly<{ draw(time: number, batch: SpriteBatch, cells: WaterfrontCells): void }> {
  let start = WAITS[0] * (0.2 + random());
  return {
    draw(time, batch, cells) {
      if (time - start > SHOW_S) {
        start = time + WAITS[0] + random() * (WAITS[1] - WAITS[0]);
        return;
      }
      for (const [index, { x, z }] of PUFFS.entries()) {
        const age = time - start - PUFF_DELAY_S * index;
        if (age < 0 || age > PUFF_S) continue;
        // It swells faster than it goes.
        const size = Math.min(age / 2, (PUFF_S - age) / 2.5);
        batch.add(size < 0.5 ? cells.fog1 : size < 1 ? cells.fog2 : cells.fog3, x, 3, z);
      }
    },
  };
}
