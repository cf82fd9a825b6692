import { expect, test } from "vitest";
import { sampleField, sampleItem } from "@/renderer/vault/testing/sample-wallet";
import { itemsByName } from "./items-by-name";

test("items stand where people look for them", () => {
  const names = ["zebra", "Äpfel", "Bank 10", "apple", "bank 2", "Émile", "Zoo", "eve"];
  const items = names.map((label, place) => sampleItem(`item-${place}`, { label }));
  expect(itemsByName(items).map(({ label }) => label)).toEqual([
    ...["Äpfel", "apple", "bank 2", "Bank 10", "Émile", "eve", "zebra", "Zoo"],
  ]);
  const twins = ["robin", "maya"].map((value) =>
    sampleItem(value, { label: "Bank", fields: [sampleField("username", { value, identity: true })] }),
  );
  expect(itemsByName(twins).map(({ handle }) => handle)).toEqual(["maya", "robin"]);
});
