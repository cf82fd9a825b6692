/*
 * Checks which names go into an invitation's heading and which into the detail, with and without a
 * title.
 */
import { expect, test } from "vitest";
import { invitationHeading } from "./invitation-heading";

/**
 * The index keeps ids and usernames apart, as in `0` and `user0`.
 */
const people = (...names: string[]) =>
  names.map((displayName, index) => ({ id: `${index}`, username: `user${index}`, displayName }));

test.each([
  { title: "Swimmers", others: [], heading: "Join Swimmers", detail: undefined },
  { title: "Swimmers", others: people("Ann Berg", "Ben"), heading: "Join Swimmers", detail: "With Ann, Ben" },
  {
    title: "Swimmers",
    others: people("Ann Berg", "Ben", "Cleo", "Dan", "Eva"),
    heading: "Join Swimmers",
    detail: "With Ann, Ben, Cleo and 2 more",
  },
  { title: "", others: people("Ann Berg", "Ben"), heading: "Join Ann, Ben", detail: undefined },
])("a group called “$title” of $others.length others", ({ title, others, ...shown }) => {
  // `toEqual` ignores undefined properties, so a row with `detail: undefined` matches a result
  // that lacks the key.
  expect(invitationHeading(title, others)).toEqual(shown);
});
