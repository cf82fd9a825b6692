/*
 * Shakes the city when at least three people have talked at once for four seconds, and shows the
 * effect at a small car park. The frame handler counts the loud time, asks the shared timer for
 * permission and turns the moment of the earthquake into a tremor on the stage, which others can
 * read. From the same moment follow the hopping cars, their alarms and the birds that fly up and
 * return. A negative moment means that there is no earthquake, and then cars stand still and birds
 * only perch and peck. The car park itself is painted into the ground.
 */
import { Color, type Scene, Vector3 } from "three";
import type { CityFeature, CityFeatureContext, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintBox } from "@/renderer/rooms/city/ground/paint-box";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { createShowTimer, showStage } from "@/renderer/rooms/city/show-stage";
import { offsetByPixels } from "@/renderer/rooms/city/sprites/screen-offsets";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { VehicleFleet, type VehiclePose } from "@/renderer/rooms/city/traffic/vehicle-fleet";
import { PARTICIPANT_CAR_SCALE } from "@/renderer/rooms/city/traffic/vehicle-kinds";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { QUAKE_SPRITES } from "./earthquake-sprites";

/** A car park in a park on a hill, which nothing hides. */
const QUAKE_AREA: CityBox = { x0: 76.56, z0: 74.1, x1: 77.34, z1: 74.42 };

/** When several people talk at once for a while, the earth shakes a little. */
export const earthquake: CityFeature = {
  sites: [{ ...QUAKE_AREA, ground: GroundKind.Plaza }],
  paint: paintCarPark,
  build: buildEarthquake,
};

const LOUD_TALKERS = 3;
const LOUD_SECONDS = 4;
const QUAKE_LENGTH = 14;
const QUAKE_REST = 90;
const SHAKE_PIXELS = 2;
/**
 * Also how long the cars hop; the tremor ebbs away more slowly and lasts as long as the show.
 */
const SHAKE_SECONDS = 5;

