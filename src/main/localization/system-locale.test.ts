/*
 * Pairs identifiers in the system's notation with their tags: an rg region replaces the tag's own,
 * and unparsable input gives undefined.
 */
import { expect, test } from "vitest";
import { systemLocale } from "./system-locale";

test.each([
  ["de-AT", "de-AT"],
  ["en_US", "en-US"],
  ["en-US@rg=gbzzzz", "en-GB"],
  ["zh_Hant_TW@calendar=roc;rg=jpzzzz", "zh-Hant-JP"],
  ["en-US@currency=EUR", "en-US"],
  ["", undefined],
  ["no locale", undefined],
])("The system's locale %j is the language tag %j", (identifier, tag) => {
  expect(systemLocale(identifier)).toBe(tag);
});
