/*
 * Shows the connected agents, the presets that can still be added and a button for another agent.
 * The inventory comes from the parent and decides which presets are on offer. Adding a preset goes
 * through useAgentInstall, which installs it or asks for a setup; that request and the button for
 * another agent set the same state, which opens the sheet. Both ways call awaitAgent first, so the
 * parent can watch for the newcomer.
 */
import { useState } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { LatePart } from "@/renderer/design/composites/layout/late-part";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import {
  AGENT_BRANDS,
  AGENT_PRESETS,
  type AgentPreset,
  agentBrand,
} from "@/renderer/pages/coding-agents/agent-presets";
import type { ConnectedAgent } from "@/renderer/pages/coding-agents/agent-records";
import type { AgentSetup } from "@/renderer/pages/coding-agents/setup/agent-setup";
import { AgentSetupSheet } from "@/renderer/pages/coding-agents/setup/agent-setup-sheet";
import { useAgentInstall } from "@/renderer/pages/coding-agents/setup/use-agent-install";
import { ConnectButton } from "@/renderer/pages/connectors/parts/connect-button";
import { ConnectorCell, ConnectorStatus } from "@/renderer/pages/connectors/parts/connector-cell";
import type { HostContext } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AgentTile } from "./agent-tile";
import { ConnectedAgentsList } from "./connected-agents-list";
import styles from "./connected-agents-section.module.css";

/**
 * Keeps a list that couldn't be read apart from one that is empty: the first brings a retry row,
 * the second doesn't.
 */
export type AgentInventory = Readonly<
  { kind: "known"; agents: readonly ConnectedAgent[] } | { kind: "unavailable" }
>;

type Props = Readonly<{
  /** Absent until the list was first asked for. */
  inventory: AgentInventory | undefined;
  /** Never rejects. */
  retry(): Promise<void>;
  /** What an agent connects to. */
  mcpUrl: string;
  revoke(id: string): Promise<void>;
  /** Absent where the client can't reach the agents of this computer. */
  install: HostContext["system"]["installAgent"];
  /** The person is about to connect an agent, which then shows up in the list. */
  awaitAgent(): void;
}>;

/** The coding agents that reach the person's chats, and the ways to connect another. */
export function ConnectedAgentsSection({ inventory, retry, mcpUrl, revoke, install, awaitAgent }: Props) {
  const track = useTrackAction();
  // An empty object is an open setup too, for an agent without a preset; only undefined closes the
  // sheet.
  const [setup, setSetup] = useState<AgentSetup>();
  // Empty for an unavailable list, so every preset then counts as not connected and stays on
  // offer.
  const brands = inventory?.kind === "known" ? inventory.agents.map(brandOf) : [];
  // Goes by brand and not by label: an agent called "Work laptop" whose client is "claude-code
  // 2.1" takes Claude Code off the offer.
  const isConnected = ({ tool }: AgentPreset) => brands.includes(AGENT_BRANDS[tool]);
  // An open sheet sets isAsking, which keeps an install that fails meanwhile from replacing the
  // setup the person is looking at.
  const { installing, added, start } = useAgentInstall({
    ...{ install, mcpUrl, isConnected },
    isAsking: setup !== undefined,
    askForSetup: setSetup,
  });
  // Until the list is there, a preset could be one that is connected.
  const available = inventory ? AGENT_PRESETS.filter((preset) => !isConnected(preset)) : [];

  function add(preset: AgentPreset) {
    // Has to come before start: the parent notes the agents it knows at this moment, and one that
    // signed in earlier than that note would not count as new.
    awaitAgent();
    // A rejected install becomes "failed" inside start and leads to a message or a setup, so the
    // promise isn't awaited here.
    void start(preset);
  }

  function connectOther() {
    awaitAgent();
    setSetup({});
  }

  const agents = inventory ? (
    <>
      <ConnectedAgentsList {...{ inventory, retry, revoke }} />
      {available.length > 0 && (
        <OptionGroup layout="column" title={rendererCopy["connectors.section.available"]}>
          {available.map((preset) => (
            <ConnectorCell
              key={preset.tool}
              tile={<AgentTile brand={AGENT_BRANDS[preset.tool]} />}
              name={preset.label}
              status={<ConnectorStatus>{rendererCopy["settings.agents.preset.tagline"]}</ConnectorStatus>}
              action={
                <ConnectButton
                  name={preset.label}
                  loading={installing === preset}
                  disabled={installing !== undefined}
                  onClick={track(`add_agent_${preset.tool}`, () => add(preset))}
                />
              }
            />
          ))}
        </OptionGroup>
      )}
      {added && (
        <p role="status" className={styles.note}>
          {rendererCopy[`settings.agents.preset.added.${added.tool}`]}
        </p>
      )}
    </>
  ) : (
    <Spinner label={rendererCopy["common.status.checking"]} />
  );

  // The sheet is rendered also without a setup, so it can keep its last content while it closes.
  return (
    <Stack gap="lg">
      <PageHeader intro={rendererCopy["settings.agents.intro"]}>
        {rendererCopy["settings.agents.title"]}
      </PageHeader>
      <LatePart isPending={!inventory} part={agents}>
        <Button
          variant="secondary"
          size="small"
          className={styles.other}
          onClick={track("connect_agent", connectOther)}
        >
          {rendererCopy["settings.agents.other"]}
        </Button>
      </LatePart>
      <AgentSetupSheet setup={setup} mcpUrl={mcpUrl} onClose={() => setSetup(undefined)} />
    </Stack>
  );
}

/**
 * Takes the same two values as the tile in the list, so the logo of a row and the preset it takes
 * off the offer agree.
 */
const brandOf = ({ label, client }: ConnectedAgent) => agentBrand(label, client);
