/*
 * Builds a five-armed dome as one indexed mesh and bends it on the CPU. What does not depend on
 * the pose is worked out once per corner; `pose` then combines it with the lift and glow of the
 * corner's arm and rewrites positions, colours and normals. The buffers start out as zeros, so
 * `pose` has to run before the first drawing.
 */
import { BufferAttribute, BufferGeometry, Color, DynamicDrawUsage, MathUtils } from "three";

export const ARMS = 5;
const RINGS = 6;
/**
 * This gives 14 corners to an arm, so tips and notches fall exactly on corners: 0 and 7 for the
 * first arm.
 */
const AROUND = 70;

const BODY = new Color("#D3D0F6");
const TIPS = new Color("#3F49D6");

/** A domed body whose five arms curl up when they are lifted. How much it glows stands in the colours' alpha. */
export function createStarfishShape() {
  // One vertex for the centre and 6 rings of 70 make 421. The centre is vertex 0, hence the `index
  // + 1` in `pose`.
  const count = 1 + RINGS * AROUND;
  const positions = new BufferAttribute(new Float32Array(3 * count), 3).setUsage(DynamicDrawUsage);
  const colors = new BufferAttribute(new Float32Array(4 * count), 4).setUsage(DynamicDrawUsage);
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", positions);
  geometry.setAttribute("color", colors);
  geometry.setIndex(triangles());

  const corners = Array.from({ length: RINGS * AROUND }, (_, index) => createCorner(index));
  const body = new Color();
  const color = new Color();

  return {
    geometry,
    /** Both for each arm. */
    pose(lifts: readonly number[], glows: readonly number[], brightness: number): void {
      positions.setXYZ(0, 0, 0.13, 0);
      body.copy(BODY).multiplyScalar(brightness);
      colors.setXYZW(0, body.r, body.g, body.b, 0);
      corners.forEach(({ arm, weight, out, cos, sin, dome, rim, curl, tip, hue }, index) => {
        const lift = lifts[arm] as number;
        // A notch keeps 0.32 of the reach. A lifted arm is drawn in so that it seems to bend, not
        // stretch: at a tip, a lift of 0.5 gives radius 0.93 and height 0.05 + 0.3 = 0.35.
        const radius = (0.32 + 0.68 * weight) * out * (1 - 0.14 * lift * out * out * weight);
        positions.setXYZ(index + 1, radius * cos, dome + rim + lift * curl, radius * sin);
        color.copy(hue).multiplyScalar(brightness);
        colors.setXYZW(index + 1, color.r, color.g, color.b, tip * (glows[arm] as number));
      });
      positions.needsUpdate = true;
      colors.needsUpdate = true;
      geometry.computeVertexNormals();
      // Culling uses this sphere, and three.js would otherwise keep the one from an earlier pose.
      geometry.computeBoundingSphere();
    },
  };
}

/** What of a corner stays the same however the arms are held. */
function createCorner(index: number) {
  const out = (Math.floor(index / AROUND) + 1) / RINGS;
  const angle = (2 * Math.PI * (index % AROUND)) / AROUND;
  // The remainder joins the end of the circle to the first arm: corner 69 gives 4.93, rounds to 5
  // and becomes 0.
  const arm = Math.round((ARMS * angle) / (2 * Math.PI)) % ARMS;
  // 1 along an arm, and 0 between two.
  const weight = (0.5 + 0.5 * Math.cos(ARMS * angle)) ** 2.2;
  const stipple = 0.5 + 0.5 * Math.sin(22 * out) * Math.sin(15 * angle);
  const tip = MathUtils.smoothstep(out, 0.4, 1) * weight;
  return {
    arm,
    weight,
    out,
    cos: Math.cos(angle),
    sin: Math.sin(angle),
    dome: 0.11 * Math.sqrt(Math.max(0, 1 - out * out)) * (0.5 + 0.5 * weight),
    rim: 0.05 * weight * out ** 3,
    curl: 0.6 * weight * out ** 2.2,
    tip,
    hue: BODY.clone()
      .lerp(TIPS, tip)
      .offsetHSL(0, 0, 0.05 * stipple * out),
  };
}

function triangles(): number[] {
  const indices = [];
  for (let at = 0; at < AROUND; at++) {
    // The last corner connects back to the first, so no seam splits the normals.
    const next = (at + 1) % AROUND;
    // `next` comes before `at` so that the faces, and the normals computed from them, point up.
    // The quads below keep the same winding.
    indices.push(0, 1 + next, 1 + at);
    for (let ring = 0; ring < RINGS - 1; ring++) {
      const [inner, outer] = [1 + ring * AROUND, 1 + (ring + 1) * AROUND];
      indices.push(inner + at, inner + next, outer + at, inner + next, outer + next, outer + at);
    }
  }
  return indices;
}
