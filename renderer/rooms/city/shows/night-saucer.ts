/*
 * Flies a saucer in over a lawn on a long call's night, lowers a beam of light, and flies it off
 * again. `frame` starts a visit when one is due and then draws it from a single number, the
 * seconds since it began: the flight path, trail and beam are all worked out from that. With
 * reduced motion, a still picture replaces the flight for the time it would hover.
 */
import { MathUtils, Vector3 } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { createShowTimer, showStage } from "@/renderer/rooms/city/show-stage";
import { towardViewer } from "@/renderer/rooms/city/sprites/screen-offsets";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { BEAM_ROWS, SAUCER_SPRITES, SPIN_FRAMES } from "./saucer-sprites";
import { ShowSprites } from "./show-sprites";

/** The big lawn above the northern piers. */
const SAUCER_PLACE = cityPoint(37.8073, -122.429);
/** Art pixels above the ground: as high as its beam is long. */
const HOVER_HEIGHT = BEAM_ROWS + 1;
/** Seconds. */
const SAUCER_SHOW = 24;
const SAUCER_NIGHT = 0.75;
/** Minutes of the call. */
const FIRST_VISIT = 20;
/**
 * Minutes from the start of one visit to the earliest start of the next.
 */
const VISIT_GAP = { least: 12, most: 30 } as const;

/** In seconds into the show. */
const ARRIVAL_END = 4;
/**
 * The beam has its full length from 7.5 s to 15.5 s.
 */
const BEAM_GROW = { start: 5.5, end: 7.5 } as const;
const BEAM_SHRINK = { start: 15.5, end: 17.5 } as const;
/**
 * Starts after the beam has gone at 17.5 s. From 22.5 s the saucer stays at the far end of its
 * path until the show is over.
 */
const DEPARTURE = { start: 19, end: 22.5 } as const;
/** How many seconds each puff flies behind. */
const TRAIL_DELAYS = [0.2, 0.36, 0.54, 0.74] as const;
const BRIGHT_PUFFS = 2;
/** Frames a second. */
const SPIN_RATE = 7;

