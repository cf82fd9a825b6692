/*
 * Sorts connectors into a connected and an available group and picks the device sources to show
 * under a filter, as a pure function of its input. layoutConnectors narrows the providers, setups
 * and sources by category, passes the connectors on to connectorGroups, and then tells whether
 * anything is left. Server connectors arrive narrowed and are only grouped. Providers, setups and
 * server connectors keep their input order, while Mac and phone sources follow their own constant
 * lists.
 */
import type { ConnectorSetupEntry } from "@/renderer/connectors/connector-setup";
import { accountsIn } from "@/renderer/connectors/provider-inventories";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import type { DeviceSourcesSnapshot, SourceName } from "@/renderer/device/device-sources";
import type { LocalMcpServerView } from "@/renderer/device/mcp-bridge";
import { CONNECTOR_CATALOGUE, type ConnectorFilterValue, MAC_SOURCE_CATEGORIES } from "./connector-catalogue";
import type { ProviderRow } from "./provider-rows";
import { PHONE_SOURCES, type PhoneSourceId } from "./sources/phone-sources";

/** What the service's own list of connectors holds for the page, already narrowed to the filter. */
export type ServerConnectorLists = Readonly<{
  /** The tool servers that the person has added. */
  hosted: readonly ServerConnector[];
  /**
   * These join the providers in the two groups, placed by whether they have accounts.
   */
  rows: readonly ServerConnector[];
  /** The entry that adds a tool server. */
  add: ServerConnector | undefined;
}>;

export type LocationConnection = Readonly<{
  /** This computer can tell where it is. */
  own: boolean;
  shares: boolean;
  connecting: boolean;
}>;

/**
 * A group with no entries and no location is dropped before it gets here, so a reader of the
 * layout needn't handle an empty one.
 */
export type ConnectorGroupContent = Readonly<{
  place: "connected" | "available";
  rows: readonly ProviderRow[];
  setups: readonly ConnectorSetupEntry[];
  described: readonly ServerConnector[];
  location: boolean;
}>;

type Content = Readonly<{
  filter: ConnectorFilterValue;
  rows: readonly ProviderRow[];
  setups: readonly ConnectorSetupEntry[];
  described: ServerConnectorLists;
  /** Of this computer. */
  mac: Readonly<{ states: DeviceSourcesSnapshot | undefined; servers: readonly LocalMcpServerView[] }>;
  location: LocationConnection;
  showPhoneSources: boolean;
}>;

export type ConnectorLayout = Readonly<{
  groups: readonly ConnectorGroupContent[];
  macSources: readonly SourceName[];
  /**
   * All of them or none: they have no category to be told apart by.
   */
  macServers: readonly LocalMcpServerView[];
  phoneSources: readonly PhoneSourceId[];
  empty: boolean;
}>;

/** What a person most likely wants first. */
const MAC_SOURCES: readonly SourceName[] = ["messages", "files", "notes", "reminders", "contacts", "screen"];

/** Decides what the page shows under a filter, and where. */
export function layoutConnectors(content: Content): ConnectorLayout {
  const { filter, described, mac, location, showPhoneSources } = content;
  // With no states, no Mac source passes the check below, and the phone keeps its contacts entry.
  const { states = {} } = mac;
  const groups = connectorGroups({
    rows: content.rows.filter(({ provider }) => passes(filter, CONNECTOR_CATALOGUE[provider].category)),
    setups: passesUncategorized(filter) ? content.setups : [],
    described: described.rows,
    locationPlace: locationPlace(filter, location),
  });
  // Filtering the constant list, and not the keys of the states, fixes the order. A state is
  // enough for a source to show, even when it is off.
  const macSources = MAC_SOURCES.filter(
    (source) => states[source] && passes(filter, MAC_SOURCE_CATEGORIES[source]),
  );
  const macServers = passesUncategorized(filter) ? mac.servers : [];
  const phoneSources = showPhoneSources ? phoneSourcesShown(filter, location.own, states) : [];
  // The described rows needn't be listed, since each of them already stands in one of the groups.
  const parts = [groups, macSources, macServers, described.hosted, phoneSources];
  // The entry for adding a tool server is enough on its own to keep the page from counting as
  // empty.
  const empty = !described.add && parts.every((part) => part.length === 0);
  return { groups, macSources, macServers, phoneSources, empty };
}

/** Connectors that only the service or the person has named belong to no category. */
export function passesUncategorized(filter: ConnectorFilterValue): boolean {
  return passes(filter, "other");
}

function passes(filter: ConnectorFilterValue, category: ConnectorFilterValue): boolean {
  return filter === "all" || filter === category;
}

/**
 * The location is carried as a place and not as a flag. "none" equals neither group, so it then
 * shows in neither.
 */
type Grouped = Pick<ConnectorGroupContent, "rows" | "setups" | "described"> &
  Readonly<{ locationPlace: ConnectorGroupContent["place"] | "none" }>;

function connectorGroups({ rows, setups, described, locationPlace }: Grouped): ConnectorGroupContent[] {
  return (["connected", "available"] as const)
    .map((place) => {
      // Keeps the true ones for "connected" and the false ones for "available", so an entry lands
      // in exactly one group.
      const belongs = (isConnected: boolean) => isConnected === (place === "connected");
      return {
        place,
        rows: rows.filter(({ inventory }) => belongs(accountsIn(inventory).length > 0)),
        setups: setups.filter(({ connected }) => belongs(connected)),
        described: described.filter(({ accounts }) => belongs(accounts.length > 0)),
        location: locationPlace === place,
      };
    })
    .filter((group) => group.location || [...group.rows, ...group.setups, ...group.described].length > 0);
}

/**
 * A computer that can't tell its location gives "none" even if it shares. With own and shares
 * true, the result is "available" while connecting is true and "connected" once it is false.
 */
function locationPlace(filter: ConnectorFilterValue, { own, shares, connecting }: LocationConnection) {
  if (!own || !passes(filter, "devices")) return "none";
  // It moves once, when the connect is over.
  return shares && !connecting ? "connected" : "available";
}

/** What this computer shares itself, the phone need not. */
function phoneSourcesShown(
  filter: ConnectorFilterValue,
  hasOwnLocation: boolean,
  states: DeviceSourcesSnapshot,
) {
  // The two exceptions differ: location goes when this computer has its own, shared or not, and
  // contacts goes as soon as there is a state for it, on or off.
  return PHONE_SOURCES.filter(
    ({ id, category }) =>
      passes(filter, category) &&
      !(id === "location" && hasOwnLocation) &&
      !(id === "contacts" && states.contacts),
  ).map(({ id }) => id);
}
