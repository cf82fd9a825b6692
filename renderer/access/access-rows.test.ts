/*
 * Checks which accounts count as usable and which rows the short form keeps. Sample accounts whose
 * name starts with "old" are those that need reconnecting.
 */
import { expect, test } from "vitest";
import { accessRows, enabledRowsByProvider, listedAccountHandles } from "./access-rows";
import { sampleGrant } from "./testing/sample-grant";
import { sampleInventory } from "./testing/sample-inventory";

test("a source is listed with the usable accounts of all its providers, or not at all", () => {
  // Both providers share the grant source gmail, so their accounts end up in one list.
  const gmail = sampleInventory("gmail", "a", "old b");
  const mail = sampleInventory("mail", "c");
  expect([...listedAccountHandles([gmail, mail])]).toEqual([["gmail", ["a", "c"]]]);
  // One provider still being checked drops the whole source, known accounts included. Slack is
  // known to have none and keeps an empty list.
  const checking = { ...mail, inventory: { kind: "checking" } } as const;
  expect([...listedAccountHandles([gmail, checking, sampleInventory("slack")])]).toEqual([["slack", []]]);
});

test("the short form has one row for all accounts of a provider that are on", () => {
  // The gmail switch turns on b and c, of which the first stays; slack has s alone in its list.
  const grant = sampleGrant({ permissions: { gmail: true, accounts: { slack: ["s"] } } });
  const rows = accessRows(
    grant,
    [],
    [sampleInventory("gmail", "old a", "b", "c"), sampleInventory("slack", "r", "s", "t")],
  );
  expect(enabledRowsByProvider(rows).map(({ key }) => key)).toEqual(["account:gmail:b", "account:slack:s"]);
});
