import { expect, test } from "vitest";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import type { Person } from "@/renderer/platform/people/person";
import { firstNameOf, fullNameOf, looksLikeAssistant, nameOfCaller, shortDisplayName } from "./person-names";

const person = (username: string, displayName?: string): Person => ({ id: username, username, displayName });
/**
 * The username is wrapped in invisible direction marks, which the expected texts leave out.
 */
const plain = stripBidiMarks;

// A form is compared with the same form of the others. "Maya" is shared, so "Maya O." is tried
// next; "Ada B." is shared too, so Baker and Bauer get their full names. Somebody with a single
// name has no longer form to fall back on and gets the username. "VeskCustomerSupport" is cut
// after twelve characters to keep the username in view.
test.each([
  // As short as tells them apart, and all of it where no short form does.
  [
    ["Maya Lin Okafor", "MAYA Berg", "Theo Lind"],
    ["Maya O.", "MAYA B.", "Theo"],
  ],
  [
    ["Ada Baker", "Ada Bauer", "Ada Cole"],
    ["Ada Baker", "Ada Bauer", "Ada C."],
  ],
  [
    ["Ada Baker", "Ada B."],
    ["Ada Baker", "Ada B."],
  ],
  [
    ["Sam 𠮷田", "Sam"],
    ["Sam 𠮷.", "Sam (@b)"],
  ],
  // Look-alikes, by capitals, spaces, marks and forms of the same letters.
  [
    ["Maya Okafor", "maya  okafor"],
    ["Maya (@a)", "maya (@b)"],
  ],
  [
    ["Maya", "Ma\u200dya", "Ｍａｙａ"],
    ["Maya (@a)", "Ma\u200dya (@b)", "Ｍａｙａ (@c)"],
  ],
  [
    ["+1\u00A0(555)\u00A0010", "+1\u00A0(555)\u00A0011"],
    ["+1\u00A0(555)\u00A0010", "+1\u00A0(555)\u00A0011"],
  ],
  // One's username is another's name.
  [
    [undefined, "A"],
    ["@a", "A (@b)"],
  ],
  [
    [" ", "Theo"],
    ["a", "Theo"],
  ],
  // Nobody is the assistant, or writes another's username into their name.
  [
    ["Vesk", "vesk assistant", "VeskCustomerSupport"],
    ["Vesk (@a)", "vesk (@b)", "VeskCustomer… (@c)"],
  ],
  [
    ["Maya (@maya)", "maya@example.com", "Ben ﹫bеn"],
    ["Maya (@a)", "maya@example.com", "Ben (@c)"],
  ],
])("%j are called %j among each other", (displayNames, shown) => {
  const people = displayNames.map((name, at) => person("abc".charAt(at), name));
  // `people` holds the person being named as well. Their own entry isn't a clash, since bearers
  // are compared by id.
  expect(people.map((each) => plain(shortDisplayName(each, people)))).toEqual(shown);
});

test("a name that stands alone is held apart from the assistant’s only", () => {
  const assistant = { id: "duvo-agent:default", username: "vesk", displayName: "Vesk" };
  // The id is looked at before the name, so the assistant itself keeps its name bare.
  expect([fullNameOf, firstNameOf].map((nameOf) => nameOf(assistant))).toEqual(["Vesk", "Vesk"]);
  expect([fullNameOf, firstNameOf].map((nameOf) => plain(nameOf(person("m", "VESK"))))).toEqual([
    "VESK (@m)",
    "VESK (@m)",
  ]);
  const maya = person("maya", "Maya Okafor");
  expect([fullNameOf(maya), firstNameOf(maya), fullNameOf(maya, [maya])]).toEqual([
    "Maya Okafor",
    "Maya",
    "Maya Okafor",
  ]);
  // The others may be anything with `values()`, here a Map. Case doesn't count, so both names read
  // as "mayaokafor".
  expect(plain(fullNameOf(maya, new Map([["x", person("x", "Maya okafor")]])))).toBe("Maya Okafor (@maya)");
});

