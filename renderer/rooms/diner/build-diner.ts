/*
 * Puts the diner's yard together from its parts and runs it as a room. The parts share one kit,
 * one palette and one sign, and the sign's brightness is read once a frame and passed on to the
 * others. setPeople decides who has a raccoon and which seat, resize lays the seats out anew, and
 * frame moves everything by one step. The camera at the end of the file frames the seats and
 * glides whenever they change.
 */
import { PerspectiveCamera, Vector3 } from "three";
import { pixelGrid } from "@/renderer/rooms/engine/film";
import { cameraBasis, fitPoints } from "@/renderer/rooms/engine/framing";
import type { FilmSettings, RoomBuilder, RoomInsets } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";
import { VectorSpring } from "@/renderer/rooms/engine/vector-spring";
import { loadDinerKit } from "./diner-kit";
import { createFries } from "./fries";
import { DINER_LAYOUT, type DinerSeat, dinerSeats, findWasher } from "./layout";
import { createMoth } from "./moth";
import { createMouse } from "./mouse";
import { createNeonSign } from "./neon-sign";
import { createDinerPalette } from "./palette";
import { createRaccoons, type Raccoon } from "./raccoon";
import type { RaccoonFrame } from "./raccoon-moment";
import { createSteamPuffs } from "./steam-puffs";
import { createVentCat } from "./vent-cat";
import { buildDinerYard } from "./yard";

/** Angles in radians, and the field of view in degrees. */
const DINER_CAMERA = { azimuth: 0.08, elevation: 0.07, overRows: 0.42, fov: 46 } as const;
/** While more of the seats are taken, the others stay free, and the rows stay as they are while people move up. */
const KEEPS_SEATS = 0.8;
const FRAMING = { duration: 1.6, bounce: 0 };
const NEAREST = 3;
/** Whoever sits nearer would hide others from a low camera. */
const HIDES_FROM = 0.9;

/**
 * Used for the film and for the palette's grid alike; the two have to agree on the size of a
 * pixel.
 */
const ART_PIXEL = 2;
const DINER_FILM: FilmSettings = {
  bloom: { threshold: 0.8, intensity: 1.1, radius: 0.6 },
  toneMapping: "neutral",
  exposure: 1.08,
  grade: { brightness: 0, contrast: 0.06, hue: 0, saturation: 0.1 },
  vignette: { offset: 0.32, darkness: 0.5 },
  grain: 0,
  pixel: { size: ART_PIXEL, painted: false },
};

