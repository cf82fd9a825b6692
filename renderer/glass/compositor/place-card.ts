import { MathUtils, type PerspectiveCamera } from "three";
import type { Card } from "@/renderer/glass/cards/card";
import type { GlassPose } from "@/renderer/glass/glass-pose";
import { areaOf, CANVAS_AREA, doOverlap, joinAreas, type ScreenArea } from "./screen-area";

/** A card where this frame has it. */
export type PlacedCard = Readonly<{
  card: Card;
  z: number;
  opacity: number;
  bodyArea: ScreenArea;
  /** With its shadow. */
  area: ScreenArea;
}>;

/** Eyes that closed altogether would have no height to draw. */
const CLOSED_EYE = 0.12;
/** How far behind a card its shadow lies, as a share of its size. */
const SHADOW_DEPTH = 0.14;

/** Gives nothing for a card that can't be seen. */
export function placeCard(
  card: Card,
  pose: GlassPose,
  camera: PerspectiveCamera,
  hasShadows: boolean,
): PlacedCard | undefined {
  const { x, y, z, s, sz = s, rx, ry, rz, opacity, shell = 1, artwork = 1, light = [0, 0] } = pose;
  const { group, body, faces, uniforms, shadow, shadowScale } = card;
  if (opacity <= 0) return undefined;

  uniforms.eyeOpen.value = MathUtils.clamp(pose.eyeOpen ?? 1, CLOSED_EYE, 1);
  uniforms.plateEdgeReveal.value = MathUtils.clamp(pose.edgeReveal ?? 0, 0, 1);
  group.position.set(x, y, z);
  group.rotation.set(rx, ry, rz);
  group.scale.set(s, s, sz);
  shadow.position.set(x, y, z - SHADOW_DEPTH * sz);
  shadow.rotation.copy(group.rotation);
  shadow.scale.set(s * shadowScale, s * shadowScale, 1);

  // Through glass, its back shows as well.
  const hasShell = shell >= 0.5;
  const side = group.worldToLocal(camera.position.clone()).z;
  body.visible = hasShell;
  shadow.visible = hasShell && hasShadows;
  for (const face of faces) face.group.visible = artwork >= 0.5 && (hasShell || face.direction * side > 0);

  const bodyArea = areaOf(group, camera);
  const area = shadow.visible ? joinAreas(bodyArea, areaOf(shadow, camera)) : bodyArea;
  if (!doOverlap(area, CANVAS_AREA)) return undefined;
  card.paint?.(light);
  return { card, z, opacity, bodyArea, area };
}
