/*
 * Pins down how grants are read, changed and compared, without rendering anything. The tables lay
 * partial permissions over a sample grant, so a case names just what matters to it. The preset
 * table also feeds the outcome of applyPreset to isCustomized, which holds the two together: a
 * preset that was just applied must not count as customized.
 */
import { expect, test } from "vitest";
import type { AccessPermissions } from "@/renderer/platform/people/access-permissions";
import {
  type AccessGrant,
  applyPreset,
  isCustomized,
  type ListedHandles,
  memoryModeOf,
  sameGrant,
  withAccountHandle,
  withDevice,
} from "./access-grant";
import { sampleGrant } from "./testing/sample-grant";

const NONE_LISTED: ListedHandles = new Map();
/**
 * The handles stand in reverse order so that the expected list ["a", "b"] also proves the sorting.
 */
const GMAIL_LISTED: ListedHandles = new Map([["gmail", ["b", "a"]]]);

/**
 * The preset is minimal unless given, so a customized case without one is measured against no
 * memory, no location and no accounts.
 */
const grant = (permissions: Partial<AccessPermissions>, preset: AccessGrant["preset"] = "minimal") =>
  sampleGrant({ preset, permissions });

test.each<[Partial<AccessPermissions>, string]>([
  [{}, "none"],
  [{ persona: true }, "existing"],
  [{ memory: true, memoryMode: "none" }, "none"],
  [{ memoryMode: "private" }, "private"],
  [{ memoryMode: "dreams" }, "existing"],
])("%o is the memory level %s", (permissions, level) => {
  // A known mode wins over the old flags: memory true with mode "none" is "none". The flags count
  // just when the mode is absent, and "dreams" falls back to "existing" because it isn't in
  // MEMORY_MODES.
  expect(memoryModeOf(grant(permissions).permissions)).toBe(level);
});

const GENEROUS: Partial<AccessPermissions> = {
  memory: true,
  memoryMode: "dreams",
  gmail: true,
  calendar: true,
  accounts: { gmail: ["gone"], slack: ["s"] },
  devices: ["photos"],
  wallet: ["card"],
  others: { horoscope: { sign: "leo" } },
};

test.each<[AccessGrant["preset"], ListedHandles, Partial<AccessPermissions>]>([
  [
    "minimal",
    GMAIL_LISTED,
    { memoryMode: "none", location: false, gmail: false, accounts: { gmail: [], slack: [], calendar: [] } },
  ],
  ["personalized", NONE_LISTED, { memoryMode: "public", location: true, devices: [], wallet: [] }],
  // A source that isn't listed keeps what it has: a list, or a switch that stands for every account.
  [
    "full",
    GMAIL_LISTED,
    {
      memoryMode: "private",
      location: true,
      calendar: true,
      accounts: { gmail: ["a", "b"], slack: ["s"] },
      devices: ["photos"],
      wallet: ["card"],
    },
  ],
  ["full", new Map([["gmail", []]]), { gmail: false, accounts: { gmail: [], slack: ["s"] } }],
])("the preset %s over a generous grant, with %o listed", (preset, listed, permissions) => {
  // Slack is missing from accountSources but has a list in the grant. Minimal must empty it all
  // the same, so applyPreset has to gather sources from both places.
  const given = sampleGrant({ permissions: GENEROUS, accountSources: ["gmail", "calendar"] });
  const chosen = applyPreset(given, preset, listed);
  expect(chosen).toMatchObject({ preset, revision: given.revision, permissions });
  // A preset writes a memory mode and clears both old flags, while entries it doesn't know in
  // others pass through untouched.
  expect(chosen.permissions).toMatchObject({ memory: false, persona: false, others: GENEROUS.others });
  expect(isCustomized(chosen, listed)).toBe(false);
});

// The last two cases go through the listed accounts. With "a" and "b" listed, a full grant holding
// just "a" fails on "b"; a personalized grant whose switch has no list allows both, where its
// preset allows neither.
test.each<[boolean, string, AccessGrant, ListedHandles?]>([
  [true, "old memory in a chat without any", grant({ memory: true })],
  [false, "old memory in a personalized chat", grant({ memory: true, location: true }, "personalized")],
  [
    true,
    "an old persona beside the memory",
    grant({ memory: true, persona: false, location: true }, "personalized"),
  ],
  [false, "a memory mode from a newer client", grant({ memoryMode: "dreams" })],
  [true, "a location where the preset has none", grant({ location: true })],
  [true, "a vault item where the preset has none", grant({ wallet: ["card"] })],
  [true, "accounts that nobody listed", grant({ accounts: { slack: ["s"] } })],
  [
    true,
    "a listed account left out of everything",
    grant({ memoryMode: "private", location: true, gmail: true, accounts: { gmail: ["a"] } }, "full"),
    GMAIL_LISTED,
  ],
  [
    true,
    "a switch that stands for all accounts, where the preset has none",
    grant({ memoryMode: "public", location: true, gmail: true }, "personalized"),
    GMAIL_LISTED,
  ],
])("customized %s: %s", (customized, _, given, listed = NONE_LISTED) => {
  expect(isCustomized(given, listed)).toBe(customized);
});

test("turning one account off keeps the others that a switch stood for", () => {
  const all = grant({ gmail: true });
  // The switch is first spelled out as the listed handles, then "b" is taken out, which leaves
  // ["a", "c"] with the switch still on.
  const one = withAccountHandle(all, "gmail", "b", false, ["b", "a", "c"]);
  expect(one.permissions).toMatchObject({ gmail: true, accounts: { gmail: ["a", "c"] } });
  // By now the grant has a list of its own, so the empty listed argument isn't consulted. Removing
  // the last handle turns the switch off.
  const none = ["a", "c"].reduce((each, handle) => withAccountHandle(each, "gmail", handle, false, []), one);
  expect(none.permissions).toMatchObject({ gmail: false, accounts: { gmail: [] } });
});

test.each<[boolean, Partial<AccessPermissions>, Partial<AccessPermissions>]>([
  [true, { devices: ["photos", "contacts", "photos"] }, { devices: ["contacts", "photos"] }],
  [true, { accounts: { slack: [] } }, {}],
  [false, { gmail: true, accounts: { gmail: [] } }, { gmail: true }],
  [true, { memory: true }, { memory: true, persona: true }],
  [true, { others: { a: 1, b: 2 } }, { others: { b: 2, a: 1 } }],
  [false, { others: { horoscope: { sign: "leo" } } }, { others: { horoscope: { sign: "virgo" } } }],
])("the same grant %s: %o and %o", (same, one, other) => {
  // The other grant gets a different revision, which must not affect the answer. In the table, an
  // empty list under a switch that is on means no account and so differs from no list at all,
  // which means every account.
  expect(sameGrant(grant(one), { ...grant(other), revision: "later" })).toBe(same);
});

test("a device is listed once and in order", () => {
  const devices = withDevice(grant({ devices: ["photos"] }), "contacts", true);
  // Turning on a device that is already on must not add it twice.
  expect(withDevice(devices, "photos", true).permissions.devices).toEqual(["contacts", "photos"]);
});
