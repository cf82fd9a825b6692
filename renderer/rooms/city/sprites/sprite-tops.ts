import { type PixelSprite, spriteFoot } from "./sprite-atlas";

/** A sprite's uppermost rows, one at least, standing on the last of them. */
export function spriteTop(sprite: PixelSprite, count: number): PixelSprite {
  const rows = sprite.rows.slice(0, Math.max(1, count));
  return { rows, legend: sprite.legend, foot: [spriteFoot(sprite)[0], rows.length - 1] };
}

/** For what rises out of the water row by row: the prefix and how many rows show. */
export function growingSprites<Prefix extends string>(
  prefix: Prefix,
  sprite: PixelSprite,
): Record<`${Prefix}${number}`, PixelSprite> {
  const sprites = sprite.rows.map((_, index) => [`${prefix}${index + 1}`, spriteTop(sprite, index + 1)]);
  return Object.fromEntries(sprites) as Record<`${Prefix}${number}`, PixelSprite>;
}
