import type { BrowserContext, Page } from "playwright-core";
import { en } from "@/renderer/locales/en";

/** Around each text of the catalogue. Nobody sees these two, and locators pass over them. */
const OPEN = "\u200B";
const CLOSE = "\u00AD";

/**
 * The page's language, whose translation the marked texts take the place of. Months, countries and whatever else the
 * browser says are then in no Latin letters. The host's menus stay English.
 */
export const MARKED_LANGUAGE = "--lang=ja";

/** Names of other makers' products that the code has, and what shows as it is in every language. */
const NAMES = [
  ...["Asana", "Atlassian", "BigQuery", "Box", "Claude Code", "Codex", "Confluence", "Databricks", "Dropbox"],
  ...[
    "Figma",
    "GitHub",
    "Google Docs",
    "Google Drive",
    "Google Sheets",
    "Granola",
    "HubSpot",
    "Intercom",
    "Linear",
  ],
  ...[
    "Microsoft Teams",
    "Plaid",
    "QuickBooks",
    "Ramp",
    "Salesforce",
    "Sentry",
    "Shopify",
    "Slack",
    "Snowflake",
  ],
  ...["Stripe", "Supabase", "Xero", "Zapier", "Zendesk", "Zoom", "CSV"],
];

/** Pages that load from now on say the English texts between marks, and note what else they show. */
export async function markTexts(context: BrowserContext): Promise<void> {
  const mark = (key: string, text: unknown) =>
    key !== "" && typeof text === "string" ? `${OPEN}${text}${CLOSE}` : text;
  await context.route(/\/assets\/ja-[^/]+\.js$/, (route) =>
    route.fulfill({ contentType: "text/javascript", body: `export default ${JSON.stringify(en, mark)}` }),
  );
  await context.addInitScript(noteUnmarkedTexts, { open: OPEN, close: CLOSE, names: NAMES });
}

/** What a page has shown in Latin letters that neither the catalogue nor anybody's data has, each with its place. */
export function unmarkedTexts(page: Page): Promise<readonly string[]> {
  return page.evaluate("window.unmarkedTexts()");
}

type Marks = Readonly<{ open: string; close: string; names: readonly string[] }>;

/** Runs in the page. */
function noteUnmarkedTexts({ open, close, names }: Marks): void {
  const ATTRIBUTES =
    "aria-label aria-description aria-roledescription aria-valuetext title placeholder alt".split(" ");
  const WHOLE = new RegExp(`${open}[^${open}${close}]*${close}`, "g");
  /** Of a text that the page has cut. */
  const PART = new RegExp(`^[^${open}${close}]*${close}|${open}[^${open}${close}]*$`, "g");
  const ADDRESS = /\w+:\/\/\S+|\b[\w-]+(?:\.[\w-]+)+\b/g;
  /** What the browser calls the devices that it makes up. */
  const DEVICE = /\bFake (?:Default )?Audio (?:Input|Output)(?: \d)?/g;
  const unmarked = new Map<string, string>();
  const said = new Set<string>();

  const note = (text: string, place: () => string) => {
    let rest = text;
    // A marked text may have others as its arguments.
    for (let depth = 0; depth < 4; depth++) rest = rest.replace(WHOLE, " ");
    rest = rest.replace(PART, " ").replace(ADDRESS, " ").replace(DEVICE, " ").replace(/\s+/g, " ").trim();
    if (/[A-Za-z]{2}/.test(rest) && !unmarked.has(rest)) unmarked.set(rest, place());
  };

  // All that people and the service say arrives as JSON.
  const { parse } = JSON;
  JSON.parse = (text, reviver) =>
    parse(text, function (key, value) {
      if (typeof value === "string") said.add(value.replace(/\s+/g, " "));
      return reviver ? reviver.call(this, key, value) : value;
    });

  const { fillText } = CanvasRenderingContext2D.prototype;
  CanvasRenderingContext2D.prototype.fillText = function (text, ...rest) {
    note(text, () => "canvas");
    fillText.call(this, text, ...rest);
  };

  const placeOf = (element: Element | null) => {
    const names = [];
    for (let each = element; each && names.length < 4; each = each.parentElement) {
      names.unshift([each.localName, each.role, ...each.classList].filter(Boolean).join("."));
    }
    return names.join(" > ");
  };
  // A sentence may run through links and emphasis, and one that morphs has its words apart.
  const lineOf = (text: Node) => {
    const words = text.parentElement?.closest("[class*=_letters_]");
    if (words) return words;
    let line = text.parentElement;
    while (line && /^(?:inline|contents)/.test(getComputedStyle(line).display)) line = line.parentElement;
    return line;
  };
  const look = () => {
    const lines = new Map<Element | null, string>();
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const text = texts.currentNode;
      // Letters that leave as a text morphs have lost its marks.
      if (text.parentElement?.closest("script, style, textarea, [class*=_markdown_], [torph-exiting]"))
        continue;
      const line = lineOf(text);
      lines.set(line, (lines.get(line) ?? "") + text.nodeValue);
    }
    for (const [line, text] of lines) note(text, () => placeOf(line));
    for (const name of ATTRIBUTES) {
      // Emoji have English names in every language.
      for (const element of document.querySelectorAll(`[${name}]:not([role=gridcell])`)) {
        note(element.getAttribute(name) ?? "", () => `${name} of ${placeOf(element)}`);
      }
    }
  };
  let isWaiting = false;
  const lookSoon = () => {
    if (isWaiting) return;
    isWaiting = true;
    setTimeout(() => {
      isWaiting = false;
      look();
    }, 200);
  };
  new MutationObserver(lookSoon).observe(document, {
    attributeFilter: ATTRIBUTES,
    characterData: true,
    childList: true,
    subtree: true,
  });

  Object.assign(window, {
    noteTexts: look,
    unmarkedTexts() {
      look();
      const all = [...said].join("\n");
      // Who has a full name is often called by the first one.
      const people = all.match(/^\p{Lu}\p{L}+(?= \p{Lu}\p{L}+$)/gmu) ?? [];
      const data = [...said, ...people, ...names].filter((text) => text.length > 1);
      data.sort((one, other) => other.length - one.length);
      const isData = (text: string) =>
        (text.includes(" ") && all.includes(text)) ||
        !/[A-Za-z]{2}/.test(data.reduce((rest, each) => rest.replaceAll(each, " "), text));
      return [...unmarked].filter(([text]) => !isData(text)).map(([text, place]) => `${text} (${place})`);
    },
  });
}
