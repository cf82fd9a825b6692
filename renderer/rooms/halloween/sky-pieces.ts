/*
 * Makes the far things of the night: the dome, the moon, the ring of hills, the stars and a
 * shooting star. Each function returns what it drew with a `dispose`, and the moving ones add a
 * setter that writes into a uniform object the material already holds, so nothing is rebuilt per
 * frame. The render orders work together, from the dome at -3 to the streak at -1. Only the stars
 * add themselves to a scene; the other meshes are left for the caller to add and place.
 */
import {
  AdditiveBlending,
  BackSide,
  type BufferGeometry,
  CylinderGeometry,
  Float32BufferAttribute,
  Mesh,
  MirroredRepeatWrapping,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  SphereGeometry,
  type Texture,
  type Vector3,
} from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { glslVec3, NOISE_GLSL, UV_VERTEX } from "@/renderer/rooms/engine/shader-text";
import { HILLS_ASPECT } from "./paintings";
import { NIGHT_AIR } from "./palette";
import { unitHash } from "./unit-hash";

const HORIZON = glslVec3("#5F7DB8");
/**
 * The dome has this colour below the horizon and the hills fade into it at their foot, so no edge
 * shows where the two meet.
 */
const FAR = glslVec3(NIGHT_AIR.far);

/** `radius` in radians. */
export const MOON = { distance: 900, radius: 0.06 } as const;

/** Pushes what a vertex stage has placed behind everything near. */
const FAR_PLANE = "gl_Position.z = gl_Position.w;";

/** The sky's colours, with thin wisps and a halo about the moon. It reads `moonward` itself. */
export function createDome(moonward: Vector3) {
  const drift = { value: 0 };
  // `moonward` must have length 1, since the shader takes the angle to the moon from a dot
  // product. That angle is counted in moon radii: the halo is about 0.38 at the rim, where `o` is
  // 1, and about 0.13 one radius further out. The wisps fade in from 0.06 radians above the
  // horizon and are gone by 0.62.
  const material = new ShaderMaterial({
    uniforms: { drift, moonward: { value: moonward } },
    side: BackSide,
    depthWrite: false,
    vertexShader: /* glsl */ `
      varying vec3 outward;
      void main() {
        outward = position;
        gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
        ${FAR_PLANE}
      }
    `,
    fragmentShader: /* glsl */ `
      uniform float drift;
      uniform vec3 moonward;
      varying vec3 outward;
      ${NOISE_GLSL}
      void main() {
        vec3 d = normalize(outward);
        float above = asin(clamp(d.y, -1.0, 1.0));
        float bearing = atan(d.x, -d.z + 0.000001);
        vec3 colour = mix(${HORIZON}, ${glslVec3("#2E4A93")}, smoothstep(0.0, 0.1, above));
        colour = mix(colour, ${glslVec3("#26307A")}, smoothstep(0.08, 0.42, above));
        colour = mix(colour, ${glslVec3("#2A1F5E")}, smoothstep(0.35, 1.1, above));

        float s = 2.2 * bearing + drift;
        float wisp = 0.65 * noiseOf(vec2(s, 34.0 * above)) + 0.35 * noiseOf(vec2(2.7 * s + 3.0, 60.0 * above));
        float band = smoothstep(0.06, 0.12, above) * (1.0 - smoothstep(0.42, 0.62, above));
        float e = max(1.5 * fwidth(wisp), 0.0001);
        colour = mix(colour, ${glslVec3("#5468B4")}, 0.55 * band * smoothstep(0.62 - e, 0.62 + e, wisp));

        float o = acos(clamp(dot(d, moonward), -1.0, 1.0)) / ${MOON.radius.toFixed(3)};
        float halo = 0.3 * exp(-1.6 * max(o - 1.0, 0.0)) + 0.1 * exp(-0.22 * o);
        colour = mix(colour, ${glslVec3("#9FB2EA")}, halo);

        float dabs = 0.5 * noiseOf(vec2(90.0 * bearing, 260.0 * above))
          + 0.5 * noiseOf(vec2(210.0 * bearing, 520.0 * above));
        colour *= 0.975 + 0.05 * dabs;
        if (above < 0.0) colour = ${FAR};
        // Against bands in the dark.
        colour += (hashOf(gl_FragCoord.xy) - 0.5) / 160.0;
        gl_FragColor = vec4(colour, 1.0);
      }
    `,
  });
  // Drawn first and without writing depth, so that whatever comes later covers it.
  const mesh = new Mesh(new SphereGeometry(1000, 64, 32), material);
  mesh.renderOrder = -3;
  mesh.frustumCulled = false;
  return {
    mesh,
    drift(next: number) {
      drift.value = next;
    },
    dispose: () => disposeDrawn(mesh),
  };
}

