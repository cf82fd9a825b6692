import { expect, test } from "vitest";
import { matchMentions, mentionedRanges, mentionTokenAt } from "./mention-grammar";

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

test.each([
  ["", ["joanna", "mary", "annie", "ann"]],
  ["ANN", ["ann", "annie", "mary", "joanna"]],
  ["emi", ["annie"]],
  ["zed", []],
])("%j matches %j", (query, usernames) => {
  expect(matchMentions(PEOPLE, query).map((person) => person.username)).toEqual(usernames);
});

test("only whole usernames of the people are mentions", () => {
  const text = "@Ann, @anne @mary’s x@ann @ann@host @anné";
  expect(mentionedRanges(text, PEOPLE).map(({ start, end }) => text.slice(start, end))).toEqual([
    "@Ann",
    "@mary",
  ]);
});
