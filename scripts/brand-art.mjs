// The logos of other makers in renderer/brands/logos: out of two free collections, and a lettered tile for each brand that
// neither has.
import { mkdirSync, rmSync, writeFileSync } from "node:fs";
import { basename } from "node:path";
import { icons as COLORED } from "@iconify-json/logos";
import * as OUTLINES from "simple-icons";
import { ROOT } from "./setup.mjs";

const TILE = '<rect width="24" height="24" rx="5.5"/>';

/** Lines on the tile. */
const LETTERS = {
  C: "M16 8.9a5 5 0 1 0 0 6.2",
  F: "M9.2 17V7h6.3M9.2 12h5",
  G: "M15.9 8.9A5 5 0 1 0 17 12h-4",
  L: "M9.4 7v10h5.9",
  M: "M7 17V7l5 6.4L17 7v10",
  O: "M12 7a5 5 0 1 0 0 10 5 5 0 1 0 0-10Z",
  P: "M9.2 17V7h3.4a3 3 0 0 1 0 6H9.2",
  R: "M9 17V7h3.4a3 3 0 0 1 0 6H9m3.6 0 3 4",
  S: "M15.3 8.7C14.7 7.6 13.5 7 12 7c-1.9 0-3.2 1-3.2 2.4 0 3.5 6.6 1.7 6.6 5.1 0 1.5-1.4 2.5-3.4 2.5-1.7 0-3-.7-3.6-1.9",
  T: "M7.6 7h8.8M12 7v10",
  T3: "M5 7.5h6.4M8.2 7.5v9M14 7.5h4.8l-2.7 3.6a2.7 2.7 0 1 1-2.4 4",
  W: "M6.2 7l2.9 10L12 8.4 14.9 17l2.9-10",
};

/** @satisfies {Record<import("@/renderer/brands/brand-logos").BrandId | `dark/${string}`, string>} */
const LOGOS = {
  box: colored("box"),
  dropbox: colored("dropbox"),
  atlassian: colored("atlassian"),
  zapier: colored("zapier-icon"),
  shopify: colored("shopify"),
  gitlab: outlined("Gitlab"),
  bitbucket: outlined("Bitbucket"),
  sentry: outlined("Sentry"),
  snowflake: colored("snowflake-icon"),
  databricks: outlined("Databricks"),
  googlebigquery: outlined("Googlebigquery"),
  airtable: outlined("Airtable"),
  supabase: outlined("Supabase"),
  stripe: outlined("Stripe"),
  quickbooks: outlined("Quickbooks"),
  xero: outlined("Xero"),
  confluence: outlined("Confluence"),
  hubspot: outlined("Hubspot"),
  // The cloud without its name, which a silhouette would swallow.
  salesforce: colored("salesforce").replace(/(<path[^>]*>).*(?=<\/svg>)/, "$1"),
  zendesk: outlined("Zendesk"),
  intercom: outlined("Intercom"),
  linear: outlined("Linear"),
  asana: colored("asana-icon"),
  ramp: lettered("R"),
  apple: colored("apple"),
  chrome: colored("chrome"),
  claude: colored("claude-icon"),
  openai: colored("openai-icon"),
  "dark/openai": colored("openai-icon", "#fff"),
  gemini: colored("google-gemini-icon"),
  grok: colored("grok-icon"),
  "dark/grok": colored("grok-icon", "#fff"),
  calendar: colored("google-calendar-2020"),
  drive: colored("google-drive-2020"),
  google_contacts: lettered("C", "#1a73e8"),
  tasks: outlined("Googletasks"),
  sheets: outlined("Googlesheets"),
  docs: outlined("Googledocs"),
  gmail: colored("google-gmail-2020"),
  google: colored("google-icon"),
  granola: lettered("G", "#5c7a1f"),
  postedly: lettered("P", "#c2410c"),
  github: outlined("Github"),
  "icloud-mail": outlined("Icloud"),
  outlook: lettered("O", "#0f6cbd"),
  notion: outlined("Notion"),
  plaid: lettered("P", "#111"),
  "dark/plaid": lettered("P", "#fff", "#111"),
  slack: colored("slack-icon"),
  spotify: colored("spotify-icon"),
  telegram: colored("telegram"),
  "t3-code": lettered("T3", "#a1185f"),
  whatsapp: outlined("Whatsapp"),
  vesk: tile("#1a1917", drawn("M6 9.4h0m6 0h0m6 0h0M9 14.6h0m6 0h0", "#fbfaf8", 6)),
  "google-meet": colored("google-meet-2020"),
  zoom: colored("zoom-icon"),
  "microsoft-teams": colored("microsoft-teams"),
  facetime: lettered("F", "#25a34a"),
  webex: tiled("Webex", "#0a7d6b"),
  whereby: lettered("W", "#111"),
  "dark/whereby": lettered("W", "#fff", "#111"),
  partiful: lettered("P", "#111"),
  "dark/partiful": lettered("P", "#fff", "#111"),
  luma: lettered("L", "#d0357f"),
  eventbrite: colored("eventbrite-icon"),
  resy: lettered("R", "#e0301e"),
  opentable: lettered("O", "#da3743"),
  discord: colored("discord-icon"),
  calendly: outlined("Calendly"),
  "app-store": colored("apple-app-store"),
  testflight: lettered("T", "#1482d8"),
  "google-docs": outlined("Googledocs"),
  "google-sheets": outlined("Googlesheets"),
  "google-slides": outlined("Googleslides"),
  "google-maps": colored("google-maps"),
  "apple-maps": lettered("M", "#2b8a3e"),
  figma: colored("figma"),
  loom: colored("loom-icon"),
  ups: tiled("Ups", "#4b2a1c", "#ffb500"),
  fedex: tiled("Fedex", "#4d148c"),
  usps: tiled("Usps", "#333366"),
  youtube: colored("youtube-icon"),
  shop: lettered("S", "#5433eb"),
};

