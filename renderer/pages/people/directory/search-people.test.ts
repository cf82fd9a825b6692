/*
 * Covers the path from typed text to a recipient on screen: filtering the directory, reading a
 * number out of the query, offering that number, and naming whoever was picked. The cases share
 * one small directory whose entries each stand for a different kind of naming.
 */
import { expect, test } from "vitest";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import { isPerson, type PeopleDirectory } from "@/renderer/platform/people/people-directory";
import { toRecipient } from "./recipient";
import { namedIn, recipientDetail, recipientName, recipientTokenLabel } from "./recipient-names";
import {
  filterPeopleDirectory,
  firstDmCounts,
  suggestedRecipients,
  typedNumberUnlessListed,
  typedPhoneContact,
} from "./search-people";

const MAYA = { id: "maya", username: "maya", displayName: "Maya Okafor" };
/**
 * Without a display name, so the username has to serve as the name.
 */
const THEO = { id: "theo", username: "theo_l" };
const BEN = { displayName: "Ben Ellery", phoneNumber: "+15550100201" };
/**
 * A contact whose name is only its number, which must not be shown twice.
 */
const UNNAMED = { displayName: "+447700900456", phoneNumber: "+447700900456" };
const DIRECTORY: PeopleDirectory = {
  users: [MAYA, THEO],
  contacts: [BEN, UNNAMED],
  suggested: [BEN, THEO],
  // Only Maya has further words, and her number appears nowhere else, so a match on it proves that
  // this text is searched.
  searchText: (entry) => (isPerson(entry) && entry.id === "maya" ? "allotment 15550100101" : ""),
};
const numberOf = (text: string, region?: string) => typedPhoneContact(text, region)?.phoneNumber;

// A blank query keeps everybody. Otherwise each word has to match the same entry: "okafor allot"
// finds Maya by name and search text together, "maya theo" finds nobody.
test.each([
  ["  ", ["maya", "theo", "Ben Ellery", "+447700900456"]],
  ["@MAYA", ["maya"]],
  ["okafor allot", ["maya"]],
  ["maya theo", []],
  ["(555) 010-0101", ["maya"]],
  ["+44.7700", ["+447700900456"]],
])("the query %j finds %j", (query, found) => {
  const { users, contacts } = filterPeopleDirectory(DIRECTORY, query);
  expect([...users.map(({ id }) => id), ...contacts.map(({ displayName }) => displayName)]).toEqual(found);
});

// The region decides how a national number is read, as with 07700 in GB, and an unknown region
// gives none. Arabic and full-width digits count as digits, but words around a number make it no
// number.
test.each([
  ["555 010 0101", "US", "+15550100101"],
  ["0044 7700 900456", "US", "+447700900456"],
  ["٠٠٤٤ ٧٧٠٠ ٩٠٠٤٥٦", "EG", "+447700900456"],
  ["０９０－１２３４－５６７８", "JP", "+819012345678"],
  ["07700 900456", "GB", "+447700900456"],
  ["07700 900456", "Atlantis", undefined],
  ["12", "US", undefined],
  ["+", "US", undefined],
  ["call 555 010 0101", "US", undefined],
])("%j typed in %s is the number %s", (text, region, number) => {
  expect(numberOf(text, region)).toBe(number);
});

test("a typed number finds its owner by any spelling, and is offered only when that is nobody listed", () => {
  // Filters first and then asks about the typed number with those who were found, the order in
  // which the two functions depend on each other.
  const offer = (typed: PeopleContact | undefined, excluded?: ReadonlySet<string>) => {
    const { users, contacts } = filterPeopleDirectory(DIRECTORY, "0015550100101", excluded, typed);
    return [users, contacts, typedNumberUnlessListed(DIRECTORY, typed, [...users, ...contacts])];
  };
  // In GB, 00 leads abroad, so this reads as +15550100101, the number in Maya's search text.
  const typed = typedPhoneContact("0015550100101", "GB");
  expect(offer(typed)).toEqual([[MAYA], [], undefined]);
  // Maya is excluded and therefore not among the found, so the number itself is offered.
  expect(offer(typed, new Set(["maya"]))).toEqual([[], [], typed]);
  // The query still spells Maya's number, yet Ben is found: the typed contact counts, not the
  // text.
  expect(offer(BEN)).toEqual([[], [BEN], undefined]);
});

test("suggestions leave out excluded people, and counts tell each person once", () => {
  // Ben remains from the suggested Ben and Theo.
  expect(suggestedRecipients(DIRECTORY, new Set(["theo"]))).toEqual([toRecipient(BEN)]);
  // Of the two suggestions, Theo is a person and Ben a contact to invite.
  expect(firstDmCounts(DIRECTORY)).toEqual({ suggested_count: 2, on_vesk_count: 1, invite_count: 1 });
});

// The columns are the entry, its full name, its chip and its detail. The last has no detail,
// because its name has the same digits as its number.
test.each([
  [MAYA, "Maya Okafor", "Maya", "@maya"],
  [THEO, "theo_l", "theo_l", "@theo_l"],
  [BEN, "Ben Ellery", "Ben", "+1 (555) 010-0201"],
  [UNNAMED, "+44 7700 900456", "+44 7700 900456", undefined],
])("%j is shown as %s, in a chip as %s, with the detail %s", (entry, ...shown) => {
  const recipient = toRecipient(entry);
  const texts = [recipientName(recipient), recipientTokenLabel(recipient), recipientDetail(recipient)];
  // Numbers are written so that they never wrap.
  const plain = texts.map((text) => text?.replaceAll("\u00A0", " ").replaceAll("\u2011", "-"));
  expect(plain).toEqual(shown);
});

test("a chip tells people and contacts of one name apart", () => {
  // Two share the full name and can only be told apart by username; for the third the initial of
  // the surname is enough.
  const users = [
    MAYA,
    { ...MAYA, id: "m2", username: "maya_2" },
    { ...MAYA, id: "m3", displayName: "Maya Berg" },
  ];
  const contacts = [BEN, { ...BEN, displayName: "Ben Haas", phoneNumber: "+15550100202" }];
  // The list includes the recipient too, who must not count as somebody else of that name.
  const others = namedIn({ ...DIRECTORY, users, contacts });
  const chips = [...users, ...contacts].map((entry) => recipientTokenLabel(toRecipient(entry), others));
  expect(chips.map(stripBidiMarks)).toEqual([
    "Maya (@maya)",
    "Maya (@maya_2)",
    "Maya B.",
    "Ben E.",
    "Ben H.",
  ]);
});
