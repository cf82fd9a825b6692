/*
 * Puts the palace with its lagoon, props, swans and kite flyer into the city. The model and the
 * props are given in the palace's design coordinates and go through one placement, while the
 * flyer's spot is already in map units. Whatever moves shares one sprite batch, which a function
 * of time redraws. With reduced motion that function runs just once, for time 0, and no frame
 * handler is returned.
 */
import type { CityFeature, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { FigureKit } from "@/renderer/rooms/city/kit/figure-kit";
import { type PropPlacement, placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { buildSpriteAtlas, type SpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { LAGOON, lagoonLevel, PALACE_PLACEMENT, PALACE_SITE, paintPalaceGrounds } from "./palace-grounds";
import { addPalace } from "./palace-model";
import { PALACE_SPRITES } from "./palace-sprites";

/** In the palace's own coordinates. Sprites don't shrink with the city, so the lagoon's near side stays free. */
const PALACE_PROPS: readonly PropPlacement[] = [
  ["bush", -2.3, -0.6],
  ["bush", 1, 2.3],
  ["hydrangea", -2.35, 0.2],
  ["standerPink", -0.9, 2.3],
  ["dog", -0.5, 2.35],
];

/** On the field beside the palace. */
const FLYER_SPOT = { x: 67.25, z: 67.85 } as const;

/**
 * Slots in the batch: 0 is the flyer, 1 to 3 are the swans and 4 is the kite. The batch is made
 * for KITE + 1 sprites, so the kite must keep the last slot.
 */
const SWANS = 3;
const KITE = SWANS + 1;

/** A domed rotunda over a lagoon with swans. */
export const palaceLagoon: CityFeature = {
  sites: [{ ...PALACE_SITE, ground: GroundKind.Grass }],
  paint: paintPalaceGrounds,
  build({ scene, plan, light, kit, reducedMotion }) {
    const model = new FigureKit().placed(PALACE_PLACEMENT, (figures) => addPalace(figures, plan));
    model.castShadows(kit);
    const props = PALACE_PROPS.map(([key, x, z, ...rest]): PropPlacement => {
      const place = PALACE_PLACEMENT.point(x, z);
      return [key, place.x, place.z, ...rest];
    });
    const { texture, cells } = buildSpriteAtlas(PALACE_SPRITES);
    const batch = new SpriteBatch(scene, texture, light, KITE + 1, { dynamic: true });
    const life = createPalaceLife(batch, cells, plan);
    // Fills every moving slot before the first frame. With reduced motion this is the only call,
    // and without it neither swans nor kite would be placed.
    life(0);
    const moving: CityFeatureHandle = reducedMotion ? {} : { frame: ({ time }) => life(time) };
    return combineHandles(
      model.build(scene, light),
      placeProps(scene, light, plan, props),
      batch,
      texture,
      moving,
    );
  },
};

/** Swans on the lagoon, and somebody with a kite. Places them for a time in seconds. */
function createPalaceLife(
  batch: SpriteBatch,
  cells: SpriteAtlas<keyof typeof PALACE_SPRITES>["cells"],
  plan: CityPlan,
): (time: number) => void {
  // The lagoon's level is in design heights, so it is scaled to map heights before it becomes a
  // world height.
  const water = worldHeight(lagoonLevel(plan) * PALACE_PLACEMENT.scale);
  const { x, z } = FLYER_SPOT;
  const ground = plan.heightAt(x, z);
  batch.draw(0, cells.flyer, x, worldHeight(ground), z);
  return (time) => {
    for (let swan = 0; swan < SWANS; swan++) {
      const angle = time * (0.035 + 0.008 * swan) + 2.1 * swan;
      const reach = 0.55 + 0.12 * swan;
      const place = PALACE_PLACEMENT.point(
        LAGOON.x + Math.cos(angle) * LAGOON.rx * reach,
        LAGOON.z + Math.sin(angle) * LAGOON.rz * reach,
      );
      // The viewer looks towards growing x and falling z, so right on the screen is growing x + z.
      // On the circle that sum changes with cos - sin. At time 0 the second swan's angle is 2.1,
      // where cos is -0.50 and sin 0.86, so it faces left.
      const swimsLeft = Math.cos(angle) < Math.sin(angle);
      batch.draw(swan + 1, swimsLeft ? cells.swanLeft : cells.swan, place.x, water, place.z);
    }
    // Rounded to whole height steps from -3 to 3, so the kite hangs 3 to 9 above the flyer's
    // ground.
    const gust = Math.round(1.4 * Math.sin(0.7 * time) + 1.2 * Math.sin(0.23 * time));
    batch.draw(KITE, cells.kite, x + 0.06, worldHeight(ground + 6 + gust), z - 0.06);
    batch.count = KITE + 1;
  };
}
