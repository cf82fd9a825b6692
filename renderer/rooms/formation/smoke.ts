/*
 * Keeps ribbons of smoke that the wind carries off while they fade. In each frame `puff` feeds the
 * current trail of an id, and `drift` ages, moves and redraws the trails and removes the empty
 * ones. `trails` owns what still drifts, while `latest` just says where an id's next puff goes, so
 * an older trail can fade beside a new one. Each trail is a fixed buffer of 64 vertex pairs,
 * filled anew from its list of points and turned toward the camera.
 */
import {
  BufferAttribute,
  BufferGeometry,
  type Camera,
  Color,
  DoubleSide,
  DynamicDrawUsage,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type Smoke = Readonly<{
  /** Leaves some there. A trail keeps its first tint. */
  puff(id: string, tint: string, at: Vector3): void;
  drift(wind: number, dt: number): void;
  dispose(): void;
}>;

const SMOKE = { points: 64, life: 1.7, thin: 0.12, thick: 0.75 } as const;
/** So far apart, a trail's points last as long as its smoke, however many frames there are. */
const APART_S = SMOKE.life / (SMOKE.points - 2);

/** After such a pause, smoke is a new trail. Longer than any frame, in seconds. */
const PAUSE_S = 0.1;

type SmokePoint = { at: Vector3; age: number };

/** Soft ribbons of coloured smoke, one for each id and each time that it smokes. */
export function buildSmoke(scene: Scene, camera: Camera): Smoke {
  const trails = new Set<ReturnType<typeof createTrail>>();
  const latest = new Map<string, ReturnType<typeof createTrail>>();

  return {
    puff(id, tint, at) {
      let trail = latest.get(id);
      // An emptied trail, already disposed of, may still be in `latest`; it reports an endless
      // rest and is replaced here.
      if (!trail || trail.restsFor() > PAUSE_S) {
        trail = createTrail(scene, tint);
        trails.add(trail);
        latest.set(id, trail);
      }
      trail.puff(at);
    },
    drift(wind, dt) {
      for (const trail of trails) {
        if (trail.drift(camera.position, wind, dt)) continue;
        trail.dispose();
        trails.delete(trail);
      }
    },
    dispose() {
      for (const trail of trails) trail.dispose();
      trails.clear();
      latest.clear();
    },
  };
}

function createTrail(scene: Scene, tint: string) {
  const geometry = new BufferGeometry();
  const attribute = (size: number) =>
    new BufferAttribute(new Float32Array(2 * SMOKE.points * size), size).setUsage(DynamicDrawUsage);
  const [position, life, side] = [attribute(3), attribute(1), attribute(1)];
  // Even vertices form one edge of the ribbon, -1, and odd ones the other, 1; the shader fades
  // toward both.
  side.array.forEach((_, vertex) => void side.setX(vertex, vertex % 2 ? 1 : -1));
  geometry.setAttribute("position", position);
  geometry.setAttribute("life", life);
  geometry.setAttribute("side", side);
  geometry.setIndex(
    Array.from({ length: SMOKE.points - 1 }, (_, index) => 2 * index).flatMap((at) => [
      at,
      at + 1,
      at + 2,
      at + 2,
      at + 1,
      at + 3,
    ]),
  );
  const youngest = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { tint: { value: new Color(tint) }, youngest },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
  });
  const { mesh, dispose } = addSceneMesh(scene, geometry, material, 2);
  /** Newest first. */
  const points: SmokePoint[] = [];
  const [aside, sight] = [new Vector3(), new Vector3()];

  function lay(eye: Vector3): void {
    const last = points.length - 1;
    // All pairs are written, also the unused ones. Past the last point they gather at that point
    // with no width and so cover nothing.
    for (let index = 0; index < SMOKE.points; index++) {
      const { at, age } = points[Math.min(index, last)] as SmokePoint;
      const before = points[Math.min(last, Math.max(0, index - 1))] as SmokePoint;
      const after = points[Math.min(last, index + 1)] as SmokePoint;
      const old = Math.min(1, age / SMOKE.life);
      // Width grows with the root of age: at a quarter of the life, half is 0.12 + 0.63 * 0.5 =
      // 0.435.
      const half = SMOKE.thin + (SMOKE.thick - SMOKE.thin) * Math.sqrt(old);
      // Square to both the trail's direction and the line of sight, so the ribbon shows its full
      // width to the camera.
      aside.subVectors(before.at, after.at).cross(sight.subVectors(eye, at)).normalize().multiplyScalar(half);
      position.setXYZ(2 * index, at.x - aside.x, at.y - aside.y, at.z - aside.z);
      position.setXYZ(2 * index + 1, at.x + aside.x, at.y + aside.y, at.z + aside.z);
      // What is beyond the last point isn't seen.
      life.setX(2 * index, index > last ? 1 : old).setX(2 * index + 1, index > last ? 1 : old);
    }
    youngest.value = (points[0]?.age ?? 0) / SMOKE.life;
    position.needsUpdate = true;
    life.needsUpdate = true;
  }

  return {
    /** How long nothing has been added, in seconds. */
    restsFor: () => points[0]?.age ?? Number.POSITIVE_INFINITY,
    puff(at: Vector3) {
      const [newest, second] = points;
      // The newest point moves with its source until it is APART_S, about 0.027 seconds, younger
      // than the second; then it stays and a new one starts. At 144 frames a second that is every
      // fourth frame, so a life needs about 62 points instead of 245.
      if (!newest || !second || second.age - newest.age >= APART_S) {
        points.unshift({ at: at.clone(), age: 0 });
        return;
      }
      newest.at.copy(at);
      newest.age = 0;
    },
    /** False once nothing is left. */
    drift(eye: Vector3, wind: number, dt: number): boolean {
      for (const point of points) {
        point.age += dt;
        point.at.x -= wind * dt;
      }
      while ((points.at(-1)?.age ?? 0) >= SMOKE.life) points.pop();
      if (points.length === 0) return false;
      // One point alone has no direction, so a ribbon needs two.
      mesh.visible = points.length > 1;
      if (mesh.visible) lay(eye);
      return true;
    },
    dispose,
  };
}

/**
 * Positions are already in world space, so the mesh's own transform is left out.
 */
const VERTEX = /* glsl */ `
attribute float life;
attribute float side;
varying float age;
varying float aside;
void main() {
  age = life;
  aside = side;
  gl_Position = projectionMatrix * viewMatrix * vec4(position, 1.0);
}
`;

/**
 * `begun` is 0 at the newest end and 1 further back; as `youngest` rises after the last puff, that
 * fade grows longer. Alpha also falls to 0 at both edges and at the end of life.
 */
const FRAGMENT = /* glsl */ `
uniform vec3 tint;
uniform float youngest;
varying float age;
varying float aside;
void main() {
  float across = 1.0 - aside * aside;
  float lumps = 0.75 + 0.25 * sin(41.0 * age + 3.0 * aside);
  // Smoke that has stopped thins out from its newer end, too.
  float begun = smoothstep(0.0, 0.06 + 0.5 * youngest, age - youngest);
  float alpha = across * lumps * (1.0 - age) * begun * 0.8;
  gl_FragColor = vec4(mix(tint, vec3(1.0), 0.35 + 0.4 * age), alpha);
}
`;
