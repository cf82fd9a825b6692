/*
 * Builds a logo tile's card by joining the glass body, the faces on it and the shadow below. One
 * uniforms object goes both to the faces' materials and into the card, so a pose written there
 * reaches the shaders without rebuilding anything.
 */
import { Group, Mesh } from "three";
import { createFaces } from "@/renderer/glass/faces/create-faces";
import { prepareArtwork } from "@/renderer/glass/faces/tile-artwork";
import type { LogoTile } from "@/renderer/glass/glass-tile";
import type { GlassKind } from "@/renderer/glass/optics/glass-body-material";
import type { Card, Workshop } from "./card";

export async function loadTileCard(tile: LogoTile, workshop: Workshop): Promise<Card> {
  const artwork = await prepareArtwork(tile, workshop);
  // Must come before the faces, which are placed by this body's depth and curvature.
  const glass = workshop.bodyOf(kindOf(tile));
  const uniforms = { eyeOpen: { value: 1 }, plateEdgeReveal: { value: 0 } };
  const faces = createFaces({ ...workshop, tile, artwork, body: glass, uniforms });
  const body = new Mesh(glass.geometry, glass.material);
  return {
    group: new Group().add(body, ...faces.map(({ group }) => group)),
    body,
    faces,
    uniforms,
    shadow: new Mesh(workshop.plane, glass.shadow.material),
    shadowOpacity: glass.shadow.opacity,
    shadowScale: glass.shadow.scale,
  };
}

function kindOf({ shape, lightweight }: LogoTile): GlassKind {
  // Lightweight counts for circles only: another shape gives "tile" even with it set.
  if (shape !== "circle") return "tile";
  return lightweight ? "light" : "circle";
}
