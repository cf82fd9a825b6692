/*
 * Keeps one glowing star for each person, keyed by the person's id, and moves them with springs.
 * `place`, `leave` and `flash` only note what is wanted in the star's own fields; `frame` then
 * steps the springs, copies the results into the shader's uniforms and the mesh, and drops the
 * stars that have faded out. `labelAt` and `headHeight` read what the latest frame left behind.
 * The stars share one rectangle, which is freed only with the whole set.
 */
import { Color, Mesh, PlaneGeometry, type Scene, type Vector3 } from "three";
import { faceUniforms, followFace } from "@/renderer/rooms/engine/face-uniforms";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFace, RoomFaces, RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { LAYER_ORDER } from "./layout";
import { paintMaterial } from "./paint-layer";
import { STAR_FRAGMENT, STAR_REACH, STAR_VERTEX } from "./star-shader";

/** Somebody as a star that carries their face. Its place and its light are there for all else in the sky to read. */
export type PersonStar = {
  person: RoomPerson;
  readonly at: { x: number; y: number };
  readonly target: { x: number; y: number };
  /** Of the face. */
  radius: number;
  /** From 0 to 1, and a little over it while it comes out. */
  presence: number;
  speaking: number;
  leaving: boolean;
  /** Seconds until it comes out, and since it did. */
  wait: number;
  age: number;
  ripple: number;
  flash: number;
  readonly springs: Readonly<Record<"x" | "y" | "appear" | "speak" | "voice", Spring>>;
  readonly uniforms: ReturnType<typeof starUniforms>;
  readonly face: RoomFace;
  readonly mesh: Mesh;
  dispose(): void;
};

export type Stars = ReadonlyMap<string, PersonStar>;

const TIMINGS = {
  appear: { duration: 0.9, bounce: 0.3 },
  place: { duration: 2.2, bounce: 0 },
  speak: { duration: 0.45, bounce: 0 },
  voice: { duration: 0.16, bounce: 0 },
};
const LABEL_GAP = 9;

