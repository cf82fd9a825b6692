/*
 * Holds the client's route table to examples: paths that are pages, paths that aren't, and the
 * exact destination read from two more. A path must match a route segment by segment, capitals
 * included, and its parameters must have their form, so many refused paths are a small step from a
 * good one.
 */
import { expect, test } from "vitest";
import { isClientRoute, readClientPath } from "./client-routes";

/**
 * Padded to 43 characters, the exact length of a link token; the refused paths below have one more
 * or one less.
 */
const TOKEN = "a_B-5".padEnd(43, "x");
const DRAFT = "draft-0b7c1a52-58f3-4a0e-9f5e-2f7a0c9d1e34";

test.each([
  "/",
  "/sign-in",
  "/dev/playground",
  "/dev/rooms",
  "/gmail-auth-result",
  "/threads/abc_123",
  "/messages/1234567890123456789",
  `/messages/${DRAFT}`,
  "/user/anna_1",
  `/group/join/${TOKEN}`,
  `/workspace/${"w".repeat(128)}`,
  `/workspace/join/${TOKEN}`,
  `/workspace/link/${TOKEN}`,
  "/popout/thread-1/app_2",
])("%s is a page of the client", (path) => {
  expect(isClientRoute(path)).toBe(true);
});

test.each([
  "",
  "//",
  "/sign-in/",
  "/Sign-in",
  "/assets/index.js",
  "/threads",
  "/threads/",
  "/threads/abc/extra",
  "/threads/$threadId",
  "/threads/a b",
  "/threads/abc\n",
  "/messages/0123",
  "/messages/12345678901234567890",
  `/messages/${DRAFT.toUpperCase()}`,
  "/user/abc",
  "/user/a-bcd",
  `/group/join/${TOKEN}x`,
  `/workspace/${"w".repeat(129)}`,
  `/workspace/join/${TOKEN.slice(1)}`,
  "/popout/thread-1",
])("%j is none", (path) => {
  expect(isClientRoute(path)).toBe(false);
});

test("a path is read into the router's destination", () => {
  expect(readClientPath("/popout/thread-1/app-2")).toEqual({
    to: "/popout/$threadId/$appId",
    params: { threadId: "thread-1", appId: "app-2" },
  });
  // Without a token, "join" can only be a workspace's id.
  expect(readClientPath("/workspace/join")).toEqual({
    to: "/workspace/$workspaceId",
    params: { workspaceId: "join" },
  });
});