export function createMoon() {
  // The edge is softened over about a pixel on either side of the rim, at whatever size the moon
  // appears, because `fwidth` measures how fast `r` changes on the screen. Pixels beyond it are
  // discarded.
  const material = new ShaderMaterial({
    transparent: true,
    depthWrite: false,
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      varying vec2 at;
      ${NOISE_GLSL}
      void main() {
        vec2 q = 2.0 * at - 1.0;
        float r = length(q);
        float e = fwidth(r);
        float alpha = 1.0 - smoothstep(1.0 - e, 1.0 + e, r);
        if (alpha <= 0.0) discard;
        float seas = 0.6 * noiseOf(2.4 * q + 3.0) + 0.4 * noiseOf(5.0 * q + 9.0);
        vec3 colour = mix(${glslVec3("#FBF1D2")}, ${glslVec3("#D6CDBE")}, 0.7 * smoothstep(0.52, 0.62, seas));
        colour *= 1.0 - 0.06 * smoothstep(-0.2, 1.0, -0.6 * q.x - 0.8 * q.y);
        gl_FragColor = vec4(0.86 * colour, alpha);
      }
    `,
  });
  const mesh = new Mesh(new PlaneGeometry(2, 2), material);
  // The plane reaches 1 to each side, so the scale is the moon's radius: tan(0.06) * 900, or about
  // 54. It looks the right size only when placed at `MOON.distance`.
  mesh.scale.setScalar(Math.tan(MOON.radius) * MOON.distance);
  // After the stars, which it hides.
  mesh.renderOrder = -1.5;
  return { mesh, dispose: () => disposeDrawn(mesh) };
}

const HILLS = { radius: 800, angle: 0.075 };

/** One painting around the whole horizon, every other copy mirrored. */
export function createHillsRing(painting: Texture) {
  const { radius, angle } = HILLS;
  // About 60 high, so seen from the middle of the ring at its foot the top lies 0.075 radians up.
  const height = Math.tan(angle) * radius;
  painting.wrapS = MirroredRepeatWrapping;
  // One copy spans about `angle * HILLS_ASPECT` radians, which keeps the painting's proportions.
  // Rounding to a whole number stretches the copies a little instead of cutting the last one
  // short.
  const repeats = Math.round((2 * Math.PI) / (angle * HILLS_ASPECT));
  const ring = new CylinderGeometry(radius, radius, height, 256, 1, true).translate(0, height / 2, 0);
  // The repeat count is written with a decimal, because GLSL does not multiply a float by a
  // whole-number literal. Clear parts of the painting are discarded rather than blended, so the
  // hills can be drawn as a solid thing that writes depth.
  const material = new ShaderMaterial({
    uniforms: { map: { value: painting } },
    side: BackSide,
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      uniform sampler2D map;
      varying vec2 at;
      void main() {
        vec4 painted = texture2D(map, vec2(at.x * ${repeats.toFixed(1)}, at.y));
        if (painted.a < 0.5) discard;
        vec3 colour = mix(painted.rgb, 0.8 * ${HORIZON}, 0.35 * smoothstep(0.2, 1.0, at.y));
        gl_FragColor = vec4(mix(${FAR}, colour, smoothstep(0.02, 0.25, at.y)), 1.0);
      }
    `,
  });
  const mesh = new Mesh(ring, material);
  mesh.renderOrder = -2;
  mesh.frustumCulled = false;
  // Frees the ring and its material but not `painting`, which came from the caller and has had its
  // wrapping changed.
  return { mesh, dispose: () => disposeDrawn(mesh) };
}

const STARS = 120;