/** Comes in long calls at night, and has a look at the city. */
export const nightSaucer: CityFeature = {
  build({ scene, plan, light, reducedMotion }) {
    const timer = createShowTimer(showStage(scene), SAUCER_SHOW);
    // Eight are enough: at most five show at once, the saucer with four puffs, as the trail and
    // the beam never overlap in time.
    const sprites = new ShowSprites(scene, light, SAUCER_SPRITES, 8);
    const { cells } = sprites;
    const ground = worldHeight(Math.round(plan.heightAt(SAUCER_PLACE.x, SAUCER_PLACE.z)));
    const hover = new Vector3();
    const pool = new Vector3();
    // Reused for each flight position to spare allocations. Every `flightAt` call overwrites it,
    // so its values must be read before the next one.
    const offset = { right: 0, up: 0 };
    let nextVisit = FIRST_VISIT;

    function drawTrail(t: number): void {
      // No trail from shortly before arrival until departure, as the flight slows there and the
      // puffs would bunch up on the saucer.
      if (t >= ARRIVAL_END - 0.6 && t < DEPARTURE.start) return;
      for (let puff = 0; puff < TRAIL_DELAYS.length; puff++) {
        const { right, up } = flightAt(Math.max(0, t - (TRAIL_DELAYS[puff] ?? 0)), offset);
        sprites.put(puff < BRIGHT_PUFFS ? cells.trail : cells.trailDim, hover, right, up + 3);
      }
    }

    function drawBeam(t: number, time: number, { right, up }: typeof offset): void {
      if (t < BEAM_GROW.start || t >= BEAM_SHRINK.end) return;
      const grown = (t - BEAM_GROW.start) / (BEAM_GROW.end - BEAM_GROW.start);
      const left = (BEAM_SHRINK.end - t) / (BEAM_SHRINK.end - BEAM_SHRINK.start);
      // The smaller of the two ratios wins: at 6.5 s `grown` is 0.5 and `left` 5.5, so half the
      // beam shows; at 16.5 s they are swapped. At least one row is kept, so no sprite with 0 rows
      // is asked for.
      const rows = Math.max(1, Math.round(BEAM_ROWS * Math.min(1, grown, left)));
      const turn = Math.floor(5 * time) % 2 === 0 ? "beamA" : "beamB";
      // Only a full beam reaches the ground and lights it.
      if (rows === BEAM_ROWS) sprites.put(cells.pool, pool);
      sprites.put(cells[`${turn}${rows}`], hover, right, up - 1);
    }

    function drawVisit(t: number, time: number): void {
      drawTrail(t);
      // Comes after the trail, which leaves a puff's position in `offset`; `drawBeam` needs the
      // saucer's.
      const { right, up } = flightAt(t, offset);
      // Spins at 14 frames a second instead of 7 once the beam is in, before it leaves.
      const haste = t >= BEAM_SHRINK.end ? 2 : 1;
      const frame = Math.floor(time * SPIN_RATE * haste) % SPIN_FRAMES.length;
      sprites.put(cells[SPIN_FRAMES[frame] ?? "saucer0"], hover, right, up);
      drawBeam(t, time, offset);
    }

    function drawHovering(t: number): void {
      if (t < ARRIVAL_END || t >= DEPARTURE.start) return;
      sprites.put(cells.pool, pool);
      sprites.put(cells.saucer0, hover);
      sprites.put(cells[`beamA${BEAM_ROWS}`], hover, 0, -1);
    }

    return {
      frame({ time, night, mood, zoom }) {
        let t = timer.at(time);
        if (t < 0) {
          // `timer.begin` comes last, so a visit starts only when it is dark and due. If it can't
          // start, `nextVisit` stays as it is and the visit remains due.
          if (night <= SAUCER_NIGHT || mood.minutes < nextVisit || !timer.begin(time)) {
            return sprites.clear();
          }
          nextVisit = mood.minutes + MathUtils.randFloat(VISIT_GAP.least, VISIT_GAP.most);
          t = 0;
        }
        const { x, z } = SAUCER_PLACE;
        // Divided by `zoom`, the height stays the same number of art pixels, so the beam still
        // ends at the ground.
        hover.set(x, ground + worldHeight(HOVER_HEIGHT) / zoom, z);
        towardViewer(pool.set(x, ground, z), 2 / zoom);
        sprites.begin(zoom);
        if (reducedMotion) drawHovering(t);
        else drawVisit(t, time);
        sprites.end();
      },
      setResolution: (columns, rows) => sprites.setResolution(columns, rows),
      dispose: () => sprites.dispose(),
    };
  },
};

/** Writes how many art pixels it is from where it hovers: in from the ocean, with a swerve, and off over the city. */
function flightAt<Offset extends { right: number; up: number }>(t: number, offset: Offset): Offset {
  // Falls from 1 to 0 during arrival, while `gone` rises from 0 to 1 during departure. At 0 s the
  // saucer is 230 to the left and 120 up; at 2 s `away` is 0.5, which gives 57.5 left and 30 up;
  // at 4 s it has arrived.
  const away = 1 - Math.min(1, t / ARRIVAL_END);
  const gone = MathUtils.clamp((t - DEPARTURE.start) / (DEPARTURE.end - DEPARTURE.start), 0, 1);
  offset.right = -230 * away ** 2 + 420 * gone ** 3;
  offset.up =
    120 * away ** 2 +
    26 * Math.sin(away * 2 * Math.PI) * away +
    300 * gone ** 3 -
    6 * Math.sin(gone * Math.PI);
  // It never quite stands still.
  offset.up += 1.2 * Math.sin(1.8 * t) * (away > 0 || gone > 0 ? 0 : 1);
  return offset;
}
