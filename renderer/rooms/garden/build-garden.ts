/*
 * Puts the garden room together and drives it. The paintings load first; then the sky, ground,
 * plants and creatures are made around shared uniforms and a shared plant kit, and the returned
 * room passes events on to them. `setPeople` and `resize` change the plants and then refit the
 * camera. `frame` writes the time of day, moves the camera and plants, and hands what it reads
 * from the plants to the visitors, creatures and ground.
 */
import { DirectionalLight, HemisphereLight, type Texture, Vector3 } from "three";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import type { FilmSettings, RoomBuilder, RoomPerson } from "@/renderer/rooms/engine/room";
import { createBee } from "./bee";
import { createCloudSprites } from "./clouds";
import billowsUrl from "./files/billows.webp?url";
import flatsUrl from "./files/flats.webp?url";
import meadowUrl from "./files/meadow.webp?url";
import mountainsUrl from "./files/mountains.webp?url";
import { createPaintedFlats } from "./flats";
import { createFrog } from "./frog";
import { createGardenCamera } from "./garden-camera";
import { createGardenPeople } from "./garden-people";
import { createGardenGrass } from "./grass";
import { createGardenGround } from "./ground";
import { createLadybird } from "./ladybird";
import { createLilyPads } from "./lily-pads";
import { chooseDancePair, createGardenMood } from "./mood";
import { SUN_DIRECTION } from "./painted-light";
import {
  createBlade,
  createCentreMaterial,
  createDome,
  createPetalMaterial,
  createStemMaterial,
} from "./petal-kit";
import type { GardenPlant, PlantKit } from "./plant";
import { frogSpot, gardenFramingPoints } from "./rows";
import { createGardenSky } from "./sky";
import { createSunbeams } from "./sunbeams";
import { createGardenVisitors, type Flowering } from "./visitors";
import { afternoonAt } from "./weather";

const GARDEN_FILM: FilmSettings = {
  bloom: { threshold: 0.92, intensity: 0.32, radius: 0.7 },
  toneMapping: "neutral",
  exposure: 1.04,
  grade: { brightness: 0, contrast: 0.06, hue: 0, saturation: 0.16 },
  vignette: { offset: 0.45, darkness: 0.16 },
  grain: 0.02,
};

/** Where the flowers are changes slowly. */
const FLOWERS_EVERY_S = 1.5;
const SHOWER_WIDTH = 14;

/** A painted meadow in summer, where everybody is a plant that grows as they talk. */
export const buildGarden: RoomBuilder = async ({ renderer, scene, reducedMotion, signal }) => {
  // Nothing has been added to the scene yet, so a failed or aborted load leaves nothing behind
  // there.
  const { billows, mountains, flats, meadow } = await loadPaintings(signal);
  const view = createGardenCamera(reducedMotion);
  const sky = createGardenSky(scene, renderer, mountains, reducedMotion);
  // The sky, clouds, ground, grass and flats are handed this same object, so `frame` writes the
  // time of day in one place.
  const { uniforms } = sky;
  const clouds = createCloudSprites(scene, renderer, billows, uniforms, reducedMotion);
  const ground = createGardenGround(scene, renderer, uniforms, meadow);
  const grass = createGardenGrass(scene, ground.placed, uniforms, meadow, reducedMotion);
  const boards = createPaintedFlats(scene, renderer, flats, uniforms);
  const sunbeams = createSunbeams(scene, reducedMotion);
  const kit = createPlantKit(reducedMotion);
  const garden = createGardenPeople(scene, kit);
  const visitors = createGardenVisitors(scene, kit.blade, kit.bladeMaterial, reducedMotion);
  const lilyPads = createLilyPads(scene, kit.blade, kit.bladeMaterial, reducedMotion);
  const ladybird = createLadybird(scene, reducedMotion);
  const bee = createBee(scene, reducedMotion);
  const frog = createFrog(scene, reducedMotion);
  const mood = createGardenMood();
  const lights = createLights();
  scene.add(...lights);

  let people: readonly RoomPerson[] = [];
  let companionId: string | undefined;
  let flowers: readonly Vector3[] = [];
  let favourites: readonly Vector3[] = [];
  let gap: Vector3 | undefined;
  // Makes the first frame read the flowers, whatever the time is then.
  let flowersReadAt = Number.NEGATIVE_INFINITY;

  // Keeps the flower positions for the frames until the next reading, with those of the most grown
  // plant apart for the bee. When no pair is chosen, both tops are undefined and the dance gets no
  // ends.
  const readFlowers = (time: number) => {
    flowersReadAt = time;
    const plants = garden.present();
    flowers = plants.flatMap((plant) => plant.flowers());
    favourites = mostGrown(plants)?.flowers() ?? [];
    const [a, b] = (chooseDancePair(people) ?? []).map((id) => topOf(garden.plantOf(id)));
    visitors.dance(a, b, time);
  };

  // Has to run after the plants have changed, since the frog's gap and the camera's framing both
  // follow from their places.
  const lookAtAll = (snap: boolean) => {
    const places = garden.places();
    gap = frogSpot(places);
    view.fit(gardenFramingPoints(places), snap);
  };

  return {
    camera: view.camera,
    film: GARDEN_FILM,
    resize(width, height, insets) {
      view.resize(width, height, insets);
      // The shape of the part between the insets. At 1280 × 800 with insets of 60 and 100 it is
      // 1280 / 640 = 2. A window lower than its insets counts as 1 high, which avoids dividing by
      // zero.
      garden.resize(width / Math.max(1, height - insets.top - insets.bottom));
      lookAtAll(false);
    },
    frame(frame) {
      const { time, dt, floor, reacted, level } = frame;
      // With reduced motion the time of day and the clock both stay at 0, while `time` itself
      // still runs on.
      const afternoon = reducedMotion ? 0 : afternoonAt(time);
      const clock = reducedMotion ? 0 : time;
      uniforms.afternoon.value = afternoon;
      view.frame(time, dt);
      const speaker = garden.frame(frame, afternoon, clock);
      if (time - flowersReadAt > FLOWERS_EVERY_S) readFlowers(time);
      if (mood.frame(time, dt, floor.length)) visitors.gust(garden.present().map(floweringOf));
      for (const id of reacted) {
        const plant = garden.plantOf(id);
        // Somebody without a plant is passed over here, but still counts toward the shower below.
        if (!plant) continue;
        plant.answerReaction();
        visitors.celebrate(floweringOf(plant), plant.root.position);
      }
      if (mood.countReaction(time, reacted))
        visitors.shower({ x: view.camera.position.x, z: -0.8 }, SHOWER_WIDTH);

      visitors.frame(time, dt, flowers);
      lilyPads.frame(time);
      bee.frame(time, dt, favourites, flowers);
      frog.frame(time, dt, mood.quiet(), gap);
      // The local person's plant, or the first one present if there is none. In an empty garden it
      // is undefined.
      const own = garden.plantOf(people.find(({ isLocal }) => isLocal)?.id) ?? garden.present()[0];
      ladybird.frame(time, dt, companionId === undefined ? 0 : level(companionId), speaker, own);

      ground.beds(garden.beds());
      sunbeams.shine(garden.beams(), time);
      ground.frame(time);
      grass.frame(time);
      sky.follow(view.camera, time);
      clouds.drift(time);
      clouds.reflect(uniforms.heaps.value, clock);
      boards.face(view.camera);
    },
    labelAt(id, point) {
      const plant = garden.plantOf(id);
      // For an id without a plant the point is left as it was and the answer is false.
      plant?.labelAt(point);
      return plant !== undefined;
    },
    headHeight: (id) => garden.plantOf(id)?.flowersReach() ?? 0,
    setPeople(next) {
      // Has to be read before `garden.set` adds the new plants. If there were no beds until now,
      // the camera is asked to snap into place.
      const isFirst = garden.beds().length === 0;
      people = next;
      garden.set(next);
      lookAtAll(isFirst);
    },
    setCompanion(companion) {
      companionId = companion?.id;
      ladybird.set(companion);
    },
    companionAt: ladybird.at,
    dispose() {
      garden.dispose();
      scene.remove(...lights);
      for (const light of lights) light.dispose();
      // The kit is shared by the plants, visitors and lily pads, so it is disposed of here, where
      // it was made.
      const { blade, dome, bladeMaterial, stemMaterial, domeMaterial } = kit;
      const pieces = [ladybird, bee, frog, visitors, lilyPads, sunbeams, grass, boards, ground, clouds, sky];
      for (const made of [blade, dome, bladeMaterial, stemMaterial, domeMaterial, ...pieces]) made.dispose();
    },
  };
};

