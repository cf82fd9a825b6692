/*
 * Assembles the senate room, from loading the models to the object through which the engine
 * resizes, draws and disposes of it. Building runs in a fixed order, because later steps work on
 * what earlier ones put into the scene, and it stops early when the signal aborts. Parts that need
 * releasing push a function onto one shared list, which both a failed build and the room's own
 * `dispose` empty from the end. Once built, the per-frame method passes loudness and the speaker's
 * place from the pods on to the lights, and people and the sweeper on to the droid.
 */
import {
  DirectionalLight,
  Fog,
  Group,
  HemisphereLight,
  PointLight,
  type Scene,
  SpotLight,
  type Texture,
  Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import { smoothing } from "@/renderer/rooms/engine/easing";
import type { FilmSettings, Room, RoomBuildOptions, RoomCompanion } from "@/renderer/rooms/engine/room";
import { bakeChamberLight } from "./baked-light";
import { createChamberCamera, frameChamber } from "./chamber-view";
import { createDroid } from "./droid";
import { loadDroidModel } from "./droid-body";
import { createLightColumn } from "./light-column";
import { createLivelyLights } from "./lively-lights";
import { createMaintenance } from "./maintenance";
import { createMotes } from "./motes";
import { plateChamber } from "./plating";
import { dressPodTemplates, rehearsePods } from "./pod-templates";
import { loadSenateModel, type SenateModel } from "./senate-model";
import { createSenatePods } from "./senate-pods";
import { createSetPieceScheduler } from "./set-pieces";
import { columnWaypoint, placesOf } from "./trips";

const SENATE_FILM: FilmSettings = {
  occlusion: { radius: 1.2, intensity: 1.6 },
  bloom: { threshold: 0.85, intensity: 1.15, radius: 0.72 },
  fringe: 0.00035,
  toneMapping: "agx",
  exposure: 1.7,
  grade: { brightness: 0.02, contrast: 0.12, hue: -0.02, saturation: 0.12 },
  vignette: { offset: 0.32, darkness: 0.62 },
  grain: 0.18,
};

/** How far a name floats above its pod. */
const LABEL_HEIGHT = 2.05;

/** What no other name covers, from this one down to the chin. */
const HEAD_HEIGHT = 1;
/**
 * Added to the speaker's position. It points up and towards the camera, which stands at positive x
 * and z, so the light falls on the side that is seen.
 */
const SPEAKER_LIGHT_OFFSET = new Vector3(1.2, 2.6, 1.2);

/** A round hall of plated metal. Everybody rides a pod, and who speaks flies theirs to the rostrum. */
export async function buildSenate(options: RoomBuildOptions): Promise<Room> {
  const made: (() => void)[] = [];
  // Runs the newest entry first, so the pods go before the templates and the chamber. Popping
  // empties the list, so a second call does nothing.
  const release = () => {
    for (let end = made.pop(); end; end = made.pop()) end();
  };
  try {
    // The `await` matters: without it a rejection from `furnish` would pass by the `catch`, and
    // what was already built would stay in the scene.
    return await furnish(options, made, release);
  } catch (error) {
    release();
    throw error;
  }
}

async function furnish(
  { renderer, scene, reducedMotion, faces, signal }: RoomBuildOptions,
  made: (() => void)[],
  release: () => void,
): Promise<Room> {
  const [model, droidModel] = await Promise.all([loadSenateModel(signal), loadDroidModel(signal)]);
  signal.throwIfAborted();
  const { speakerLight, dispose: putOut } = lightScene(scene);
  made.push(putOut);
  const chamber = standChamber(model);
  scene.add(chamber);
  // The copies share geometry and materials with the loaded model, so collecting from them
  // releases the model's too. The pod and rider templates stand outside the group and have to be
  // named.
  made.push(() => {
    scene.remove(chamber);
    collectDisposables(chamber, model.pod, model.rider).dispose();
  });
  const { plating, release: releasePlating } = await plateChamber(renderer, chamber.children, signal);
  // Registered before the abort check below, so that a build cancelled during plating still gives
  // the plating back.
  made.push(releasePlating);
  signal.throwIfAborted();
  // Has to come before `createSenatePods`, which gets the same model with its templates.
  dressPodTemplates(model.pod, model.rider, plating);

  const places = placesOf(model);
  const pods = createSenatePods({
    model,
    scene,
    faces,
    places,
    reducedMotion,
  });
  made.push(pods.dispose);
  const light = await bakeChamberLight(renderer, scene, signal);
  made.push(light.dispose);

  const lights = createLivelyLights([scene], reducedMotion);
  made.push(rehearsePods(model, scene, faces.round));
  const seats = model.seats.map(({ position }) => position);
  const maintenance = createMaintenance(scene, seats, reducedMotion);
  const column = createLightColumn(scene, reducedMotion);
  const motes = createMotes(scene, reducedMotion);
  made.push(maintenance.dispose, column.dispose, motes.dispose);
  const camera = createChamberCamera();
  const droid = createDroid(droidModel, {
    scene,
    camera,
    reducedMotion,
    podium: places.spotPlace(0).position,
    labelHeight: LABEL_HEIGHT,
    waypoint: columnWaypoint,
  });
  made.push(droid.dispose);
  const setPieces = createSetPieceScheduler({
    order: lights.ring,
    cheer: lights.wave,
    // Reads `now` when called, not here: the variable is declared further down, so a call before
    // the build gets there would throw.
    sweep: () => maintenance.sweep(now),
    bell: lights.bell,
  });

  const sweeper = new Vector3();
  let companion: RoomCompanion | undefined;
  let now = 0;

  return {
    camera,
    film: SENATE_FILM,
    resize(width, height, insets) {
      const { band, pixel } = frameChamber(camera, width, height, insets);
      droid.fit(band, pixel);
    },
    frame(frame) {
      const { time, dt } = frame;
      // Set before the set pieces run, so that a sweep they start gets this frame's time. The pods
      // go next because the column, the speaker's light and the droid use their results.
      now = time;
      const { loudest, speaker } = pods.frame(frame);
      // Moves a part of the remaining gap at a time, towards 0.12 in silence and 0.34 at a
      // loudness of 1.
      column.strength += (0.12 + 0.22 * loudest - column.strength) * smoothing(4, dt);
      column.tick(time);
      // Without a speaker the light stays where it was and fades out there. With one, a loudness
      // of 0.5 aims at 4 + 10 * 0.5 = 9.
      if (speaker) speakerLight.position.addVectors(speaker, SPEAKER_LIGHT_OFFSET);
      const brightness = speaker ? 4 + 10 * loudest : 0;
      speakerLight.intensity += (brightness - speakerLight.intensity) * smoothing(5, dt);
      motes.drift(time);
      lights.tick(time);
      maintenance.frame(time, dt);
      setPieces.frame(frame, pods.anyoneSpeaks() || companion?.isSpeaking === true);
      // Comes after `maintenance.frame`, so the droid looks at where the sweeper is now. The one
      // vector is refilled each time.
      droid.frame(frame, pods.people(), maintenance.sweeperAt(sweeper) ? sweeper : undefined);
    },
    labelAt(id, point) {
      // An unknown id leaves `point` untouched and gives false. For a pod at size 0.5 the label
      // floats 1.025 above it.
      const position = pods.positionOf(id);
      if (position) point.copy(position).setY(position.y + LABEL_HEIGHT * pods.sizeOf(id));
      return position !== undefined;
    },
    headHeight: (id) => HEAD_HEIGHT * pods.sizeOf(id),
    setPeople: pods.setPeople,
    setCompanion(next) {
      companion = next;
      droid.setCompanion(next);
    },
    companionAt: droid.middleAt,
    dispose: release,
  };
}

function lightScene(scene: Scene) {
  const backdrop = chamberBackdrop();
  scene.background = backdrop;
  // The camera is about 48.5 away from the point it looks at, so the haze starts just in front of
  // the chamber's middle and thickens towards the far side.
  scene.fog = new Fog("#0B0D11", 44, 76);

  const sky = new HemisphereLight("#B4C6E2", "#16181D", 0.45);
  const key = new DirectionalLight("#E9EFF8", 1);
  key.position.set(-10, 18, 12);
  key.castShadow = true;
  key.shadow.mapSize.set(2048, 2048);
  Object.assign(key.shadow, { radius: 4, bias: -0.0004, normalBias: 0.03 });
  // This box is 34 wide, so the 2048 map gives about 60 shadow texels per unit. Widening it makes
  // shadows coarser.
  Object.assign(key.shadow.camera, { left: -17, right: 17, top: 17, bottom: -17, near: 1, far: 60 });
  // Distance and decay of 0 keep it equally strong all the way down. At an angle of 0.3 its cone
  // is about 7.4 in radius at floor height.
  const top = new SpotLight("#FFF1DC", 2.4, 0, 0.3, 0.9, 0);
  top.position.set(0, 24, 0);
  const speakerLight = new PointLight("#DCE8FF", 0, 9, 1.6);
  const lights = [sky, key, top, speakerLight];
  scene.add(...lights);
  return {
    speakerLight,
    dispose() {
      scene.remove(...lights);
      for (const light of lights) light.dispose();
      scene.background = null;
      scene.fog = null;
      backdrop.dispose();
    },
  };
}

function chamberBackdrop(): Texture {
  return createCanvasTexture(256, (context) => {
    // From the middle to a corner is about 181 pixels, so a radius of 182 lets the gradient end
    // right at the corners.
    const gradient = context.createRadialGradient(128, 112, 0, 128, 128, 182);
    gradient.addColorStop(0, "#1D222B");
    gradient.addColorStop(1, "#08090C");
    context.fillStyle = gradient;
    context.fillRect(0, 0, 256, 256);
  });
}

/** Copies of the chamber's parts, which share what they are made of. */
function standChamber({ chamber }: SenateModel): Group {
  const group = new Group();
  for (const part of chamber) {
    // Adding the part itself would take it away from its parent in the loaded model.
    const copy = part.clone();
    const hasShadows = copy.name !== "Chamber_Lamps";
    copy.traverse((object) => {
      if (isMesh(object)) Object.assign(object, { castShadow: hasShadows, receiveShadow: hasShadows });
    });
    group.add(copy);
  }
  return group;
}
