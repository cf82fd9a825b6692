import type { Color, Object3D, PerspectiveCamera, Scene, WebGLRenderer, WebGLRenderTarget } from "three";
import type { Card } from "@/renderer/glass/cards/card";
import type { GlassPose } from "@/renderer/glass/glass-pose";
import type { Ownership } from "@/renderer/glass/ownership";
import { batchCards } from "./batch-cards";
import { type PlacedCard, placeCard } from "./place-card";
import { joinAreas, pixelsIn, type ScreenArea } from "./screen-area";
import { createScreenPasses } from "./screen-passes";
import type { Targets } from "./targets";

type Options = Readonly<{
  renderer: WebGLRenderer;
  targets: Targets;
  /** Has the light that falls on every card. */
  scene: Scene;
  camera: PerspectiveCamera;
  cards: readonly Card[];
  /** The page's colour, under everything. */
  page: Color;
  hasShadows: boolean;
  ownership: Ownership;
}>;

/** Draws cards from back to front, so that each bends the picture of everything behind it. */
export function createCompositor(options: Options): (poses: readonly GlassPose[]) => void {
  const { renderer, targets, scene, camera, cards, page, hasShadows, ownership } = options;
  const { composed, layer } = targets;
  const passes = createScreenPasses(renderer, page, ownership);

  return (poses) => {
    const placed = cards
      .flatMap((card, index) => {
        const pose = poses[index];
        return (pose && placeCard(card, pose, camera, hasShadows)) ?? [];
      })
      .toSorted((a, b) => a.z - b.z);
    const batches = batchCards(placed);

    composed.scissorTest = false;
    composed.texture.mipmapsAutoUpdate = true;
    clear(composed, page);
    // Even an empty frame updates the coarser levels.
    draw(composed, []);
    for (const [index, batch] of batches.entries()) drawBatch(batch, index === batches.length - 1);
    passes.present(composed.texture);
  };

  function drawBatch(batch: readonly PlacedCard[], isLast: boolean): void {
    const opacity = Math.min(1, batch[0]?.opacity ?? 1);
    const bodies = batch.map(({ bodyArea }) => bodyArea).reduce(joinAreas);
    confine(layer, bodies);
    clear(layer);
    draw(
      layer,
      batch.map(({ card }) => card.group),
    );

    // Only now, so that glass doesn't show its own shadow.
    for (const { card } of batch) card.shadow.material.opacity = card.shadowOpacity * opacity;
    composed.texture.mipmapsAutoUpdate = false;
    confine(composed, batch.map(({ area }) => area).reduce(joinAreas));
    draw(
      composed,
      batch.map(({ card }) => card.shadow),
    );

    // Nobody looks through at what is in front.
    composed.texture.mipmapsAutoUpdate = !isLast;
    // Around them, the layer still has the cards before.
    confine(composed, bodies);
    passes.lay(layer.texture, composed, opacity);
  }

  /** Leaves nothing covered. */
  function clear(target: WebGLRenderTarget, { r, g, b } = NOTHING): void {
    renderer.setRenderTarget(target);
    // The renderer's own clear colour would lose what isn't covered.
    renderer.state.buffers.color.setClear(r, g, b, 0, false);
    renderer.clear();
  }

  function draw(target: WebGLRenderTarget, objects: readonly Object3D[]): void {
    renderer.setRenderTarget(target);
    for (const object of objects) scene.add(object);
    renderer.render(scene, camera);
    scene.remove(...objects);
  }
}

const NOTHING = { r: 0, g: 0, b: 0 };

function confine(target: WebGLRenderTarget, area: ScreenArea): void {
  const { x, y, width, height } = pixelsIn(area, target.width, target.height);
  target.scissor.set(x, y, width, height);
  target.scissorTest = true;
}
