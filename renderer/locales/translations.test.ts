/*
 * Checks each supported language except English against the English catalogue. Before the tests,
 * one Vite build bundles the language tables and their lists of shared words in memory, and read
 * then loads a bundle by its path. Each test hands a table to faultsOf, which compares keys,
 * plural forms and placeholders and passes changed texts to the writing checks of that language.
 * The faults are collected rather than thrown, so one run shows them together.
 */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { build } from "vite";
import { beforeAll, expect, test } from "vitest";
import { SUPPORTED_LOCALES } from "@/packages/localization/locales";
import { type Catalogue, type CountedText, PLURAL_FORMS, type TranslationLanguage } from "./catalogue";
import { en } from "./en";

/** Names that no language translates. */
const NAMES =
  /Vesk Code|Vesk|Gmail|GitHub|Google (?:Calendar|Contacts|Docs|Drive|Sheets|Tasks)|Google|Granola|Notion|Outlook|Postedly|Slack|Spotify|Telegram|WhatsApp|@username/g;

/** Each language's quotation marks, and its letters beside a to z. Whoever writes in another script has to use it. */
const WRITING: Readonly<Record<TranslationLanguage, readonly [quotes: string, letters: string]>> = {
  ar: ["«»", "\\p{sc=Arabic}"],
  bg: ["„“", "а-щъьюя"],
  bn: ["“”", "\\p{sc=Bengali}"],
  cs: ["„“", "áčďéěíňóřšťúůýž"],
  da: ["””", "æøåé"],
  de: ["„“", "äöüßé"],
  el: ["«»", "\\p{sc=Greek}"],
  es: ["«»", "áéíñóúüº"],
  "es-419": ["“”", "áéíñóúüº"],
  fr: ["«»", "àâæçéèêëîïôœùûü"],
  hi: ["“”", "\\p{sc=Devanagari}"],
  hu: ["„”", "áéíóöőúüű"],
  id: ["“”", "é"],
  it: ["«»", "àèéìòóùº"],
  ja: ["「」", "\\p{sc=Han}\\p{sc=Hiragana}\\p{sc=Katakana}ー"],
  ko: ["‘’", "\\p{sc=Hangul}"],
  ms: ["“”", "é"],
  nb: ["«»", "æøåéòô"],
  nl: ["‘’", "áéèëíïóöúü"],
  pl: ["„”", "ąćęłńóśźż"],
  "pt-BR": ["“”", "áâãàçéêíóôõúºª"],
  "pt-PT": ["«»", "áâãàçéêíóôõúºª"],
  ro: ["„”", "ăâîșț"],
  ru: ["«»", "а-яё"],
  sv: ["””", "åäöé"],
  th: ["“”", "\\p{sc=Thai}"],
  tr: ["“”", "çğıöşüâîû"],
  uk: ["«»", "а-щьюяєіїґ"],
  vi: ["“”", "\\p{sc=Latin}"],
  "zh-Hans": ["“”", "[\\p{sc=Han}--[們個這為時會來對過還沒開關設選擇號碼請傳訊圖檔連線]]"],
  "zh-Hant": ["「」", "[\\p{sc=Han}--[们个这为时会来对过还没开关设选择号码请传讯图档连线]]"],
};

/** Texts that keep a typewriter’s apostrophe. */
const PLAIN_APOSTROPHES: Readonly<Partial<Record<TranslationLanguage, RegExp>>> = {
  fr: /^(?:chat\.attach\.video_too_long\.trim|group_call\.ends_in_minutes)$/,
  it: /^(?:app\.session\.secure_storage_failed|chat\.draft\.conflict\..+)$/,
  nl: /./,
  tr: /^chat\.attach\.video_too_long\.trim$/,
};

/**
 * Such a spelling uses the language's own letters, so the script checks would let it pass. "Веск"
 * in Cyrillic is one example.
 */
const VESK_IN_OTHER_LETTERS = /[вВ][еэ]ск|[βΒ]εσκ|[فوڤ]يسك|[ヴベ]ェ?スク|베스크|वेस्क|ভেস্ক|เวสก/u;

/**
 * English is the source that the others are measured against, so it has nothing to be compared
 * with.
 */
const LANGUAGES = SUPPORTED_LOCALES.filter((locale) => locale !== "en");
const FOLDER = import.meta.dirname;

/**
 * Assigned in beforeAll, so it can be called inside a test but not while the tests are being
 * declared.
 */
let read: (path: string) => Promise<Readonly<Record<string, unknown>>>;

