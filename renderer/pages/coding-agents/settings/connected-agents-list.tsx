/*
 * Lists the connected agents, or a retry row when the list is unavailable, and takes a revoke from
 * question to outcome. Pressing revoke in a row sets the asked agent, which opens the one dialog
 * that the rows share; confirming hands that agent to the revoke prop while its button shows as
 * loading. The list isn't changed here: a revoked agent leaves it when the parent passes a new
 * inventory.
 */
import { useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useSectionFailure } from "@/renderer/design/foundation/notices/use-section-failure";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { agentBrand } from "@/renderer/pages/coding-agents/agent-presets";
import type { ConnectedAgent } from "@/renderer/pages/coding-agents/agent-records";
import { ConnectorCell, ConnectorStatus } from "@/renderer/pages/connectors/parts/connector-cell";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { agentStatusLine } from "./agent-status-line";
import { AgentTile } from "./agent-tile";
import type { AgentInventory } from "./connected-agents-section";

const log = createLogger("settings");

type Props = Readonly<{
  inventory: AgentInventory;
  retry(): Promise<void>;
  /**
   * A rejection is shown to the person under the list, unless it is an abort.
   */
  revoke(id: string): Promise<void>;
}>;

export function ConnectedAgentsList({ inventory, retry, revoke }: Props) {
  const track = useTrackAction();
  // The button that opened the dialog can vanish with its row, so where the focus goes afterwards
  // is worked out from the whole list.
  const list = useRef<HTMLDivElement>(null);
  const failure = useSectionFailure();
  const focusSuccessor = useFocusSuccessor(list);
  /** The agent that the question is about. */
  const [asked, setAsked] = useState<ConnectedAgent>();
  const [isRetrying, setRetrying] = useState(false);
  // Kept apart from asked, which can be cleared while the request is still running. While it is
  // set, the revoke button of every row is disabled, so one revoke runs at a time.
  const [revoking, setRevoking] = useState<ConnectedAgent>();
  // Closing the dialog clears asked, and the last label keeps the name in the title while the
  // dialog goes away. Before the first question it is empty.
  const name = useLastDefined(asked)?.label ?? "";

  async function readAgain(): Promise<void> {
    setRetrying(true);
    // Relies on retry never rejecting: a rejection would skip the reset below and leave the button
    // loading.
    await retry();
    setRetrying(false);
  }

  function ask(agent: ConnectedAgent) {
    // Drops the message of the last failed revoke, even if this question is then cancelled.
    failure.clear();
    setAsked(agent);
  }

  async function end(agent: ConnectedAgent): Promise<void> {
    setRevoking(agent);
    try {
      await revoke(agent.id);
    } catch (error) {
      // An abort is neither logged nor shown. The finally block still runs after this return and
      // enables the buttons again.
      if (isAbortError(error)) return;
      log.error("Revoking an agent failed", { error });
      failure.tell(rendererCopy["settings.agents.revoke.failed"]);
    } finally {
      setRevoking(undefined);
    }
  }

  // Empty for an unavailable inventory too, so the retry row then stands alone. A known list
  // without agents shows neither group.
  const agents = inventory.kind === "known" ? inventory.agents : [];
  return (
    <Stack ref={list} gap="sm">
      {inventory.kind === "unavailable" && (
        <OptionGroup title={rendererCopy["connectors.section.connected"]}>
          <Row
            title={rendererCopy["settings.agents.list.unavailable"]}
            action={
              <Button
                variant="secondary"
                size="small"
                loading={isRetrying}
                onClick={track("retry", readAgain)}
              >
                {rendererCopy["common.action.retry"]}
              </Button>
            }
          />
        </OptionGroup>
      )}
      {agents.length > 0 && (
        <OptionGroup layout="column" title={rendererCopy["connectors.section.connected"]}>
          {agents.map((agent) => (
            <ConnectorCell
              key={agent.id}
              tile={<AgentTile brand={agentBrand(agent.label, agent.client)} />}
              name={agent.label}
              status={<ConnectorStatus>{agentStatusLine(agent)}</ConnectorStatus>}
              action={
                <Button
                  variant="tertiary"
                  size="small"
                  aria-label={rendererCopy["settings.agents.revoke.named"]({ name: agent.label })}
                  loading={revoking?.id === agent.id}
                  disabled={revoking !== undefined}
                  onClick={track("revoke_agent", () => ask(agent))}
                >
                  {rendererCopy["settings.agents.revoke.action"]}
                </Button>
              }
            />
          ))}
        </OptionGroup>
      )}
      <ValidationMessage>{failure.message}</ValidationMessage>
      <ConfirmDialog
        open={asked !== undefined}
        onOpenChange={() => setAsked(undefined)}
        title={rendererCopy["settings.agents.revoke.title"]({ name })}
        description={rendererCopy["settings.agents.revoke.message"]}
        confirmLabel={rendererCopy["settings.agents.revoke.action"]}
        finalFocus={focusSuccessor}
        onConfirm={track("revoke_agent_confirm", () => asked && end(asked))}
        onCancel={track("revoke_agent_cancel")}
      />
    </Stack>
  );
}
