/*
 * Builds shapes with a fresh LandmarkKit and checks what comes out: the attributes of its
 * geometry, corner by corner, or the shadow boxes it pushes into the CityKit. The outlines all lie
 * round one centre, so a wall faces outwards when its normal points away from that centre.
 */
import { expect, test } from "vitest";
import { CityKit } from "./city-kit";
import { LandmarkFinish, LandmarkGlow, LandmarkKit } from "./landmark-kit";
import { bearingRect, boxRing, type Ring, roundedSquare, roundRing } from "./rings";

const CENTRE = { x: 10, z: 20 };

// Each outline has CENTRE in its middle. The strip, for one, starts at (9, 21) and runs 2 east and
// 2 north to (11, 19), halfway along which lies (10, 20).
test.each<[string, Ring]>([
  ["a box", boxRing(9, 19, 11, 21)],
  ["a strip on a bearing", bearingRect({ x: 9, z: 21 }, 45, 2 * Math.SQRT2, 1)],
  ["a round ring", roundRing(CENTRE, 1, 7)],
  ["a rounded square", roundedSquare(CENTRE, 1, 0.6, 0.2, 3)],
])("the walls over %s face outwards, and its roof upwards", (_, ring) => {
  const geometry = new LandmarkKit(new CityKit()).prism(ring, ring, 0, 10, { colour: 0xffffff }).geometry();
  const { position, normal } = geometry.attributes;
  if (!position || !normal) throw new Error("nothing was built");
  const roofs = Array.from({ length: position.count }, (_, corner) => {
    if (normal.getY(corner) > 0.5) return true;
    // The dot product of the normal and the way from the centre to the corner, on the map only. A
    // wall wound the wrong way round makes it negative.
    const outwards =
      normal.getX(corner) * (position.getX(corner) - CENTRE.x) +
      normal.getZ(corner) * (position.getZ(corner) - CENTRE.z);
    expect(outwards).toBeGreaterThan(0);
    return false;
  });
  // A roof is a fan with one triangle for each side of the ring, so a box has 12 roof corners.
  expect(roofs.filter(Boolean)).toHaveLength(3 * ring.length);
});

test("a roof keeps neither its walls' pattern nor their lights", () => {
  const style = { colour: 0, finish: LandmarkFinish.Windows, glow: LandmarkGlow.Uplit } as const;
  const { finish } = new LandmarkKit(new CityKit()).box(0, 0, 0, 1, 1, 5, style).geometry().attributes;
  const codes = Array.from({ length: finish?.count ?? 0 }, (_, corner) => finish?.getX(corner));
  const wall = LandmarkFinish.Windows + LandmarkGlow.Uplit;
  // Walls come before the roof: 4 walls of 2 triangles make 24 corners with the code 1 + 32 = 33,
  // then 4 roof triangles make 12 with the code 0.
  expect(codes).toEqual([...Array(24).fill(wall), ...Array(12).fill(LandmarkFinish.Plain)]);
});

test("shapes cast shadows on the city unless they are too thin or told not to", () => {
  const city = new CityKit();
  new LandmarkKit(city)
    .box(1, 2, 0, 3, 4, 9, { colour: 0 }, { cap: false })
    .box(1, 2, 0, 3, 4, 9, { colour: 0 }, { shadow: false })
    .box(1, 2, 0, 1.1, 4, 9, { colour: 0 });
  // Only the first box is left, as going without a roof doesn't cost it its shadow. The inset of
  // 1/16 moves x0 from 1 to 1.0625 and z1 from 4 to 3.9375. The third box is then 1.1 - 1.0625 =
  // 0.0375 wide, below the least footprint of 0.05.
  expect(city.shadows).toEqual([[1.0625, 2, 3, 3.9375, 9]]);
});
