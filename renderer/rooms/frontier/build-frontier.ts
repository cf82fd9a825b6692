/*
 * Puts the frontier room together and passes time, size and people on to its parts. Everything is
 * laid out on a grid of large pixels, the `terrain`, which `resize` works out anew and hands to
 * the layers. Each frame first moves the ground and the sun, then the herd, then the animal that
 * follows it, and last the critters, as later steps use what earlier ones worked out. Herd and
 * animal share one source of dust, which belongs to the critters.
 */
import { OrthographicCamera, type Vector3 } from "three";
import type { FilmSettings, RoomBuilder, RoomCompanion } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";
import { createCompanionAnimal } from "./animals/companion";
import { createCritters } from "./animals/critters";
import { createButtes } from "./landscape/buttes";
import { createEvening } from "./landscape/evening";
import { createGround } from "./landscape/ground";
import { paintLandscape } from "./landscape/paint-landscape";
import { createRoadside } from "./landscape/roadside";
import { createSky } from "./landscape/sky";
import { depthOf, layTerrain, PACE, pixelSize } from "./layout";
import { createHerd } from "./riders/herd";

/** All colours are painted as they are meant to show. */
const FILM: FilmSettings = {
  bloom: { threshold: 1, intensity: 0, radius: 0 },
  toneMapping: "neutral",
  exposure: 1,
  grade: { brightness: 0, contrast: 0, hue: 0, saturation: 0 },
  vignette: { offset: 0, darkness: 0 },
  grain: 0,
  pixel: { size: pixelSize, painted: true },
};

/** `sink` is how far it sets by the night. */
const SUN = { radius: 38, lift: 14, sink: 56, glide: { duration: 3, bounce: 0 } };
/** Where on their way the riders are first seen: here no rock hides the sun, which matters most where nothing moves. */
const START = 1667;
/** Below the front lane. */
const COMPANION_DROP = 14;
/**
 * Left of the view, which begins at column 0.
 */
const BEHIND = -24;
/** Over a rider's hat. */
const LABEL_LIFT = 50;
/** What no other name covers, from this one down to the chin. */
const HEAD_HEIGHT = 20;
/**
 * Seconds of silence before a tumbleweed comes.
 */
const QUIET_S = 15;
const CROWD = 3;

