/*
 * Checks the figure kit by its raw arrays, without a scene or a renderer: shapes are drawn into a
 * `FigureKit`, and the tests read back its positions, texels, skins and shadows. Other cases cover
 * a placement's way there and back, the packing of pictures into an atlas and the shading of
 * colours. Every test builds its own objects, so their order doesn't matter.
 */
import { expect, test } from "vitest";
import { DesignPlacement } from "./design-placement";
import { FigureKit, shadeColour, solidSurface } from "./figure-kit";
import { packPictures } from "./figure-mesh";
import { PaintKind, PictureCanvas } from "./picture-canvas";

test("a placed wall has the placement's size and all rows of its picture", () => {
  const half = new DesignPlacement({ x: 4, z: 4 }, { x: 80, z: 60 }, 0.5);
  const kit = new FigureKit().placed(half, (figures) =>
    figures.box(4, 4, 0, 6, 5, 22, { picture: new PictureCanvas(16, 22) }),
  );
  // The buffer holds heights divided by about 9.798, so the factor brings back 22 * 0.5 = 11. The
  // picture's rows still reach 22, since texels are counted before the placement scales.
  const heights = kit.triangles.positions.filter((_, index) => index % 3 === 1);
  expect(Math.max(...heights) * 9.79796).toBeCloseTo(11, 3);
  expect(Math.max(...kit.faces.filter((_, index) => index % 2 === 1))).toBe(22);
  expect(kit.shadows).toEqual([[80, 60, 81, 60.5, 11]]);
});

test("a turned placement leads to the city and back", () => {
  const placement = new DesignPlacement({ x: 3, z: -2 }, { x: 70, z: 90 }, 0.4, 30);
  const place = placement.point(5, 1);
  const { x, z } = placement.design(place.x, place.z);
  expect([x, z]).toEqual([expect.closeTo(5, 9), expect.closeTo(1, 9)]);
  // To the left on the map, so that what lay to the east lies further north.
  expect(placement.point(4, -2).z).toBeLessThan(90);
});

test("only a hipped roof that is wider than its slopes has a flat top", () => {
  // `skins` has one entry for each corner: four slopes of two triangles make 24, and a flat top
  // adds 6.
  const corners = (inset: number): number =>
    new FigureKit().hip(0, 0, 0, 2, 1, 4, inset, solidSurface(0)).skins.length;
  expect([corners(0.2), corners(0.5), corners(1)]).toEqual([30, 24, 24]);
});

test("pictures lie on shelves, row by row, and one used twice takes one place", () => {
  const pictures = [
    new PictureCanvas(500, 2),
    new PictureCanvas(20, 3).put(1, 2, 0x102030, PaintKind.Lamp),
    new PictureCanvas(20, 1),
  ];
  const { texture, rects } = packPictures(pictures);
  expect(rects).toEqual([
    [0, 0, 500, 2],
    [0, 2, 20, 3],
    [20, 2, 20, 1],
  ]);
  const { data, width, height } = texture.image;
  expect([width, height]).toEqual([512, 5]);
  // Column 1, row 2 of the second picture, which starts at row 2 of the atlas, is column 1 of row
  // 4.
  expect([...(data?.slice((4 * 512 + 1) * 4, (4 * 512 + 2) * 4) ?? [])]).toEqual([
    16,
    32,
    48,
    PaintKind.Lamp,
  ]);
  expect(() => packPictures([new PictureCanvas(513, 1)])).toThrow("512 texels");

  const [picture = new PictureCanvas(1, 1)] = pictures;
  const kit = new FigureKit().west(0, 0, 1, 0, 1, { picture }).south(0, 0, 1, 0, 1, { picture });
  expect(kit.pictures).toEqual([picture]);
});

test("colours are shaded towards black and white", () => {
  expect([shadeColour(0x804020, -0.5), shadeColour(0x804020, 1), shadeColour(0x804020, 0)]).toEqual([
    0x402010, 0xffffff, 0x804020,
  ]);
});
