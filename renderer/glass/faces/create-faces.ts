import {
  Group,
  type IUniform,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshPhysicalMaterial,
  type PlaneGeometry,
} from "three";
import type { GlassBody } from "@/renderer/glass/bodies/glass-bodies";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { GlassAppearance, LogoTile } from "@/renderer/glass/glass-tile";
import type { Studio } from "@/renderer/glass/optics/studio";
import type { Ownership } from "@/renderer/glass/ownership";
import { readArtwork } from "./artwork-material";
import { BLINKING_PICTURE, blinkInRelief } from "./blinking";
import { PLATE_REVEAL } from "./plate-reveal";
import type { TileArtwork } from "./tile-artwork";

/** Looks along z in that direction. */
export type Face = Readonly<{ group: Group; direction: 1 | -1 }>;

/** What a pose changes of a tile's faces. */
export type FaceUniforms = Readonly<{ eyeOpen: IUniform<number>; plateEdgeReveal: IUniform<number> }>;

type Options = Readonly<{
  tile: LogoTile;
  artwork: TileArtwork;
  body: GlassBody;
  uniforms: FaceUniforms;
  plane: PlaneGeometry;
  settings: GlassMaterialSettings;
  appearance: GlassAppearance;
  studio: Studio;
  ownership: Ownership;
}>;

/** Lies over the body's own face. */
const FACE_GAP = 0.001;
/** A plate that reached the glass's edge would stick out of its rounded rim. */
const PLATE_SCALE = 0.992;

/** A tile's front and back: from below a plate, the logo's shadow on the glass, its raised body and its picture. */
export function createFaces(options: Options): readonly Face[] {
  const { tile, artwork, body, plane, settings } = options;
  const isChrome = tile.finish === "chrome";
  const relief = settings.relief * (tile.reliefScale ?? 1);
  const scale = settings.logoScale * (tile.artworkScale ?? 1) * (tile.scaleKey ? settings[tile.scaleKey] : 1);
  const materials = createMaterials(options, relief);

  return ([1, -1] as const).map((direction) => {
    const group = new Group();
    group.rotation.y = direction > 0 ? 0 : Math.PI;
    group.position.z = direction * (body.halfDepth + FACE_GAP);
    if (materials.plate) {
      const plate = new Mesh(body.label, materials.plate);
      plate.scale.set(PLATE_SCALE, PLATE_SCALE, 1);
      group.add(plate);
    }
    if (relief > 0) {
      const contact = new Mesh(plane, materials.contact);
      contact.scale.set(scale, scale, 1);
      contact.position.set(relief * 0.24, -relief * 0.48, body.curvature + 0.0002);
      const raised = new Mesh(artwork.relief, [materials.cap, materials.side]);
      raised.scale.set(scale, scale, relief);
      raised.position.z = body.curvature;
      group.add(contact, raised);
    }
    // Raised metal is its own picture.
    if (!isChrome || relief === 0) {
      const logo = new Mesh(plane, materials.logo);
      logo.scale.set(scale, scale, 1);
      logo.position.z = body.curvature + relief + 0.0006;
      group.add(logo);
    }
    // Tilted, they are too close to one another to be sorted by their distance.
    for (const [order, layer] of group.children.entries()) layer.renderOrder = order;
    return { group, direction };
  });
}

function createMaterials(
  { tile, artwork, uniforms, settings, appearance, studio, ownership }: Options,
  relief: number,
) {
  const { own } = ownership;
  const isChrome = tile.finish === "chrome";
  const blinking = tile.faceBlink ? { ...BLINKING_PICTURE, uniforms: { faceEyeOpen: uniforms.eyeOpen } } : {};
  const pictureKey = tile.faceBlink ? "passkey-eye-texture-v1" : "vesk-artwork-v1";

  const side = new MeshPhysicalMaterial({
    ...studio,
    color: tile.sideColor ?? 0xbdbdbd,
    clearcoatRoughness: 0.12,
    envMapIntensity: settings.reflection * (isChrome ? 1.4 : tile.lightweight ? 0.65 : 1),
    ...(isChrome
      ? { roughness: 0.16, metalness: 0.94, clearcoat: 0.6 }
      : { roughness: 0.28, metalness: 0.12 }),
  });
  const cap = isChrome ? side.clone() : side;
  if (isChrome) cap.color.set(appearance.dark ? "#e6e6e6" : "#3f3f3f");
  const flat = { transparent: true, alphaTest: 0.01, map: artwork.logo };
  const logo = isChrome ? cap.clone() : new MeshBasicMaterial();
  logo.setValues(flat);

  const contact = new MeshBasicMaterial({
    map: artwork.contact,
    transparent: true,
    depthWrite: false,
    opacity: Math.min(0.22, relief * 6),
  });
  const plate =
    artwork.plate && new MeshBasicMaterial({ map: artwork.plate, transparent: true, depthWrite: false });

  const raise = (material: MeshPhysicalMaterial) =>
    own(tile.faceBlink ? blinkInRelief(material, uniforms.eyeOpen) : material);
  return {
    side: raise(side),
    cap: raise(cap),
    logo: own(readArtwork<Material>(logo, { key: pictureKey, ...blinking })),
    contact: own(readArtwork(contact, { key: pictureKey, ...blinking })),
    plate:
      plate &&
      own(
        readArtwork(plate, {
          ...PLATE_REVEAL,
          uniforms: {
            plateEdgeReveal: uniforms.plateEdgeReveal,
            plateRadius: { value: settings.radius },
          },
        }),
      ),
  };
}
