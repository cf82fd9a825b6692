/*
 * Calls chooseHostLanguage with plain objects in place of the Electron app and process.env, so a
 * row holds everything that the choice depends on and the whole of its result.
 */
import { expect, test } from "vitest";
import { chooseHostLanguage } from "./host-language";

// In the first row "sw" has no translation, so the choice falls through to "ar-EG", which resolves
// to "ar". Direction follows the locale, while forcedDirection stands apart from it.
test.each([
  {
    name: "the system's languages decide",
    run: { isPackaged: true, preferredLanguages: ["sw", "ar-EG"], environment: {} },
    expected: { locale: "ar", direction: "rtl", forcedDirection: undefined },
  },
  {
    name: "a developer's language comes before the system's",
    run: { isPackaged: false, preferredLanguages: ["de"], environment: { DUVO_LANGUAGE: "ja" } },
    expected: { locale: "ja", direction: "ltr", forcedDirection: undefined },
  },
  {
    name: "a developer's direction leaves the language alone",
    run: { isPackaged: false, preferredLanguages: [], environment: { DUVO_DIRECTION: "rtl" } },
    expected: { locale: "en", direction: "ltr", forcedDirection: "rtl" },
  },
  {
    name: "only the exact direction counts",
    run: { isPackaged: false, preferredLanguages: [], environment: { DUVO_DIRECTION: "RTL" } },
    expected: { locale: "en", direction: "ltr", forcedDirection: undefined },
  },
  {
    name: "a packaged run ignores the developer's variables",
    run: {
      isPackaged: true,
      preferredLanguages: ["de"],
      environment: { DUVO_LANGUAGE: "ja", DUVO_DIRECTION: "rtl" },
    },
    expected: { locale: "de", direction: "ltr", forcedDirection: undefined },
  },
])("$name", ({ run, expected }) => {
  // toEqual takes an undefined property and a missing one as the same.
  expect(chooseHostLanguage(run)).toEqual(expected);
});