/** Riders cross a desert toward the evening sun, and whoever speaks rides ahead. */
export const buildFrontier: RoomBuilder = async ({ scene, reducedMotion, faces, signal }) => {
  // Awaited before anything is added to the scene, so a failure here leaves nothing behind.
  const pictures = await paintLandscape(signal);
  // With reduced motion the ground stands still, and with it all that is laid out by the terrain's
  // speed.
  const groundPace = reducedMotion ? 0 : PACE;
  let size = { width: 1, height: 1 };
  // Stands in until the first `resize`, since the herd needs a terrain from the start.
  let terrain = layTerrain(size.width, size.height, { top: 0, bottom: 0 }, groundPace);

  // One unit is one pixel of the grid, with the origin at the bottom left; `resize` sets the real
  // extent.
  const camera = new OrthographicCamera(0, 1, 1, 0, 0.1, 200);
  camera.position.z = 50;
  const sky = createSky(scene, pictures.clouds);
  const evening = createEvening(scene, sky, reducedMotion);
  const buttes = createButtes(scene, pictures.buttes);
  const ground = createGround(scene, pictures.ground);
  const roadside = createRoadside(scene, reducedMotion, ground.shiftAt);
  const critters = createCritters(scene, reducedMotion);
  const needs = { scene, reducedMotion, pace: PACE, dust: critters.dust };
  const animal = createCompanionAnimal(needs);
  const herd = createHerd({ ...needs, faces }, terrain);
  const sunX = new Spring(0, SUN.glide);

  let raisedHands: ReadonlySet<string> | undefined;
  let companion: RoomCompanion | undefined;
  let distance = START;
  let hasSun = false;
  let quietFor = 0;
  let wasCrowded = false;

  function moveSun(dt: number, dusk: number): void {
    const target = herd.formation.lead + 2;
    // The first frame after a jump sets the sun straight behind the lead. From then on it glides
    // after it.
    if (!hasSun) sunX.value = target;
    hasSun = true;
    sunX.step(target, dt);
    // By day the middle is 14 above the horizon. At a dusk of 1 it is 42 below, more than the
    // radius of 38, so the whole disc is down.
    sky.setSun(sunX.value, terrain.horizon + SUN.lift - Math.round(dusk * SUN.sink));
    buttes.setSun(sunX.value);
    ground.setSun(sunX.value);
  }

  /** A long silence sends a tumbleweed, and a crowd on the floor frightens the animal. */
  function answerTalk(speakers: number, dt: number): void {
    const wasQuietFor = quietFor;
    quietFor = speakers > 0 || companion?.isSpeaking ? 0 : quietFor + dt;
    // True just in the frame that crosses the limit, so one silence sends one tumbleweed, however
    // long it lasts.
    if (quietFor > QUIET_S && wasQuietFor <= QUIET_S) critters.summon("tumbleweed");
    if (speakers >= CROWD && !wasCrowded) animal.startle();
    // Three speakers make a crowd, which lasts until at most one is left. Going from 3 to 2 and
    // back to 3 startles the animal once.
    wasCrowded = speakers >= CROWD || (wasCrowded && speakers > 1);
  }

  /** The grid covers a little more than the room's own size. */
  function toWorld(x: number, y: number, point: Vector3): void {
    const { columns, rows, pixel } = terrain;
    // Stretches by the part that overlaps, measured from the top left corner. With pixels of 4 and
    // a width of 1281, 321 columns cover 1284, and an x of 160 becomes 160.4.
    point.set((x * pixel * columns) / size.width, rows - ((rows - y) * pixel * rows) / size.height, 0);
  }

  return {
    camera,
    film: FILM,
    resize(width, height, insets) {
      size = { width, height };
      const before = terrain.columns;
      terrain = layTerrain(width, height, insets, groundPace);
      const { columns, rows, horizon } = terrain;
      camera.right = columns;
      camera.top = rows;
      camera.updateProjectionMatrix();
      sky.layout(columns, rows, horizon, { x: sunX.value, y: horizon + SUN.lift, radius: SUN.radius });
      evening.layout(columns, rows);
      buttes.layout(columns, horizon);
      ground.layout(terrain);
      herd.layout(terrain);
      // A change in height alone leaves everybody where they ride.
      if (columns === before) return;
      // At a horse's pace, some would be out of view for half a minute.
      herd.jump();
      animal.jump();
      // The sun jumps along in the next frame, when the lead is known.
      hasSun = false;
    },
    frame(frame) {
      const { time, dt, floor, level } = frame;
      // Before the layers travel, so that buttes and ground agree on the distance.
      distance += groundPace * dt;
      sky.drift(reducedMotion ? 0 : time * 0.35 + distance * 0.01);
      buttes.travel(distance);
      ground.travel(distance);
      ground.shimmer(reducedMotion ? 0 : time);
      moveSun(dt, evening.frame(time, dt, terrain));
      answerTalk(floor.length, dt);
      // Has to come before the animal's frame, which follows the herd's new middle and needs to
      // know whether it is led.
      const isLed = herd.ride(frame, sunX.value);
      const row = (terrain.lanes[0] as number) - COMPANION_DROP;
      animal.frame({
        time,
        dt,
        to: herd.middle,
        row,
        trail: terrain.speedAt(row),
        level: companion ? level(companion.id) : 0,
        led: isLed,
        depth: depthOf(row) + 0.01,
        behind: BEHIND,
        sunX: sunX.value,
      });
      roadside.frame(time, dt, groundPace, terrain);
      // After herd and animal, so the dust they raise shows in the same frame.
      critters.frame(time, dt, terrain);
    },
    labelAt(id, point) {
      const rider = herd.riderOf(id);
      if (!rider) return false;
      toWorld(rider.headX, rider.y + LABEL_LIFT, point);
      return true;
    },
    headHeight: () => HEAD_HEIGHT,
    companionAt(point) {
      const middle = animal.middle();
      // Out of view counts as not there, while it drops back or catches up.
      if (!middle || middle.x < 0 || middle.x > terrain.columns) return false;
      toWorld(middle.x, middle.y, point);
      return true;
    },
    setPeople(people) {
      const hands = new Set(people.filter(({ isHandRaised }) => isHandRaised).map(({ id }) => id));
      // Only a newly raised hand earns a glance: from ana to ana and ben it does, from both to ben
      // alone it does not. The first list of people just sets the start.
      if (raisedHands && [...hands].some((id) => !raisedHands?.has(id))) animal.glance();
      raisedHands = hands;
      herd.setPeople(people);
    },
    setCompanion(next) {
      // Kept here as well, for its voice level and because its speech also breaks a silence.
      companion = next;
      animal.set(next);
    },
    dispose() {
      for (const part of [herd, sky, buttes, ground, roadside, critters, animal, evening]) part.dispose();
    },
  };
};
