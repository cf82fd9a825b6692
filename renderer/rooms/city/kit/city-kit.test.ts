/*
 * Checks the kit's raw arrays and the height map without drawing anything. The shapes are judged
 * by their normals, finishes and attribute counts. The shadow tests push stamps straight into a
 * kit, stamp them onto a map filled with one ground height, and read back single texels and the
 * number that changed.
 */
import { describe, expect, test } from "vitest";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { CityKit, Finish, type HeightStamp } from "./city-kit";

const style = { colour: "#808080" };

describe("shapes", () => {
  test.each<[string, (kit: CityKit) => void]>([
    ["a box", (kit) => kit.box(-1, -1, -10, 1, 1, 10, style)],
    ["a gable along x", (kit) => kit.gable(-1, -1, -10, 1, 1, 10, "x", style)],
    ["a gable along z", (kit) => kit.gable(-1, -1, -10, 1, 1, 10, "z", style)],
    ["a pyramid", (kit) => kit.pyramid(-1, -1, -10, 1, 1, 10, style, [0.5, -0.5])],
    ["a cylinder", (kit) => kit.cylinder(0, 0, 1, -10, 10, style)],
    ["a cone", (kit) => kit.cylinder(0, 0, 1, -10, 10, style, { top: 0 })],
    ["a dome", (kit) => kit.dome(0, 0, 1, -1, 10, style)],
  ])("%s faces outwards all round", (_, draw) => {
    const kit = new CityKit();
    draw(kit);
    const { positions, normals } = kit.triangles;
    expect(positions.length).toBeGreaterThan(0);
    for (let triangle = 0; triangle < positions.length; triangle += 9) {
      // The origin lies inside each of these shapes, so a face looks outwards if its normal points
      // the same way as its middle does from there. The sum of the three corners serves as the
      // middle, since only the sign matters.
      const outwards = [0, 1, 2].reduce((sum, axis) => {
        const middle = [0, 3, 6].reduce((all, corner) => all + (positions[triangle + corner + axis] ?? 0), 0);
        return sum + middle * (normals[triangle + axis] ?? 0);
      }, 0);
      expect(outwards).toBeGreaterThanOrEqual(0);
    }
  });

  test("have windows on their walls, and none on their roofs", () => {
    const { triangles, finishes } = new CityKit()
      .box(0, 0, 0, 2, 1, 20, { ...style, finish: Finish.Windows })
      .cylinder(5, 5, 1, 0, 20, { ...style, finish: Finish.Glass });
    finishes.forEach((finish, corner) => {
      // Finishes have one value for each corner and normals three, so this is the corner's y. Only
      // a flat top has exactly 1 there.
      const isRoof = triangles.normals[corner * 3 + 1] === 1;
      expect(finish === Finish.Matte).toBe(isRoof);
    });
  });

  test("leave out a triangle that misses a corner, with its pattern", () => {
    // The first triangle must add nothing to any array. If its pattern or finish were still
    // pushed, the counts below would differ and later corners would read the wrong values.
    const kit = new CityKit().triangle([[0, 0, 0], undefined, [1, 0, 0]], [], [], style).triangle(
      [
        [0, 0, 0],
        [0, 0, 1],
        [1, 0, 0],
      ],
      [],
      [],
      style,
    );
    const { position, pattern, finish } = kit.geometry().attributes;
    expect([position?.count, pattern?.count, finish?.count]).toEqual([3, 3, 3]);
    // The first call handed the triangles over.
    expect(() => kit.geometry()).toThrow("A builder's triangles were made into a geometry already");
  });

  test("stand as high as art pixels rise on the screen", () => {
    const { positions } = new CityKit().box(0, 0, 0, 1, 1, 40, style).triangles;
    expect(Math.max(...positions)).toBeCloseTo(worldHeight(40));
  });
});

describe("shadows", () => {
  /** What the map holds at a texel, by column and row. */
  const stamped = (stamps: readonly HeightStamp[], ground = 0) => {
    const kit = new CityKit();
    kit.shadows.push(...stamps);
    const heights = new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE).fill(ground);
    kit.stampShadows(heights);
    return {
      at: (column: number, row: number) => heights[row * HEIGHT_MAP_SIDE + column],
      count: heights.reduce((sum, height) => sum + Number(height !== ground), 0),
    };
  };

  test("cover every texel that they touch, whichever corner comes first", () => {
    for (const stamp of [
      [1, 2, 1.3, 2.25, 9],
      [1.3, 2.25, 1, 2, 9],
    ] as const) {
      // At 8 texels to a map unit, x from 1 to 1.3 is 8 to 10.4 and touches columns 8, 9 and 10; z
      // from 2 to 2.25 is 16 to 18 and touches rows 16 and 17. The end is left out, so column 11
      // and row 18 stay empty.
      const { at, count } = stamped([stamp]);
      expect(count).toBe(3 * 2);
      expect([at(8, 16), at(10, 17), at(11, 17), at(10, 18)]).toEqual([9, 9, 0, 0]);
    }
  });

  test("end at the map's edge", () => {
    // Only the last column and row 0 are left after clamping: 159.9 begins in column 1279, and 0.1
    // ends within the first row.
    expect(stamped([[159.9, -5, 170, 0.1, 9]]).count).toBe(1);
    // It begins past the last column, so the loops never run.
    expect(stamped([[200, 200, 210, 210, 9]]).count).toBe(0);
  });

  test.each([
    ["the ground is higher", [[0, 0, 1, 1, 9]], 12, 12],
    [
      "a lower one follows",
      [
        [0, 0, 1, 1, 30],
        [0, 0, 1, 1, 9],
      ],
      0,
      30,
    ],
    ["they rise above what a byte holds", [[0, 0, 1, 1, 300]], 0, 255],
    ["they lie under the sea", [[0, 0, 1, 1, -3]], 0, 0],
  ] as const)("keep the highest where %s", (_, stamps, ground, height) => {
    // Without clamping, a byte would wrap: 300 would be stored as 44, and -3 as 253, a tall shadow
    // from something under water.
    expect(stamped(stamps, ground).at(0, 0)).toBe(height);
  });
});
