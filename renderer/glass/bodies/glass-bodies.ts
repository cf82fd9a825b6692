import { type BufferGeometry, CanvasTexture, type Material, MeshBasicMaterial } from "three";
import { flatGlassMaterial, type GlassMaterialSettings } from "@/renderer/glass/glass-material";
import {
  type Background,
  createGlassMaterial,
  type GlassKind,
} from "@/renderer/glass/optics/glass-body-material";
import type { GlassShader } from "@/renderer/glass/optics/glass-shader";
import type { Studio } from "@/renderer/glass/optics/studio";
import type { Ownership } from "@/renderer/glass/ownership";
import { createLabelGeometry } from "./label-geometry";
import { paintShadow, type ShadowShape } from "./paint-shadow";
import { createSlabGeometry } from "./slab-geometry";

export type GlassBody = Readonly<{
  geometry: BufferGeometry;
  material: Material;
  shadow: Shadow;
  halfDepth: number;
  /** How far its faces bulge in their middle. */
  curvature: number;
  /** Lies on a face. */
  label: BufferGeometry;
}>;

/** The scale says how many times as wide as the tile the shadow's plane is. */
export type Shadow = Readonly<{ material: MeshBasicMaterial; opacity: number; scale: number }>;

type Options = Readonly<{
  settings: GlassMaterialSettings;
  shaders: Readonly<Record<GlassKind, GlassShader>>;
  studio: Studio;
  background: Background;
  ownership: Ownership;
}>;

const ELEVATIONS: Readonly<Record<GlassKind, number>> = { tile: 1, circle: 1.3, light: 0.45 };
const LIGHT_SHADOW = 0.55;

/** Gives each kind of glass its one body, which all tiles of that kind share. */
export function createGlassBodies({ settings, shaders, studio, background, ownership }: Options) {
  const bodies = new Map<GlassKind, GlassBody>();
  return (kind: GlassKind): GlassBody => {
    const body = bodies.get(kind) ?? build(kind);
    bodies.set(kind, body);
    return body;
  };

  function build(kind: GlassKind): GlassBody {
    const glass = kind === "light" ? flatGlassMaterial(settings) : settings;
    const radius = kind === "tile" ? glass.radius : 0.5;
    return {
      geometry: ownership.own(createSlabGeometry({ ...glass, radius })),
      material: ownership.own(createGlassMaterial(kind, shaders[kind], settings, studio, background)),
      shadow: createShadow(
        settings,
        { radius, elevation: ELEVATIONS[kind], see: "through" },
        ownership,
        kind === "light" ? LIGHT_SHADOW : 1,
      ),
      halfDepth: glass.depth / 2,
      curvature: glass.curvature,
      label: ownership.own(createLabelGeometry(glass.curvature)),
    };
  }
}

export function createShadow(
  settings: GlassMaterialSettings,
  shape: ShadowShape,
  { own }: Ownership,
  strength = 1,
): Shadow {
  const { canvas, scale } = paintShadow(settings, shape);
  const alphaMap = own(new CanvasTexture(canvas));
  // The alpha is read as a colour, which only premultiplied pixels have in them.
  alphaMap.premultiplyAlpha = true;
  const material = new MeshBasicMaterial({
    alphaMap,
    color: settings.shadowColor,
    transparent: true,
    depthWrite: false,
  });
  return { material: own(material), opacity: (strength * settings.shadowOpacity) / 100, scale };
}
