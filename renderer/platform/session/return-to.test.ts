/*
 * Checks `parseReturnTo` with two tables: values that it hands back unchanged, and near misses,
 * foreign addresses and a number, which it reads as `undefined`.
 */
import { expect, test } from "vitest";
import { parseReturnTo } from "./return-to";

/**
 * This length is followed; one more `a`, 44 in all, is refused below.
 */
const token = "a".repeat(43);

test.each([
  "/",
  "/text",
  "/threads/abc",
  `/group/join/${token}?call=true`,
  "/user/abcd",
  `/workspace/link/${token}`,
  "/workspace/join",
  "/workspace/x?setup=tools",
])("follows %s", (value) => expect(parseReturnTo(value)).toBe(value));

test.each([
  "",
  "//elsewhere.test",
  "https://elsewhere.test/",
  "/explore",
  "/sign-in",
  "/threads/",
  "/threads/abc/",
  "/threads/abc?",
  "/threads/abc?x=1",
  "/threads/abc#x",
  "/threads/abc\n",
  "/threads/../capture",
  `/group/join/${token}a`,
  `/group/join/${token}?call=false`,
  "/user/a-bcd",
  `/workspace/${"x".repeat(129)}`,
  7,
])("doesn't follow %j", (value) => expect(parseReturnTo(value)).toBeUndefined());