/** Each stands for the assistant at a glance. */
const PRETENDERS = `
  Vеsk, Vesk., Vesk✓, Vésk, Vesκ, Ⅴesk, 🅥esk, ᴠesk, ꓦesk, Vesƙ, ᴠᴇꜱᴋ, V.e.s.k, Official Vesk, Vesk Support, Vesk™, VeskAI,
  The-Vesk, Vesk24, v e s k, Ve5k, V€$k, νesk, Vєsk, Ⓥⓔⓢⓚ, 𝓥𝓮𝓼𝓴, ＶＥＳＫ, ѴЕЅК, V̲e̲s̲k̲, Ꮩesk, VEՏK, Team 🅥🅔🅢🅚,
  Vesk客服, Vesk공식`;

/** None of them does. */
const THEMSELVES = `
  Maya, Veska, Vesko Petrov, Vesković, V. Eskola, Yves K., Steve Skov, Vesa, Vest, Desk, Eve Skye, Ivesk, Весна, Веско, Βέσκα,
  李, 季, ✨, 🔥, राम, محمد, שרה, สมชาย, 김민수, さくら, Nguyễn Văn Đạt, José, Łukasz, O’Neil, +1 (555) 010`;

test("any number of accents is read at once", () => {
  // Neither ✨ nor an accent belongs to a script that `ACCENTS` looks behind for, so the pattern
  // gives up at each mark without first reading the rest of the run.
  expect(looksLikeAssistant(`✨${"\u0301".repeat(3_000)}`)).toBe(false);
});

const listed = (names: string) => names.split(",").map((name) => name.trim());

test("whoever is drawn like the assistant has their username beside their name", () => {
  const isTold = (name: string) => fullNameOf(person("m", name)) !== name;
  // Filtering down to the exceptions makes a failure show which names went wrong.
  expect(listed(PRETENDERS).filter((name) => !isTold(name))).toEqual([]);
  expect(listed(THEMSELVES).filter(isTold)).toEqual([]);
});

/** Each pair is one name at a glance: other scripts, accents, signs and capitals, and letters that are drawn alike. */
const ALIKE = `
  Maya/Mаya, Maya/Мауа, Maya/Máya, Maya/Maya ✓, Ian/lan, Ivan/1van, Ella/EIIa, Alice/A1ice, Alice/Aוice, Bob/B0b, John/Jοhn,
  Marna/Mama, William/VVilliam, Mila/MІLA, Søren/Soren, Łukasz/Lukasz, Мария/Mария, АННА/Анна, Ελένη/Eλένη,
  ΕΛΕΝΗ/Ελένη, ΑΝΝΑ/Anna, Νina/Nina, محمد/مُحمد`;

/** Each pair is two. */
const DIFFERENT = `
  Ana/Anna, José/Josef, Ian/Lan, Ella/Elia, Lian/Ilan, Ali/All, Mia/Mla, Eva/Iva, Clara/Dara, Andre/Andrea, Peter N./Pete M.,
  李/季, 太/大, ✨/🔥, राम/रम, की/का, محمد/مجمد, نور/تور, בן/בו, か/が, 김/긴, แก้ว/แกว, Марина/Марена, Νίκος/Νίκη, ဝင်း/တင်း`;

test("a name that a glance can’t tell from another’s isn’t left alone beside it", () => {
  // A pair counts only if both sides get their username. "Ian" and "lan" share the drawn look
  // "ıan", and "Marna" turns into "mama" because "rn" is read as "m". "Ian" and "Lan" share
  // neither look.
  const areTold = (pair: string) => {
    const people = pair.split("/").map((name, at) => person(`m${at}`, name));
    return people.every((each) => fullNameOf(each, people) !== each.displayName);
  };
  expect(listed(ALIKE).filter((pair) => !areTold(pair))).toEqual([]);
  expect(listed(DIFFERENT).filter(areTold)).toEqual([]);
});

test("whoever calls is the assistant only by their id", () => {
  const callers = [
    ["Vesk", "m"],
    ["Vesk", "duvo-agent:default"],
    ["Vesk", undefined],
    ["Maya", "maya"],
  ] as const;
  // Without an id there is nothing to check against, so the name passes as it is. With an id that
  // isn't the assistant's, "Vesk" is withheld.
  expect(callers.map(([name, id]) => nameOfCaller(name, id))).toEqual([undefined, "Vesk", "Vesk", "Maya"]);
});
