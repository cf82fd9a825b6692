/*
 * Draws the windows of the played desktop as SVG text, together with their size in pixels.
 * contentsOf makes a window's markup without an outer element, so drawWindow can wrap it at full
 * size and drawScreen can set the same markup into a smaller frame for each window. drawIcon
 * stands apart and needs only the application's name.
 */
import { WINDOWS } from "@/stand-ins/desktop/world/windows";
import type { Drawing } from "@/stand-ins/service/chat/pictures";

type Window = (typeof WINDOWS)[number];

const SIZE = { width: 1440, height: 900 };
/** How far each window on the screen stands beside the one behind it. */
const STEP = { x: 240, y: 110 };

export const drawWindow = (window: Window): Drawing => draw(contentsOf(window));

/** A screen with all windows. */
export function drawScreen(): Drawing {
  // SVG paints later elements over earlier ones, so the reversed order puts the first of WINDOWS
  // in front.
  const windows = WINDOWS.toReversed().map((window, index) => {
    // The frames start at 70,70, then 310,180, then 550,290. 800x500 has the same proportions as
    // 1440x900, so the viewBox scales a window down without empty margins.
    const place = `x="${70 + index * STEP.x}" y="${70 + index * STEP.y}" width="800" height="500"`;
    return `<svg ${place} viewBox="0 0 ${SIZE.width} ${SIZE.height}">${contentsOf(window)}</svg>`;
  });
  return draw(`<linearGradient id="ground" x2="1" y2="1">
    <stop stop-color="#35506b"/><stop offset="1" stop-color="#c98f6b"/>
  </linearGradient>
  <rect width="100%" height="100%" fill="url(#ground)"/>
  ${windows.join("")}`);
}

/** An application by its first letter. */
export function drawIcon({ app }: Window): Drawing {
  // The factor sets neighbouring letters apart on the colour circle: "M" has the code 77, and 3619
  // % 360 gives 19, while "N" gives 66.
  const hue = (app.charCodeAt(0) * 47) % 360;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" font-family="sans-serif">
  <rect x="4" y="4" width="56" height="56" rx="13" fill="hsl(${hue} 60% 45%)"/>
  <text x="32" y="44" font-size="34" text-anchor="middle" fill="#fff">${app[0]}</text>
</svg>`;
  return { svg, width: 64, height: 64 };
}

function draw(contents: string): Drawing {
  const { width, height } = SIZE;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="sans-serif">
  ${contents}
</svg>`;
  return { svg, ...SIZE };
}

function contentsOf({ title, lines }: Window): string {
  const buttons = ["#ff5f57", "#febc2e", "#28c840"].map(
    (colour, index) => `<circle cx="${28 + index * 24}" cy="28" r="8" fill="${colour}"/>`,
  );
  // Lines stand 72 apart from 180 on. The tenth is at 828, and an eleventh would sit on the lower
  // edge at 900.
  const texts = lines.map(
    (line, index) => `<text x="96" y="${180 + index * 72}" font-size="34">${line}</text>`,
  );
  return `<rect width="100%" height="100%" fill="#fff"/>
  <rect width="100%" height="56" fill="#e8e8eb"/>
  ${buttons.join("")}
  <text x="${SIZE.width / 2}" y="36" font-size="22" text-anchor="middle" fill="#444">${title}</text>
  ${texts.join("")}`;
}
