/*
 * Turns the address's query into a full set of settings and puts them on the document's root.
 * `readSettings` checks each value against `SWITCHES`, and `applySettings` writes the result and
 * returns a closure that restores what it found. That closure has to run before the next
 * `applySettings`, which would otherwise save the changed root as the page's own.
 */
import {
  currentPlatform,
  markPlatform,
  OPERATING_SYSTEMS,
} from "@/renderer/design/foundation/current-platform";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";

/** The gallery's switches, by their names in the address's query. */
export const SWITCHES = {
  scheme: { label: "Scheme", options: { system: "System", light: "Light", dark: "Dark" } },
  direction: { label: "Direction", options: { ltr: "Left to right", rtl: "Right to left" } },
  motion: { label: "Motion", options: { system: "System", reduced: "Reduced" } },
  platform: { label: "Platform", options: { mac: "Mac", windows: "Windows", linux: "Linux" } },
  text: { label: "Text size", options: { 100: "100%", 125: "125%", 150: "150%" } },
} as const;

export type SwitchName = keyof typeof SWITCHES;

export type GallerySettings = Readonly<Record<SwitchName, string>>;

/** What the query doesn't say, or says wrongly, stays as the page has it. */
export function readSettings(query: URLSearchParams): GallerySettings {
  const read = (name: SwitchName, fallback: string) => {
    const value = query.get(name);
    // `Object.hasOwn` keeps out inherited names such as `toString`, which `in` would accept. So
    // `scheme=dark` gives `dark`, while `scheme=blue` gives the fallback.
    return value !== null && Object.hasOwn(SWITCHES[name].options, value) ? value : fallback;
  };
  return {
    scheme: read("scheme", "system"),
    direction: read("direction", document.dir || "ltr"),
    motion: read("motion", "system"),
    platform: read("platform", currentPlatform()),
    text: read("text", "100"),
  };
}

/** Puts the settings on the root, where popups and dialogs see them too. Returns their undoing. */
export function applySettings({ scheme, direction, motion, platform, text }: GallerySettings): () => void {
  const root = document.documentElement;
  const { colorScheme, fontSize } = root.style;
  // A missing attribute is kept as null, so that the undoing removes it and doesn't leave an empty
  // one.
  const attributes = ["dir", "data-os"].map((name) => [name, root.getAttribute(name)] as const);

  if (scheme !== "system") root.style.colorScheme = scheme;
  // A percentage on the root scales every length in `rem`: 150 makes 24px of a default of 16px.
  root.style.fontSize = `${text}%`;
  root.dir = direction;
  markPlatform(OPERATING_SYSTEMS.find((system) => system === platform));
  forceReducedMotion(motion === "reduced");

  return () => {
    Object.assign(root.style, { colorScheme, fontSize });
    for (const [name, value] of attributes) {
      if (value === null) root.removeAttribute(name);
      else root.setAttribute(name, value);
    }
    forceReducedMotion(false);
  };
}
