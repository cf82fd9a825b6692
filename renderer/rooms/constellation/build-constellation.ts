/*
 * Builds the painted night and keeps its pieces in step with the window, the clock and the list of
 * people. `setPeople` gives each person a numbered slot in the sky, `resize` turns slots into
 * positions, and `frame` moves everything and frees the slots of stars that have gone out. The
 * slots, the spots and the layout are the state these share. `resize` has to come before the
 * layout means anything, as it starts out as one by one.
 */
import { OrthographicCamera } from "three";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import { lowestFree } from "@/renderer/rooms/engine/lowest-free";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { FilmSettings, Room, RoomBuildOptions } from "@/renderer/rooms/engine/room";
import { createCityBand } from "./city-band";
import { createConstellationDirector } from "./director";
import { createDriftingClouds } from "./drifting-clouds";
import { createGrassLayers } from "./grass-layers";
import { createGroundAndRoad } from "./ground-and-road";
import { createHouseRows } from "./house-rows";
import { layoutConstellation } from "./layout";
import { createLettering, type FigureNames } from "./lettering";
import { createMeteors } from "./meteors";
import { createMovingLights } from "./moving-lights";
import { loadPaintings } from "./paintings";
import { createPersonStars } from "./person-stars";
import { createRailingAndBench } from "./railing-and-bench";
import { createRatCompanion } from "./rat-companion";
import { type Spot, starRadiusFor, starSpots } from "./star-spots";
import { createStarrySky } from "./starry-sky";
import { createStreetLamp } from "./street-lamp";
import { createThreads } from "./threads";

const CONSTELLATION_FILM: FilmSettings = {
  bloom: { threshold: 0.62, intensity: 0.95, radius: 0.72 },
  toneMapping: "neutral",
  exposure: 1,
  grade: { brightness: 0, contrast: 0.06, hue: 0, saturation: 0.08 },
  vignette: { offset: 0.38, darkness: 0.42 },
  grain: 0.045,
};

/** Between the stars of those who are in the call already. */
const FIRST_STARS_APART_S = 0.11;
const UNNAMED: FigureNames = { names: [], locale: "en" };

