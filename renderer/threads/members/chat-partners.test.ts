/*
 * Checks how first names are told apart across chats of two. Member lists are written straight
 * into a query cache that the partners store watches, and names are then read through the store's
 * current snapshot. The steps share one client and build on each other, so their order matters.
 */
import { expect, onTestFinished, test } from "vitest";
import { firstNameOf } from "@/renderer/chat/model/person-names";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import type { Person } from "@/renderer/platform/people/person";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { chatPartners } from "./chat-partners";

const ME: Person = { id: "me", username: "me", displayName: "Robin" };
const MAYA: Person = { id: "maya", username: "maya", displayName: "Maya Okafor" };

test("chats of two are told apart from each other, whoever comes first, and from nobody else", () => {
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  const partners = chatPartners(client);
  // The key is the joined ids, so meeting the same two again replaces that entry, which the store
  // takes as a rename.
  const meet = (...members: Person[]) =>
    client.setQueryData(chatQueryKeys.members(members.map(({ id }) => id).join()), { members });
  const nameOf = (person: Person) => stripBidiMarks(firstNameOf(partners.getSnapshot()(person)));
  const mallory = (displayName: string): Person => ({ id: "m", username: "mallory", displayName });

  meet(ME, MAYA);
  // A list of three is passed over, so this namesake leaves Maya's name alone.
  meet(ME, MAYA, mallory("Maya Okafor"));
  const before = partners.getSnapshot();
  expect([nameOf(MAYA), before(MAYA)]).toEqual(["Maya", MAYA]);
  // Who isn't among them yet, such as somebody who invites.
  expect(nameOf(mallory("maya okafor"))).toBe("maya (@mallory)");

  // Each round renames the same person. The last one leaves the shared first name, so Maya is
  // plain "Maya" again.
  for (const [displayName, theirs, hers] of [
    ["Maya Okafor", "Maya (@mallory)", "Maya (@maya)"],
    ["Maya", "Maya (@mallory)", "Maya O."],
    ["Maya Berg", "Maya B.", "Maya O."],
    ["Theo Berg", "Theo", "Maya"],
  ] as const) {
    meet(ME, mallory(displayName));
    expect([nameOf(mallory(displayName)), nameOf(MAYA)]).toEqual([theirs, hers]);
  }
});