export function createStars(scene: Scene) {
  const positions: number[] = [];
  const looks: number[] = [];
  for (let index = 0; index < STARS; index++) {
    // Up to 1.3 radians to either side of -z. The stars leave the rest of the sky empty. The
    // different offsets into `unitHash` keep a star's four numbers from being the same.
    const bearing = 2.6 * (unitHash(index) - 0.5);
    // The power crowds the stars toward the horizon: a hash of 0.5 gives 0.22 radians, well below
    // the middle of the range from 0.1 to 0.72. The lowest still clear the hills, which end at
    // 0.075.
    const up = 0.1 + 0.62 * unitHash(index + 70) ** 2.4;
    positions.push(Math.sin(bearing) * Math.cos(up), Math.sin(up), -Math.cos(bearing) * Math.cos(up));
    looks.push(unitHash(index + 140), unitHash(index + 210));
  }
  const time = { value: 0 };
  const scale = { value: 1 };
  // The positions have length 1 and are pushed out to 950 in the vertex stage. Only stars with
  // `look.x` above 0.85 twinkle, between 0.2 and 1 of their light, each at its own pace through
  // `look.y`.
  const { points, dispose } = createPointCloud(scene, {
    attributes: {
      position: new Float32BufferAttribute(positions, 3),
      look: new Float32BufferAttribute(looks, 2),
    },
    uniforms: { time, scale },
    renderOrder: -2,
    vertexShader: /* glsl */ `
      /** How bright it is, and a number to differ by. */
      attribute vec2 look;
      uniform float time;
      uniform float scale;
      varying float bright;
      void main() {
        float twinkle = look.x > 0.85 ? 0.6 + 0.4 * sin(time * (1.2 + 2.0 * look.y) + 40.0 * look.y) : 1.0;
        bright = (0.45 + 0.55 * look.x) * twinkle;
        gl_Position = projectionMatrix * modelViewMatrix * vec4(950.0 * position, 1.0);
        ${FAR_PLANE}
        gl_PointSize = (1.5 + 2.6 * look.x * look.x) * scale;
      }
    `,
    fragmentShader: /* glsl */ `
      varying float bright;
      void main() {
        float r = 2.0 * length(gl_PointCoord - 0.5);
        if (r > 1.0) discard;
        gl_FragColor = vec4(vec3(1.0, 0.97, 0.88) * bright * (1.0 - smoothstep(0.35, 1.0, r)), 1.0);
      }
    `,
  });
  return {
    points,
    twinkle(now: number) {
      time.value = now;
    },
    resize(pixelRatio: number) {
      // Point sizes count in device pixels, so without this the stars would shrink on dense
      // screens.
      scale.value = pixelRatio;
    },
    dispose,
  };
}

/** Of a shooting star, with its head at +x. */
export function createStreak() {
  // At 0 the streak adds black to the sky, which changes nothing, so it stays unseen until `shine`
  // is called.
  const strength = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { strength },
    transparent: true,
    blending: AdditiveBlending,
    depthWrite: false,
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      uniform float strength;
      varying vec2 at;
      void main() {
        // The tail gets thinner and fainter, and the head is round.
        float across = 1.0 - 2.0 * abs(at.y - 0.5) / (0.1 + 0.9 * at.x);
        float along = 0.3 * pow(at.x, 2.2) + 0.7 * pow(at.x, 16.0);
        float end = 1.0 - smoothstep(0.97, 1.0, at.x);
        float light = 1.6 * along * end * smoothstep(0.0, 0.6, across) * strength;
        gl_FragColor = vec4(vec3(1.0, 0.98, 0.9) * light, 1.0);
      }
    `,
  });
  const mesh = new Mesh(new PlaneGeometry(2, 2), material);
  // The plane is 2 by 2, so the streak is 63 long and 2.24 high.
  mesh.scale.set(31.5, 1.12, 1);
  mesh.renderOrder = -1;
  return {
    mesh,
    shine(next: number) {
      strength.value = next;
    },
    dispose: () => disposeDrawn(mesh),
  };
}

function disposeDrawn({ geometry, material }: Mesh<BufferGeometry, ShaderMaterial>): void {
  geometry.dispose();
  material.dispose();
}
