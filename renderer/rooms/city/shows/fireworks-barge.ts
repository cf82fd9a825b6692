/*
 * Keeps two barges on the water and, once enough reactions have come in, plays the fixed programme
 * of shells above them. Each frame asks the timer for the seconds elapsed, where a negative answer
 * means that no show is running, and tries to begin one if it is called for. While a show runs,
 * each shell draws itself at its own age into the one sprite batch that the barges share, between
 * `begin` and `end`.
 */
import { Vector3 } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { createShowTimer, showStage } from "@/renderer/rooms/city/show-stage";
import { PROGRAMME, PROGRAMME_S } from "./fireworks-programme";
import { createShell } from "./fireworks-shell";
import { FIREWORK_SPRITES } from "./fireworks-sprites";
import { ShowSprites } from "./show-sprites";

const BARGES = [cityPoint(37.8125, -122.4225), cityPoint(37.8135, -122.4095)].map(
  ({ x, z }) => new Vector3(x, 0, z),
);
const LEAST_REACTIONS = 4;
/** From the end of one show to the next. */
const REST_S = 180;
const MOST_SPRITES = 480;

/** Two barges off the northern waterfront, which answer a burst of reactions with fireworks. */
export const fireworksBarge: CityFeature = {
  build({ scene, light, reducedMotion }) {
    const timer = createShowTimer(showStage(scene), PROGRAMME_S, REST_S);
    const sprites = new ShowSprites(scene, light, FIREWORK_SPRITES, MOST_SPRITES);
    const shells = PROGRAMME.map((shell) => ({
      ...shell,
      ...createShell(shell, BARGES[shell.barge] ?? new Vector3(), sprites),
    }));
    let isIdleDrawn = false;

    function drawBarges(zoom: number): void {
      // A burst grows with the city, but less, or it would leave the picture.
      sprites.begin(zoom, Math.sqrt(zoom));
      for (const barge of BARGES) sprites.put(sprites.cells.barge, barge);
    }

    return {
      frame({ time, night, mood, zoom }) {
        let elapsed = timer.at(time);
        const isCalled = !reducedMotion && mood.reactions >= LEAST_REACTIONS;
        // `timer.begin` stands last, so the stage is asked for only when the other conditions
        // hold.
        if (elapsed < 0 && isCalled && timer.begin(time, true)) {
          elapsed = 0;
          // New star angles and paces for each show; they must be set before the first draw.
          for (const shell of shells) shell.load();
        }
        const isIdle = elapsed < 0;
        // The first idle frame after a show is still drawn, to replace its last sprites with the
        // bare barges.
        if (isIdle && isIdleDrawn) return;
        drawBarges(zoom);
        // A shell ignores a negative age. At 3 s, the one due at 2.2 is 0.8 s old and still
        // climbing.
        if (!isIdle) for (const { at, draw } of shells) draw(elapsed - at, time, night);
        sprites.end();
        isIdleDrawn = isIdle;
      },
      setResolution: (columns, rows) => sprites.setResolution(columns, rows),
      dispose: () => sprites.dispose(),
    };
  },
};