function buildEarthquake({
  scene,
  plan,
  light,
  reducedMotion,
  shake,
}: CityFeatureContext): CityFeatureHandle {
  const stage = showStage(scene);
  const timer = createShowTimer(stage, QUAKE_LENGTH, QUAKE_REST);
  const cars = parkCars(scene, light, plan, reducedMotion);
  const { texture, cells } = buildSpriteAtlas(QUAKE_SPRITES, { fine: true });
  // Room for more than is ever drawn at once: 6 birds and two sprites for each of 4 alarms make
  // 14.
  const batch = new SpriteBatch(scene, texture, light, 24, { dynamic: true });
  const point = new Vector3();
  // The next free slot of the batch. It starts from 0 each frame and ends as the count of sprites.
  let drawn = 0;
  let loudSeconds = 0;

  /** Moved on the screen by half art pixels. */
  function put(
    key: keyof typeof QUAKE_SPRITES,
    { x, y, z }: Pick<VehiclePose, "x" | "y" | "z">,
    right: number,
    up: number,
    isMirrored = false,
  ): void {
    // Rounded to halves, so 1.3 becomes 1.5.
    offsetByPixels(point.set(x, y, z), Math.round(2 * right) / 2, Math.round(2 * up) / 2);
    batch.draw(drawn++, cells[key], point.x, point.y, point.z, isMirrored);
  }

  const birds = BIRD_SPOTS.map((offset) => {
    const [x, z] = [ROW_PLACE.x + offset, QUAKE_AREA.z1 - 0.02];
    return { x, y: worldHeight(plan.heightAt(x, z)), z };
  });

  function drawBirds(time: number, quake: number): void {
    for (const [index, spot] of birds.entries()) {
      const isOdd = index % 2 === 1;
      // Negative until it is this bird's turn. The last of the six leaves 1.05 s into the
      // earthquake, flies for 6.25 s and is back at 7.3 s.
      const flown = quake - FLIGHT_DELAY - index * FLIGHT_STAGGER;
      const length = FLIGHT_TIME + 0.25 * index;
      if (quake >= 0 && flown >= 0 && flown <= length && !reducedMotion) {
        const part = flown / length;
        // 0 at both ends of the flight and 1 in its middle, so each bird leaves from its own spot
        // and lands there again.
        const reach = Math.sin(Math.PI * part);
        // One full turn, begun at a different angle for each bird; odd ones circle the other way
        // and are mirrored.
        const angle = (2.4 * index + 2 * Math.PI * part) * (isOdd ? -1 : 1);
        const wings = Math.floor(flown / FLAP_PERIOD) % 2 === 0 ? "wingsUp" : "wingsDown";
        const [right, up] = FLIGHT_REACH;
        // The factor for the height stays between 0.4 and 1.6, so no bird dips below its perch.
        put(wings, spot, reach * right * Math.cos(angle), reach * up * (1 + 0.6 * Math.sin(angle)), isOdd);
      } else {
        // Pecks for 0.7 s out of every 2.1 s, shifted from bird to bird so that they don't nod in
        // step.
        const isPecking = !reducedMotion && Math.floor(time / PECK_PERIOD + 0.37 * index) % 3 === 0;
        put(isPecking ? "peck" : "perch", spot, 0, 0, isOdd);
      }
    }
  }

  function drawAlarms(quake: number, zoom: number): void {
    for (const { car, from, to } of HAZARDS) {
      const pose = cars.poses[car];
      if (!pose || quake < from || quake >= to) continue;
      // On for 0.35 s and off for 0.35 s, beginning with on: the alarm from 0.8 is lit until 1.15.
      const isFlashing = Math.floor((quake - from) / BLINK_PERIOD) % 2 === 0;
      if (isFlashing) {
        const { x, y, z } = pose;
        // The cars face -z, so half a length towards +z is the tail that the viewer sees.
        put("blinker", { x, y: y + worldHeight(1), z: z + CAR_SCALE / 2 }, 0, 0);
      }
      put(isFlashing ? "wavesNear" : "wavesFar", pose, 0, 3 / zoom);
    }
  }

  return {
    frame({ time, dt, mood, zoom }) {
      // A single frame with fewer talkers starts the count anew.
      loudSeconds = mood.talking >= LOUD_TALKERS ? loudSeconds + dt : 0;
      let quake = timer.at(time);
      // If the timer refuses, the count isn't lost, so the next loud frame tries again.
      if (quake < 0 && loudSeconds >= LOUD_SECONDS && timer.begin(time, true)) {
        quake = 0;
        shake(SHAKE_PIXELS, SHAKE_SECONDS);
      }
      // The formula for the tremor never quite reaches 0 during the show. So one more pass follows
      // its end, which sets the tremor to 0 and puts the cars back to rest.
      if (quake >= 0 || stage.tremor > 0) {
        stage.tremor = quake < 0 ? 0 : tremorAt(quake);
        cars.place(quake);
      }
      drawn = 0;
      drawBirds(time, quake);
      drawAlarms(quake, zoom);
      batch.count = drawn;
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
      cars.dispose();
    },
  };
}

const ROW_PLACE = { x: 76.66, z: 74.24 } as const;
const BAY = 0.115;
/** As large as the call's people drive them, or nobody would see them jump. */
const CAR_SCALE = PARTICIPANT_CAR_SCALE;
const PARKED_ROW = ["#C8443A", "#E8E4D8", "#3E6A9A", "#E0B040", "#5C8A6A", "#8A92A0"].map(
  (colour, index) => ({ offset: index * BAY, colour }),
);

/** In map units from the first car. */
const BIRD_SPOTS = [0.03, 0.14, 0.21, 0.36, 0.43, 0.56];
/** In seconds. Each bird flies a little longer than the one before it. */
const FLIGHT_DELAY = 0.3;
const FLIGHT_STAGGER = 0.15;
const FLIGHT_TIME = 5;
const FLAP_PERIOD = 0.12;
/** Of their loops, in art pixels: right and up. */
const FLIGHT_REACH = [9, 11] as const;
const PECK_PERIOD = 0.7;

