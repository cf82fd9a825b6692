/*
 * Shows a person's face in a pixel-art bubble whose tip is pinned to a point of the scene. The
 * owner has to set the resolution before the first frame, then hands over the anchor, the voice
 * and the time passed for each new one. These values reach both shaders through one shared
 * uniforms object. The vertex shader lays the square over the bubble's pixels, and the fragment
 * shader works out from a pixel's place whether it's ink, paper, face or nothing.
 */
import { Mesh, type PlaneGeometry, type Scene, ShaderMaterial, Vector2, type Vector3 } from "three";
import { FACE_GLSL, faceUniforms, followFace } from "@/renderer/rooms/engine/face-uniforms";
import type { RoomFace, RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";

/** A speech bubble with somebody's face. It keeps its size at every zoom, and nothing hides it. */
export class FaceBadge {
  readonly #scene: Scene;
  readonly #face: RoomFace;
  readonly #isStill: boolean;
  readonly #mesh: Mesh<PlaneGeometry, ShaderMaterial>;
  readonly #uniforms = {
    ...faceUniforms(),
    /** The frame's own pixels. */
    frame: { value: new Vector2(1, 1) },
    size: { value: 0 },
    level: { value: 0 },
  };
  /**
   * The bounce can carry the value past 1 and below 0, so its readers cut it off at 0.
   */
  readonly #growth = new Spring(0, { duration: 0.35, bounce: 0.35 });

  /** The square is of side 1 and stays its owner's, who shares it out among all badges. */
  constructor(
    scene: Scene,
    square: PlaneGeometry,
    faces: RoomFaces,
    person: RoomPerson,
    reducedMotion: boolean,
  ) {
    this.#scene = scene;
    this.#isStill = reducedMotion;
    const material = new ShaderMaterial({
      uniforms: this.#uniforms,
      vertexShader: VERTEX,
      fragmentShader: FRAGMENT,
      transparent: true,
      depthTest: false,
      depthWrite: false,
    });
    this.#mesh = new Mesh(square, material);
    // The vertex shader spreads the square over pixels around the anchor, so the mesh's own bounds
    // don't tell whether the bubble is on screen.
    this.#mesh.frustumCulled = false;
    this.#mesh.renderOrder = 100;
    this.#mesh.visible = false;
    scene.add(this.#mesh);
    this.#face = faces.show(person, (texture) => {
      this.#uniforms.face.value = texture;
    });
  }

  /** How far it rises over its tip, in art pixels. */
  get reach(): number {
    return Math.max(0, this.#growth.value) * HEIGHT;
  }

  /** In art pixels. */
  setResolution(columns: number, rows: number): void {
    // Two frame pixels make one art pixel: 320 by 180 gives a frame of 640 by 360.
    this.#uniforms.frame.value.set(2 * columns, 2 * rows);
  }

  update(person: RoomPerson): void {
    this.#face.update(person);
  }

  /** Its tip stands on the anchor. The voice goes from 0 to 1. */
  frame(anchor: Readonly<Vector3>, isOpen: boolean, voice: number, dt: number): void {
    const { size, level } = this.#uniforms;
    if (this.#isStill) this.#growth.value = isOpen ? 1 : 0;
    else this.#growth.step(isOpen ? 1 : 0, dt);
    // Whole steps only: a growth of 0.51 is 12.24 steps, which rounds to 12 and gives 0.5.
    size.value = Math.max(0, Math.round(this.#growth.value * SIZES) / SIZES);
    // Closes part of the gap to the voice, about 23% at 60 frames a second. The limit of 1 keeps a
    // long frame from overshooting.
    level.value += (voice - level.value) * Math.min(1, 14 * dt);
    this.#mesh.visible = size.value > LEAST_SIZE;
    if (!this.#mesh.visible) return;
    this.#mesh.position.copy(anchor);
    followFace(this.#uniforms);
  }

  dispose(): void {
    this.#face.release();
    this.#scene.remove(this.#mesh);
    this.#mesh.material.dispose();
  }
}

/** In art pixels, with its tail. */
const HEIGHT = 26;
/** It grows in so many steps. */
const SIZES = 24;
/**
 * One step, 1/24 or 0.042, lies below this, so the bubble first shows at two steps. It also keeps
 * size 0 from being drawn, by which the fragment shader would divide.
 */
const LEAST_SIZE = 0.05;

/** Everything is drawn in the frame's own pixels, counted from the bubble's lower left. */
const TIP = "vec2(24.0, 0.0)";

/**
 * Snaps the anchor to a whole pixel and scales the corners away from the tip, rounding outwards.
 * The square grows with an overshoot but doesn't shrink below full size, since the fragment shader
 * does the shrinking: at 27/24, the right edge goes from 38 pixels beyond the tip to 43.
 */
const VERTEX = /* glsl */ `
uniform vec2 frame;
uniform float size;
varying vec2 at;
void main() {
  vec4 anchor = projectionMatrix * viewMatrix * vec4(modelMatrix[3].xyz, 1.0);
  vec2 pixel = floor((anchor.xy * 0.5 + 0.5) * frame);
  // The bubble, its outline and the marks of its sound. It swings a little beyond its full size.
  vec2 corner = mix(vec2(-1.0), vec2(62.0, 53.0), position.xy + 0.5) - ${TIP};
  corner = sign(corner) * ceil(abs(corner) * max(1.0, size));
  at = ${TIP} + corner;
  gl_Position = vec4((pixel + corner) / frame * 2.0 - 1.0, 0.0, 1.0);
}
`;

/**
 * Maps a pixel back to the full-size bubble by dividing its distance from the tip by the size: at
 * 0.5, a pixel 10 to the right of the tip shows column 44. Both shaders have to use the same tip
 * for this. A level of 0.5 gives two sound marks, which wait until the bubble is almost full size.
 */
const FRAGMENT = /* glsl */ `
uniform float size;
uniform float level;
varying vec2 at;
// A pixel is the mean of its own samples. The level that the card would choose by itself blurs them once more.
#undef texture2D
#define texture2D(map, place) textureLod(map, place, 1.0)
${FACE_GLSL}
const vec3 INK = vec3(0.10, 0.09, 0.16);
const vec3 PAPER = vec3(1.0, 0.99, 0.95);
const vec3 SHADE = vec3(0.82, 0.84, 0.90);
const vec2 FACE = vec2(24.0, 30.0);
const float FACE_RADIUS = 16.0;

bool isInside(vec2 p) {
  if (p.y >= 0.0 && p.y <= 8.0 && p.x >= 22.0 && p.x <= 22.0 + floor(0.75 * p.y)) return true;
  vec2 edge = min(p - vec2(0.0, 8.0), vec2(47.0, 51.0) - p);
  return edge.x >= 0.0 && edge.y >= 0.0 && edge.x + edge.y >= 5.0;
}

bool isSoundMark(vec2 p) {
  float marks = floor(3.0 * level + 0.5);
  float away = abs(p.y - 30.0);
  return marks >= 1.0 && p.x == 52.0 && away >= 2.0 && away <= 4.0
    || marks >= 2.0 && p.x == 56.0 && away >= 4.0 && away <= 8.0
    || marks >= 3.0 && p.x == 60.0 && away >= 6.0 && away <= 12.0;
}

void main() {
  vec2 p = floor(${TIP} + (floor(at) - ${TIP}) / size);
  vec3 colour = INK;
  if (isInside(p)) {
    float away = distance(p + 0.5, FACE);
    if (away <= FACE_RADIUS) {
      colour = vec3(0.0);
      for (int i = 0; i < 16; i++) {
        vec2 part = (vec2(i % 4, i / 4) + 0.5) / 4.0;
        colour += faceAt((p + part - FACE) / FACE_RADIUS) / 16.0;
      }
      // More contrast as the eye sees it. In linear light, it would turn dark skins black.
      vec3 seen = sRGBTransferOETF(vec4(colour, 1.0)).rgb;
      colour = sRGBTransferEOTF(vec4(clamp((seen - 0.5) * 1.08 + 0.5, 0.0, 1.0), 1.0)).rgb;
    } else if (away > FACE_RADIUS + 1.0) {
      bool isShaded = !isInside(p + vec2(2.0, 0.0)) || !isInside(p - vec2(0.0, 2.0));
      colour = isShaded ? SHADE : PAPER;
    }
  } else {
    bool isOutline = isInside(p + vec2(1.0, 0.0)) || isInside(p - vec2(1.0, 0.0))
      || isInside(p + vec2(0.0, 1.0)) || isInside(p - vec2(0.0, 1.0));
    if (!isOutline && !(size > 0.99 && isSoundMark(p))) discard;
  }
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
