/*
 * Keeps one sign for each person and moves it with the globe, the talk and the camera. setPeople
 * creates, updates and releases signs, then arranges them. Each frame steps their springs, puts
 * every face on a stick above its home or on the flyers' orbit, and turns it to the camera. At its
 * end lookOut works out how far faces behind the globe have to move, which stand applies in the
 * next frame. fit sets the scale for all this, and the lookups read what the last frame left. The
 * signs share scratch vectors, whose values last only until the next step writes them.
 */
import { type Camera, type Quaternion, type Scene, Vector3 } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFace, RoomFaces, RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { VectorSpring } from "@/renderer/rooms/engine/vector-spring";
import { type EdgePlace, spreadAlongEdge } from "./edge-places";
import type { frameGlobe } from "./globe-view";
import { axisBetween } from "./on-the-ground";
import { crossesPlanet, placeVector } from "./planet-places";
import type { GlobeRelief } from "./relief";
import { createSignWorkshop, type SignFigure } from "./sign-figure";
import { arrangeSigns, type SignPlace } from "./sign-places";

type SignsFrame = RoomFrame &
  Readonly<{
    /** The globe's. */
    turn: Quaternion;
    /** How fast the globe turns, in radians a second. */
    spin: Vector3;
    camera: Camera;
    /**
     * Compared with homes before the globe's turn is applied, so it has to be given in the globe's
     * own axes.
     */
    daylight: Vector3;
  }>;

/** Called for each sign whose label shows. The vectors are only valid during the call. */
export type SignVisit = (head: Vector3, radius: number, label: Vector3) => void;

export type Signs = Readonly<{
  setPeople(people: readonly RoomPerson[]): void;
  frame(frame: SignsFrame): void;
  fit(framing: Pick<ReturnType<typeof frameGlobe>, "signs" | "name" | "orbit">): void;
  /**
   * This and headOf hand out the sign's own vector, not a copy: don't change it, and copy it to
   * keep a value.
   */
  homeOf(id: string): Vector3 | undefined;
  outfitOf(id: string): string | undefined;
  headOf(id: string): Vector3 | undefined;
  /** From 0 to 1, how far somebody has come to the fore. */
  stageOf(id: string): number;
  /**
   * False if there is no such sign or the globe hides it. In the second case `out` has been
   * written all the same.
   */
  labelAt(id: string, camera: Camera, out: Vector3): boolean;
  headHeight(id: string): number;
  inSight(camera: Camera, visit: SignVisit): void;
  dispose(): void;
}>;

/** In radii of the globe. */
const STICK = 0.15;
/**
 * Added to the reach for whoever holds the floor: with a reach of 1 the stick grows from 0.15 to
 * 0.15 * 1.55 = 0.23.
 */
const RISE = 0.55;
/** Not the very middle: whoever speaks stands there, and the fan would turn to and fro. */
const WEST = -0.2;
const GROW = 0.85;
/**
 * The radius of a face at size 1, out to the edge of its rim.
 */
const LEAST_RADIUS = 0.076;
/** So near to the edge a face would cover one that looks out there. */
const NEAR_EDGE = 0.25;
/** How fast a face moves to its place there. */
const EDGE_RATE = 5;
/**
 * The same for a flyer, out to the far ends of its panels.
 */
const WINGSPAN = 0.17;

const ORBIT = { depth: 0.45, speed: 0.1 };
/** Where those without a place speak. */
const FLYER_SPOTS = [
  new Vector3(1.02, 0.66, 0.92),
  new Vector3(-1.08, 0.6, 0.86),
  new Vector3(1.14, -0.2, 0.9),
] as const;

const SPRINGS = {
  stage: { duration: 0.55, bounce: 0.36 },
  voice: { duration: 0.22, bounce: 0.25 },
  lean: { duration: 0.8, bounce: 0.42 },
  fan: { duration: 0.6, bounce: 0.22 },
  fly: { duration: 1, bounce: 0.16 },
  hop: { duration: 0.45, bounce: 0.5 },
  dusk: { duration: 1.6, bounce: 0 },
};

