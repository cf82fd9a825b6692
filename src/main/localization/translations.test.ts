/*
 * Compares each translated table with the English one by key: same keys, same names filled in,
 * same kind of ending, and no English left over except the words listed as shared.
 */
import { expect, test } from "vitest";
import { SUPPORTED_LOCALES, type SupportedLocale } from "@/packages/localization/locales";
import { en, type HostCopy } from "./en";
import { translations } from "./translations";

/**
 * Stands above the tests because test.each reads it while the module loads. KEYS and NAMES can
 * stand below, as they are read only when a test runs.
 */
const TRANSLATED = SUPPORTED_LOCALES.filter((locale) => locale !== "en");

/** Words that a language shares with English. Any other text that reads the same was left untranslated. */
const SHARED_WITH_ENGLISH: Readonly<Partial<Record<SupportedLocale, readonly string[]>>> = {
  es: ["Chat", "Zoom"],
  "es-419": ["Chat", "Zoom"],
  fr: ["Services"],
  "pt-BR": ["Zoom"],
  "pt-PT": ["Zoom"],
  de: ["Chat"],
  it: ["Chat", "File", "Password"],
  id: ["Edit", "File", "Zoom"],
  ro: ["Zoom"],
  nl: ["Chat", "Help", "Later"],
  cs: ["Chat"],
  ms: ["Edit"],
  da: ["Chat", "Find", "Find…", "Zoom"],
  nb: ["Chat", "Zoom"],
};

test.each(TRANSLATED)("%s has every text, with the names that it is given", async (locale) => {
  const table = await translations[locale]();
  expect(Object.keys(table).sort()).toEqual(Object.keys(en).sort());

  // The soft checks let one run report every faulty key, each under its name.
  for (const key of KEYS) {
    const english = read(en, key);
    const text = read(table, key);
    expect.soft(typeof table[key], key).toBe(typeof en[key]);
    expect.soft(namesIn(text), key).toEqual(namesIn(english));
    expect.soft(text.endsWith("…"), `${key} ends like the English`).toBe(english.endsWith("…"));
    // Refuses straight quotes, three dots for an ellipsis, space at either end and an empty text.
    expect.soft(text, `${key} has the language's own marks`).not.toMatch(/["']|\.\.\.|^\s|\s$|^$/);
  }
});

test.each(TRANSLATED)("%s leaves nothing in English", async (locale) => {
  const table = await translations[locale]();
  const same = KEYS.map((key) => read(table, key)).filter(
    (text, index) => text === read(en, KEYS[index] as keyof HostCopy),
  );
  // Both ways exact: a listed word that is no longer shared fails too. A text under two keys
  // counts once, and the lists have to be in sorted order.
  expect([...new Set(same)].sort()).toEqual(SHARED_WITH_ENGLISH[locale] ?? []);
});

// Message boxes and menus take a line's direction from its first letter, so a name there would turn it round.
test("Arabic texts open with an Arabic letter", async () => {
  const table = await translations.ar();
  // Skips digits and punctuation up to the first letter. A text that opens with a filled-in name
  // such as "APP" is reported.
  const turned = KEYS.filter((key) => !/^\P{L}*\p{Script=Arabic}/u.test(read(table, key)));
  expect(turned).toEqual([]);
});

const KEYS = Object.keys(en) as (keyof HostCopy)[];
const NAMES = { app: "APP", server: "SERVER", selection: "SELECTION", version: "1.2.3", count: 42 };

function read(table: HostCopy, key: keyof HostCopy): string {
  const text = table[key];
  return typeof text === "string" ? text : text(NAMES);
}

/**
 * Tells which names occur, not how often or in which order, since languages place them
 * differently.
 */
function namesIn(text: string): readonly string[] {
  return [...Object.values(NAMES).map(String), "Vesk"].filter((name) => text.includes(name));
}
