/*
 * Draws an invented map as SVG text, with colours for day or night and an angle worked out from
 * the address. Nothing is stored or random, so the same address gives the same streets again.
 */
import type { Drawing } from "./pictures";

type Colours = Readonly<{ ground: string; park: string; water: string; street: string; pin: string }>;

const LIGHT: Colours = {
  ground: "#f3efe6",
  park: "#cfe6c3",
  water: "#a9d3ea",
  street: "#fff",
  pin: "#d93a2f",
};
const DARK: Colours = {
  ground: "#262a31",
  park: "#2c4035",
  water: "#1d3c55",
  street: "#444b57",
  pin: "#ff6f61",
};

/** Some streets around a pin: other ones at another address, and the same at night. */
export function streetMap(address: string, isDark: boolean): Drawing {
  const { ground, park, water, street, pin } = isDark ? DARK : LIGHT;
  // Yields 0 to 59, which the drawing turns into -30 to 29 degrees. "AB" is 65 + 66 = 131, leaves
  // 11 and tilts the map by -19. The same letters in another order give the same angle.
  const turn = [...address].reduce((sum, letter) => sum + (letter.codePointAt(0) ?? 0), 0) % 60;
  // Streets and water run far beyond the frame so that turning them bares no ends. The pin stands
  // outside the turned group and stays upright, its tip on the centre of the rotation.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="256">
  <rect width="512" height="256" fill="${ground}"/>
  <g transform="rotate(${turn - 30} 256 128)">
    <path d="M-100 230Q150 190 300 250T700 220V500H-100Z" fill="${water}"/>
    <rect x="290" y="20" width="120" height="70" rx="8" fill="${park}"/>
    <path d="M-100 105H620M-100 10H620M80-200V205M180-200V195M275-200V225M425-200V235" stroke="${street}" stroke-width="12"/>
  </g>
  <path d="M256 128Q232 100 232 82a24 24 0 1 1 48 0Q280 100 256 128Z" fill="${pin}"/>
  <circle cx="256" cy="82" r="9" fill="${ground}"/>
</svg>`;
  return { svg, width: 512, height: 256 };
}
