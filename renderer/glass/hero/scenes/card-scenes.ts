/*
 * Describes as plain data the glass scenes that show a painted card: behind a picture or a ticket,
 * or alone as a QR code. The caller supplies the card, `FOIL` the settings common to both scenes,
 * and neighbouring modules the poses, sizes and entrances. In both scenes `leans` has one entry
 * for each tile of `catalog`.
 */
import { GLASS_MATERIAL } from "@/renderer/glass/glass-material";
import { tilePose } from "@/renderer/glass/glass-pose";
import type { PaintedCard } from "@/renderer/glass/glass-tile";
import {
  GLASS_HERO_FRAME,
  type GlassLogo,
  type GlassScene,
  LEAN_DRAG_LIMITS,
} from "@/renderer/glass/hero/glass-scene";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { OVERLAPPING_POSES } from "./brand-scenes";
import { FLAT_TILE_SIDE } from "./brand-tiles";
import { dropEntrance, growEntrance } from "./entrances";
import { TICKET } from "./line-drawings";

const FOIL = { frame: GLASS_HERO_FRAME, material: GLASS_MATERIAL, drag: LEAN_DRAG_LIMITS } as const;

/** A person's own picture in front of the card, or a ticket for nobody in particular. */
export function inviteGlassScene(painted: PaintedCard, picture?: string): GlassScene {
  // The card has to stay second: `dropEntrance(50)` fades in the tile at index 1 at once and the
  // other one 50 ms later. `picture` decides the label, the first tile and the card's name
  // together.
  return {
    ...FOIL,
    label: rendererCopy[picture ? "glass.picture" : "glass.invitation"],
    catalog: [
      picture
        ? {
            name: rendererCopy["common.label.you"],
            art: picture,
            ...seenAt(FLAT_TILE_SIDE - 10),
            reliefScale: 0,
          }
        : { name: rendererCopy["glass.tile.ticket"], ...TICKET, ...seenAt(62) },
      { name: rendererCopy[picture ? "glass.tile.friend" : "glass.tile.invitation"], painted },
    ],
    rest: OVERLAPPING_POSES,
    tilt: {
      kind: "lean",
      leans: [
        { rotation: 0.655, shift: 0.9, drag: 1, spin: -3 },
        { rotation: 0.43, shift: -0.4, drag: 1.5, spin: 2 },
      ],
    },
    entrance: dropEntrance(50),
  };
}

export function qrGlassScene(painted: PaintedCard, label: string): GlassScene {
  return {
    ...FOIL,
    label,
    inlineBleed: true,
    catalog: [{ name: rendererCopy["glass.tile.qr_code"], painted }],
    rest: [tilePose(0, 0, 0, (216 / 33) * (330 / 260))],
    tilt: { kind: "lean", leans: [{ rotation: 0.655, shift: 0.5, drag: 1.2 }] },
    entrance: growEntrance,
  };
}

/** Of a logo that is so many pixels wide. By itself it takes five eighths of its tile. */
function seenAt(width: number): Pick<GlassLogo, "artworkScale" | "sideColor"> {
  // The first division gives the share of the tile, the second a factor on the logo's usual size.
  // The ticket's 62 pixels of 149.49 are a share of 0.415, so its scale is about 0.66; a picture's
  // 139.49 pixels come to about 1.49.
  return { artworkScale: width / FLAT_TILE_SIDE / 0.625, sideColor: 0x202020 };
}
