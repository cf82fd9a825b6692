/*
 * Renders the connectors page out of view hooks and a pure layout step. The filter is held here
 * and goes two ways: straight into the server connectors hook, and into layoutConnectors, which
 * applies it to the providers, setups and device sources. The layout comes back as plain data and
 * decides the group of each connector, so the JSX only turns entries into cells. The hooks also
 * return pages, a pane and a dialog, which stand last in the stack and are opened through the
 * callbacks of the cells.
 */
import { useState } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { DeviceSources } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ConnectorFilterValue } from "./connector-catalogue";
import { ConnectorFilter } from "./connector-filter";
import { type ConnectorGroupContent, layoutConnectors } from "./layout-connectors";
import type { AccountFamilies, PrimaryEmailChoice } from "./providers/account-families";
import { ProviderCell } from "./providers/provider-cell";
import { useProviderAccountsView } from "./providers/use-provider-accounts-view";
import { ServerConnectorCell } from "./servers/server-connector-cell";
import type { ServerConnectors } from "./servers/server-connectors";
import { useServerConnectorsView } from "./servers/use-server-connectors-view";
import { ConnectorSetupRow } from "./setups/connector-setup-row";
import { type ConnectorSetups, useConnectorSetupDialog } from "./setups/use-connector-setup-dialog";
import { DesktopSourceRow } from "./sources/desktop-source-row";
import { type LocationSharing, useLocationConnection } from "./sources/location-sharing";
import { LocationSourceRow } from "./sources/location-source-row";
import { PhoneSourceCell } from "./sources/phone-source-cell";
import { McpServersGroup } from "./tool-servers/mcp-servers-group";
import { useLocalMcpView } from "./tool-servers/use-local-mcp-view";

/**
 * Accounts, setups and servers are required. Each of the device props can be left out, and its
 * part of the page then goes with it.
 */
type Props = Readonly<{
  /** Without a heading of its own. */
  untitled?: boolean;
  /** Whose they are. */
  intro?: string;
  accounts: AccountFamilies;
  setups: ConnectorSetups;
  servers: ServerConnectors;
  /** Of a person's own devices and sign-in: a workspace has none of it. */
  phoneOn?: ReadonlySet<string>;
  /**
   * Without it no location cell renders, whatever the layout says: groupRows checks this prop as
   * well as the group's own flag.
   */
  location?: LocationSharing;
  desktopSources?: DeviceSources;
  primaryEmail?: PrimaryEmailChoice;
}>;

/** Everything that the assistant can reach for a person, to be connected in place. */
export function ConnectorsSection(props: Props) {
  // The servers prop isn't taken out here, because that name goes to the view which the hook below
  // makes of it. McpServersGroup needs both of them.
  const {
    untitled = false,
    intro,
    accounts,
    setups,
    location,
    phoneOn,
    desktopSources,
    primaryEmail,
  } = props;
  const [filter, setFilter] = useState<ConnectorFilterValue>("all");
  const providers = useProviderAccountsView(accounts, primaryEmail);
  // This hook gets the filter itself, and layoutConnectors relies on that: it groups the described
  // connectors without filtering them again.
  const servers = useServerConnectorsView(props.servers, filter);
  const setup = useConnectorSetupDialog(setups, accounts.reservePresenter);
  const control = useLocationConnection(location);
  const local = useLocalMcpView(desktopSources);
  const { states } = local;
  // One connecting source sets `disabled` on all the rows of this Mac, its own included. Without
  // states the object is empty and this is false.
  const isSourceConnecting = Object.values(states ?? {}).some(({ connecting }) => connecting);
  // Phone sources depend on phoneOn being defined, not on what it holds: an empty set still shows
  // the cells, each with isOn false.
  const { groups, macSources, macServers, phoneSources, empty } = layoutConnectors({
    filter,
    rows: providers.rows,
    setups: setups.connectors,
    described: servers,
    mac: local,
    location: control,
    showPhoneSources: phoneOn !== undefined,
  });

  // Flattens a group into one list of children in a fixed order: providers, setups, server
  // connectors, location. They share one array, so the setup and server keys carry a prefix.
  // Without it, a setup and a server with the same id would clash as React keys.
  const groupRows = ({ rows, described, ...group }: ConnectorGroupContent) => [
    ...rows.map((row) => (
      <ProviderCell
        key={row.provider}
        row={row}
        activity={providers.connects.activity(row.provider)}
        onOpen={() => providers.open(row.provider)}
        onConnect={() => providers.connects.start(row.provider)}
      />
    )),
    ...group.setups.map((connector) => (
      <ConnectorSetupRow
        key={`setup:${connector.id}`}
        connector={connector}
        onOpen={() => setup.open(connector)}
      />
    )),
    ...described.map((connector) => (
      <ServerConnectorCell
        key={`server:${connector.id}`}
        connector={connector}
        activity={servers.connects.activity(connector.id)}
        onOpen={() => servers.open(connector.id)}
        onConnect={() => servers.connects.connect(connector.id)}
      />
    )),
    group.location && location && (
      <LocationSourceRow key="location" {...control} location={location} onChange={control.run} />
    ),
  ];

  return (
    <Stack gap="lg">
      {!untitled && <PageHeader intro={intro}>{rendererCopy["settings.accounts.connectors"]}</PageHeader>}
      <ConnectorFilter value={filter} onChange={setFilter} />
      {empty && <output>{rendererCopy["connectors.filter.empty"]}</output>}
      {groups.map((group) => (
        <OptionGroup key={group.place} layout="grid" title={GROUP_TITLES[group.place]}>
          {groupRows(group)}
        </OptionGroup>
      ))}
      <McpServersGroup
        hosted={servers.hosted}
        addEntry={servers.add}
        mac={desktopSources?.mcp}
        macServers={macServers}
        servers={props.servers}
        connects={servers.connects}
        connectors={providers.rows.map(({ provider }) => provider)}
        onOpenMacServer={local.openServer}
        onOpenServer={servers.open}
        onOpenConnector={providers.open}
      />
      {desktopSources && macSources.length > 0 && (
        <OptionGroup layout="grid" title={rendererCopy["connectors.section.on_this_mac"]}>
          {macSources.map((source) => {
            // The layout only lists sources that have a state, but the types don't carry that over
            // to this lookup. The check below narrows the state for the row.
            const state = states?.[source];
            return (
              state && (
                <DesktopSourceRow
                  key={source}
                  sources={desktopSources}
                  source={source}
                  state={state}
                  disabled={isSourceConnecting}
                />
              )
            );
          })}
        </OptionGroup>
      )}
      {phoneOn && phoneSources.length > 0 && (
        <OptionGroup layout="grid" title={rendererCopy["connectors.section.on_phone"]}>
          {phoneSources.map((source) => (
            <PhoneSourceCell key={source} source={source} isOn={phoneOn.has(source)} />
          ))}
        </OptionGroup>
      )}
      {providers.page}
      {local.page}
      {servers.pane}
      {setup.dialog}
    </Stack>
  );
}

/**
 * Stands below the component, which is fine because it is read on render, after the module has
 * run. Its keys have to match the values of `place` in ConnectorGroupContent.
 */
const GROUP_TITLES = {
  connected: rendererCopy["connectors.section.connected"],
  available: rendererCopy["connectors.section.available"],
};
