// Draws what the system shows of the client, into resources/: the app icons, the tray icon and the taskbar's pictures.
// What packages carry as their own icon goes into resources/package/.
import { mkdirSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { chromium } from "playwright-core";
import { findBrowser } from "./browser.mjs";
import { appleIcon, windowsIcon } from "./icon-files.mjs";
import { PAINTINGS, paint } from "./paintings.mjs";
import { ROOT } from "./setup.mjs";

/** The assistant's mark in a square of 24: three dots over two. */
const DOTS = [
  [6, 9.4],
  [12, 9.4],
  [18, 9.4],
  [9, 14.6],
  [15, 14.6],
];

const DUSK_COLORS = ["#5b98ec", "#6667dc", "#b46ccb", "#ffb48f"];
const DUSK = gradient("dusk", DUSK_COLORS);
/** Over the mark alone. */
const DUSK_ON_MARK = gradient("dusk-on-mark", DUSK_COLORS, 'x1="5" y1="5" x2="18" y2="19"');
const NIGHT = gradient("night", ["#34322f", "#161513"]);
const PAPER = gradient("paper", ["#ffffff", "#ece9e4"]);
const BLUEPRINT = gradient("blueprint", ["#2f6fb5", "#1c4478"]);

const APP_ICON_PX = 512;
/** As the system's own icons, which leave room for a shadow. */
const ICON = { edge: 50, side: 412, corner: 94 };
const WHOLE_ICON = `0 0 ${APP_ICON_PX} ${APP_ICON_PX}`;
/** Windows wants no room around an icon. */
const ICON_ON_WINDOWS = `${ICON.edge - 4} ${ICON.edge - 4} ${ICON.side + 8} ${ICON.side + 8}`;

/** Small and low, where a painter signs, to leave the picture to be seen. */
const signature = mark("#fffdf8", { size: 0.56, top: 0.5 });

const LOOKS = {
  default: appIcon(DUSK.area, mark("#fff")),
  dark: appIcon(NIGHT.area, DUSK_ON_MARK.definition + mark(DUSK_ON_MARK.fill)),
  inverted: appIcon(PAPER.area, DUSK_ON_MARK.definition + mark(DUSK_ON_MARK.fill)),
  ...Object.fromEntries(
    Object.entries(PAINTINGS).map(([name, scene]) => [name, appIcon(paint(scene, ICON.side), signature)]),
  ),
};

const MICROPHONE =
  '<rect x="9.4" y="5" width="5.2" height="9" rx="2.6" fill="#fff" stroke="none"/><path d="M7 11.4a5 5 0 0 0 10 0M12 16.4V19"/>';
const HANDSET = '<path d="M6.6 14.2v-1.6c3-2.6 7.8-2.6 10.8 0v1.6" stroke-width="3.4"/>';

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();

for (const [name, picture] of Object.entries(LOOKS)) await draw(`app-icons/${name}`, picture, APP_ICON_PX);
await draw(
  "icon-dev",
  appIcon(BLUEPRINT.area, mark("none", { line: 'stroke="#fff" stroke-width=".7"' })),
  APP_ICON_PX,
);

write("package/icon.icns", appleIcon(await drawInSizes(LOOKS.default, [32, 64, 128, 256, 512, 1024])));
write(
  "package/icon.ico",
  windowsIcon(
    await drawInSizes(LOOKS.default.replace(WHOLE_ICON, ICON_ON_WINDOWS), [16, 20, 24, 32, 40, 48, 64, 256]),
  ),
);

await drawSharp("tray/trayTemplate", svg(dots("#000", 2.6), "3 3 18 18"), 18);
await drawSharp(
  "tray/tray",
  svg(`${DUSK.definition}<rect width="24" height="24" rx="6" fill="${DUSK.fill}"/>${dots("#fff", 2.4)}`),
  16,
);
await drawSharp(
  "tray/unread",
  svg('<circle cx="12" cy="12" r="10" fill="#e5484d" stroke="#fff" stroke-width="2"/>'),
  16,
);
await draw("tray/call-mute", callButton("#55555c", MICROPHONE), 128);
await draw(
  "tray/call-unmute",
  callButton(
    "#55555c",
    `${MICROPHONE}<path d="M6 5.5l12 13" stroke="#55555c" stroke-width="4"/><path d="M6 5.5l12 13"/>`,
  ),
  128,
);
await draw("tray/call-end", callButton("#d9363e", HANDSET), 128);

await browser.close();

/** Also at twice the size, for the displays that need it. @param {string} name @param {string} picture @param {number} side */
async function drawSharp(name, picture, side) {
  await draw(name, picture, side);
  await draw(`${name}@2x`, picture, side * 2);
}

/** @param {string} name @param {string} picture @param {number} side */
async function draw(name, picture, side) {
  write(`${name}.png`, await drawn(picture, side));
}

/** @param {string} picture @param {number[]} sides */
async function drawInSizes(picture, sides) {
  const sizes = [];
  for (const side of sides) sizes.push({ side, png: await drawn(picture, side) });
  return sizes;
}

/** @param {string} picture @param {number} side */
async function drawn(picture, side) {
  await page.setViewportSize({ width: side, height: side });
  await page.setContent(`<style>body{margin:0}svg{display:block;width:100vw;height:100vh}</style>${picture}`);
  return page.screenshot({ omitBackground: true });
}

/** @param {string} name @param {Buffer} contents */
function write(name, contents) {
  const file = `${ROOT}resources/${name}`;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, contents);
}

