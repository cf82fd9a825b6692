import { expect, test } from "vitest";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import type { Person } from "@/renderer/platform/people/person";
import { firstNameOf, fullNameOf, nameOfCaller, shortDisplayName } from "./person-names";

const person = (username: string, displayName?: string): Person => ({ id: username, username, displayName });
const plain = stripBidiMarks;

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
    ["Vesk", "vesk assistant", "Ve sk"],
    ["Vesk (@a)", "vesk (@b)", "Ve (@c)"],
  ],
  [
    ["Maya (@maya)", "maya@example.com"],
    ["Maya (@a)", "maya@example.com"],
  ],
])("%j are called %j among each other", (displayNames, shown) => {
  const people = displayNames.map((name, at) => person("abc".charAt(at), name));
  expect(people.map((each) => plain(shortDisplayName(each, people)))).toEqual(shown);
});

test("a name that stands alone is held apart from the assistant’s only", () => {
  const assistant = { id: "duvo-agent:default", username: "vesk", displayName: "Vesk" };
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
  expect(plain(fullNameOf(maya, new Map([["x", person("x", "Maya okafor")]])))).toBe("Maya Okafor (@maya)");
});

test("whoever calls is the assistant only by their id", () => {
  const callers = [
    ["Vesk", "m"],
    ["Vesk", "duvo-agent:default"],
    ["Vesk", undefined],
    ["Maya", "maya"],
  ] as const;
  expect(callers.map(([name, id]) => nameOfCaller(name, id))).toEqual([undefined, "Vesk", "Vesk", "Maya"]);
});