const folder = `${ROOT}renderer/brands/logos`;
rmSync(folder, { recursive: true, force: true });
mkdirSync(`${folder}/dark`, { recursive: true });
for (const [name, logo] of Object.entries(LOGOS)) {
  writeFileSync(`${folder}/${name}.svg`, `${logo.replace(">", `><title>${basename(name)}</title>`)}\n`);
}

/**
 * A logo in its own colors. `ink` takes the place of black in one that has none.
 * @param {string} name @param {string} [ink]
 */
function colored(name, ink) {
  const logo = COLORED.icons[name];
  if (!logo) throw new Error(`There is no colored logo “${name}”`);
  const { width = COLORED.width, height = COLORED.height, body } = logo;
  return svg(`0 0 ${width} ${height}`, body, ink);
}

/** A logo of one shape. @param {string} name */
function outlined(name) {
  const { path, hex } = outlineOf(name);
  return svg("0 0 24 24", `<path d="${path}"/>`, `#${hex.toLowerCase()}`);
}

/** The same in a tile, where a light or a dark page would swallow it. @param {string} name @param {string} ground */
function tiled(name, ground, ink = "#fff") {
  const shape = `<path d="${outlineOf(name).path}" transform="translate(3 3) scale(.75)" fill="${ink}"/>`;
  return tile(ground, shape);
}

/** Without a ground, the letter is cut out of the tile. @param {keyof typeof LETTERS} letter @param {string} [ground] */
function lettered(letter, ground, ink = "#fff") {
  if (ground) return tile(ground, drawn(LETTERS[letter], ink));
  const hole = `<path d="M0 0h24v24H0z" fill="#fff"/>${drawn(LETTERS[letter], "#000")}`;
  return svg("0 0 24 24", `<mask id="hole">${hole}</mask><g mask="url(#hole)">${TILE}</g>`);
}

/** @param {string} ground @param {string} content */
function tile(ground, content) {
  return svg("0 0 24 24", TILE + content, ground);
}

/** @param {string} path @param {string} ink */
function drawn(path, ink, width = 2.3) {
  const line = `fill="none" stroke="${ink}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
  return `<path d="${path}" ${line}/>`;
}

/** @param {string} name @returns {{ path: string, hex: string }} */
function outlineOf(name) {
  const outline = /** @type {Record<string, any>} */ (OUTLINES)[`si${name}`];
  if (!outline) throw new Error(`There is no outline “${name}”`);
  return outline;
}

/** @param {string} box @param {string} content @param {string} [fill] */
function svg(box, content, fill) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}"${fill ? ` fill="${fill}"` : ""}>${content}</svg>`;
}