type Sign = SignPlace & {
  person: RoomPerson;
  /** The height of the land at home. */
  ground: number;
  /** Where the face is. */
  readonly head: Vector3;
  size: number;
  /** Where at the globe's edge the face is seen. */
  readonly edge: EdgePlace;
  /** How far the face has to move to be seen there. Within a frame, where it would be by itself. */
  readonly aside: Vector3;
  /** How far it has moved so far. */
  readonly moved: Vector3;
  /**
   * Undefined until the sign first stands, so that somebody who joins at night doesn't set off the
   * flicker of a lamp being lit.
   */
  isNight?: boolean;
  litAt: number;
  readonly outfit: string;
  readonly figure: SignFigure;
  readonly face: RoomFace;
  readonly springs: Readonly<
    Record<"stage" | "voice" | "fan" | "dusk" | "hop", Spring> & Record<"lean" | "fly", VectorSpring>
  >;
};

const UP = new Vector3(0, 1, 0);

/** The people on and around the globe. */
export function createSigns(
  scene: Scene,
  faces: RoomFaces,
  relief: GlobeRelief,
  reducedMotion: boolean,
  cheer: (head: Vector3, outfit: string) => void,
): Signs {
  const workshop = createSignWorkshop();
  const signs = new Map<string, Sign>();
  const [up, north, east] = [new Vector3(), new Vector3(), new Vector3()];
  // `target` serves twice within stand: first for the side of the picture, then for the lean.
  const [stick, target, label] = [new Vector3(), new Vector3(), new Vector3()];
  const edge: EdgePlace[] = [];
  // Factor, name width and orbit hold these values until fit is called.
  let factor = 1;
  let nameWidth = 0;
  let orbit = { across: 1, high: 1 };
  let toEdge = 0;

  const { spring, vector } = springMaker(reducedMotion);

  function createSign(person: RoomPerson): Sign {
    const outfit = outfitColor(person.key);
    const figure = workshop.make(outfit);
    scene.add(figure.root);
    return {
      person,
      ground: 0,
      fanTo: 0,
      reach: 1,
      phase: 0,
      head: new Vector3(),
      size: 1,
      edge: { bearing: 0, standsFirm: true },
      aside: new Vector3(),
      moved: new Vector3(),
      litAt: Number.NEGATIVE_INFINITY,
      outfit,
      figure,
      face: faces.show(person, figure.showFace),
      springs: {
        stage: spring(SPRINGS.stage),
        voice: spring(SPRINGS.voice),
        fan: spring(SPRINGS.fan),
        dusk: spring(SPRINGS.dusk),
        hop: spring(SPRINGS.hop),
        lean: vector(SPRINGS.lean),
        fly: vector(SPRINGS.fly),
      },
    };
  }

  function release({ person, face, figure }: Sign): void {
    face.release();
    figure.root.removeFromParent();
    figure.dispose();
    signs.delete(person.id);
  }

  function stand(sign: Sign, home: Vector3, { time, dt, turn, spin, daylight }: SignsFrame): void {
    const { springs, figure, head, ground } = sign;
    // The home as it lies after the globe's turn, and so the way straight up from it.
    up.copy(home).applyQuaternion(turn);
    axisBetween(north.copy(UP).applyQuaternion(turn), up, east);
    // In the west of the picture, a taller sign to the east would hide its neighbour.
    const isWest = target.copy(sign.fanHome ?? home).applyQuaternion(turn).x < WEST;
    // The side is taken from the home of the fan's first member, so a whole fan flips at once.
    // Leans of -0.7, 0 and 0.7 become 0.7, 0 and -0.7, and the spring carries the sticks across.
    const lean = springs.fan.step(isWest ? -sign.fanTo : sign.fanTo, dt);
    // This is the base's own position, so the line also places the base. Land below sea level
    // counts as 0, and the 0.004 sinks the base a little into the ground.
    const foot = figure.base.position.copy(up).multiplyScalar(1 + Math.max(0, ground) - 0.004);
    stick.copy(up).multiplyScalar(Math.cos(lean)).addScaledVector(east, Math.sin(lean));
    // The sticks grow with the signs, so that neighbours don't hide each other on a small globe.
    head.copy(foot).addScaledVector(stick, factor * STICK * (sign.reach + RISE * springs.stage.value));
    // A sign trails behind when the globe swings.
    target
      .crossVectors(spin, head)
      .multiplyScalar(reducedMotion ? 0 : -0.07)
      .clampLength(0, 0.07);
    const { aside, moved } = sign;
    // Here `aside` still holds the way that lookOut found in the last frame. It has to be used
    // before the next line stores the face's own place in it, without lean or shift, for lookOut
    // to read.
    moved.lerp(aside, toEdge);
    aside.copy(head);
    head.add(springs.lean.step(target, dt)).add(moved);

    // Measured again to the final place of the head, so the stick still meets the face after it
    // leaned or moved to the edge. The length has to be read before normalize makes it 1.
    stick.copy(head).sub(foot);
    figure.stick.position.copy(foot);
    figure.stick.scale.y = stick.length();
    figure.stick.quaternion.setFromUnitVectors(UP, stick.normalize());
    figure.base.quaternion.setFromUnitVectors(UP, up);
    figure.porch.quaternion.copy(figure.base.quaternion);
    figure.porch.position.copy(foot).addScaledVector(up, 0.004);

    // The margin of 0.06 lights a lamp only a little after the home has passed into the dark.
    const isNight = home.dot(daylight) < -0.06;
    if (isNight && sign.isNight === false) sign.litAt = time;
    sign.isNight = isNight;
  }

  /** Who lives behind the globe looks out from its edge, beside those who are seen there anyway. Settles the next frame. */
  function lookOut(): void {
    edge.length = 0;
    for (const { home, head, aside, edge: place } of signs.values()) {
      // Bearings and distances are taken in x and y, and a positive z is the viewer's side. For a
      // home `aside` is the place without the shift; reading `head` would feed the last shift back
      // in.
      const { x, y, z } = home ? aside : head;
      place.standsFirm = !home || z >= 0;
      place.bearing = Math.atan2(y, x);
      const fromEdge = Math.sqrt(x * x + y * y) - 1 - factor * STICK;
      // Faces in front count only as neighbours to keep clear of, and only near the ring. With a
      // factor of 1 that is between 0.9 and 1.4 from the middle.
      if (!place.standsFirm || Math.abs(fromEdge) < factor * NEAR_EDGE) edge.push(place);
    }
    // The list holds the signs' own places, so the new bearings are read from them below. Dividing
    // by the ring's radius turns a width into an angle: 0.23 / 1.15 = 0.2 radians.
    spreadAlongEdge(edge, nameWidth / (1 + factor * STICK));
    for (const { aside, edge: place } of signs.values()) {
      if (place.standsFirm) {
        // Lets a face that has come round to the front glide back to its stick.
        aside.set(0, 0, 0);
        continue;
      }
      const reach = aside.length();
      const { x, y, z } = aside;
      // Keeps the distance from the globe's centre but brings the face to z = 0. From (0.6, 0, -1)
      // the distance is 1.166, so at bearing 0 the way is (0.566, 0, 1).
      aside.set(reach * Math.cos(place.bearing) - x, reach * Math.sin(place.bearing) - y, -z);
    }
  }

  function fly(sign: Sign, spot: Vector3 | undefined, { time, dt }: SignsFrame): void {
    const angle = sign.phase + (reducedMotion ? 0.5 : ORBIT.speed * time);
    // Height and depth share the sine, so the orbit is tilted, with its upper half nearer to the
    // viewer. One round takes about 63 seconds.
    target.set(orbit.across * Math.cos(angle), orbit.high * Math.sin(angle), ORBIT.depth * Math.sin(angle));
    sign.head.copy(sign.springs.fly.step(spot ?? target, dt));
  }

  return {
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      for (const sign of [...signs.values()]) if (!ids.has(sign.person.id)) release(sign);
      for (const person of people) {
        const known = signs.get(person.id);
        const sign = known ?? createSign(person);
        signs.set(person.id, sign);
        // A new sign needs no update, as createSign has already passed the person to faces.show.
        if (known) sign.face.update(person);
        sign.person = person;
        sign.home = person.place && placeVector(person.place.latitude, person.place.longitude);
        sign.ground = sign.home ? relief.heightAt(sign.home) : 0;
        sign.figure.settle(sign.home !== undefined);
      }
      // Comes last because the fans depend on the homes of everybody, including those set in this
      // call.
      arrangeSigns(signs.values());
    },
    frame(frame) {
      const { time, dt, floor, reacted, level, camera } = frame;
      let speakingFlyers = 0;
      toEdge = smoothing(EDGE_RATE, dt);
      for (const sign of signs.values()) {
        const { person, springs, figure, head, home } = sign;
        const turn = floor.indexOf(person.id);
        // 1 for the first on the floor, 0.5 for the others on it, 0 for the rest.
        const stage = springs.stage.step(turn < 0 ? 0 : turn === 0 ? 1 : 0.5, dt);
        const voice = springs.voice.step(level(person.id), dt);
        sign.size = factor * (1 + GROW * stage) * (1 + 0.08 * voice);

        if (home) {
          stand(sign, home, frame);
        } else {
          // Spots are given out in the order of the map, not of the floor. From the fourth
          // speaking flyer on, they share the last spot.
          const spot = turn < 0 ? undefined : FLYER_SPOTS[Math.min(speakingFlyers, FLYER_SPOTS.length - 1)];
          if (spot) speakingFlyers++;
          fly(sign, spot, frame);
        }

        if (reacted.includes(person.id)) {
          // A push to the speed, not to the place: the spring itself brings the badge back to 0.
          if (!reducedMotion) springs.hop.velocity += 0.4;
          cheer(head, sign.outfit);
        }
        const swing = reducedMotion
          ? 0
          : (home ? 0 : 0.12 * Math.sin(0.8 * time + sign.phase)) +
            (person.isHandRaised ? 0.3 * Math.sin(6.5 * time) : 0);
        // Overwrites the `up` that stand used, so it has to stay below it. The hop moves only the
        // badge, so head and label stay still.
        upOf(camera, up);
        figure.badge.position.copy(head).addScaledVector(up, springs.hop.step(0, dt));
        figure.badge.quaternion.copy(camera.quaternion);
        figure.badge.rotateZ(swing);
        figure.badge.scale.setScalar(sign.size);

        const sinceLit = time - sign.litAt;
        // For 1.2 seconds after nightfall the lamp drops to 0.15 about six times a second, for
        // some 40 percent of each beat.
        const isFlickering = !reducedMotion && sinceLit < 1.2 && Math.sin(37 * sinceLit) < -0.3;
        const lamp = springs.dusk.step(sign.isNight ? 1 : 0, dt) * (isFlickering ? 0.15 : 1);
        figure.glow(stage, voice, lamp);
      }
      lookOut();
    },
    fit(framing) {
      factor = framing.signs;
      nameWidth = framing.name;
      orbit = framing.orbit;
    },
    homeOf: (id) => signs.get(id)?.home,
    outfitOf: (id) => signs.get(id)?.outfit,
    headOf: (id) => signs.get(id)?.head,
    stageOf: (id) => signs.get(id)?.springs.stage.value ?? 0,
    labelAt(id, camera, out) {
      const sign = signs.get(id);
      return sign !== undefined && writeLabel(sign, camera, out);
    },
    headHeight: (id) => 2 * LEAST_RADIUS * (signs.get(id)?.size ?? 0),
    inSight(camera, visit) {
      for (const sign of signs.values()) {
        if (!writeLabel(sign, camera, label)) continue;
        visit(sign.head, (sign.home ? LEAST_RADIUS : WINGSPAN) * sign.size, label);
      }
    },
    dispose() {
      // The signs go first, as their meshes still use the workshop's shapes.
      for (const sign of [...signs.values()]) release(sign);
      workshop.dispose();
    },
  };

  function writeLabel({ head, size }: Sign, camera: Camera, out: Vector3): boolean {
    upOf(camera, out)
      .multiplyScalar(LEAST_RADIUS * size + 0.016)
      .add(head);
    return !crossesPlanet(camera.position, head);
  }
}

function upOf(camera: Camera, out: Vector3): Vector3 {
  return out.copy(UP).applyQuaternion(camera.quaternion);
}
