import { DirectionalLight, HemisphereLight, MathUtils, PerspectiveCamera, Vector3 } from "three";
import { pixelGrid } from "@/renderer/rooms/engine/film";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { lowestFree } from "@/renderer/rooms/engine/lowest-free";
import type { FilmSettings, RoomBuilder, RoomInsets } from "@/renderer/rooms/engine/room";
import { toonKit } from "@/renderer/rooms/engine/toon-kit";
import { type Astronaut, createAstronaut } from "./astronaut";
import { loadAstronaut } from "./astronaut-model";
import { createCompanion } from "./companion";
import { createEarth } from "./earth";
import { type OrbitSpot, orbitPlaces } from "./orbit-places";
import { ORBIT_PALETTE } from "./palette";
import { createSetPieces } from "./set-pieces";
import { createSkyEvents } from "./sky-events";
import { createStars } from "./stars";

/** In CSS pixels. */
const ART_PIXEL = 2;

/** What the view shows at a depth, at least: so many units across, and as many high between the insets. */
const ORBIT_FRAMING = { across: 7, high: 5.7, depth: 11 };
/** CSS pixels that stay free for the labels. */
const PLACE_TOP_MARGIN = 48;
const EDGE = 0.92;
/** While more of the places are taken, the others stay free, and one who drops out and returns moves nobody. */
const KEEPS_PLACES = 0.8;
/** The cat keeps so far before the crew. */
const COMPANION_BEFORE = 1.5;
const COMPANION_PATH = {
  home: { across: 0.22, down: 0.84, depth: 13 },
  entry: { across: 1.45, down: 0.55, depth: 13 },
  exit: { across: 1.5, down: 0.12, depth: 19 },
};
const AURORA_STRENGTH = { rest: 0.45, flare: 0.55 };
const ORBIT_FILM: FilmSettings = {
  bloom: { threshold: 0.92, intensity: 1, radius: 0.55 },
  toneMapping: "neutral",
  exposure: 1,
  grade: { brightness: 0, contrast: 0.04, hue: 0, saturation: 0.08 },
  vignette: { offset: 0.34, darkness: 0.5 },
  grain: 0,
  pixel: { size: ART_PIXEL, painted: false },
};

