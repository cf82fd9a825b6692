/*
 * Checks the line that tells who is typing, from a list of actors, the members and the viewer's
 * id.
 */
import { expect, test } from "vitest";
import type { TypistActor } from "@/renderer/chat/model/turn";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { describeTypists } from "./typing-line";

/**
 * Two share the first name Ann, so one of them reads "Ann L.", while Ben needs no initial.
 */
const MEMBERS = ["Ann Lee", "Ann Cole", "Ben Ito"].map((displayName, index) => ({
  id: `user${index}`,
  username: `user${index}`,
  displayName,
}));
const person = (userId: string): TypistActor => ({ kind: "person", userId });
const vesk = (activity?: string): TypistActor => ({ kind: "vesk", turnId: "turn", activity });

// The viewer is left out, a repeated person counts once, and three actors become "Several people".
// An activity shows when no person types, the latest given one winning: "Searching" over
// "Reading".
test.each<[TypistActor[], string | undefined]>([
  [[person("me")], undefined],
  [[person("user2"), person("user2"), person("me")], "Ben is typing…"],
  [[person("stranger")], "Someone is typing…"],
  [[person("user0"), person("stranger")], "Someone and Ann L. are typing…"],
  [[vesk("Searching"), person("user2")], "Ben and Vesk are typing…"],
  [[person("user0"), person("user1"), vesk()], "Several people are typing…"],
  [[vesk()], "Vesk is typing…"],
  [[vesk("Reading"), vesk("Searching"), vesk()], "Searching…"],
])("%j reads %s", (actors, line) => {
  const described = describeTypists(actors, MEMBERS, "me");
  expect(described && stripBidiMarks(described)).toBe(line);
});