// In one go: one after the other, the test runner would take a minute for their two thousand files.
beforeAll(async () => {
  const paths = LANGUAGES.flatMap((language) => [language, `${language}/shared-words`]);
  // A path without a file is left out, since the build would fail on an entry that doesn't exist.
  const written = paths.filter((path) => existsSync(join(FOLDER, `${path}.ts`)));
  // With write off, the result stays in memory. The input names are the paths themselves, and
  // entryFileNames keeps them unchanged, so the bundle of "tr/shared-words" can be found again
  // under exactly that name.
  const result = await build({
    configFile: false,
    logLevel: "error",
    build: {
      ssr: true,
      write: false,
      rolldownOptions: {
        input: Object.fromEntries(written.map((path) => [path, join(FOLDER, `${path}.ts`)])),
        output: { entryFileNames: "[name]" },
      },
    },
  });
  // The build function can also return other shapes than a single result with an output, so the
  // type has to be narrowed first.
  const scripts = "output" in result ? result.output : [];
  read = async (path) => {
    // An absent table thus becomes an empty one, and its keys are reported as missing; an absent
    // list of shared words just means that there are none.
    if (!written.includes(path)) return {};
    const script = scripts.find((each) => each.fileName === path);
    if (script?.type !== "chunk") throw new Error(`${path} was not built`);
    // Nothing was written to disk, so the code is imported from a data URL.
    return import(
      /* @vite-ignore */ `data:text/javascript;base64,${Buffer.from(script.code).toString("base64")}`
    );
  };
});

test.each(LANGUAGES)("%s is a whole translation", async (language) => {
  const { default: table = {} } = await read(language);
  const { sharedWords = [] } = await read(`${language}/shared-words`);
  // Comparing with an empty list makes a failed test print the faults themselves.
  expect(faultsOf({ language, table, sharedWords } as Translation)).toEqual([]);
});

type Translation = Readonly<{
  language: TranslationLanguage;
  table: Catalogue;
  sharedWords: readonly string[];
}>;

