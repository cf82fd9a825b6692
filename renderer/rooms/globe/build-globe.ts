/*
 * Loads the parts of the globe, puts them into one scene and returns a room whose methods share
 * the people, their homes, the crowd's centre, the camera's distance and the last speaker.
 * `setPeople` and `resize` set goals, and `frame` moves toward them with springs. The order within
 * a frame counts: the globe turns and the camera moves first, then signs, wonders and the
 * satellite are placed by that turn and camera. The signs know where each person's home is, so
 * ripples, trails and scenery ask them.
 */
import {
  Color,
  DirectionalLight,
  Group,
  HemisphereLight,
  PerspectiveCamera,
  Quaternion,
  type Scene,
  Vector3,
} from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import type {
  FilmSettings,
  Room,
  RoomBuildOptions,
  RoomCompanion,
  RoomFrame,
  RoomPerson,
} from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";
import { createCityLights } from "./city-lights";
import { loadGlobeModel } from "./globe-model";
import { crowdCentre, DEFAULT_FOCUS, FIELD_OF_VIEW, frameGlobe, globeTurn } from "./globe-view";
import { loadNightSky } from "./night-sky";
import { RIPPLES } from "./painted-surface";
import { createGlobePlanet } from "./planet";
import { QuaternionSpring } from "./quaternion-spring";
import { createSatellite } from "./satellite";
import { loadSatellite } from "./satellite-model";
import { createScenery } from "./scenery";
import { createSigns } from "./signs";
import { createSparks } from "./sparks";
import { createStarField } from "./star-field";
import { createTrails } from "./trails";
import { createWonders, loadWonders } from "./wonders";

const FILM: FilmSettings = {
  bloom: { threshold: 0.9, intensity: 0.75, radius: 0.62 },
  toneMapping: "neutral",
  exposure: 1.05,
  grade: { brightness: 0, contrast: 0.05, hue: 0, saturation: 0.06 },
  vignette: { offset: 0.3, darkness: 0.5 },
  grain: 0.03,
};

/** From the upper left, in front. */
const KEY_LIGHT = new Vector3(-3.2, 3.8, 4.4);

/**
 * `focus` turns the globe to a speaker, `drift` brings it slowly back to the crowd, and `zoom`
 * moves the camera.
 */
const SPRINGS = {
  focus: { duration: 1.25, bounce: 0.12 },
  drift: { duration: 3.2, bounce: 0 },
  zoom: { duration: 1.6, bounce: 0 },
};

