/*
 * Renders the summary row in a browser and checks its text, its icons and that a click opens the
 * dialog. A second table checks the question that accessPeople puts, which needs no rendering.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { ProviderInventory } from "@/renderer/connectors/provider-inventories";
import type { Person } from "@/renderer/platform/people/person";
import { type AccessGrant, DEVICE_SOURCES } from "./access-grant";
import { accessPeople } from "./access-people";
import { AccessSummaryRow } from "./access-summary-row";
import { sampleGrant } from "./testing/sample-grant";

const FULL = { memoryMode: "public", location: true };
/**
 * Gives six rows, all on: memory, location and the devices. The vault's card is named beside the
 * count and not included in it.
 */
const EVERYTHING = { ...FULL, devices: DEVICE_SOURCES, wallet: ["card"] };

/**
 * With accounts that can't be listed a count could mislead, so the row is expected to say Custom.
 */
const UNLISTED: ProviderInventory = {
  ...{ provider: "gmail", canConnect: true, inventory: { kind: "unavailable" } },
};

// Each case gives the grant, a part of the row's text, the number of icons for what is on, and any
// providers. A card alone reads "0 of 2 on", from memory and location, yet has one icon.
test.each<[string, AccessGrant | undefined, string, number, ...ProviderInventory[]]>([
  ["that is still loading", undefined, "What Vesk can use\u00a0", 0],
  ["that allows nothing", sampleGrant(), "What Vesk can useChat only", 0],
  ["with all the usual", sampleGrant({ preset: "full", permissions: FULL }), "What Vesk can useFull", 2],
  ["with a card alone", sampleGrant({ permissions: { wallet: ["card"] } }), "0 of 2 on · Vault", 1],
  ["of one's own", sampleGrant({ permissions: { location: true } }), "What Vesk can use1 of 2 on", 1],
  [
    "with more than there is room for",
    sampleGrant({ preset: "personalized", permissions: EVERYTHING }),
    "What Vesk can use6 of 6 on · Vault+2",
    5,
  ],
  [
    "with an account that can't be listed",
    sampleGrant({ permissions: { gmail: true, accounts: { gmail: ["robin"] } } }),
    "What Vesk can useCustom",
    0,
    UNLISTED,
  ],
])("a grant %s in one row, which opens the panel", async (_, access, text, icons, ...providers) => {
  // No device is shared, so device rows can come from the grant alone.
  const inputs = {
    reload: vi.fn(),
    save: vi.fn(),
    providers,
    sharedDevices: new Set<string>(),
    reloadProviders: vi.fn(),
    connect: vi.fn(),
  };
  await render(<AccessSummaryRow access={access} loadFailed={false} {...inputs} />);
  const row = page.getByRole("button");
  // textContent joins title and detail without a space, as in "useFull".
  expect(row.element().textContent).toContain(text);
  // Besides the row's own two.
  expect(row.element().querySelectorAll("svg").length - 2).toBe(icons);
  await row.click();
  await expect.element(page.getByRole("dialog")).toBeVisible();
});

/**
 * The id repeats the name, so a face can be told by it.
 */
const person = (displayName: string): Person => ({ id: displayName, username: "someone", displayName });
const others = ["Maya Lin Okafor", "Theo Lind", "Ana Ruiz", "Samir Haddad"].map(person);

test.each([
  [1, "", "Maya"],
  [2, "", "Maya and Theo"],
  [4, "", "Maya, Theo, and 2 others"],
  [4, "Picnic", "in Picnic"],
])("the question about a chat with %i others, named “%s”", (count, chatName, asked) => {
  const { title, faces } = accessPeople({
    you: person("Robin"),
    others: others.slice(0, count),
    chatName,
  });
  // The question mark must follow at once, so a name too many or a missing count fails.
  expect(title).toContain(`${asked}?`);
  // The viewer's face comes before the others.
  expect(faces[0]?.id).toBe("Robin");
});