/** A painted night over a town, seen from a street on a hill. Everybody is a star, and figures get their name from `names`. */
export async function buildConstellation(
  { renderer, scene, reducedMotion, faces, signal }: RoomBuildOptions,
  names: FigureNames = UNNAMED,
): Promise<Room> {
  // Loaded before anything is added, so a failed or cancelled load leaves the scene as it was.
  const paintings = await loadPaintings(signal);
  // The origin is at the bottom left with y upwards, and `resize` sets the right and top edges, so
  // one unit is one unit of the window's size.
  const camera = new OrthographicCamera(0, 1, 1, 0, -100, 100);
  camera.position.z = 10;

  const sky = createStarrySky(scene, reducedMotion);
  const clouds = createDriftingClouds(scene, paintings.clouds, reducedMotion);
  const city = createCityBand(scene, paintings.city, reducedMotion);
  const houses = createHouseRows(scene, reducedMotion);
  const ground = createGroundAndRoad(scene, paintings.trees, paintings.road);
  const railing = createRailingAndBench(scene);
  const grass = createGrassLayers(scene, paintings.verge, reducedMotion);
  const lamp = createStreetLamp(scene, reducedMotion);
  const threads = createThreads(scene, reducedMotion);
  const stars = createPersonStars(scene, faces, reducedMotion);
  const meteors = createMeteors(scene, reducedMotion);
  const rat = createRatCompanion(scene, reducedMotion);
  const movingLights = createMovingLights(scene, reducedMotion);
  const lettering = createLettering(scene, names);
  const director = createConstellationDirector({
    glow: threads.glow,
    // Reads `layout` when called, so a figure named after a resize gets the new one. It mustn't be
    // called before `layout` is declared below.
    name: (keys, points) => lettering.show(keys, points, layout),
    shower: meteors.shower,
  });

  let layout = layoutConstellation(1, 1, { top: 0, bottom: 0 });
  let spots: readonly Spot[] = [];
  /** Each person's place in the sky, until their star has gone out. */
  const slots = new Map<string, number>();
  // Even an empty first list uses this up, and those who come after it count as joining later.
  let isFirstList = true;

  function spotOf(slot: number): Spot {
    // Stars already out aren't placed again here, so a longer list has to begin with the same
    // spots as the shorter one.
    if (slot >= spots.length) spots = starSpots(slot + 1, layout);
    return spots[slot] as Spot;
  }

  function showReaction(id: string): void {
    const star = stars.all.get(id);
    // A reaction can come from somebody who has no star, and is then dropped.
    if (!star) return;
    stars.flash(id);
    meteors.from(star.at.x, star.at.y, lightenColor(outfitColor(star.person.key), 0.3));
  }

  return {
    camera,
    film: CONSTELLATION_FILM,
    resize(width, height, insets) {
      layout = layoutConstellation(width, height, insets);
      camera.right = width;
      camera.top = height;
      // three.js doesn't take over the new edges without this.
      camera.updateProjectionMatrix();
      const pixelRatio = renderer.getPixelRatio();
      for (const piece of [sky, city, movingLights]) piece.layout(layout, pixelRatio);
      for (const piece of [clouds, houses, ground, railing, grass, lamp, meteors, rat]) piece.layout(layout);
      // Counts up to the highest slot, not the number of people, because those who left leave
      // gaps: slots 0 and 3 need four spots. With nobody there it is one.
      spots = starSpots(Math.max(0, ...slots.values()) + 1, layout);
      for (const [id, slot] of slots) {
        const { x, y } = spotOf(slot);
        // Sets where the star is to go; it glides there in the frames that follow.
        stars.place(id, x, y);
      }
    },
    frame(frame) {
      const { time, dt, floor, reacted } = frame;
      for (const id of reacted) showReaction(id);
      let count = 0;
      // Stars on their way out are still in `all`, but mustn't make the others smaller.
      for (const star of stars.all.values()) if (!star.leaving) count++;
      sky.frame(time, director.frame(frame, count));
      clouds.frame(time);
      city.frame(time);
      houses.frame(time, dt);
      grass.frame(time);
      lamp.frame(time, dt);
      movingLights.frame(time, dt);
      // A slot is freed when its star has gone out, not when its person leaves, so no newcomer
      // lands on a fading star.
      for (const id of stars.frame(frame, starRadiusFor(count, layout.unit))) slots.delete(id);
      // Comes after the stars have moved, so the threads end where the stars are in this frame.
      threads.frame(dt, stars.all);
      meteors.frame(time, dt);
      lettering.frame(dt);
      // The first on the floor whose star is there and staying. An id without a star gives
      // undefined, not false, and is passed over as well.
      const speaker = floor.find((id) => stars.all.get(id)?.leaving === false);
      rat.frame(frame, speaker === undefined ? undefined : stars.all.get(speaker)?.at);
    },
    labelAt: stars.labelAt,
    headHeight: stars.headHeight,
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      // The slot is kept for now. While a star fades, each new list tells it to leave again.
      for (const id of slots.keys()) if (!ids.has(id)) stars.leave(id);
      let added = 0;
      for (const person of people) {
        // Also true of a star that is still fading, so somebody who comes back in time keeps their
        // place.
        if (stars.has(person.id)) {
          stars.update(person);
          continue;
        }
        // Worked out anew for each person, so two newcomers in one list can't share a slot. With 0
        // and 2 taken, the next gets 1.
        const slot = lowestFree(new Set(slots.values()));
        slots.set(person.id, slot);
        const { x, y } = spotOf(slot);
        // Counts newcomers on the first list: the third waits 0.22 seconds. On later lists the
        // delay is 0.
        stars.add(person, x, y, isFirstList ? FIRST_STARS_APART_S * added++ : 0);
      }
      threads.hear(people);
      // Told after the loop, so that newcomers already have their stars.
      director.hear(people, stars.all, !isFirstList);
      isFirstList = false;
    },
    setCompanion: rat.set,
    companionAt: rat.at,
    dispose() {
      const people = [lettering, movingLights, rat, meteors, stars, threads];
      // The reverse of the order in which they were made.
      for (const piece of [...people, lamp, grass, railing, ground, houses, city, clouds, sky])
        piece.dispose();
      // Last, because clouds, city, ground and grass were built from these paintings.
      paintings.dispose();
    },
  };
}