/** A small painted planet that turns to whoever speaks, with everybody standing where they live. */
export async function buildGlobe({
  renderer,
  scene,
  reducedMotion,
  faces,
  signal,
}: RoomBuildOptions): Promise<Room> {
  const [planet, model, satelliteModel, wonderModels, sky] = await loadAll(signal, [
    createGlobePlanet(renderer, KEY_LIGHT, signal),
    loadGlobeModel(signal),
    loadSatellite(signal),
    loadWonders(signal),
    loadNightSky(signal),
  ]);

  const pixelRatio = renderer.getPixelRatio();
  const { relief, daylight } = planet;
  const lights = lightScene(scene);
  const globe = new Group().add(planet.land, planet.ocean);
  scene.background = sky.texture;
  scene.add(globe, planet.halo);

  // Normalizing works in place, so it is done to a copy: the constant also serves as the light's
  // position, for later rooms too.
  const keyLight = KEY_LIGHT.clone().normalize();
  const scenery = createScenery(globe, model, relief, keyLight, reducedMotion, pixelRatio);
  const stars = createStarField(scene, pixelRatio, reducedMotion);
  const wonders = createWonders(scene, globe, wonderModels, relief, pixelRatio, reducedMotion);
  const cities = createCityLights(globe, relief, daylight, pixelRatio, reducedMotion);
  const sparks = createSparks(scene, pixelRatio);
  const signs = createSigns(scene, faces, relief, reducedMotion, (head, outfit) => {
    if (!reducedMotion) sparks.burst(head, outfit);
  });
  const trails = createTrails(globe, pixelRatio);
  const camera = new PerspectiveCamera(FIELD_OF_VIEW, 1, 0.1, 120);
  const satellite = createSatellite(satelliteModel, {
    scene,
    camera,
    reducedMotion,
    inSight: (visit) => signs.inSight(camera, visit),
    headOf: signs.headOf,
  });

  // Without motion the globe still turns to a speaker, but does not swing past the goal.
  const focusTiming = { ...SPRINGS.focus, ...(reducedMotion && { bounce: 0 }) };
  const turning = new QuaternionSpring(globeTurn(DEFAULT_FOCUS), SPRINGS.drift);
  const zoom = new Spring(1, SPRINGS.zoom);
  const target = new Quaternion();
  const wonder = new Vector3();
  const outfit = new Color();
  let people: readonly RoomPerson[] = [];
  let homes: readonly Vector3[] = [];
  let companion: RoomCompanion | undefined;
  let centre = DEFAULT_FOCUS;
  // Stands in until the first `resize` gives the real distance.
  let distance = 6;
  /** Who spoke last of those with a place. */
  let lastSpeaker: string | undefined;

  // Picks a goal and lets the spring follow it. A speaker without a place counts as no speaker
  // here, so the globe drifts back to the crowd.
  function turnGlobe(speaker: RoomPerson | undefined, { time, dt }: RoomFrame): void {
    if (speaker?.place) {
      turning.retune(focusTiming);
      globeTurn(speaker.place, target);
    } else {
      turning.retune(SPRINGS.drift);
      // The goal sways by 4 degrees of latitude and 11 of longitude, in about 94 and 70 seconds.
      // The two don't fall into step, so the path doesn't soon repeat. Without motion it rests on
      // the centre.
      const wander = reducedMotion ? 0 : 1;
      const latitude = centre.latitude + wander * 4 * Math.sin(0.067 * time + 0.8);
      const longitude = centre.longitude + wander * 11 * Math.sin(0.09 * time);
      globeTurn({ latitude, longitude }, target);
    }
    globe.quaternion.copy(turning.towards(target, dt));
  }

  // Sends a trail from the last speaker's home to the new one's, once for each change. Speakers
  // without a place are passed over and not remembered: after Berlin, a flyer and Sydney, the
  // trail runs from Berlin to Sydney.
  function followFloor(speaker: RoomPerson | undefined, time: number): void {
    if (!speaker?.place || speaker.id === lastSpeaker) return;
    const from = lastSpeaker === undefined ? undefined : signs.homeOf(lastSpeaker);
    const [to, color] = [signs.homeOf(speaker.id), signs.outfitOf(speaker.id)];
    // Remembered even when no trail flies, as for the first speaker, so that the next change has a
    // start.
    lastSpeaker = speaker.id;
    if (!reducedMotion && from && to && color) trails.fly(from, to, color, time);
  }

  // Gives each ripple to the person at the same index of the floor. Every slot is set in each
  // frame, because one that is no longer used would otherwise keep its last strength.
  function ring({ floor, level }: RoomFrame): void {
    for (let index = 0; index < RIPPLES; index++) {
      const id = floor[index];
      const home = id === undefined ? undefined : signs.homeOf(id);
      if (id === undefined || !home) {
        planet.ripple(index, undefined, 0);
        continue;
      }
      // A silent voice gives 0.55 of the stage and a level of 1 gives 1.45, so the ring shows even
      // in pauses.
      const strength = signs.stageOf(id) * (0.55 + 0.9 * level(id));
      planet.ripple(index, home, strength, outfit.set(signs.outfitOf(id) ?? "#fff"));
    }
  }

  return {
    camera,
    film: FILM,
    resize(width, height, insets) {
      const framing = frameGlobe(width, height, insets);
      distance = framing.distance;
      signs.fit(framing);
      camera.aspect = width / height;
      // Shifts the picture so that the globe's middle lies at `framing.centre`: with a height of
      // 800 and a centre of 300, the view starts 100 pixels lower. This call also updates the
      // projection, which covers the new aspect.
      camera.setViewOffset(width, height, 0, height / 2 - framing.centre, width, height);
      satellite.fit(width, height);
      sky.fit(width, height);
    },
    frame(frame) {
      const { time, dt, floor } = frame;
      // Undefined when the floor is empty or its first id is not among the people.
      const speaker = people.find(({ id }) => id === floor[0]);
      followFloor(speaker, time);
      turnGlobe(speaker, frame);
      const isClose = floor.length > 0 && !reducedMotion;
      // While anyone has the floor the camera comes 4.5 percent nearer, from 6 to 5.73 for
      // example.
      camera.position.z = distance * zoom.step(isClose ? 0.955 : 1, dt);
      // The parts below need the camera's matrices now, before drawing would refresh them.
      camera.updateMatrixWorld();

      // The signs hang in the scene and not in the globe, so they have to be told its turn and
      // spin.
      signs.frame({ ...frame, turn: globe.quaternion, spin: turning.spin, camera, daylight });
      sparks.tick(time, dt);
      const speaking = people.some(({ isSpeaking }) => isSpeaking) || companion?.isSpeaking === true;
      wonders.frame({ time, speaking, camera, turn: globe.quaternion, homes });
      // `wonderAt` fills the shared vector and tells whether it holds a place; if not, the
      // satellite gets none.
      satellite.frame(frame, wonders.wonderAt(wonder, camera) ? wonder : undefined);
      ring(frame);
      planet.tick(reducedMotion ? 0 : time);
      trails.tick(time);
      scenery.frame(time, dt, speaker && signs.homeOf(speaker.id), homes);
      stars.tick(time);
      cities.tick(time);
    },
    labelAt: (id, out) => signs.labelAt(id, camera, out),
    headHeight: signs.headHeight,
    setCompanion(next) {
      companion = next;
      satellite.setCompanion(next);
    },
    companionAt: satellite.middleAt,
    setPeople(next) {
      // Read before `people` is replaced, or the first arrival could not be told from a later one.
      const wasEmpty = people.length === 0;
      people = next;
      centre = crowdCentre(next);
      if (wasEmpty) {
        // Writes straight into the spring's value and stops its spin, so that the globe starts out
        // facing the first people and does not swing round to them.
        globeTurn(centre, turning.value);
        turning.spin.set(0, 0, 0);
      }
      signs.setPeople(next);
      // Has to follow `signs.setPeople`, which the homes come from. People without a home become
      // an empty list and drop out.
      homes = next.flatMap(({ id }) => signs.homeOf(id) ?? []);
    },
    dispose() {
      for (const part of [satellite, signs, trails, scenery, stars, cities, wonders, sparks]) part.dispose();
      scene.remove(globe, planet.halo, ...lights);
      scene.background = null;
      planet.dispose();
      sky.dispose();
      for (const light of lights) light.dispose();
    },
  };
}

function lightScene(scene: Scene) {
  const sky = new HemisphereLight("#D8E8FF", "#4A4580", 1.6);
  const key = new DirectionalLight("#FFF2DE", 2.1);
  key.position.copy(KEY_LIGHT);
  key.castShadow = true;
  key.shadow.mapSize.set(2048, 2048);
  Object.assign(key.shadow, { radius: 3, intensity: 0.6, bias: -0.0004, normalBias: 0.015 });
  // The key light stands 6.64 from the middle, so a globe of radius 1 lies between 5.64 and 7.64,
  // well within 3 and 10. The narrow box of 3 by 3 keeps the shadow map's pixels small.
  Object.assign(key.shadow.camera, { left: -1.5, right: 1.5, top: 1.5, bottom: -1.5, near: 3, far: 10 });
  const rim = new DirectionalLight("#9CCBFF", 1.3);
  rim.position.set(4.2, 1.2, -3.4);
  scene.add(sky, key, rim);
  return [sky, key, rim] as const;
}
