import type { DataTexture } from "three";
import { buildSpriteAtlas, type SpriteCell } from "@/renderer/rooms/city/sprites/sprite-atlas";
import {
  COSTUMES,
  WALKER_CLOTHES,
  WALKER_SKINS,
  WALKER_SPRITES,
  type WalkerSpriteName,
} from "./walker-sprites";

/** Both frames of a step. */
export type Look = readonly [standing: SpriteCell, stepping: SpriteCell];

/** Dresses the people on foot. What it leaves to chance comes from the generator it was given, in the order of the calls. */
export type WalkerCast = Readonly<{
  /** Whoever had the cast made disposes it. */
  texture: DataTexture;
  walker(): Look;
  /** Nothing for those who have none. */
  dog(chance: number): Look | undefined;
  costume(): Look;
  inCostume(index: number): Look;
  salmon: Look;
  bike(): SpriteCell;
}>;

const BIKES = 6;

export function createWalkerCast(random: () => number): WalkerCast {
  const { texture, cells } = buildSpriteAtlas(WALKER_SPRITES);
  const named = (name: WalkerSpriteName): SpriteCell => {
    const cell: SpriteCell | undefined = cells[name];
    if (!cell) throw new Error(`No walker sprite named ${name}`);
    return cell;
  };
  const pick = (count: number): number => Math.floor(random() * count);
  const inCostume = (index: number): Look => [named(`costume-${index}-0`), named(`costume-${index}-1`)];
  return {
    texture,
    walker() {
      const clothes = pick(WALKER_CLOTHES.length);
      const skin = pick(WALKER_SKINS.length);
      return [named(`walk-${clothes}-${skin}-0`), named(`walk-${clothes}-${skin}-1`)];
    },
    dog(chance) {
      if (random() >= chance) return undefined;
      return random() < 0.5 ? [named("dog-0"), named("dog-1")] : [named("dog-white-0"), named("dog-white-1")];
    },
    costume: () => inCostume(pick(COSTUMES.length)),
    inCostume,
    salmon: [named("salmon-0"), named("salmon-1")],
    bike: () => named(`bike-${pick(BIKES)}`),
  };
}
