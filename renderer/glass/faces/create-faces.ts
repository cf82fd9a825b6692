/*
 * Assembles the layers that lie on both sides of a tile's glass, and the materials they are drawn
 * with. The materials are made once and shared by front and back, so a single change of a pose's
 * uniforms shows on both. The artwork's relief decides the structure: at 0 there is only a flat
 * picture, above it a raised body with a contact shadow joins in.
 */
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
import { changeShader } from "@/renderer/glass/change-shader";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { GlassAppearance, LogoTile } from "@/renderer/glass/glass-tile";
import type { Studio } from "@/renderer/glass/optics/studio";
import type { Ownership } from "@/renderer/glass/ownership";
import { readArtwork } from "./artwork-shader";
import { blinkInPicture, blinkInRelief } from "./blinking";
import { revealPlate } from "./plate-reveal";
import { roundMetal, roundPicture } from "./rounded-top";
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

/** A tile's front and back: from below a plate, the logo's shadow on the glass, its raised body and its picture. */
export function createFaces(options: Options): readonly Face[] {
  const { tile, artwork, body, plane } = options;
  const { scale, relief } = artwork;
  const materials = createMaterials(options);

  return ([1, -1] as const).map((direction) => {
    const group = new Group();
    // The back is turned by half a circle, so its own z also points away from the glass. All
    // offsets below hold for both sides.
    group.rotation.y = direction > 0 ? 0 : Math.PI;
    group.position.z = direction * (body.halfDepth + FACE_GAP);
    if (materials.plate) group.add(new Mesh(body.label, materials.plate));
    if (relief > 0) {
      // Shifted to the right and, twice as far, down: a relief of 0.05 gives 0.012 and 0.024. The
      // tiny step in z keeps it from flickering against the glass.
      const contact = new Mesh(plane, materials.contact);
      contact.scale.set(scale, scale, 1);
      contact.position.set(relief * 0.24, -relief * 0.48, body.curvature + 0.0002);
      // The materials go by the geometry's groups: index 0 takes the top, index 1 the side.
      // Scaling z by the relief lets one geometry serve any height.
      const raised = new Mesh(artwork.body, [materials.top, materials.side]);
      raised.scale.set(scale, scale, relief);
      raised.position.z = body.curvature;
      group.add(contact, raised);
    }
    // Raised metal is its own picture.
    if (tile.finish !== "chrome" || relief === 0) {
      const logo = new Mesh(plane, materials.logo);
      logo.scale.set(scale, scale, 1);
      // Just above the raised body's top, or on the curved glass itself where the relief is 0.
      logo.position.z = body.curvature + relief + 0.0006;
      group.add(logo);
    }
    // Tilted, they are too close to one another to be sorted by their distance.
    for (const [order, layer] of group.children.entries()) layer.renderOrder = order;
    return { group, direction };
  });
}

function createMaterials({ tile, artwork, uniforms, settings, appearance, studio, ownership }: Options) {
  const { own } = ownership;
  const isChrome = tile.finish === "chrome";
  // The logo and its contact shadow both use this change, so closing eyes vanish from the shadow
  // too.
  const picture = tile.faceBlink
    ? blinkInPicture(uniforms.eyeOpen)
    : readArtwork({ name: "vesk-artwork-v1" });
  // The raised body has real vertices at the eyes, so it needs its own change, driven by the same
  // uniform.
  const blink = tile.faceBlink ? [blinkInRelief(uniforms.eyeOpen)] : [];
  // Chrome gets a picture only without relief, so it never needs the picture's rounding.
  const isFlat = isChrome || artwork.relief === 0;

  const side = new MeshPhysicalMaterial({
    ...studio,
    color: tile.sideColor ?? 0xbdbdbd,
    clearcoatRoughness: 0.12,
    envMapIntensity: settings.reflection * (isChrome ? 1.4 : tile.lightweight ? 0.65 : 1),
    ...(isChrome
      ? { roughness: 0.16, metalness: 0.94, clearcoat: 0.6 }
      : { roughness: 0.28, metalness: 0.12 }),
  });
  // Cloned before any shader is changed, since top and side receive different changes below.
  const top = side.clone();
  if (isChrome) top.color.set(appearance.dark ? "#e6e6e6" : "#3f3f3f");
  // Flat chrome stays a lit metal that the picture tints and cuts out; other logos are unlit and
  // keep their own colours.
  const logo = isChrome ? top.clone() : new MeshBasicMaterial();
  logo.setValues({ transparent: true, alphaTest: 0.01, map: artwork.logo });
  // The shadow grows with the relief up to a limit: 0.005 gives an opacity of 0.1, and from 0.011
  // on it stays at 0.22.
  const contact = new MeshBasicMaterial({
    map: artwork.contact,
    transparent: true,
    depthWrite: false,
    opacity: Math.min(0.22, artwork.relief * 20),
  });
  const plate = new MeshBasicMaterial({ map: artwork.plate ?? null, transparent: true, depthWrite: false });

  // Without a plate picture, plate is undefined here, by which createFaces knows to leave out that
  // mesh.
  return {
    side: own(changeShader(side, ...blink)),
    top: own(changeShader(top, ...blink, roundMetal(artwork.rounding))),
    logo: own(changeShader<Material>(logo, picture, ...(isFlat ? [] : [roundPicture(artwork.rounding)]))),
    contact: own(changeShader(contact, picture)),
    plate: artwork.plate && own(changeShader(plate, revealPlate(uniforms.plateEdgeReveal, settings.radius))),
  };
}
