/*
 * Puts the tank together and runs it frame by frame. Loading comes first, then the scenery, whose
 * sand gives the ground height on which the animals and stones are placed, then light, bubbles and
 * fish. Each frame moves the people's fish before whatever follows them, such as the speaker's
 * light, the starfish and the clownfish. Room events are checked last and set off cheers, a peek
 * from the chest or a celebration. With reduced motion the water's clock stands at 0 and the
 * camera's drift, the bubbles, the scatter and the peek are left out.
 */
import { Color, Group, MathUtils, type Object3D, PlaneGeometry, Vector3 } from "three";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import type { FilmSettings, RoomBuilder, RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { loadAquariumFiles } from "./aquarium-files";
import { createBubblePool } from "./bubble-pool";
import { createChestPeeker } from "./chest-peeker";
import { createClownfish } from "./clownfish";
import { createDriftingMotes } from "./drifting-motes";
import { readFishKinds } from "./fish-kinds";
import { createGlassFront } from "./glass-front";
import { createHermitCrab } from "./hermit-crab";
import { createLightRays, type Shaft } from "./light-rays";
import { createPeopleFish } from "./people-fish";
import { createEventDirector } from "./room-events";
import { readSandHeight } from "./sand-height";
import { createSchool } from "./school";
import { createStarfish } from "./starfish";
import { createStrewnStones } from "./strewn-stones";
import { setUpTank } from "./tank";
import { createTankCamera } from "./tank-camera";
import { createTankLights } from "./tank-lights";
import { TANK } from "./tank-measures";
import { renderUnderwaterSky } from "./underwater-sky";
import { createWater } from "./water";
import { createTankWalls, createWaterSurface } from "./water-edges";

const FILM: FilmSettings = {
  occlusion: { radius: 0.9, intensity: 1.2, color: "#03202A" },
  bloom: { threshold: 0.78, intensity: 0.85, radius: 0.78 },
  fringe: 0.00035,
  toneMapping: "agx",
  exposure: 1.5,
  grade: { brightness: 0.05, contrast: 0.12, hue: 0, saturation: 0.2 },
  vignette: { offset: 0.28, darkness: 0.62 },
  grain: 0.14,
};

/** The clownfish's home in the model. */
const ANEMONE = { x: 5.3, z: -1.4 } as const;
const CHEER_S = 2.6;
const PEEK_S = 9;
/**
 * 1.5 seconds longer than the lid's own time, so the peeker is not sent away while the lid is
 * still open. The lid's angle hides it in the end.
 */
const PEEKER_S = 10.5;
const CELEBRATION_S = 7;

/** A lit tank behind glass, in which everybody is a fish. */
export const buildAquarium: RoomBuilder = async ({ renderer, scene, reducedMotion, faces, signal }) => {
  const { nodes, markings, sand, rock } = await loadAquariumFiles(renderer, signal);
  const kinds = readFishKinds(nodes);

  scene.background = new Color("#03222D");
  const water = createWater();
  // Adding a node here takes it from the loaded scene. The other nodes stay out of the picture but
  // can still be read from the list.
  const scenery = new Group().add(...nodes.filter(isScenery));
  scene.add(scenery);
  const tank = setUpTank(nodes, water, { sand, rock }, reducedMotion);
  const walls = createTankWalls(scene, water);
  const ground = scenery.getObjectByName("Tank_Sand");
  // The sand is needed before any animal is made, because its mesh gives the height they stand on.
  if (!ground || !isMesh(ground)) throw new Error("The aquarium's model has no sand");
  const height = readSandHeight(ground);
  const starfish = createStarfish(scene, water, height, reducedMotion);
  const crab = createHermitCrab(scene, water, height, reducedMotion);
  const events = createEventDirector();
  if (!tank.chest) throw new Error("The aquarium's model has no chest");
  const peeker = createChestPeeker(tank.chest, water, reducedMotion);
  const stones = createStrewnStones(scene, water, height, tank.obstacles);
  const glass = createGlassFront(scene, water);
  const surface = createWaterSurface(scene, water);

  const sky = renderUnderwaterSky(renderer);
  scene.environment = sky.texture;
  scene.environmentIntensity = 0.75;
  const lights = createTankLights(scene);
  const rays = createLightRays(scene, water, SHAFTS);
  const bubbles = createBubblePool(scene, water);
  const motes = createDriftingMotes(scene, water, reducedMotion);

  const paint = { water, markings };
  const school = createSchool(scene, kinds.Tang, paint, reducedMotion);
  // The foot is sunk 0.05 into the sand, so that no gap shows on uneven ground.
  const home = new Vector3(ANEMONE.x, height(ANEMONE.x, ANEMONE.z) - 0.05, ANEMONE.z);
  const clownfish = createClownfish(scene, kinds.Clown, paint, home, reducedMotion);
  const view = createTankCamera();
  const quad = new PlaneGeometry(1, 1);
  const people = createPeopleFish({
    ...{ scene, faces, reducedMotion, view, water, markings, quad, bubbles, kinds },
    obstacles: tank.obstacles,
  });

  const surroundings = { people, view, obstacles: tank.obstacles, bubbles };
  let companion: RoomCompanion | undefined;
  // The crab first sets out at 25 seconds, then 70 to 120 seconds after each start.
  let nextCrab = 25;
  let peekerUntil = 0;
  const from = new Vector3();

  function lightSpeaker({ dt, level }: RoomFrame): void {
    // Without a lead the light stays where it was and fades out there, instead of jumping away.
    const lead = people.lead();
    if (lead) {
      lights.speaker.position.copy(lead.position).add(BESIDE_SPEAKER);
      rays.aim(lead.position);
    }
    // A silent lead still gets 9, and a level of 0.5 gives 13.5. The rays follow the damped light
    // and not the target, so both swell and fade together: 13.5 makes a strength of about 1.23.
    const target = lead ? 9 + 9 * level(lead.person.id) : 0;
    lights.speaker.intensity = MathUtils.damp(lights.speaker.intensity, target, 4, dt);
    rays.strength = lights.speaker.intensity / 11;
  }

  function bubble(dt: number): void {
    // About nine bubbles a second at any frame rate: at 60 frames a second the chance is 0.15
    // each. At most one comes per frame, so very long frames give fewer.
    if (Math.random() < 9 * dt) {
      from.set((Math.random() - 0.5) * 0.15, 0, (Math.random() - 0.5) * 0.15).add(tank.bubbler);
      bubbles.emit(from, 0.025 + 0.05 * Math.random(), 0.4);
    }
    bubbles.tick(dt);
  }

  function liveOn({ time, dt, floor, reacted }: RoomFrame): void {
    clownfish.swim(time, dt, people.all());
    if (time >= nextCrab) {
      crab.wander();
      nextCrab = time + 70 + 50 * Math.random();
    }
    crab.walk(dt);

    // Asked once per frame, after the fish have moved. Before any companion is set, it counts as
    // silent.
    const { burst, chorus, quiet, milestone } = events.check({
      time,
      dt,
      floor: floor.length,
      reacted,
      people: people.all().length,
      companionSpeaks: companion?.isSpeaking ?? false,
    });
    // The cheer is given the moment it ends, while the peek and the celebration are given how long
    // they last.
    if (burst) people.cheer(time + CHEER_S);
    if (chorus && !reducedMotion) school.scatter();
    if (quiet && !reducedMotion) {
      tank.peek(PEEK_S);
      peekerUntil = time + PEEKER_S;
    }
    if (milestone) tank.celebrate(CELEBRATION_S);
    // Called in every frame, also when nobody may show, because this call is what hides the peeker
    // and resets its clock.
    peeker.peek(tank.lid, time < peekerUntil, dt);
  }

  return {
    camera: view.camera,
    film: FILM,
    resize(width, height, insets) {
      // The fish were handed this view, so it must have its new size before they are told.
      view.resize(width, height, insets);
      people.resize();
    },
    frame(frame) {
      const { time, dt } = frame;
      // A fixed time of 0 stills everything that reads the water's clock, shaders included.
      water.tick(reducedMotion ? 0 : time);
      if (!reducedMotion) view.drift(time);
      people.frame(frame);
      // Comes after the people's frame, so that light and rays aim at where the lead is now and
      // not one frame behind.
      lightSpeaker(frame);
      // The pool is ticked in here too, so with reduced motion no bubble is drawn, whoever emits
      // it.
      if (!reducedMotion) bubble(dt);
      // Goes before the events, where the peeker reads the lid's angle.
      tank.tick(time, dt, bubbles);
      school.move(time, dt);
      starfish.creep(frame, surroundings);
      liveOn(frame);
    },
    labelAt: people.labelAt,
    headHeight: people.headHeight,
    setPeople: people.setPeople,
    setCompanion(next) {
      // Kept here as well, since the events need to know whether it speaks.
      companion = next;
      starfish.set(next);
    },
    companionAt: starfish.at,
    dispose() {
      // The peeker hangs in the chest, so it takes itself out before the scenery is collected
      // below.
      for (const life of [people, starfish, clownfish, crab, peeker]) life.dispose();
      for (const thing of [stones, glass]) thing.dispose();
      // The fish templates are not scenery and have to be named for themselves.
      collectDisposables(scenery, ...Object.values(kinds).map(({ template }) => template)).dispose();
      // The face bubbles share this one quad, so it goes only after the people have been disposed
      // of.
      quad.dispose();
      scene.remove(scenery);
      for (const part of [tank, walls, surface, rays, bubbles, motes, school, water]) part.dispose();
      scene.environment = null;
      scene.background = null;
      // Textures and lights go last, when the things that used them are gone and the scene no
      // longer points to the sky.
      for (const made of [sky, markings, sand, rock, lights]) made.dispose();
    },
  };
};

/**
 * Added to the lead's position in each frame. It may stand below the builder because it is read
 * only once the room runs.
 */
const BESIDE_SPEAKER = new Vector3(-0.9, 2.2, 2.2);

/** Where the sun comes through the surface. */
const SHAFTS = [-9.5, -6.8, -4.6, -2.2, 0.6, 2.9, 5.3, 7.8, 10.2].map(
  (x, index): Shaft => ({
    top: new Vector3(x + 0.6 * Math.sin(2.3 * index), TANK.surface, -5.6 + ((1.7 * index) % 4.2)),
    length: 7 + 1.2 * (index % 3),
    widths: [0.5 + 0.25 * (index % 3), 1.4 + ((0.7 * index) % 1.1)],
  }),
);

/**
 * The chest has to match in full: a top node called ChestLid would not count as scenery.
 */
function isScenery({ name }: Object3D): boolean {
  return name.startsWith("Tank_") || name === "Chest";
}
