/*
 * Checks ownLink with two tables of addresses: those that must yield an exact link, and those that
 * must yield undefined. The constants below give ids and tokens of valid form, so that a refused
 * address differs from a valid one in the detail under test.
 */
import { describe, expect, it } from "vitest";
import { type OwnLink, ownLink } from "./own-link";

/**
 * 4 × 10 + 3 = 43 characters, with both cases, "_" and "-". One more "x" makes 44, which the
 * second table expects to be refused.
 */
const TOKEN = "A_b-".repeat(10).concat("xyz");
/**
 * 24 lowercase hexadecimal digits, as OBJECT_ID demands. The letters matter: without them
 * toUpperCase would change nothing in the refused case.
 */
const OBJECT = "0123456789abcdef01234567";
/**
 * Valid too, so the address with two message_id values fails for their number, not their form.
 */
const OTHER_OBJECT = "f".repeat(24);

describe("ownLink", () => {
  // Only the value "1" sets call, and anywhere among repeated values: "call=true" leaves it out,
  // "call=0&call=1" sets it. The host in capitals passes because URL lowercases it.
  it.each<[address: string, link: OwnLink]>([
    [`https://vesk.example/workspace/join/${TOKEN}`, { kind: "workspace-invitation", token: TOKEN }],
    [`https://app.vesk.example/workspace/join/${TOKEN}/`, { kind: "workspace-invitation", token: TOKEN }],
    [`https://vesk.example/workspace/link/${TOKEN}`, { kind: "workspace-link", token: TOKEN }],
    [`https://vesk.example/thread/${OBJECT}`, { kind: "thread", threadId: OBJECT }],
    [`https://VESK.example/thread/${OBJECT}/#end`, { kind: "thread", threadId: OBJECT }],
    [
      `https://www.vesk.example/thread/${OBJECT}?from=mail&message_id=${OTHER_OBJECT}`,
      { kind: "thread", threadId: OBJECT, messageId: OTHER_OBJECT },
    ],
    [`https://www.vesk.example/widget/${OBJECT}`, { kind: "app", appId: OBJECT }],
    ["https://app.vesk.example/my-invites", { kind: "account-invites" }],
    ["https://vesk.example/try/plan-a-trip-2", { kind: "use-case", reference: "plan-a-trip-2" }],
    [`https://vesk.example/group/join/${TOKEN}`, { kind: "group-link", token: TOKEN }],
    [`https://vesk.example/group/join/${TOKEN}?call=true`, { kind: "group-link", token: TOKEN }],
    [
      `https://vesk.example/group/join/${TOKEN}?call=0&call=1`,
      { kind: "group-link", token: TOKEN, call: true },
    ],
    ["https://vesk.example/@some_one", { kind: "profile", username: "some_one" }],
    ["https://app.vesk.example/some_one", { kind: "profile", username: "some_one" }],
  ])("reads %s", (address, link) => {
    // toEqual treats a key holding undefined like a missing one.
    expect(ownLink(address)).toEqual(link);
  });

  // Just one closing slash is dropped, so "/my-invites//" leaves two segments, the second empty,
  // and matches nothing. "/workspace/join" without a token ends in its own branch.
  it.each([
    "vesk.example/my-invites",
    "http://vesk.example/my-invites",
    "https://vesk.example.evil.example/my-invites",
    "https://api.vesk.example/my-invites",
    "https://vesk.example:8443/my-invites",
    "https://someone@vesk.example/my-invites",
    "https://:secret@vesk.example/my-invites",
    "https://vesk.example/my-invites//",
    "https://vesk.example/",
    `https://vesk.example/workspace/join/${TOKEN}x`,
    "https://app.vesk.example/workspace/join",
    `https://app.vesk.example/thread/${OBJECT}`,
    `https://vesk.example/thread/${OBJECT.toUpperCase()}`,
    `https://vesk.example/thread/${OBJECT}?message_id=${OBJECT}&message_id=${OTHER_OBJECT}`,
    `https://vesk.example/thread/${OBJECT}?message_id=latest`,
    "https://vesk.example/try/Plan-a-trip",
    `https://vesk.example/try/${"a".repeat(81)}`,
    `https://vesk.example/group/join/${TOKEN}/more`,
    "https://vesk.example/some_one",
    "https://www.vesk.example/@some_one",
    "https://vesk.example/@me",
    "https://app.vesk.example/some.one",
  ])("leaves %s to the browser", (address) => {
    // An address without a scheme can't be parsed, and must give undefined too rather than throw.
    expect(ownLink(address)).toBeUndefined();
  });
});