/** The yard behind a diner at night, where everybody is a raccoon around a tray of fries. */
export const buildDiner: RoomBuilder = async ({ scene, reducedMotion, signal }) => {
  // Loaded before anything is added, so a failed load leaves the scene untouched. The order below
  // follows what each part needs: the yard takes the sign, and the raccoons take the fries and the
  // yard's ripple.
  const kit = await loadDinerKit(signal);
  const palette = createDinerPalette();
  const sign = createNeonSign(scene, palette, reducedMotion);
  const yard = buildDinerYard(scene, kit, palette, sign, reducedMotion);
  const ventSteam = createSteamPuffs(scene, yard.steamFrom, reducedMotion);
  const fries = createFries(scene, kit, palette, reducedMotion);
  const raccoons = createRaccoons({ kit, palette, fries, reducedMotion, ripple: yard.ripple });
  const moth = createMoth(scene, reducedMotion);
  const mouse = createMouse(scene, palette, fries, reducedMotion);
  const cat = createVentCat(scene, palette, reducedMotion);
  const view = createDinerCamera(reducedMotion);

  const present = new Map<string, Raccoon>();
  // A raccoon is in present or in leaving, not in both. Those leaving have no name or seat any
  // more, but still need frames and disposal.
  const leaving = new Set<Raccoon>();
  let raised: ReadonlySet<string> = new Set();
  let seats: readonly DinerSeat[] = [];
  let order: readonly string[] = [];
  let isNarrow = false;
  let number = 0;
  let lastFloor = 0;
  // One vector reused for each frame; what watchedByCat returns is overwritten by its next call.
  const watched = new Vector3();
  /** Written afresh for each raccoon. */
  const forAll: { -readonly [Part in keyof RaccoonFrame]: RaccoonFrame[Part] } = {
    time: 0,
    dt: 0,
    talking: false,
    level: 0,
    signDark: false,
    neon: 1,
    handRaised: false,
    quiet: 0,
    camera: view.camera.position,
    speaker: undefined,
  };

  // Needs at least as many seats as there are ids in order. An id listed twice has one raccoon,
  // which ends up in the later seat.
  function seatAll(jumps: boolean): void {
    const washer = findWasher(seats);
    for (const [index, id] of order.entries())
      present.get(id)?.sit(seats[index] as DinerSeat, index === washer, jumps);
  }

  function watchedByCat(speaker: Raccoon | undefined): Vector3 | undefined {
    // A speaker comes before the moth. The cat looks 0.4 below the place of the name, and at
    // nothing when there is neither.
    if (speaker?.labelAt(watched)) {
      watched.y -= 0.4;
      return watched;
    }
    return moth.at(watched) ? watched : undefined;
  }

  return {
    camera: view.camera,
    film: DINER_FILM,
    resize(width, height, insets) {
      view.resize(width, height, insets);
      const { columns, rows } = pixelGrid(width, height, ART_PIXEL);
      palette.resize(columns, rows);
      isNarrow = width < height;
      // Asks for as many seats as before, not as many as there are people, so seats kept free
      // survive a resize.
      seats = dinerSeats(seats.length, isNarrow);
      seatAll(true);
      view.frameSeats(seats, true);
    },
    frame(frame) {
      const { time, dt, floor, level } = frame;
      if (floor.length > 0) lastFloor = time;
      // Two voices are enough for one or two people; from three people on it takes three.
      const busy = floor.length >= Math.min(3, Math.max(2, present.size));
      // Comes first, so that everything below sees the sign as it is in this frame.
      sign.frame(time);
      const neon = sign.brightness();
      const signDark = sign.isDark();
      yard.frame(time, dt, busy);
      ventSteam.frame(time, dt, neon);
      fries.frame(time, dt, neon);
      view.frame(time, dt);

      // The floor may name somebody who has no raccoon; the first one who has counts as the
      // speaker.
      const speakerId = floor.find((id) => present.has(id));
      const speaker = speakerId === undefined ? undefined : present.get(speakerId);
      Object.assign(forAll, { time, dt, signDark, neon, quiet: time - lastFloor });
      forAll.speaker = speaker?.root.position;
      for (const [id, raccoon] of present) {
        forAll.talking = floor.includes(id);
        forAll.level = level(id);
        forAll.handRaised = raised.has(id);
        raccoon.frame(forAll);
      }
      // Without this, those leaving would go on with the voice and the raised hand of the last
      // raccoon in the loop above.
      Object.assign(forAll, { talking: false, level: 0, handRaised: false });
      for (const raccoon of leaving) {
        raccoon.frame(forAll);
        if (!raccoon.isGone()) continue;
        raccoon.dispose();
        // A Set can lose the entry being visited without the loop skipping another.
        leaving.delete(raccoon);
      }
      moth.frame(frame, signDark);
      mouse.frame(time, dt, speakerId);
      // After the raccoons and the moth, so the cat looks at where they are now.
      cat.frame(time, dt, watchedByCat(speaker), signDark);
    },
    labelAt: (id, point) => present.get(id)?.labelAt(point) ?? false,
    headHeight: (id) => present.get(id)?.headHeight() ?? 0,
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      raised = new Set(people.filter(({ isHandRaised }) => isHandRaised).map(({ id }) => id));
      for (const [id, raccoon] of present) {
        if (ids.has(id)) continue;
        raccoon.leave();
        leaving.add(raccoon);
        // Somebody who comes back while their old raccoon is still leaving gets a new one beside
        // it.
        present.delete(id);
      }
      const isFirst = seats.length === 0;
      // Of 13 seats, all are kept while 11 or 12 people are there; at 10, which is below 10.4, the
      // seats are laid out for 10.
      if (people.length > seats.length || people.length <= KEEPS_SEATS * seats.length)
        seats = dinerSeats(people.length, isNarrow);
      order = people.map(({ id }) => id);
      const washer = findWasher(seats);
      for (const [index, person] of people.entries()) {
        if (present.has(person.id)) continue;
        // The number only counts up, so a raccoon does not get one that was used before in this
        // room.
        const raccoon = raccoons.raccoon(person, seats[index] as DinerSeat, index === washer, number++);
        scene.add(raccoon.root);
        present.set(person.id, raccoon);
      }
      // Everybody gets the seat of their place in the list, newcomers included, and those already
      // there move to it without a jump.
      seatAll(false);
      view.frameSeats(seats, isFirst);
    },
    setCompanion: moth.set,
    companionAt: moth.at,
    dispose() {
      // Both groups, since somebody may still be on the way out. The kit goes last, because the
      // other parts were built from its model.
      for (const raccoon of [...present.values(), ...leaving]) raccoon.dispose();
      present.clear();
      leaving.clear();
      for (const life of [raccoons, moth, mouse, cat, fries, ventSteam]) life.dispose();
      for (const place of [yard, sign, palette, kit]) place.dispose();
    },
  };
};

