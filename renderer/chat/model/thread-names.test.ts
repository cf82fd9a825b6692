/*
 * Runs each needle against one fixed list of chats and compares the ids found, so a case covers
 * both which chats match and how they are ranked. No viewer is passed, so every member counts as
 * one of the others.
 */
import { expect, test } from "vitest";
import type { Person } from "@/renderer/platform/people/person";
import type { Thread } from "./thread";
import { filterThreadsBySearch } from "./thread-names";

const person = (id: string, displayName: string): Person => ({ id, username: id, displayName });
const theo = person("theo", "Theo Lindqvist");
const theodora = person("dora", "Theodora Lind");
const elisa = person("elisa", "Elisa Weber");

/** By id, in the list's order: the kind, the title and the members. */
const CHATS: Readonly<Record<string, [Thread["kind"], string, ...Person[]]>> = {
  newest: ["group", "", theo, theodora, elisa],
  dora: ["direct", "", theodora],
  lisbon: ["group", "Lisbon weekend", theo],
  elisa: ["direct", "", elisa],
  titled: ["group", "Theo Lindqvist"],
  weekend: ["group", "Weekend"],
  theo: ["direct", "", theo],
};
/**
 * Chats of equal rank keep the order of the ids above, since the entries come in that order and
 * the sort is stable: “theo l” begins words in both dora and theo, so dora stays first.
 */
const threads = Object.entries(CHATS).map(([id, [kind, title]]) => ({ id, kind, title }) as Thread);
const members = new Map(Object.entries(CHATS).map(([id, [, , ...people]]) => [id, people]));

test.each([
  ["theo lindqvist", ["theo", "titled", "newest"]],
  ["lindqvist theo", ["theo", "newest", "titled"]],
  ["theo", ["theo", "dora", "newest", "titled"]],
  ["theo l", ["dora", "theo", "newest", "titled"]],
  ["weekend", ["weekend", "lisbon"]],
  // It only happens to be in her name.
  ["lis", ["newest", "lisbon", "elisa"]],
])("“%s” finds whom or what it names before the newer groups around them", (needle, found) => {
  expect(filterThreadsBySearch(threads, needle, members).map(({ id }) => id)).toEqual(found);
});
