/*
 * Builds a campfire from inked stones and logs, a flat flame card that turns to the camera, and a
 * cloud of sparks. `frame` feeds three springs with the speaker's flare, the lean and the whoosh,
 * then passes their values to the card, both shaders and the brightness that others read. The
 * stones and logs belong to the ink kit, while the flame and the sparks are made and freed here.
 * That split sets the order of building and of disposal.
 */
import {
  type Camera,
  DoubleSide,
  Float32BufferAttribute,
  Group,
  MathUtils,
  Mesh,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { glslVec3, NOISE_GLSL, UV_VERTEX } from "@/renderer/rooms/engine/shader-text";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { InkKit } from "./ink-kit";
import { FIRE_COLOURS } from "./palette";
import { unitHash } from "./unit-hash";

export type Bonfire = Readonly<{
  root: Group;
  /** About 1 at rest. It lights the whole room. */
  brightness(): number;
  /** Has it shoot up for a moment. */
  whoosh(time: number): void;
  /** `flare` is how strongly it answers whoever stands at `speakerAt`. */
  frame(
    camera: Camera,
    time: number,
    dt: number,
    flare: number,
    speakerAt: Vector3 | undefined,
    wind?: number,
  ): void;
  resize(pixelRatio: number): void;
  dispose(): void;
}>;

const FLAME = { width: 1.05, height: 1.2, stepsPerSecond: 12 };
const FOUNTAIN_S = 2.2;
const SPARKS = { count: 36, life: 2.8, rise: 2.6 };

export function createBonfire(scene: Scene, ink: InkKit, reducedMotion: boolean): Bonfire {
  const root = new Group();
  addStones(root, ink);
  addLogs(root, ink);
  // Called before the card and the sparks are added, so the ink kit sees nothing but its own
  // parts.
  ink.settle(root);

  const flame = flameMaterial();
  // Shifted up by half its height so that the origin lies at the foot. Scaling then makes the
  // flame grow upward instead of sinking into the ground.
  const card = new Mesh(
    new PlaneGeometry(FLAME.width, FLAME.height).translate(0, FLAME.height / 2, 0),
    flame,
  );
  card.position.set(0, 0.05, 0.05);
  root.add(card);
  const sparks = createSparks(root);
  scene.add(root);

  const { spring } = springMaker(reducedMotion);
  const flareSpring = spring({ duration: 0.6, bounce: 0.15 });
  const fountainSpring = spring({ duration: 0.5, bounce: 0.35 });
  const leanSpring = spring({ duration: 0.8, bounce: 0.2 });
  // Minus infinity means that no whoosh has happened, so the fountain stays off from the start.
  let whooshAt = Number.NEGATIVE_INFINITY;
  let brightness = 1;

  return {
    root,
    brightness: () => brightness,
    whoosh(time) {
      if (!reducedMotion) whooshAt = time;
    },
    frame(camera, time, dt, flare, speakerAt, wind = 0) {
      const flared = flareSpring.step(flare, dt);
      const toward = speakerAt ? MathUtils.clamp((speakerAt.x - root.position.x) / 2.5, -1, 1) : 0;
      // A speaker 1.25 to the right with a flare of 1 gives 0.5 * 0.35 = 0.175. The raw flare is
      // used because this spring does its own smoothing. With no speaker, only the wind bends the
      // flame.
      const lean = leanSpring.step(toward * 0.35 * flare + 0.45 * wind, dt);
      const isFountain = time >= whooshAt && time - whooshAt < FOUNTAIN_S;
      // The target jumps between 1 and 0, and the spring turns that into a surge and a decline.
      const fountain = fountainSpring.step(isFountain ? 1 : 0, dt);

      // Its shape changes in steps, as if it were drawn by hand.
      const { stepsPerSecond } = FLAME;
      // Rounds down to twelfths of a second: 1.3 becomes 15 / 12 = 1.25.
      flame.uniforms.time.value = reducedMotion ? 0 : Math.floor(stepsPerSecond * time) / stepsPerSecond;
      flame.uniforms.flare.value = flared;
      flame.uniforms.lean.value = lean;
      // Grows mostly in height: a full flare alone gives 1.12 by 1.32, and a full fountain on top
      // 1.32 by 1.97.
      card.scale.set(1 + 0.12 * flared + 0.2 * fountain, 1 + 0.32 * flared + 0.65 * fountain, 1);
      const { x, z } = camera.position;
      // Turns about the upright axis alone, so the flame stays vertical when the camera looks down
      // on it.
      card.rotation.y = Math.atan2(x - root.position.x, z - root.position.z);

      // Three sines of unrelated speeds, so the flicker shows no plain rhythm. Together they stay
      // within 0.22 either way.
      const flicker =
        0.1 * Math.sin(13.1 * time) + 0.07 * Math.sin(7.7 * time + 1) + 0.05 * Math.sin(23 * time);
      brightness = 1 + (reducedMotion ? 0 : flicker) + 0.55 * flared + 0.5 * fountain;

      const { uniforms } = sparks;
      // Held at 1 with reduced motion, which fixes each spark at one point of its life.
      uniforms.time.value = reducedMotion ? 1 : time;
      uniforms.flare.value = flared;
      // A bouncy spring can swing below 0 on its way back, which would pull the sparks' rise and
      // size under their resting values.
      uniforms.fountain.value = Math.max(0, fountain);
    },
    resize(pixelRatio) {
      sparks.uniforms.scale.value = pixelRatio;
    },
    dispose() {
      scene.remove(root);
      // The card comes off before `ink.release` gets the root, since it was never the kit's.
      root.remove(card);
      card.geometry.dispose();
      flame.dispose();
      sparks.dispose();
      ink.release(root);
    },
  };
}

function addStones(root: Group, { pieces, part, paint }: InkKit): void {
  const stone = paint("#5F5568", 0, "stone");
  for (let index = 0; index < 9; index++) {
    // Nine stones, 40 degrees apart, on an oval of 0.5 by 0.42. The hash varies their radius
    // between 0.1 and 0.14.
    const angle = (2 * Math.PI * index) / 9;
    const radius = 0.1 + 0.04 * unitHash(index + 3);
    part(root, pieces.ball, stone, {
      at: [0.5 * Math.sin(angle), 0.5 * radius, 0.42 * Math.cos(angle)],
      size: [1.2 * radius, 0.8 * radius, radius],
    });
  }
}

function addLogs(root: Group, { pieces, part, paint }: InkKit): void {
  const log = paint("#5B3A2A", 0, "wood");
  const charred = paint("#2C1D1C", 0, "wood");
  for (let index = 0; index < 5; index++) {
    const angle = (2 * Math.PI * index) / 5 + 0.3;
    const leaning = part(root, pieces.tube, index % 2 === 0 ? log : charred, {
      at: [0.34 * Math.sin(angle), 0.02, 0.3 * Math.cos(angle)],
      size: [0.06, 0.62, 0.06],
    });
    // The axis is level and at right angles to the log's direction from the centre, so the turn of
    // 0.62 radians, about 36 degrees, tips the top inward. At angle 0 a log would stand toward +z
    // and lean toward -z.
    leaning.quaternion.setFromAxisAngle(new Vector3(Math.cos(angle), 0, -Math.sin(angle)), -0.62);
  }
}

/**
 * The shader bends the flame by the square of the height, so its foot stays in place, and cuts the
 * outline with rising noise. Colours come in hard bands, each later test overriding the one
 * before: at the foot, 0.2 inside the edge, heat is 3.2 * 0.2 + 0.55 = 1.19, which gives the third
 * band. A flare compresses the height scale, so the flame reaches further up the card.
 */
function flameMaterial() {
  const uniforms = { time: { value: 0 }, lean: { value: 0 }, flare: { value: 0 } };
  const material = new ShaderMaterial({
    uniforms,
    side: DoubleSide,
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      uniform float time;
      uniform float lean;
      uniform float flare;
      varying vec2 at;
      ${NOISE_GLSL}
      void main() {
        vec2 p = vec2(2.0 * at.x - 1.0, at.y * (1.08 - 0.22 * flare));
        p.x -= lean * p.y * p.y;
        float width = 0.78 * pow(max(1.0 - p.y, 0.0), 0.9) * smoothstep(-0.05, 0.12, p.y);
        float lick = 0.85 * noiseOf(vec2(3.2 * p.x, 3.4 * p.y - 2.6 * time))
          + 0.35 * noiseOf(vec2(7.0 * p.x + 3.0, 6.0 * p.y - 4.1 * time));
        float inside = width * (0.55 + 0.7 * lick) - abs(p.x) - 0.12 * p.y;
        if (inside < 0.0) discard;
        float heat = 3.2 * inside + 0.55 * (1.0 - p.y);
        vec3 colour = vec3(0.32, 0.03, 0.02);
        if (inside > 0.022) colour = ${glslVec3("#E2552C")} * 1.4;
        if (heat > 0.75) colour = ${glslVec3("#FF8E3A")} * 1.9;
        if (heat > 1.05) colour = ${glslVec3("#FFC65A")} * 2.6;
        if (heat > 1.3) colour = ${glslVec3("#FFF2C4")} * 3.4;
        gl_FragColor = vec4(colour, 1.0);
      }
    `,
  });
  // Puts the same uniforms object back on the material, for its type: `time`, `lean` and `flare`
  // are then known by name to the caller.
  return Object.assign(material, { uniforms });
}

/**
 * Sparks have no state that is updated between frames. The vertex shader derives their place from
 * the time and three fixed draws, and `fract` starts a spark over every 2.8 s. The first draw
 * staggers them: with 0.5, a spark is halfway through its life at time 0. The lifetime and rise go
 * through `toFixed(1)` because a GLSL float needs its decimal point even for a whole number.
 */
function createSparks(root: Group) {
  const uniforms = { time: { value: 0 }, flare: { value: 0 }, fountain: { value: 0 }, scale: { value: 1 } };
  // Three numbers a spark, out of which its way is made.
  const draws = Array.from({ length: SPARKS.count }, (_, index) => [
    unitHash(index),
    unitHash(index + 50),
    unitHash(index + 90),
  ]);
  // `position` carries the draws, not places. The hash offsets 50 and 90 keep the three series
  // apart for up to 40 sparks.
  const { dispose } = createPointCloud(root, {
    attributes: { position: new Float32BufferAttribute(draws.flat(), 3) },
    uniforms,
    vertexShader: /* glsl */ `
      uniform float time;
      uniform float flare;
      uniform float fountain;
      uniform float scale;
      varying float life;
      void main() {
        float a = position.x;
        float b = position.y;
        float c = position.z;
        life = fract(time / ${SPARKS.life.toFixed(1)} + a);
        float swirl = 0.18 * life * sin(9.0 * life + 20.0 * b);
        vec3 at = vec3(
          (b - 0.5) * 0.7 + swirl + 0.25 * life * sin(0.6 * time + 9.0 * c),
          0.3 + ${SPARKS.rise.toFixed(1)} * life * (0.6 + 0.6 * c) * (1.0 + 0.4 * flare + 1.4 * fountain),
          (c - 0.5) * 0.5 + 0.12 * life * cos(7.0 * life + 30.0 * a)
        );
        gl_Position = projectionMatrix * modelViewMatrix * vec4(at, 1.0);
        gl_PointSize = (2.0 + 2.5 * c) * scale * (1.0 - 0.6 * life) * (1.0 + 0.5 * fountain);
      }
    `,
    fragmentShader: /* glsl */ `
      varying float life;
      void main() {
        float r = 2.0 * length(gl_PointCoord - 0.5);
        if (r > 1.0) discard;
        float fade = (1.0 - life) * smoothstep(0.0, 0.08, life);
        gl_FragColor = vec4(${glslVec3(FIRE_COLOURS.ember)} * 2.6 * fade * (1.0 - r * r), 1.0);
      }
    `,
  });
  return { uniforms, dispose };
}
