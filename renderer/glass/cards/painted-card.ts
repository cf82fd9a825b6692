import { Group, Mesh, MeshBasicMaterial } from "three";
import { createShadow } from "@/renderer/glass/bodies/glass-bodies";
import { changeShader } from "@/renderer/glass/change-shader";
import { createArtworkTexture, readArtwork } from "@/renderer/glass/faces/artwork-shader";
import type { PaintedCard } from "@/renderer/glass/glass-tile";
import { openCanvas } from "@/renderer/glass/open-canvas";
import type { Card, Workshop } from "./card";

const CARD_PX = 512;
/** Steps of the light that nobody would see apart. */
const LIGHT_STEPS = 256;

/** A flat card that outside code paints, also again as its light moves. */
export async function loadPaintedCard(
  { radius, open }: PaintedCard,
  { plane, settings, anisotropy, ownership }: Workshop,
): Promise<Card> {
  const painter = await open(CARD_PX);
  ownership.own({ dispose: () => painter.release() });
  const context = openCanvas(CARD_PX, "A painted card needs a 2D canvas.");
  const texture = ownership.own(createArtworkTexture(context.canvas, anisotropy));
  const material = new MeshBasicMaterial({ map: texture, transparent: true });
  const body = new Mesh(
    plane,
    // Sharper than it would be by its size on the screen, since it has small print.
    ownership.own(changeShader(material, readArtwork({ name: "vesk-painted-card-v1", mipBias: -1 }))),
  );
  const shadow = createShadow(settings, { radius, elevation: 1, see: "opaque" }, ownership);
  let paintedFor = "";
  return {
    group: new Group().add(body),
    body,
    faces: [],
    uniforms: { eyeOpen: { value: 1 }, plateEdgeReveal: { value: 0 } },
    shadow: new Mesh(plane, shadow.material),
    shadowOpacity: shadow.opacity,
    shadowScale: shadow.scale,
    paint([x, y]) {
      const light = [roundLight(x), roundLight(y)] as const;
      if (paintedFor === light.join()) return;
      paintedFor = light.join();
      context.reset();
      painter.paint(context, light);
      texture.needsUpdate = true;
    },
  };
}

function roundLight(part: number): number {
  return Math.round(part * LIGHT_STEPS) / LIGHT_STEPS;
}
