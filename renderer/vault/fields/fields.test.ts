/*
 * Runs the field functions on tables of typed text and expected results, then checks password
 * rules, generated passwords and the search for places. Expiry dates depend on today, so every
 * test runs under a fixed clock. Typing is imitated key by key, because each key is added to text
 * that has already been shaped. Several rows use names such as “constructor” to show that lookups
 * ignore what objects inherit.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import {
  canonicalFieldValue,
  draftFieldValue,
  fieldAutocomplete,
  fieldLabel,
  isFieldValueValid,
  shapeFieldInput,
} from "./field-specs";
import {
  generatePassword,
  meetsPasswordRules,
  type PasswordRules,
  passwordRulesText,
} from "./password-rules";
import { COUNTRY_SUGGESTIONS, findCountry, STATE_SUGGESTIONS } from "./place-suggestions";

// Months count from 0, so this is 31 May 2027 at 23:00, the last hour in which 05/27 is still good
// and 04/27 isn't.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 4, 31, 23) }));
afterEach(() => void vi.useRealTimers());

/** What the field shows after each key, as its editor does it. */
function typeInto(type: string, keys: string): string[] {
  // The shaped text is fed back in with the next key, so a shape must cope with its own spaces and
  // slashes.
  let text = "";
  return [...keys].map((key) => (text = shapeFieldInput(text + key, type)));
}

// In “520253” the 5 can only be May and becomes 05. The date then grows to 05/202, the next 5
// folds the century away to 05/25, and the final 3 has no place. Card numbers stop at 19 digits,
// or at 15 for Amex.
test.each([
  ["card_expiry", "1/27", "01/27"],
  ["card_expiry", "5", "05"],
  ["card_expiry", "1225", "12/25"],
  ["card_expiry", "122025", "12/25"],
  ["card_expiry", "520253", "05/25"],
  ["card_expiry", "1220345", "12/34"],
  ["card_number", "4111 1111 1111 1111", "4111 1111 1111 1111"],
  ["card_number", "41111111111111111112", "4111 1111 1111 1111 111"],
  ["card_number", "3782822463100059", "3782 822463 10005"],
  ["card_cvv", "12345", "1234"],
  ["otp", "12 34 56 78 9", "12345678"],
  ["card_number", "४१११ ११११ ११११ ११११", "4111 1111 1111 1111"],
  ["card_expiry", "۱۲۲۵", "12/25"],
  ["text", " a1 ", " a1 "],
])("a %s typed as %s ends as %s", (type, keys, shown) => {
  expect(typeInto(type, keys).at(-1)).toBe(shown);
  // The same text pasted in one go has to end as it does when typed.
  expect(shapeFieldInput(keys, type)).toBe(shown);
});

test("an expiry date grows key by key", () => {
  // “12/20” may be a whole date or the start of 2025, so a fifth digit is let in. The sixth
  // settles it and the century goes.
  expect(typeInto("card_expiry", "122025")).toEqual(["1", "12", "12/2", "12/20", "12/202", "12/25"]);
});

// Twelve zeros pass because their sum is 0, while eleven and twenty fail on length alone. “1/28”
// has three digits, so it is left as it stands and fails the check for a two-digit month.
test.each([
  ["card_number", "4111 1111 1111 1111", "4111111111111111", true],
  ["card_number", "4111111111111112", "4111111111111112", false],
  ["card_number", "000000000000", "000000000000", true],
  ["card_number", "00000000000", "00000000000", false],
  ["card_number", "00000000000000000000", "00000000000000000000", false],
  ["card_expiry", "05/27", "05/27", true],
  ["card_expiry", "04/27", "04/27", false],
  ["card_expiry", "12/2027", "12/27", true],
  ["card_expiry", "1/28", "1/28", false],
  ["card_expiry", "13/30", "13/30", false],
  ["card_expiry", "00/30", "00/30", false],
  ["card_cvv", "12", "12", false],
  ["otp", "1234-5678", "12345678", true],
  ["email", " robin@example.com ", "robin@example.com", true],
  ["email", "robin@@example.com", "robin@@example.com", false],
  ["email", "robin@example", "robin@example", false],
  ["password", " secret ", " secret ", true],
  ["text", " Robin ", "Robin", true],
  ["constructor", " anything ", "anything", true],
])("a %s of “%s” is sent as “%s”: %s", (type, text, canonical, isValid) => {
  expect(canonicalFieldValue(text, type)).toBe(canonical);
  expect(isFieldValueValid(canonical, type)).toBe(isValid);
});

// The type decides first and the name second: api_key has no label in its spec and gets one by
// name. The type toString is unknown, so it fills as “off”.
test.each([
  ["zip_code", "text", false, "postal-code", "ZIP code"],
  ["email", "email", true, "username", "Email"],
  ["email", "email", false, "email", "Email"],
  ["work_email", "email", true, "email", "Work email"],
  ["cardholder_name", "text", false, "cc-name", "Name on card"],
  ["api_key", "api_key", false, "off", "API key"],
  ["to_string", "toString", false, "off", "To string"],
])("a field %s of type %s (identifier: %s) fills as %s and reads %s", (name, type, isLogin, token, label) => {
  expect([fieldAutocomplete(name, type, isLogin), fieldLabel(name, type)]).toEqual([token, label]);
});

