import type { Color, PerspectiveCamera, Scene, WebGLRenderer } from "three";
import type { Card } from "@/renderer/glass/cards/card";
import type { GlassPose } from "@/renderer/glass/glass-pose";
import type { Ownership } from "@/renderer/glass/ownership";
import { batchCards } from "./batch-cards";
import { type PlacedCard, placeCard } from "./place-card";
import { joinAreas, pixelsIn } from "./screen-area";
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
export function createCompositor({
  renderer,
  targets: { composed, scratch },
  scene,
  camera,
  cards,
  page,
  hasShadows,
  ownership,
}: Options) {
  const passes = createScreenPasses(renderer, page, ownership);

  return (poses: readonly GlassPose[]): void => {
    const placed = cards
      .flatMap((card, index) => {
        const pose = poses[index];
        return (pose && placeCard(card, pose, camera, hasShadows)) ?? [];
      })
      .toSorted((a, b) => a.z - b.z);

    composed.scissorTest = false;
    renderer.setRenderTarget(composed);
    // The renderer's own clear colour would lose what isn't covered.
    renderer.state.buffers.color.setClear(page.r, page.g, page.b, 0, false);
    renderer.clearColor();
    // Also an empty frame updates the coarser levels of what glass looks through at.
    renderer.render(scene, camera);
    for (const batch of batchCards(placed)) drawBatch(batch);
    passes.present(composed.texture);
  };

  function drawBatch(batch: readonly PlacedCard[]): void {
    const area = batch.map((placed) => placed.area).reduce(joinAreas);
    const { x, y, width, height } = pixelsIn(area, composed.width, composed.height);
    for (const target of [composed, scratch]) {
      target.scissor.set(x, y, width, height);
      target.scissorTest = true;
    }
    passes.copy(composed.texture, scratch);
    renderer.clearDepth();
    const objects = batch.flatMap(({ card: { group, shadow } }) => [group, shadow]);
    scene.add(...objects);
    renderer.render(scene, camera);
    scene.remove(...objects);
    passes.copy(scratch.texture, composed, batch[0]?.opacity);
  }
}