/** A crew of astronauts over the Earth, in large pixels, with a cat as the assistant. */
export const buildOrbit: RoomBuilder = async ({ renderer, scene, reducedMotion, faces, signal }) => {
  const toon = toonKit({ outline: ORBIT_PALETTE.outline });
  const [earth, model] = await loadAll(signal, [
    createEarth(renderer, signal),
    loadAstronaut(toon, signal),
  ]).catch((error) => {
    toon.dispose();
    throw error;
  });

  const stars = createStars(scene, earth, reducedMotion);
  const companion = createCompanion(scene, toon, reducedMotion);
  const sun = new DirectionalLight(ORBIT_PALETTE.sunlight, 2.3);
  sun.position.copy(earth.sunward).multiplyScalar(30);
  const shine = new HemisphereLight(ORBIT_PALETTE.skyLight, ORBIT_PALETTE.groundLight, 0.9);
  scene.add(earth.mesh, sun, shine);
  const camera = new PerspectiveCamera(40, 1, 0.1, 1000);
  const events = createSkyEvents(reducedMotion);
  const setPieces = createSetPieces(scene, toon, (spot, point) => spotPoint(spot, point, 0));

  const crew = new Map<string, Astronaut>();
  const spots = new Map<string, Vector3>();
  const companionPath = { home: new Vector3(), entry: new Vector3(), exit: new Vector3() };
  const anywhere = new Vector3(0, 0, -17);
  const up = new Vector3();
  const placeOf = new Map<string, number>();
  let placeCount = 0;
  let height = 1;
  let insets: RoomInsets = { top: 0, bottom: 0 };

  /** Where the room has what the screen has there, lowered by so much. */
  function spotPoint({ across, down, depth }: OrbitSpot, point: Vector3, lift = model.helmetHeight): Vector3 {
    const top = insets.top + PLACE_TOP_MARGIN;
    const row = top + (height - insets.bottom - top) * down;
    point
      .set(across * EDGE, 1 - (2 * row) / height, 0.5)
      .unproject(camera)
      .sub(camera.position);
    point.multiplyScalar(depth / -point.z).add(camera.position);
    point.y -= lift;
    return point;
  }

  function layOut(): void {
    camera.position.set(0, 0, 0);
    camera.rotation.set(0, 0, 0);
    camera.updateMatrixWorld();
    const places = orbitPlaces(placeCount, camera.aspect < 1);
    for (const [id, index] of placeOf)
      spots.set(id, spotPoint(places[index] as OrbitSpot, spots.get(id) ?? new Vector3()));
    const { home } = COMPANION_PATH;
    const depth = Math.min(home.depth, ...places.map((place) => place.depth - COMPANION_BEFORE));
    spotPoint({ ...home, depth }, companionPath.home, 0);
    spotPoint(COMPANION_PATH.entry, companionPath.entry, 0);
    spotPoint(COMPANION_PATH.exit, companionPath.exit, 0);
  }

  function driftCamera(time: number): void {
    camera.position.set(0.12 * Math.sin(0.05 * time), 0.08 * Math.sin(0.037 * time + 1), 0);
    camera.rotation.set(
      0.006 * Math.sin(0.043 * time + 2),
      0.008 * Math.sin(0.031 * time),
      0.01 * Math.sin(0.027 * time + 0.5),
    );
    camera.updateMatrixWorld();
  }

  return {
    camera,
    film: ORBIT_FILM,
    resize(width, nextHeight, nextInsets) {
      height = nextHeight;
      insets = nextInsets;
      const aspect = width / height;
      const free = Math.max(1, height - insets.top - insets.bottom) / height;
      const half = Math.max(ORBIT_FRAMING.high / free, ORBIT_FRAMING.across / aspect) / 2;
      camera.aspect = aspect;
      camera.fov = MathUtils.radToDeg(2 * Math.atan(half / ORBIT_FRAMING.depth));
      camera.updateProjectionMatrix();
      const { columns, rows } = pixelGrid(width, height, ART_PIXEL);
      toon.resize(columns, rows);
      stars.resize(columns, rows);
      layOut();
    },
    frame(frame) {
      const { time, dt, floor, level } = frame;
      const clock = reducedMotion ? 0 : time;
      earth.frame(clock);
      if (!reducedMotion) driftCamera(time);
      stars.frame(camera, time);
      const happening = events.frame(frame);
      earth.sky({
        clock,
        aurora: AURORA_STRENGTH.rest + AURORA_STRENGTH.flare * happening.chorus,
        sunrise: happening.sunrise,
      });
      const curious = setPieces.frame(happening, time);
      for (const [id, astronaut] of crew) {
        const spot = spots.get(id) ?? anywhere;
        astronaut.frame(spot, camera.position, time, dt, floor.includes(id), level(id));
      }
      companion.frame(companionPath, { time, dt, level, curious });
    },
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      for (const [id, astronaut] of crew) {
        if (ids.has(id)) continue;
        astronaut.dispose();
        for (const known of [crew, spots, placeOf]) known.delete(id);
      }
      if (ids.size <= KEEPS_PLACES * placeCount) {
        placeCount = 0;
        placeOf.clear();
      }
      placeCount = Math.max(placeCount, ids.size);
      for (const id of ids) if (!placeOf.has(id)) placeOf.set(id, lowestFree(new Set(placeOf.values())));
      layOut();
      for (const person of people) {
        const known = crew.get(person.id);
        if (known) {
          known.update(person);
          continue;
        }
        const spot = spots.get(person.id) ?? anywhere;
        const astronaut = createAstronaut(model, faces, person, spot, reducedMotion);
        crew.set(person.id, astronaut);
        scene.add(astronaut.root);
      }
    },
    setCompanion: companion.setCompanion,
    companionAt: companion.at,
    headHeight: (id) => crew.get(id)?.headHeight() ?? 0,
    labelAt(id, point) {
      const astronaut = crew.get(id);
      astronaut?.labelAt(point, up.set(0, 1, 0).applyQuaternion(camera.quaternion));
      return astronaut !== undefined;
    },
    dispose() {
      for (const astronaut of crew.values()) astronaut.dispose();
      model.dispose();
      companion.dispose();
      setPieces.dispose();
      toon.dispose();
      stars.dispose();
      for (const object of [earth.mesh, sun, shine]) object.removeFromParent();
      earth.dispose();
      sun.dispose();
      shine.dispose();
    },
  };
};
