/*
 * Puts the park together from three sources: solid models gathered in one figure kit, props that
 * stand still, and a sprite batch for what moves. The mills link them, since building each one
 * yields the height at which its sails are drawn. All moving things are worked out from the
 * absolute time, so no state builds up between frames and any moment can be drawn directly. The
 * batch gives each thing a fixed slot: sails first, then bison, boats and the van.
 */
import type { CityFeature, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { FigureKit } from "@/renderer/rooms/city/kit/figure-kit";
import { type PropPlacement, placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { buildSpriteAtlas, type SpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { paintPark } from "./park-ground";
import { addAcademy, addConservatory, addGallery, addPagoda } from "./park-models";
import {
  ACADEMY_PLACEMENT,
  BOAT_ORBIT,
  CONSERVATORY_PLACEMENT,
  GALLERY_PLACEMENT,
  LAKE,
  PADDOCK,
  PAGODA_PLACEMENT,
  PARK_SITES,
  VAN_SPOT,
} from "./park-places";
import { PARK_SPRITES } from "./park-sprites";
import { addWindmill, hubOf, SAIL_FRAMES, sailSprites, WINDMILLS } from "./windmills";

/** Where each of the bison grazes, from the paddock's middle. The last is the calf. */
const HERD = [
  [-0.52, -0.06],
  [0.02, -0.14],
  [0.52, 0.02],
  [0.06, 0.14],
] as const;
/**
 * The batch's capacity, the slot numbers and the loop over the boats all follow from this.
 */
const BOAT_COUNT = 4;

const PARK_PROPS: readonly PropPlacement[] = [
  ["palm", 64.4, 83.12],
  ["palm", 65.4, 83.12, true],
  ["hydrangea", 64.55, 83.28],
  ["hydrangea", 65.28, 83.28],
  ["sitter", 65.1, 83.36],
  ["standerPink", 64.75, 83.38],
  ["bench", 62.45, 84.62],
  ["bench", 63.02, 84.62, true],
  ["stander", 62.7, 84.62],
  ["standerGreen", 62.78, 84.66],
  ["plane", 62.3, 84.7],
  ["lantern", 61.78, 84.5],
  ["lanternGold", 62.1, 84.52],
  ["bush", 61.75, 84.3],
  ["bush", 60.98, 84.68],
  ["bush", 60.86, 84.74, true],
  ["blanketRed", 60.35, 85.14],
  ["sitterBlue", 61.3, 85.2],
  ["standerGreen", 50.3, 84.38],
  ["standerPink", 50.38, 84.38],
  ["lounger", 46.62, 84.42],
];

/** The long park's glasshouse, museums and tea garden, its mills by the ocean, and its bison. */
export const greatPark: CityFeature = {
  sites: PARK_SITES,
  paint: paintPark,
  build({ scene, plan, light, kit, reducedMotion }) {
    const figures = new FigureKit()
      .placed(CONSERVATORY_PLACEMENT, (model) => addConservatory(model, plan))
      .placed(GALLERY_PLACEMENT, (model) => addGallery(model, plan))
      .placed(ACADEMY_PLACEMENT, (model) => addAcademy(model, plan))
      .placed(PAGODA_PLACEMENT, (model) => addPagoda(model, plan));
    // Each mill's model goes into the shared kit, and what the sails need later is kept beside it.
    const hubs = WINDMILLS.map((mill): Hub => {
      // Filled in by the callback below and read straight after, so this relies on the callback
      // having run by the time `placed` returns.
      let height = 0;
      figures.placed(mill.placement, (model) => {
        height = addWindmill(model, plan, mill);
      });
      return { ...hubOf(mill), height, sails: mill.sails, ahead: mill.ahead };
    });
    // Comes after the mills, so that their models are in the kit as well as the museums'.
    figures.castShadows(kit);

    const { texture, cells } = buildSpriteAtlas({ ...PARK_SPRITES, ...sailSprites() });
    // One slot for each mill, bison and boat, and the last 1 for the van. Anything new that is
    // drawn needs a slot here too.
    const batch = new SpriteBatch(scene, texture, light, WINDMILLS.length + HERD.length + BOAT_COUNT + 1, {
      dynamic: true,
    });
    const life = createParkLife(batch, cells, plan, hubs);
    // Needed even when nothing may move: it draws the first pose and sets the batch's count.
    life(0);
    const moving: CityFeatureHandle = reducedMotion ? {} : { frame: ({ time }) => life(time) };
    return combineHandles(
      figures.build(scene, light),
      placeProps(scene, light, plan, PARK_PROPS),
      batch,
      texture,
      moving,
    );
  },
};

type Hub = Readonly<{ x: number; z: number; height: number; sails: string; ahead: number }>;

const SAIL_FRAME_S = 0.4;

/** Places all that moves for a time in seconds. */
function createParkLife(
  batch: SpriteBatch,
  cells: SpriteAtlas["cells"] & SpriteAtlas<keyof typeof PARK_SPRITES>["cells"],
  plan: CityPlan,
  hubs: readonly Hub[],
): (time: number) => void {
  const ground = (x: number, z: number): number => worldHeight(plan.heightAt(x, z));
  // With 4 bison and 4 boats, the boats start 4 slots after the last mill's sails and the van
  // comes 4 slots after the first boat.
  const firstBoat = hubs.length + HERD.length;
  const van = firstBoat + BOAT_COUNT;
  // Drawn once, as it never moves. Its slot is not written again, but the count set on each call
  // still takes it in.
  batch.draw(van, cells.van, VAN_SPOT.x, ground(VAN_SPOT.x, VAN_SPOT.z), VAN_SPOT.z);
  return (time) => {
    for (const [index, { x, z, height, sails, ahead }] of hubs.entries()) {
      // Shows a new frame each 0.4 seconds. At 1 second a mill with `ahead` 1 is at 2 + 1 = 3,
      // wrapped to the number of frames, so mills with different values turn out of step.
      const cell = cells[`${sails}${(Math.floor(time / SAIL_FRAME_S) + ahead) % SAIL_FRAMES}`];
      if (cell) batch.draw(index, cell, x, worldHeight(height), z);
    }
    for (const [bison, [dx, dz]] of HERD.entries()) {
      // Sets the animals 1.7 radians apart so that they don't sway together. One swing in x takes
      // 2π / 0.02, about 314 seconds.
      const phase = 0.02 * time + 1.7 * bison;
      const x = PADDOCK.x + dx + 0.08 * Math.sin(phase);
      const z = PADDOCK.z + dz + 0.05 * Math.sin(0.7 * phase + 1);
      // The slopes of the two sines above, added: true while x + z is growing. The 0.035 is 0.05 ×
      // 0.7, so a change to the sway must be carried over here.
      const looksRight = 0.08 * Math.cos(phase) + 0.035 * Math.cos(0.7 * phase + 1) > 0;
      const cell = bison === HERD.length - 1 ? cells.calf : cells.bison;
      batch.draw(hubs.length + bison, cell, x, ground(x, z), z, looksRight);
    }
    for (let boat = 0; boat < BOAT_COUNT; boat++) {
      const isEven = boat % 2 === 0;
      // Even boats go round one way and odd ones the other, at four fifths of the speed. Boat 1
      // after 100 seconds is at -2 + 2.2 = 0.2 radians.
      const angle = 0.025 * time * (isEven ? 1 : -0.8) + 2.2 * boat;
      // Drifts between 0.77 and 0.93, so a boat stays inside the full orbit and its track is never
      // quite the same ellipse.
      const reach = 0.85 + 0.08 * Math.sin(0.05 * time + boat);
      const x = LAKE.x + Math.cos(angle) * BOAT_ORBIT.x * reach;
      const z = LAKE.z + Math.sin(angle) * BOAT_ORBIT.z * reach;
      batch.draw(firstBoat + boat, isEven ? cells.paddleBoat : cells.paddleBoatBlue, x, ground(x, z), z);
    }
    // The van has the highest slot, so one more than that covers them all.
    batch.count = van + 1;
  };
}