/** @param {string} ground @param {string} content */
function appIcon(ground, content) {
  const { edge, side, corner } = ICON;
  const tile = `<rect width="${side}" height="${side}" rx="${corner}"`;
  return svg(
    `<clipPath id="tile">${tile}/></clipPath>
    <g transform="translate(${edge} ${edge})">
      ${tile} fill="#777" style="filter:drop-shadow(0 5px 6px #0005)"/>
      <g clip-path="url(#tile)">${ground}</g>
      ${tile} fill="none" stroke="#fff" stroke-opacity=".22" stroke-width="2"/>
      ${content}
    </g>`,
    WHOLE_ICON,
  );
}

/**
 * In the middle of an app icon, or lower. Its sizes are shares of the icon's.
 * @param {string} fill @param {{ size?: number, top?: number, line?: string }} [options]
 */
function mark(fill, { size = 0.78, top = (1 - size) / 2, line = "" } = {}) {
  const left = ((1 - size) / 2) * ICON.side;
  const scale = (ICON.side * size) / 24;
  return `<g transform="translate(${left} ${top * ICON.side}) scale(${scale})" ${line} style="filter:drop-shadow(0 .2px .4px #0004)">${dots(fill, 2.75)}</g>`;
}

/** @param {string} fill @param {number} radius */
function dots(fill, radius) {
  const circles = DOTS.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`);
  return `<g fill="${fill}">${circles.join("")}</g>`;
}

/** @param {string} ground @param {string} lines */
function callButton(ground, lines) {
  return svg(
    `<circle cx="12" cy="12" r="12" fill="${ground}"/>
    <g fill="none" stroke="#fff" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round">${lines}</g>`,
  );
}

/** From the upper left to the lower right. @param {string} id @param {string[]} colors */
function gradient(id, colors, ends = 'x1="15%" y1="0" x2="85%" y2="100%"') {
  const stops = colors.map(
    (color, at) => `<stop offset="${at / (colors.length - 1)}" stop-color="${color}"/>`,
  );
  const definition = `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" ${ends}>${stops.join("")}</linearGradient>`;
  const fill = `url(#${id})`;
  return { definition, fill, area: `${definition}<rect width="100%" height="100%" fill="${fill}"/>` };
}

/** @param {string} content */
function svg(content, box = "0 0 24 24") {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${content}</svg>`;
}
