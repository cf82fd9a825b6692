import { expect, onTestFinished, test } from "vitest";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { personColorFor, personGroundFor } from "./person-color";
import * as tokens from "./tokens";
import "./tokens.css";

const { COLORS, DURATIONS, ANIMATION_LENGTHS } = tokens;
const SCHEMES = ["light", "dark"];
const TEXTS = ["ink", "secondary", "tertiary", "accent", "validation", "success", "caution"] as const;
const GROUNDS = ["canvas", "surface", "raisedSurface", "card", "field"] as const;
const root = document.documentElement;

test.each(SCHEMES)("every text colour keeps 4.5:1 on every ground, also under a wash (%s)", (scheme) => {
  for (const text of TEXTS) {
    for (const ground of GROUNDS) {
      for (const wash of ["transparent", COLORS.inkWash, COLORS.selected]) {
        const ratio = contrast(scheme, COLORS[text], [COLORS[ground], wash]);
        expect.soft(ratio, `${text} on ${ground} under ${wash}`).toBeGreaterThanOrEqual(4.5);
      }
    }
  }
});

test.each(SCHEMES)("filled controls, names and initials are as readable (%s)", (scheme) => {
  const pairs: (readonly [string, string])[] = [
    [COLORS.inverseInk, COLORS.inverse],
    [COLORS.inverseInk, COLORS.inverseHover],
    [COLORS.inverseInk, COLORS.validation],
    [COLORS.disabledInk, COLORS.disabled],
    [COLORS.caution, COLORS.cautionFill],
    ...[..."01234567"].flatMap(
      (id) =>
        [
          [personColorFor(id), COLORS.card],
          [COLORS.onMedia, personGroundFor(id)],
        ] as const,
    ),
  ];
  for (const [text, ground] of pairs) {
    expect.soft(contrast(scheme, text, [ground]), `${text} on ${ground}`).toBeGreaterThanOrEqual(4.5);
  }
});

test("a person’s colour follows from the id alone, also where the hash overflows", () => {
  const id = "5f0c2a9e-7b1d-4c58-9a36-d2e8f4b7a1c3";
  const hash = [...id].reduce((sum, unit) => (31n * sum + BigInt(unit.charCodeAt(0))) % 2n ** 32n, 0n);
  // The digits 0 to 7 have the code units 48 to 55, and so name the eight colours in order.
  expect(personColorFor(id)).toBe(personColorFor(String(hash % 8n)));
  expect(new Set([..."01234567"].map(personColorFor)).size).toBe(8);
});

test("scripts and style sheets agree on the tokens", () => {
  const read = (name: string) => getComputedStyle(root).getPropertyValue(name).replaceAll(/\s/g, "");
  for (const value of Object.values(tokens).flatMap((group) => Object.values(group))) {
    const name = /^var\((.+)\)$/.exec(String(value))?.[1];
    if (name) expect.soft(read(name), name).not.toBe("");
  }

  const writtenTwice = {
    spacing: tokens.SPACING,
    size: tokens.SIZES,
    "control-size": tokens.CONTROL_SIZES,
    corner: tokens.CORNERS,
    dialog: tokens.DIALOG_METRICS,
    "side-panel": tokens.SIDE_PANEL_METRICS,
    layer: tokens.LAYERS,
    offset: tokens.OFFSETS,
    scale: tokens.SCALES,
    blur: tokens.BLURS,
    delay: tokens.DELAYS,
    easing: tokens.EASINGS,
  };
  for (const [prefix, group] of Object.entries(writtenTwice)) {
    for (const [member, value] of Object.entries(group)) {
      const name = `--${prefix}-${member.replaceAll(/[A-Z]/g, "-$&").toLowerCase()}`;
      expect.soft(read(name).replace(/(px|ms)$/, ""), name).toBe(String(value).replaceAll(" ", ""));
    }
  }
});

test("reduced motion ends every transition at once, and slows the spinner", () => {
  expect(readDurationMs(root, DURATIONS.move)).toBe(450);
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  for (const duration of Object.values(DURATIONS))
    expect.soft(readDurationMs(root, duration), duration).toBe(0);
  expect(readDurationMs(root, ANIMATION_LENGTHS.spin)).toBe(3000);
  expect(readDurationMs(root, ANIMATION_LENGTHS.wave)).toBe(1200);
});

function contrast(scheme: string, text: string, grounds: readonly string[]): number {
  const one = luminance(scheme, [...grounds, text]) + 0.05;
  const other = luminance(scheme, grounds) + 0.05;
  return Math.max(one / other, other / one);
}

/** Of the colours painted over each other, as a subtree in that scheme resolves them. */
function luminance(colorScheme: string, layers: readonly string[]): number {
  const probe = document.body.appendChild(document.createElement("i"));
  const context = new OffscreenCanvas(1, 1).getContext("2d", { willReadFrequently: true });
  if (!context) throw new Error("No canvas to mix colours on");
  for (const color of layers) {
    Object.assign(probe.style, { colorScheme, color });
    context.fillStyle = getComputedStyle(probe).color;
    context.fillRect(0, 0, 1, 1);
  }
  probe.remove();
  const [red = 0, green = 0, blue = 0] = Array.from(context.getImageData(0, 0, 1, 1).data, (byte) => {
    const share = byte / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