/** Sees everybody and the sign, and drifts a little. */
function createDinerCamera(reducedMotion: boolean) {
  const { azimuth, elevation, overRows, fov } = DINER_CAMERA;
  const level = cameraBasis(azimuth, elevation);
  const above = cameraBasis(azimuth, overRows);
  let basis = level;
  const camera = new PerspectiveCamera(fov, 1, 0.1, 120);
  const centre = new VectorSpring(FRAMING);
  const forward = new VectorSpring(FRAMING);
  const distance = new Spring(6, FRAMING);
  let size = { width: 1, height: 1 };
  let insets: RoomInsets = { top: 0, bottom: 0 };
  let framing = { centre: new Vector3(), distance: 6 };

  return {
    camera,
    resize(width: number, height: number, nextInsets: RoomInsets): void {
      size = { width, height };
      insets = nextInsets;
      camera.aspect = width / height;
      // Moves the picture so that its middle lies between the insets. With 40 on top and 100 at
      // the bottom the offset is 30, which lifts the scene by 30.
      camera.setViewOffset(width, height, 0, (insets.bottom - insets.top) / 2, width, height);
      camera.updateProjectionMatrix();
    },
    /** At once, or by and by. */
    frameSeats(seats: readonly DinerSeat[], jumps: boolean): void {
      const points = [...LANDMARKS, ...seats.flatMap(pointsAround)];
      // One seat beyond the limit is enough to raise the camera for all.
      basis = seats.some(({ at }) => at.z > HIDES_FROM) ? above : level;
      framing = fitPoints(points, basis, { fov, ...size, insets, fill: { up: 0.94, across: 0.92 } });
      framing.distance = Math.max(NEAREST, framing.distance);
      // Only the aims have changed so far; frame lets the springs glide there. A jump sets the
      // values too and clears the velocities, or an earlier glide would carry the camera past its
      // aim.
      if (!jumps) return;
      centre.value.copy(framing.centre);
      centre.velocity.set(0, 0, 0);
      forward.value.copy(basis.forward);
      forward.velocity.set(0, 0, 0);
      distance.value = framing.distance;
      distance.velocity = 0;
    },
    frame(time: number, dt: number): void {
      const middle = centre.step(framing.centre, dt);
      const way = forward.step(basis.forward, dt);
      camera.position.copy(middle).addScaledVector(way, -distance.step(framing.distance, dt));
      if (!reducedMotion) {
        // The drift is added before lookAt, so the camera sways around the middle and keeps it in
        // view.
        camera.position
          .addScaledVector(basis.right, 0.06 * Math.sin(0.13 * time))
          .addScaledVector(basis.up, 0.04 * Math.sin(0.17 * time + 1));
      }
      camera.lookAt(middle);
    },
  };
}

const { sign: signAt } = DINER_LAYOUT;

/**
 * Framed along with the seats, so the sign's upper corners and a spot on the ground count even
 * when nobody is there. The camera reads them only once a room is built, after the module has
 * loaded.
 */
const LANDMARKS = [
  new Vector3(signAt.x - 0.65, signAt.y + 0.32, signAt.z),
  new Vector3(signAt.x + 0.65, signAt.y + 0.32, signAt.z),
  new Vector3(-0.3, 0, 0.3),
];

/**
 * The feet are on the ground whatever the seat's height. A seat at x 1 and y 0.2 gives corners at
 * x 0.76 and 1.24 with y 0, and a top at y 1.18.
 */
function pointsAround({ at: { x, y, z } }: DinerSeat): Vector3[] {
  const feet = [-0.24, 0.24].flatMap((aside) =>
    [-0.24, 0.24].map((ahead) => new Vector3(x + aside, 0, z + ahead)),
  );
  return [...feet, new Vector3(x, y + 0.98, z)];
}
