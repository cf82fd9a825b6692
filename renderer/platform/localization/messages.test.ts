/*
 * Checks how message templates become texts, and what is left when a translation fails to load. A
 * template without arguments or plural forms becomes a plain string, any other a function of its
 * arguments. The region is fixed to `en-US` before each test, because numbers in texts are written
 * in the regional format.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createMessages } from "./messages";
import { setRegionalSource } from "./regional-locale";
import { loadTranslation } from "./translations";

beforeEach(() => setRegionalSource("en-US"));
afterEach(() => setRegionalSource(undefined));

test("texts take their arguments, numbers in the person's format", () => {
  const copy = createMessages("en", {
    plain: "Retry",
    "find.position": "{index} of {total}",
    "switcher.current": "Current workspace: {name}",
  } as const);
  expect(copy.plain).toBe("Retry");
  expect(copy["find.position"]({ index: 3, total: 1200 })).toBe("3 of 1,200");
  // An argument goes in literally: neither a placeholder inside it nor `$&`, which means the
  // matched text in a replacement string, is expanded.
  expect(copy["switcher.current"]({ name: "{index} $& Co" })).toBe("Current workspace: {index} $& Co");
});

test("counted texts take their zero text first, then the form of the language's plural rules", () => {
  const polish = createMessages("pl", {
    files: {
      zero: "Brak plików",
      one: "{count} plik",
      few: "{count} pliki",
      many: "{count} plików",
      other: "{count} pliku",
    },
    words: { zero: "{display_count} słów", other: "{display_count} słowa" },
  } as const);
  // Polish rules would put 0 under `many`, but the zero text wins. 22 takes `few` as 2 does, and
  // the fraction 1.5 takes `other`.
  expect([0, 1, 2, 5, 22, 1.5].map((count) => polish.files({ count }))).toEqual([
    "Brak plików",
    "1 plik",
    "2 pliki",
    "5 plików",
    "22 pliki",
    "1,5 pliku",
  ]);
  // 2 would be `few`, which is missing here, so `other` stands in.
  expect(polish.words({ count: 2, display_count: "dwa" })).toBe("dwa słowa");
});

test("Arabic keeps names, handles and addresses apart from the direction of their sentence, but not numbers", () => {
  const arabic = createMessages("ar", {
    invited: "{name} · {count}",
    request: "يطلب @{username}",
    address: "https:// أو http://",
  } as const);
  // U+2068 opens an isolate whose direction follows its own first strong letter, and U+2069 closes
  // it.
  expect(arabic.invited({ name: "Ada", count: 3 })).toBe("\u2068Ada\u2069 · 3");
  expect(arabic.request({ username: "ada" })).toBe("يطلب \u2068@ada\u2069");
  expect(arabic.address).toBe("\u2068https://\u2069 أو \u2068http://\u2069");
});

test("a translation that can't be loaded leaves English", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const loaders = {
    de: async () => ({ "common.error.generic.desc": "Etwas ist schiefgegangen." }),
    fr: () => Promise.reject(new Error("gone")),
  };
  expect(await loadTranslation("de", loaders)).toEqual({
    "common.error.generic.desc": "Etwas ist schiefgegangen.",
  });
  expect(await loadTranslation("fr", loaders)).toEqual({});
  expect(await loadTranslation("en", loaders)).toEqual({});
  // Only the failed load of `fr` warns. English has no loader here and gives an empty result
  // quietly.
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});
