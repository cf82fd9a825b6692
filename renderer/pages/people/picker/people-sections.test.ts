/*
 * Checks how a directory, a search and the flag for suggestions become the sections of the list.
 * Each case runs `peopleSections` on the same directory, and `shown` flattens a section to its id
 * and its recipients' keys, so that one array of strings pins the order, the duplicates and the
 * absence of empty sections.
 */
import { expect, test } from "vitest";
import { recipientKey } from "@/renderer/pages/people/directory/recipient";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import { firstRowsOf, type PeopleSearch, type PeopleSection, peopleSections } from "./people-sections";

/**
 * One name serves as id and username, so a key such as "person:maya" can be read in the
 * expectations.
 */
const person = (name: string) => ({ id: name, username: name });
const ELIF = person("elif");
const THEO = person("theo");
const BEN = { displayName: "Ben", phoneNumber: "+15550100201" };
const ROSE = { displayName: "Rose", phoneNumber: "+15550100203" };
/**
 * Theo and Ben are listed and suggested, which lets a case show that a suggestion leaves its own
 * section.
 */
const DIRECTORY: PeopleDirectory = {
  users: [person("maya"), THEO],
  contacts: [BEN, ROSE],
  suggested: [THEO, BEN],
  searchText: () => "",
};
const shown = (sections: readonly PeopleSection[]) =>
  sections.map(({ id, items }) => [id, ...items.map(recipientKey)].join(" "));

test.each<[string, PeopleSearch, boolean, string[]]>([
  [
    "suggested people once",
    { query: " " },
    true,
    ["suggested person:theo phone:+15550100201", "people person:maya", "contacts phone:+15550100203"],
  ],
  [
    "everybody without suggestions",
    { query: "" },
    false,
    ["people person:maya person:theo", "contacts phone:+15550100201 phone:+15550100203"],
  ],
  ["no suggestions in a search", { query: "theo" }, true, ["people person:theo"]],
  [
    "a stranger behind whom one knows",
    { query: "e", found: ELIF },
    true,
    ["people person:theo person:elif", "contacts phone:+15550100201 phone:+15550100203"],
  ],
  ["nobody who is excluded", { query: "elif", found: ELIF, excluded: new Set(["elif"]) }, true, []],
  [
    "an unknown number",
    { query: "12345", number: { ...BEN, phoneNumber: "+12345" } },
    true,
    ["number phone:+12345"],
  ],
])("the list shows %s", (_, search, showSuggested, expected) => {
  expect(shown(peopleSections(DIRECTORY, search, showSuggested))).toEqual(expected);
});

test("the first rows count over all sections", () => {
  const sections = peopleSections(DIRECTORY, { query: "" }, false);
  expect(shown(firstRowsOf(sections, 3))).toEqual([
    "people person:maya person:theo",
    "contacts phone:+15550100201",
  ]);
  // The two people use up the limit, so the contacts are left out instead of following as an empty
  // section.
  expect(firstRowsOf(sections, 2)).toHaveLength(1);
});
