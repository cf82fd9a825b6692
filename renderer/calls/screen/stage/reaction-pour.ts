/*
 * Rains emoji down a single canvas that moves into whichever layer asks for it. A pour adds drops
 * to the shared `drops` list, sets a timer for the end of the last one and keeps one frame loop
 * running. A drop never changes: every draw works out its place from the time since its start, so
 * skipped frames and resizes don't disturb its path. Once nothing falls, `tearDown` puts
 * everything back as it was before the first pour, and the next pour can build it up again.
 */
import { followFrames } from "@/renderer/calls/controls/follow-frames";
import { nowSeconds } from "@/renderer/design/foundation/motion/frame-ticker";
import { sampleEasing } from "@/renderer/design/foundation/motion/sample-easing";
import { EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { drawEmojiSprite, type EmojiSprite } from "./draw-emoji-sprite";

export type ReactionPour = Readonly<{
  /** Lets an emoji rain down over the layer, on top of what already falls there. */
  pour(layer: HTMLElement, emoji: string, popMs: number): void;
}>;

/** Lengths are in CSS pixels of the layer, angles in degrees, and times in seconds on the page's clock. */
type Drop = Readonly<{
  sprite: EmojiSprite;
  size: number;
  centre: number;
  top: number;
  fall: number;
  drift: number;
  turn: number;
  start: number;
  duration: number;
  pop: number;
}>;

const DROPS_A_POUR = 28;
/**
 * Holds for all pours together: five at once make 5 × 28 = 140 drops, and a sixth adds none until
 * some have landed.
 */
const MOST_DROPS = 140;
const SMALLEST_PX = 20;
const LATEST_START = 0.7;
const SHORTEST_FALL = 1.9;
/**
 * A fall takes 1.9 to 3.4 seconds and begins up to 0.7 seconds late, so a pour is over within 4.1
 * seconds.
 */
const FALL_SPREAD = 1.5;
const START_SCALE = 0.2;
const FALL_EASING = "cubic-bezier(0.45, 0.05, 0.75, 0.85)";

export function createReactionPour(): ReactionPour {
  const canvas = document.createElement("canvas");
  canvas.ariaHidden = "true";
  Object.assign(canvas.style, { position: "absolute", inset: "0", width: "100%", height: "100%" });
  const context = canvas.getContext("2d");
  const fallAt = sampleEasing(FALL_EASING);
  const popAt = sampleEasing(EASINGS.pop);
  const sprites = new Map<string, EmojiSprite>();
  let drops: Drop[] = [];
  // Canvas pixels for each CSS pixel, by axis. Rounding sets them apart from the device's ratio:
  // 301 pixels at 1.25 give a canvas of 376, so `x` is about 1.249.
  let pixels = { x: 0, y: 0 };
  let stopWatching: (() => void) | undefined;
  let stopFrames: (() => void) | undefined;
  let end = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  return {
    pour(layer, emoji, popMs) {
      if (!context) return;
      const now = nowSeconds();
      drops = drops.filter((drop) => isFalling(drop, now));
      // Has to come before the sprite is looked up, since attaching closes all bitmaps and forgets
      // what fell in the former layer.
      if (canvas.parentElement !== layer) attach(layer);
      const sprite = spriteOf(emoji, layer.ownerDocument.defaultView?.devicePixelRatio ?? 1);
      if (sprite) {
        // With 120 drops still falling, 20 of the 28 find room.
        const room = Math.min(DROPS_A_POUR, MOST_DROPS - drops.length);
        for (let added = 0; added < room; added++) drops.push(createDrop(layer, sprite, now, popMs / 1000));
      }
      // Without a sprite the canvas may just have been attached for nothing.
      if (drops.length === 0) return tearDown();
      end = Math.max(...drops.map(({ start, duration }) => start + duration));
      // Nothing is drawn while the layer is out of sight, and what fell there must go all the same.
      clearTimeout(timer);
      timer = setTimeout(tearDown, (end - now) * 1000);
      stopFrames ??= followFrames(layer, ({ time }) => drawFrame(time));
    },
  };

  function attach(layer: HTMLElement): void {
    tearDown();
    layer.append(canvas);
    const measure = () => {
      const { clientWidth, clientHeight } = layer;
      const ratio = layer.ownerDocument.defaultView?.devicePixelRatio ?? 1;
      canvas.width = Math.round(clientWidth * ratio);
      canvas.height = Math.round(clientHeight * ratio);
      pixels = {
        x: clientWidth ? canvas.width / clientWidth : 0,
        y: clientHeight ? canvas.height / clientHeight : 0,
      };
      // Setting the canvas size has wiped it, so what falls is drawn again at once.
      if (drops.length > 0) draw(nowSeconds());
    };
    measure();
    stopWatching = watchSize(layer, measure);
  }

  function spriteOf(emoji: string, pixelRatio: number): EmojiSprite | undefined {
    const key = `${pixelRatio} ${emoji}`;
    const sprite = sprites.get(key) ?? drawEmojiSprite(emoji, pixelRatio);
    // A sprite that couldn't be drawn isn't kept, so the next pour tries again.
    if (sprite) sprites.set(key, sprite);
    return sprite;
  }

  function drawFrame(time: number): void {
    drops = drops.filter((drop) => isFalling(drop, time));
    if (drops.length === 0 || !canvas.isConnected) tearDown();
    else draw(time);
  }

  function draw(time: number): void {
    if (!context) return;
    // The last drop's transform is still set and would clear only a tilted piece of the canvas.
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.clearRect(0, 0, canvas.width, canvas.height);
    context.imageSmoothingQuality = "medium";
    for (const { sprite, size, centre, top, fall, drift, turn, start, duration, pop } of drops) {
      const elapsed = time - start;
      if (elapsed < 0) continue;
      const progress = fallAt(elapsed / duration);
      const scale = elapsed < pop ? START_SCALE + (1 - START_SCALE) * popAt(elapsed / pop) : 1;
      context.setTransform(pixels.x, 0, 0, pixels.y, 0, 0);
      context.translate(centre + drift * progress, top + fall * progress);
      // The tilt runs from a third of `turn` the other way to all of it: for 30 degrees, from -10
      // through 0 at a quarter of the way to 30.
      context.rotate((((4 * progress - 1) * turn) / 3) * (Math.PI / 180));
      context.scale(scale * size, scale * size);
      const { bitmap, width, height } = sprite;
      context.drawImage(bitmap, -width / 2, -height / 2, width, height);
    }
  }

  function tearDown(): void {
    stopFrames?.();
    stopWatching?.();
    stopFrames = undefined;
    stopWatching = undefined;
    clearTimeout(timer);
    drops = [];
    canvas.width = 0;
    canvas.height = 0;
    canvas.remove();
    for (const { bitmap } of sprites.values()) bitmap.close();
    sprites.clear();
  }
}

function createDrop(layer: HTMLElement, sprite: EmojiSprite, now: number, pop: number): Drop {
  // The power favours small drops: sizes run from 20 to 76, but a random 0.5 gives only about 36.
  const size = SMALLEST_PX + 56 * Math.random() ** 1.8;
  // The centre starts half a size above the layer and ends one and a half below: a drop of 40 in a
  // layer of 200 goes from -20 to 260.
  return {
    sprite,
    size,
    centre: Math.random() * (layer.clientWidth - size) + size / 2,
    top: -size / 2,
    fall: layer.clientHeight + 2 * size,
    drift: (Math.random() - 0.5) * 120,
    turn: (Math.random() - 0.5) * 70,
    start: now + Math.random() * LATEST_START,
    duration: SHORTEST_FALL + Math.random() * FALL_SPREAD,
    pop,
  };
}

function isFalling({ start, duration }: Drop, time: number): boolean {
  return time < start + duration;
}
