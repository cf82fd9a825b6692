/*
 * Checks what the page shows and in what order, on plain data and without rendering. The first
 * table covers splitMailRows, which makes rows per mailbox out of one mail row. The other tests go
 * through lay, which fills in quiet defaults, calls layoutConnectors and shortens the result to
 * strings. An expected group reads as its place followed by its members, so one string checks both
 * grouping and order.
 */
import { expect, test } from "vitest";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { CONNECTOR_PROVIDERS, type ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { accountsIn, type ConnectorInventory } from "@/renderer/connectors/provider-inventories";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import type { DeviceSourceState } from "@/renderer/device/device-sources";
import type { ConnectorFilterValue } from "./connector-catalogue";
import { layoutConnectors } from "./layout-connectors";
import { type ProviderRow, splitMailRows } from "./provider-rows";
import { sampleAccount } from "./testing/sample-accounts";

/**
 * Called with nothing, it gives an inventory that is known to be empty, which is not the same as
 * one still being checked.
 */
const known = (...accounts: readonly ConnectorAccount[]): ConnectorInventory => ({ kind: "known", accounts });
const rowOf = (
  provider: ConnectorProvider,
  inventory = known(),
  canConnect = true,
): ProviderRow<ConnectorProvider> => ({ provider, inventory, canConnect });

/**
 * CLOUD names its mailbox and is expected under icloud. OTHER names none and is expected in the
 * plain mail row.
 */
const CLOUD = sampleAccount("a@icloud.example", { mailbox: "icloud" });
const OTHER = sampleAccount("a@post.example");

// While connecting is possible, icloud and outlook stand even with 0 accounts, but mail needs an
// account to appear. Without it, the empty outlook row goes too. A check in progress shows on both
// named rows and adds no mail row.
test.for([
  { inventory: known(CLOUD, OTHER), canConnect: true, rows: ["icloud 1", "outlook 0", "mail 1"] },
  { inventory: known(CLOUD, OTHER), canConnect: false, rows: ["icloud 1", "mail 1"] },
  { inventory: known(CLOUD), canConnect: true, rows: ["icloud 1", "outlook 0"] },
  { inventory: { kind: "checking" }, canConnect: true, rows: ["icloud checking", "outlook checking"] },
  { inventory: { kind: "unavailable" }, canConnect: false, rows: [] },
] as const)("mail accounts show as $rows", ({ inventory, canConnect, rows }) => {
  const shown = splitMailRows([rowOf("mail", inventory, canConnect)]);
  // Writes the count only for a known inventory and the kind otherwise, so "checking" can't pass
  // for 0 accounts.
  const describe = ({ provider, inventory: its }: ProviderRow) =>
    `${provider} ${its.kind === "known" ? accountsIn(its).length : its.kind}`;
  expect(shown.map(describe)).toEqual(rows);
});

/**
 * Everything is off, yet it is a state. The layout asks only whether a source has one, so sources
 * with this value still show.
 */
const OFF: DeviceSourceState = {
  connected: false,
  on: false,
  blocked: false,
  connecting: false,
  answered: new Set(),
  codeReview: null,
};
const NOTHING = { own: false, shares: false, connecting: false };
const serverOf = (id: string, accounts: readonly ConnectorAccount[] = []): ServerConnector => ({
  id,
  title: id,
  summary: "",
  accounts,
  canConnect: true,
});

/**
 * The content is spread last and replaces whole fields, not parts of them. A case that changes one
 * flag of the location therefore has to spread NOTHING itself.
 */
function lay(filter: ConnectorFilterValue, content: Partial<Parameters<typeof layoutConnectors>[0]> = {}) {
  const { groups, macSources, phoneSources, empty } = layoutConnectors({
    filter,
    rows: splitMailRows(CONNECTOR_PROVIDERS.map((provider) => rowOf(provider))),
    setups: [],
    described: { hosted: [], rows: [], add: undefined },
    mac: { states: undefined, servers: [] },
    location: NOTHING,
    showPhoneSources: false,
    ...content,
  });
  const shown = groups.map(({ place, rows, setups, described, location }) => [
    place,
    ...rows.map(({ provider }) => provider),
    ...[...setups, ...described].map(({ id }) => id),
    ...(location ? ["location"] : []),
  ]);
  // Mac sources come before phone sources in the joined list, so the expected devices have to be
  // written in that order.
  return { groups: shown.map((group) => group.join(" ")), devices: [...macSources, ...phoneSources], empty };
}

test("what has an account stands first, and each group keeps its order", () => {
  // Gmail is still checking, so it counts as having no account and is expected under "available",
  // ahead of github as in the input.
  const rows = [rowOf("gmail", { kind: "checking" }), rowOf("slack", known(OTHER)), rowOf("github")];
  const setup = { id: "quill", title: "Quill", summary: "" };
  const described = { hosted: [], rows: [serverOf("harbour", [OTHER]), serverOf("notes")], add: undefined };
  const setups = [
    { ...setup, connected: false },
    { ...setup, id: "larkspur", connected: true },
  ];
  expect(lay("all", { rows, setups, described, location: { ...NOTHING, own: true, shares: true } })).toEqual({
    groups: ["connected slack larkspur harbour location", "available gmail github quill notes"],
    devices: [],
    empty: false,
  });
});

const MAC = { states: { screen: OFF, notes: OFF, contacts: OFF }, servers: [] };

// The email case has no mail entry because no account calls for one. A location that shares but is
// still connecting stays under "available". In the last case the phone's own location and contacts
// are missing: this computer has a location, and MAC has a state for contacts.
test.for([
  { filter: "banking", content: {}, groups: ["available finance"], devices: [], empty: false },
  { filter: "email", content: {}, groups: ["available gmail icloud outlook"], devices: [], empty: false },
  { filter: "devices", content: {}, groups: [], devices: [], empty: true },
  { filter: "devices", content: { mac: MAC }, groups: [], devices: ["screen"], empty: false },
  { filter: "files", content: { mac: MAC, rows: [] }, groups: [], devices: ["notes"], empty: false },
  {
    filter: "devices",
    content: { location: { own: true, shares: true, connecting: true } },
    groups: ["available location"],
    devices: [],
    empty: false,
  },
  {
    filter: "all",
    content: { rows: [], mac: MAC, location: { ...NOTHING, own: true }, showPhoneSources: true },
    groups: ["available location"],
    devices: ["notes", "contacts", "screen", "photos", "health", "screen_time"],
    empty: false,
  },
] as const)("under $filter: $groups and $devices", ({ filter, content, ...shown }) => {
  expect(lay(filter, content)).toEqual(shown);
});
