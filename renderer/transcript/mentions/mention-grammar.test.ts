/*
 * Checks the mention grammar from both ends: which token stands before the caret while someone
 * types, which people it finds and in what order, and which ranges of a finished text are
 * mentions.
 */
import { expect, test } from "vitest";
import {
  fullNameTokenAt,
  matchFullNames,
  matchMentions,
  mentionedRanges,
  mentionTokenAt,
} from "./mention-grammar";

/**
 * For "ann" these cover each rank: the username of 4 equals it, that of 3 begins with it, a later
 * word of 2's name does, and 1 only contains it. Hence the reversed order below.
 */
const PEOPLE = [
  { id: "1", username: "joanna", displayName: "Jo Smith" },
  { id: "2", username: "mary", displayName: "Mary-Ann Lee" },
  { id: "3", username: "annie", displayName: "Émilie" },
  { id: "4", username: "ann" },
];

test.each([
  ["@|", { start: 0, end: 1, query: "" }],
  ["hi (@an|) there", { start: 4, end: 7, query: "an" }],
  ["@an|nie x", { start: 0, end: 6, query: "an" }],
  ["你好@É|", { start: 2, end: 4, query: "É" }],
  ["は＠み|", { start: 1, end: 3, query: "み" }],
  ["@ann |", undefined],
  ["|@ann", undefined],
  ["mail@an|", undefined],
  ["https://vesk.example/@an|", undefined],
])("the token in %j", (marked, token) => {
  const caret = marked.indexOf("|");
  expect(mentionTokenAt(marked.replace("|", ""), caret, caret)).toEqual(token);
});

test("a selection is no token", () => expect(mentionTokenAt("@ann", 2, 4)).toBeUndefined());

// An empty query begins every name, so all rank alike and keep their order.
test.each([
  ["", ["joanna", "mary", "annie", "ann"]],
  ["ANN", ["ann", "annie", "mary", "joanna"]],
  ["emi", ["annie"]],
  ["zed", []],
])("%j matches %j", (query, usernames) => {
  expect(matchMentions(PEOPLE, query).map((person) => person.username)).toEqual(usernames);
});

test.each([
  ["hi @jo s|", { start: 3, end: 8, query: "jo s" }, ["joanna"]],
  ["@Mary-Ann L|ee", { start: 0, end: 13, query: "Mary-Ann L" }, ["mary"]],
  ["@jo smith there|", { start: 0, end: 15, query: "jo smith there" }, []],
  ["@Lee A|", { start: 0, end: 6, query: "Lee A" }, []],
  ["@jo |", undefined, []],
  ["@ jo s|", undefined, []],
  ["jo@example jo s|", undefined, []],
])("the full name in %j", (marked, token, usernames) => {
  const caret = marked.indexOf("|");
  const found = fullNameTokenAt(marked.replace("|", ""), caret, caret);
  expect(found).toEqual(token);
  expect(found ? matchFullNames(PEOPLE, found.query).map(({ username }) => username) : []).toEqual(usernames);
});

test("only whole usernames of the people are mentions", () => {
  const text = "@Ann, @anne @mary’s x@ann @ann@host @anné";
  expect(mentionedRanges(text, PEOPLE).map(({ start, end }) => text.slice(start, end))).toEqual([
    "@Ann",
    "@mary",
  ]);
});