test("a draft has only what was typed", () => {
  expect([draftFieldValue({}, "constructor"), draftFieldValue({ city: null }, "city")]).toEqual(["", ""]);
});

// Length counts whole characters: 4095 letters and one emoji make 4096, though the string's own
// length is 4097. Empty allowed_symbols forbids symbols, and null sets no limit.
test.each<[string, PasswordRules | undefined, boolean]>([
  ["x".repeat(4096), undefined, true],
  ["x".repeat(4097), undefined, false],
  [`${"x".repeat(4095)}🔑`, undefined, true],
  ["пароль", { required: [] }, true],
  ["abc", { required: ["lower", "digit"] }, false],
  ["abc1", { required: ["lower", "digit"] }, true],
  ["abc!", { required: [], allowed_symbols: "" }, false],
  ["abc!", { required: [], allowed_symbols: null }, true],
  ["abc!", { required: [], allowed_symbols: "!" }, true],
  ["abc", { required: [], min_length: 4 }, false],
])("“%.10s” under the rules %j: %s", (password, rules, isMet) => {
  expect(meetsPasswordRules(password, rules)).toBe(isMet);
});

// A hyphen moves to the front of the set and a closing bracket to the end, so “]-a” is written as
// [-a]].
test.each<[PasswordRules, string]>([
  [
    { required: ["upper", "digit"] },
    "minlength: 1; maxlength: 4096; allowed: unicode; required: upper; required: digit;",
  ],
  [
    { min_length: 8, max_length: 64, required: ["lower", "symbol"], allowed_symbols: "!-" },
    "minlength: 8; maxlength: 64; allowed: lower, upper, digit, [-!]; required: lower; required: [-!];",
  ],
  [
    { required: ["symbol"], allowed_symbols: "]-a" },
    "minlength: 1; maxlength: 4096; allowed: lower, upper, digit, [-a]]; required: [-a]];",
  ],
  [{ required: [], allowed_symbols: "" }, "minlength: 1; maxlength: 4096; allowed: lower, upper, digit;"],
])("password managers read %j as %s", (rules, text) => expect(passwordRulesText(rules)).toBe(text));

test("a generated password meets its rules, each time another one", () => {
  const rules: (PasswordRules | undefined)[] = [
    undefined,
    { required: ["lower", "upper", "digit", "symbol"], max_length: 12 },
    { required: ["symbol"], allowed_symbols: "-", min_length: 32 },
    { required: ["digit"], allowed_symbols: "", max_length: 1 },
  ];
  // The usual length is 20. A maximum of 12 lowers it, a minimum of 32 raises it, and a maximum of
  // 1 leaves a single digit.
  for (const [index, length] of [20, 12, 32, 1].entries()) {
    const passwords = Array.from({ length: 50 }, () => generatePassword(rules[index]));
    expect(
      passwords.filter((each) => each.length !== length || !meetsPasswordRules(each, rules[index])),
    ).toEqual([]);
    // One digit allows only ten passwords, so fifty draws must repeat. The test asks just that
    // they aren't all the same.
    expect(new Set(passwords).size).toBeGreaterThan(1);
  }
  // A site that wants a symbol and allows none takes no password at all.
  expect(generatePassword({ required: ["symbol"], allowed_symbols: "" })).toMatch(/^[a-zA-Z\d]{20}$/);
});

test("countries and states are found however they are written", () => {
  for (const text of ["us", "U.S.", " usa ", "united states"]) expect(findCountry(text)?.code).toBe("US");
  expect(findCountry("cote d’ivoire")?.code).toBe("CI");
  expect([findCountry(" "), findCountry("Atlantis")]).toEqual([undefined, undefined]);

  const [suggested, others] = COUNTRY_SUGGESTIONS.groups;
  expect(suggested?.items).toEqual(["United States"]);
  // With the United States in the first group, this makes 256 places in all.
  expect(others?.items).toHaveLength(255);
  expect(COUNTRY_SUGGESTIONS.matches("GB")).toEqual([{ items: ["United Kingdom"] }]);
  expect(COUNTRY_SUGGESTIONS.matches(" land ")[0]?.items).toContain("Åland Islands");
  expect(COUNTRY_SUGGESTIONS.matches("")[0]?.items).toHaveLength(256);
  // Neither the order of the words nor the ring on the Å matters.
  expect(COUNTRY_SUGGESTIONS.matches("islands aland")).toEqual([{ items: ["Åland Islands"] }]);
  expect(STATE_SUGGESTIONS.matches("north")).toEqual([{ items: ["North Carolina", "North Dakota"] }]);
});