/** What is wrong with a translation, a line each. */
function faultsOf({ language, table, sharedWords }: Translation): readonly string[] {
  const english: Catalogue = en;
  // Starts with the whole list and loses each word that a text turns out to use; what remains at
  // the end is reported as unused.
  const unshared = new Set(sharedWords);
  const faultsIn = writingFaults(language);
  // “every day” can do without its number. A form for 1, 21 and 31 can’t.
  const rules = new Intl.PluralRules(language);
  // Tries the counts 1 to 200. The English rule picks "one" once, for 1, so that form could drop
  // its number; the Russian rule picks it for 1, 21, 31 and so on, so there the number must stay.
  const counted = Array.from({ length: 200 }, (_, index) => rules.select(index + 1));
  const formsOfOneCount = PLURAL_FORMS[language].filter(
    (form) => counted.filter((name) => name === form).length === 1,
  );
  const faults = Object.keys(table).flatMap((key) => (key in english ? [] : [`${key}: is no English key`]));

  for (const [key, original] of Object.entries(english)) {
    const translation = table[key];
    // The remaining checks need a text to compare, so a missing key or one of the wrong kind ends
    // here with a single fault.
    if (translation === undefined) {
      faults.push(`${key}: is missing`);
      continue;
    }
    if (typeof translation !== typeof original) {
      faults.push(`${key}: ${typeof original === "string" ? "is one text" : "follows a count"} in English`);
      continue;
    }
    if (typeof translation !== "string") {
      // Both lists are sorted, so the order in the table doesn't matter. For Turkish the expected
      // result is "one, other, zero". PLURAL_FORMS has to leave out zero and other, or they would
      // appear twice.
      const forms = ["zero", ...PLURAL_FORMS[language], "other"].sort().join(", ");
      const written = Object.keys(translation).sort().join(", ");
      if (written !== forms) faults.push(`${key}: has the forms ${written} instead of ${forms}`);
    }
    for (const { form, text, source, needsCount } of pairTexts(formsOfOneCount, original, translation)) {
      const place = form ? `${key} (${form})` : key;
      const add = (fault: string) => faults.push(`${place}: ${fault}: ${text}`);
      // Where a form stands for a single count, names containing "count" are ignored on both
      // sides, so it may keep or drop the number. This also covers {display_count}.
      const wanted = argumentsOf(source).filter((name) => needsCount || !name.includes("count"));
      const given = argumentsOf(text).filter((name) => needsCount || !name.includes("count"));
      if (given.join() !== wanted.join()) add(`has {${given}} instead of {${wanted}}`);
      // An unchanged text is accepted if no letters remain without placeholders and names, as in
      // "{title}: {message}", or if it is a listed shared word. The writing checks are skipped for
      // it.
      if (text === source) {
        unshared.delete(text);
        const hasWords = /\p{L}/u.test(bare(text));
        if (hasWords && !sharedWords.includes(text)) add("is English, and no shared word");
      } else {
        for (const fault of faultsIn(text, source)) add(fault);
        const isPlain = PLAIN_APOSTROPHES[language]?.test(key);
        // Straight quotes, backticks and three dots are faults in any language; the straight
        // apostrophe is allowed for the keys in PLAIN_APOSTROPHES.
        if (/["`]|\.\.\./.test(text) || (text.includes("'") && !isPlain)) add("has a typewriter’s marks");
      }
    }
  }
  for (const word of unshared) faults.push(`shared-words.ts: nothing reads “${word}”`);
  return faults.map((fault) => `${language} ${fault}`);
}

/** Every text of a translation beside the English one that it stands for. */
function pairTexts(
  formsOfOneCount: readonly string[],
  original: string | CountedText,
  translation: string | CountedText,
) {
  // faultsOf has already sorted out mismatched kinds, so both are plain texts here. The empty form
  // keeps the form name out of the message.
  if (typeof original === "string" || typeof translation === "string") {
    return [{ form: "", text: String(translation), source: String(original), needsCount: true }];
  }
  // English may have fewer forms than the translation, so its "other" text serves as the source
  // for each form but zero. A Turkish "one" is therefore compared with the English "other".
  return Object.entries(translation).map(([form, text]) => ({
    form,
    text,
    source: form === "zero" ? original.zero : original.other,
    needsCount: form === "zero" || !formsOfOneCount.includes(form),
  }));
}

function writingFaults(language: TranslationLanguage) {
  const [quotes, letters] = WRITING[language];
  // The v flag allows one set to be subtracted from another. For Turkish the curly pair is taken
  // out, so «, „ and 「 remain forbidden. The closing single mark ’ is not in the set, because it
  // is also the apostrophe.
  const foreignQuotes = new RegExp(`[[“”„«»‘‚「」『』]--[${quotes}]]`, "v");
  const foreignLetters = new RegExp(`[\\p{L}--[a-z${letters}]]`, "v");
  const ownLetters = new RegExp(`[${letters}]`, "v");
  // Filling in the likely script gives Latn for "tr" and Cyrl for "ru", so just the languages with
  // another script have to show their own letters.
  const hasOwnScript = new Intl.Locale(language).maximize().script !== "Latn";

  // The expressions are built once for the language and reused for each of its texts.
  return (text: string, source: string): readonly string[] => {
    // WRITING lists lower-case letters, so the text is lowered first. The Turkish "İ" becomes an
    // "i" and a combining dot, which is not a letter and so raises no fault.
    const words = bare(text).toLowerCase();
    // The property names double as the messages, and those whose value is true are returned.
    const faults = {
      "has another language’s quotation marks": foreignQuotes.test(text),
      "has another language’s letters": foreignLetters.test(words),
      "isn’t in the language’s own script": hasOwnScript && /\p{L}/u.test(words) && !ownLetters.test(words),
      "mixes scripts in a word":
        /[a-z][\p{sc=Cyrillic}\p{sc=Greek}]|[\p{sc=Cyrillic}\p{sc=Greek}][a-z]/u.test(words),
      "is partly English": /\b(?:the|you|your|with|this)\b/.test(words),
      "writes Vesk in other letters": VESK_IN_OTHER_LETTERS.test(text),
      "has stray spaces": / {2}/.test(text) || edgesOf(text) !== edgesOf(source),
      "has invisible marks": /[\u00AD\u200B\u200E\u202A-\u202E\u2066-\u2069\uFEFF]/.test(text),
    };
    return Object.entries(faults).flatMap(([fault, isSo]) => (isSo ? [fault] : []));
  };
}

/** A text without its arguments and names. */
function bare(text: string): string {
  // A space takes the place of what is removed, so that the letters on either side don't join into
  // a word that was never written.
  return text.replace(/\{\w+\}/g, " ").replace(NAMES, " ");
}

function argumentsOf(text: string): readonly string[] {
  // Sorting lets a translation reorder its placeholders: "{send} … {line}" gives line, send either
  // way. Repeats are kept, so using a name twice differs from using it once.
  return [...text.matchAll(/\{(\w+)\}/g)].map(([, name = ""]) => name).sort();
}

function edgesOf(text: string): string {
  // Records whether a text starts and ends with a space: "Yapıldı: " gives "false true". Two texts
  // with equal results have the same edges.
  return `${text.startsWith(" ")} ${text.endsWith(" ")}`;
}