const PAINTINGS = {
  billows: billowsUrl,
  mountains: mountainsUrl,
  flats: flatsUrl,
  meadow: meadowUrl,
} as const;

/** All of them, or none. */
async function loadPaintings(signal: AbortSignal): Promise<Record<keyof typeof PAINTINGS, Texture>> {
  // Waits for every load to end, even after one has failed, so that the paintings which did arrive
  // can be disposed of. The results keep the order of PAINTINGS.
  const loads = await Promise.allSettled(Object.values(PAINTINGS).map((url) => loadPicture(url, signal)));
  const paintings = loads.flatMap((load) => (load.status === "fulfilled" ? [load.value] : []));
  const [billows, mountains, flats, meadow] = paintings;
  // Failed loads drop out and the rest move up: without the mountains, `mountains` would hold the
  // flats. The length check keeps such a shifted list from being used.
  if (paintings.length === loads.length && billows && mountains && flats && meadow) {
    return { billows, mountains, flats, meadow };
  }
  for (const painting of paintings) painting.dispose();
  // An abort is reported as an abort, ahead of any error from a load.
  signal.throwIfAborted();
  const failed = loads.find((load) => load.status === "rejected");
  throw failed?.reason ?? new Error("The Garden's paintings did not load");
}

function createPlantKit(reducedMotion: boolean): PlantKit {
  return {
    reducedMotion,
    blade: createBlade(),
    dome: createDome(),
    bladeMaterial: createPetalMaterial(),
    stemMaterial: createStemMaterial(),
    domeMaterial: createCentreMaterial(),
  };
}

/** For the creatures. All else has the light in its paint. */
function createLights() {
  const sun = new DirectionalLight("#FFF3DC", 2.4);
  // The light aims at the origin, so its position sets the direction. The distance of 30 does not
  // weaken it.
  sun.position.copy(SUN_DIRECTION).multiplyScalar(30);
  return [new HemisphereLight("#DDEFFF", "#9BC46A", 1.6), sun] as const;
}

/** The first of them, if several are. */
function mostGrown(plants: readonly GardenPlant[]): GardenPlant | undefined {
  return plants.reduce<GardenPlant | undefined>(
    (most, plant) => (most && most.growth() >= plant.growth() ? most : plant),
    undefined,
  );
}

function floweringOf(plant: GardenPlant): Flowering {
  return { blooms: plant.flowers(), petal: plant.petal, tip: plant.tip };
}

function topOf(plant: GardenPlant | undefined): Vector3 | undefined {
  // A new vector each time, since the tops of two plants are held at once for the dance.
  return plant?.labelAt(new Vector3());
}