export function createPersonStars(scene: Scene, faces: RoomFaces, reducedMotion: boolean) {
  const { spring } = springMaker(reducedMotion);
  const rectangle = new PlaneGeometry();
  const stars = new Map<string, PersonStar>();

  function createStar(person: RoomPerson, x: number, y: number, wait: number): PersonStar {
    // `stars.size` is read before this star joins the map, so the first one gets index 0 and the
    // second 1. After somebody has left, a number can come up again, which merely repeats a seed.
    const uniforms = starUniforms(person, stars.size);
    const material = paintMaterial(uniforms, STAR_VERTEX, STAR_FRAGMENT, "glow");
    const mesh = new Mesh(rectangle, material);
    mesh.renderOrder = LAYER_ORDER.stars;
    mesh.frustumCulled = false;
    // Hidden until its first `move`, since the mesh of a star that still waits has neither its
    // position nor its scale.
    mesh.visible = false;
    scene.add(mesh);
    const face = faces.show(person, (texture) => {
      uniforms.face.value = texture;
    });
    return {
      person,
      at: { x, y },
      target: { x, y },
      radius: 1,
      presence: 0,
      speaking: 0,
      leaving: false,
      wait,
      age: 0,
      ripple: 0,
      flash: 0,
      springs: {
        x: spring(TIMINGS.place, x),
        y: spring(TIMINGS.place, y),
        appear: spring(TIMINGS.appear),
        speak: spring(TIMINGS.speak),
        voice: spring(TIMINGS.voice),
      },
      uniforms,
      face,
      mesh,
      // Leaves the rectangle alone, as the other stars still draw with it.
      dispose() {
        scene.remove(mesh);
        face.release();
        material.dispose();
      },
    };
  }

  function move(star: PersonStar, { time, dt, floor, level }: RoomFrame, baseRadius: number): void {
    const { springs, uniforms, at, target } = star;
    star.age += dt;
    at.x = springs.x.step(target.x, dt);
    at.y = springs.y.step(target.y, dt);
    // The spring bounces, so on the way out it can swing below 0. The clamp keeps a negative
    // presence from the shader and from the label's height.
    star.presence = Math.max(0, springs.appear.step(star.leaving ? 0 : 1, dt));
    star.speaking = springs.speak.step(floor.includes(star.person.id) ? 1 : 0, dt);
    const voice = springs.voice.step(level(star.person.id), dt);
    // Speaking makes the star 1.6 times as large and the voice adds a little more: with a base of
    // 40, and both `speaking` and `voice` at 1, the radius is 40 * 1.66 = 66.4.
    star.radius = baseRadius * (1 + 0.6 * star.speaking + 0.06 * voice);
    // Falls evenly from 1 to 0 in about 0.7 seconds.
    star.flash = Math.max(0, star.flash - 1.4 * dt);
    // Added up frame by frame rather than worked out from `time`, so a change of voice alters the
    // speed of the ripples without making them jump.
    if (!reducedMotion) star.ripple += dt * (0.55 + 0.5 * voice) * star.speaking;

    uniforms.radius.value = star.radius;
    uniforms.shown.value = star.presence;
    uniforms.shine.value = star.speaking * (0.55 + 0.75 * voice);
    // It also flashes as it comes out.
    uniforms.flash.value = reducedMotion ? star.flash : Math.max(star.flash, Math.exp(-3 * star.age));
    uniforms.ripple.value = star.ripple;
    uniforms.rippling.value = reducedMotion ? 0 : star.speaking;
    uniforms.time.value = reducedMotion ? 0 : time;
    followFace(uniforms);
    star.mesh.visible = true;
    // Before its neighbours, and under what passes before all of them.
    star.mesh.renderOrder = LAYER_ORDER.stars + 0.5 * star.speaking;
    star.mesh.position.set(at.x, at.y, 0);
    star.mesh.scale.setScalar(star.radius * 2 * STAR_REACH);
  }

  return {
    all: stars as Stars,
    has: (id: string) => stars.has(id),
    /** It comes out after so many seconds. */
    add(person: RoomPerson, x: number, y: number, delay = 0): void {
      stars.set(person.id, createStar(person, x, y, delay));
    },
    /** Also calls back a star that was leaving. */
    update(person: RoomPerson): void {
      const star = stars.get(person.id);
      if (!star) return;
      star.person = person;
      star.face.update(person);
      star.leaving = false;
    },
    /** It glides there. */
    place(id: string, x: number, y: number): void {
      const star = stars.get(id);
      if (star) Object.assign(star.target, { x, y });
    },
    // Only marks the star. `frame` removes it once it has faded, and until then `update` can call
    // it back.
    leave(id: string): void {
      const star = stars.get(id);
      if (star) star.leaving = true;
    },
    flash(id: string): void {
      const star = stars.get(id);
      if (star) star.flash = 1;
    },
    /** Returns whose stars have gone out. */
    frame(frame: RoomFrame, radius: number): readonly string[] {
      let gone: readonly string[] = NOBODY;
      // Deleting the current entry while going through a Map is allowed and skips none of the
      // others.
      for (const [id, star] of stars) {
        if (star.wait > 0) {
          star.wait -= frame.dt;
          continue;
        }
        move(star, frame, radius);
        // Asked as well as the presence, because a bouncing spring can pass through 0 while it is
        // still in motion.
        const isStill = Math.abs(star.springs.appear.velocity) < 0.05;
        if (!star.leaving || star.presence >= 0.01 || !isStill) continue;
        star.dispose();
        stars.delete(id);
        gone = [...gone, id];
      }
      return gone;
    },
    // Writes to `point` only when it returns true. The height uses the radius times the presence,
    // so the label rises with the star as it comes out instead of hanging above an empty spot.
    labelAt(id: string, point: Vector3): boolean {
      const star = stars.get(id);
      if (!star || star.leaving || star.wait > 0) return false;
      point.set(star.at.x, star.at.y + star.radius * star.presence + LABEL_GAP, 0);
      return true;
    },
    // An unknown id counts as radius 0, which leaves just the gap of 9.
    headHeight: (id: string): number => 2 * (stars.get(id)?.radius ?? 0) + LABEL_GAP,
    dispose(): void {
      for (const star of stars.values()) star.dispose();
      stars.clear();
      rectangle.dispose();
    },
  };
}

/**
 * Shared by the frames in which nobody goes, so that these make no new array.
 */
const NOBODY: readonly string[] = [];

/**
 * The seed sets neighbours well apart: indexes 0 to 3 give 0, 0.618, 0.236 and 0.854.
 */
function starUniforms({ key }: RoomPerson, index: number) {
  return {
    ...faceUniforms(),
    light: { value: new Color(lightenColor(outfitColor(key), 0.55)) },
    radius: { value: 1 },
    shown: { value: 0 },
    /** How much its person is heard. */
    shine: { value: 0 },
    flash: { value: 0 },
    /** How far its ripples have run, and how strong they are. */
    ripple: { value: 0 },
    rippling: { value: 0 },
    time: { value: 0 },
    seed: { value: (index * 0.618) % 1 },
  };
}