/** Which cars' alarms go off, in seconds of the earthquake. */
const HAZARDS = [
  { car: 1, from: 0.8, to: 9 },
  { car: 4, from: 1.5, to: 11.5 },
  { car: 2, from: 2.6, to: 7.5 },
  { car: 5, from: 3.4, to: 13 },
] as const;
const BLINK_PERIOD = 0.35;

/** It comes at once and ebbs away, with a weaker shock after it. */
function tremorAt(seconds: number): number {
  // Rises to full strength within 0.5 s, holds it until 3 s and then decays: about 0.26 is left at
  // 5 s.
  const shock = Math.min(1, seconds / 0.5) * Math.exp(-Math.max(0, seconds - SHAKE_SECONDS + 2) / 1.5);
  // A bell curve around 9 s, when the first shock has sunk to about 0.02. The larger of the two
  // counts, so they don't add up.
  const aftershock = 0.45 * Math.exp(-(((seconds - 9) / 0.9) ** 2));
  return Math.max(shock, aftershock);
}

/** Cars in a row, with their tails to the viewer. */
function parkCars(scene: Scene, light: CityLight, plan: CityPlan, reducedMotion: boolean) {
  const { z } = ROW_PLACE;
  const fleet = new VehicleFleet(scene, "sedan", PARKED_ROW.length, light, { scale: CAR_SCALE });
  const poses = PARKED_ROW.map(({ offset, colour }): VehiclePose => {
    const x = ROW_PLACE.x + offset;
    // The ground's rise from the tail's side to the nose's side over 0.1 units. It tilts each car
    // to the hill.
    const rise = worldHeight(plan.heightAt(x, z - 0.05) - plan.heightAt(x, z + 0.05));
    return {
      x,
      y: worldHeight(plan.heightAt(x, z)),
      z,
      heading: Math.PI / 2,
      pitch: Math.atan2(rise, 0.1),
      colour: new Color(colour),
    };
  });

  /** For a moment of the earthquake; a negative one is before or after it. */
  function place(quake: number): void {
    const isShaken = quake >= 0 && quake < SHAKE_SECONDS && !reducedMotion;
    fleet.begin();
    for (const [index, pose] of poses.entries()) {
      // Either 0 or 1, and 1 only near the top of the sine. The shift of 2 for each car keeps the
      // row from hopping as one.
      pose.lift = isShaken ? Math.max(0, Math.round(Math.sin(40 * quake + 2 * index))) : 0;
      // Takes the same spans as the alarms' sprites, so a car's own lights and the waves above it
      // begin and end together.
      pose.hazard = HAZARDS.some(({ car, from, to }) => car === index && quake >= from && quake < to) ? 1 : 0;
      fleet.place(pose);
    }
    fleet.end();
  }

  // Sets the row out once, since frames without an earthquake don't place the cars.
  place(-1);
  return { poses, place, dispose: () => fleet.dispose() };
}

/** Asphalt with a line beside each car, and a walk along its southern edge. */
function paintCarPark(painter: GroundPainter): void {
  const { texels } = painter;
  const walk = Math.round((QUAKE_AREA.z1 - 0.06) * texels);
  // As whole texel columns, half a bay to either side of each car: six cars need seven lines.
  const lines = new Set(
    Array.from({ length: PARKED_ROW.length + 1 }, (_, line) =>
      Math.floor((ROW_PLACE.x + (line - 0.5) * BAY) * texels),
    ),
  );
  paintBox(painter, QUAKE_AREA, (_x, _z, column, row) => {
    const isLine = lines.has(column) && row >= (ROW_PLACE.z - 0.08) * texels;
    // The walk is tested first, so the lines end at its edge. At their other end they begin 0.08
    // units beyond the cars' middle.
    return row >= walk ? 0xd8d0bc : isLine ? 0xeeeade : 0x62646c;
  });
}
