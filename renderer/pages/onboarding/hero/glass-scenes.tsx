/*
 * Describes the glass pictures as plain data for GlassHero: a figure size, a spoken label and the
 * tiles to place in it. The tiles declared up front hold only a name, art and a tint, and a scene
 * spreads them in and adds the side and pose, so one tile can appear at several sizes. Order
 * matters in a tile list, since a later tile lies in front of the earlier ones. One scene also has
 * alternate poses, which GlassHero takes when its caller passes alternate.
 */
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { BrandId } from "@/renderer/brands/brand-logos";
import { Icon } from "@/renderer/design/foundation/icons/icon";
import { CallIcon, TaskIcon } from "@/renderer/design/foundation/icons/icons";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import type { GlassScene, GlassTile } from "./glass-hero";

const LINE_WIDTH = 1.3;
const HANDSET_GREEN = "#2fa663";

/**
 * GlassHero uses the name as the React key, so it must be unique within a scene. It isn't read
 * out, as the tiles are hidden from assistive technology and the scene's label speaks for them.
 */
const PRODUCT: GlassTile = {
  name: "Vesk",
  // The size is 0.62 of the tile's side, so a side of 150 draws the mark at 93 pixels.
  art: (size) => <AssistantMark size={size} hasShadow />,
  tint: "#6667dc",
};
/**
 * This call runs while the module loads, before the line that declares brandTile. It works because
 * function declarations are hoisted; as a const arrow function, brandTile would throw here.
 */
const GMAIL = brandTile("Gmail", "gmail", "#ea4335");
const PROMPT: GlassTile = {
  name: "Copied prompt",
  art: (size) => <TaskIcon size={size} strokeWidth={LINE_WIDTH} />,
  tint: COLORS.untinted,
};

/**
 * A negative angle leans clockwise: GlassHero negates it, so -6 becomes a CSS rotation of 6
 * degrees.
 */
export const FACE_GLASS_SCENE: GlassScene = {
  width: 402,
  height: 330,
  label: "A smiling face in a glass tile",
  tiles: [
    {
      name: "Face",
      art: (size) => (
        <Icon size={size} strokeWidth={LINE_WIDTH}>
          <path d="M3 8V5.5A2.5 2.5 0 0 1 5.5 3H8M16 3h2.5A2.5 2.5 0 0 1 21 5.5V8M21 16v2.5a2.5 2.5 0 0 1-2.5 2.5H16M8 21H5.5A2.5 2.5 0 0 1 3 18.5V16" />
          <path d="M8.3 9v1.4M15.7 9v1.4M12.2 9v3.3a.7.7 0 0 1-.7.7h-.4M8.6 15.5a5 5 0 0 0 6.8 0" />
        </Icon>
      ),
      tint: COLORS.untinted,
      side: 158,
      pose: { x: 0, y: 0, degrees: -6 },
    },
  ],
};

export const PHONE_GLASS_SCENE: GlassScene = {
  width: 260,
  height: 200,
  label: "A green phone handset in a glass tile",
  tiles: [
    {
      name: "Phone",
      art: (size) => <CallIcon size={size} style={{ color: HANDSET_GREEN }} />,
      tint: HANDSET_GREEN,
      side: 125,
      pose: { x: 0, y: 0, degrees: -9 },
    },
  ],
};

/**
 * The middles lie 98 pixels apart across and 66 up, less than the side of 150, so the tiles
 * overlap, with Gmail in front because it comes last. Its x of 47 and y of 33 become a translate
 * of -28px and -108px, once half the side is taken off and y is turned to point down.
 */
export const GMAIL_GLASS_SCENE: GlassScene = {
  width: 402,
  height: 330,
  label: "Gmail in front of Vesk in overlapping liquid glass tiles",
  tiles: [
    { ...PRODUCT, side: 150, pose: { x: -51, y: -33, degrees: 9 } },
    { ...GMAIL, side: 150, pose: { x: 47, y: 33, degrees: -8 } },
  ],
};

export const PRODUCT_GLASS_SCENE: GlassScene = {
  width: 402,
  height: 330,
  label: "Vesk in a liquid glass tile",
  tiles: [{ ...PRODUCT, side: 150, pose: { x: 0, y: 0, degrees: -6 } }],
};

/**
 * The outer two mailboxes mirror each other in x and angle. As y counts upwards, iCloud Mail at
 * -48 sits lowest and the product at 48 highest, in front of all three.
 */
export const MAILBOXES_GLASS_SCENE: GlassScene = {
  width: 460,
  height: 300,
  label: "Gmail, iCloud Mail and Outlook fanned behind Vesk in glass tiles",
  tiles: [
    { ...GMAIL, side: 119, pose: { x: -90, y: -18, degrees: 20 } },
    {
      ...brandTile("iCloud Mail", "icloud-mail", "#3693f3"),
      side: 119,
      pose: { x: 0, y: -48, degrees: 0 },
    },
    { ...brandTile("Outlook", "outlook", "#0f6cbd"), side: 119, pose: { x: 90, y: -18, degrees: -20 } },
    { ...PRODUCT, side: 119, pose: { x: 0, y: 48, degrees: -5 } },
  ],
};

/** They lie in a fan, and gather in the middle when the prompt for them has been copied. */
const ASSISTANTS = [
  { ...brandTile("Grok", "grok", "#202020"), side: 71, pose: { x: -112, y: -29, degrees: 26 } },
  { ...brandTile("Gemini", "gemini", "#005ada"), side: 87, pose: { x: -109, y: 24, degrees: 18 } },
  { ...brandTile("ChatGPT", "openai", "#202020"), side: 106, pose: { x: -65, y: 79, degrees: 8 } },
  { ...brandTile("Claude", "claude", "#d77857"), side: 124, pose: { x: 3, y: 40, degrees: -2 } },
];

/**
 * GlassHero takes one pose whole and never merges the two. The prompt's alternate pose therefore
 * shows it simply by leaving out hidden, while each assistant's has to set it.
 */
export const ASSISTANTS_GLASS_SCENE: GlassScene = {
  width: 402,
  height: 330,
  label: "Grok, Gemini, ChatGPT and Claude fanned behind Vesk in glass tiles",
  alternateLabel: "A copied prompt in a glass clipboard, ready to paste into your assistant",
  tiles: [
    ...ASSISTANTS.map((assistant) => {
      const { x, y, degrees } = assistant.pose;
      // Grok moves from -112, -29 to -39.2, -10.15 and keeps its angle. A hidden tile still needs
      // a position, because GlassHero keeps it mounted under the same key and only changes its
      // style and data-hidden.
      return { ...assistant, alternatePose: { x: x * 0.35, y: y * 0.35, degrees, hidden: true } };
    }),
    {
      ...PROMPT,
      side: 145,
      pose: { x: -46, y: 16, degrees: 9, hidden: true },
      alternatePose: { x: -46, y: 31, degrees: 9 },
    },
    {
      ...PRODUCT,
      side: 145,
      pose: { x: 83, y: -47, degrees: -12 },
      alternatePose: { x: 49, y: -28, degrees: -9 },
    },
  ],
};

function brandTile(name: string, brand: BrandId, tint: string): GlassTile {
  // Art stays a function so that the logo is made at the size each scene needs: Gmail's is 93
  // pixels on a side of 150, and about 74 on one of 119.
  return { name, art: (size) => <BrandLogo brand={brand} size={size} />, tint };
}
