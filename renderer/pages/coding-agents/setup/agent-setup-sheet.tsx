/*
 * Shows the one value that a person copies to connect an agent by hand, and above it why the
 * client couldn't do it, if it tried. The setup opens the sheet, and the tool of its preset picks
 * an entry of WAYS, which supplies the sign-in text, the labels of the row and the function that
 * makes the value from the URL. A setup without a preset gets the entry for other agents.
 */
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { CopyValueRow } from "@/renderer/design/composites/fields/copy-value-row";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import {
  type AgentTool,
  claudeCodeInstallCommand,
  codexInstallCommand,
} from "@/renderer/pages/coding-agents/agent-presets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type AgentSetup, installFailureText } from "./agent-setup";

type Props = Readonly<{
  /** It is open while there is one. */
  setup: AgentSetup | undefined;
  mcpUrl: string;
  /**
   * Called by the done button and by the sheet itself. The parent has to clear setup in answer, as
   * the sheet keeps no open state of its own.
   */
  onClose(): void;
}>;

/** What the person copies to add the service's tools to an agent themselves. */
export function AgentSetupSheet({ setup, mcpUrl, onClose }: Props) {
  // Closing makes setup undefined, and without the last one a Codex sheet would switch to the text
  // for other agents on its way out. Before the first setup both values are undefined.
  const { preset, failure } = useLastDefined(setup) ?? {};
  // WAYS stands further down, which works because it is read on render, after the module has
  // loaded.
  const { signIn, valueFor, row } = WAYS[preset?.tool ?? "other"];
  const track = useTrackAction();
  return (
    <Sheet
      open={setup !== undefined}
      onOpenChange={onClose}
      title={
        preset
          ? rendererCopy["settings.agents.setup.title"]({ name: preset.label })
          : rendererCopy["settings.agents.connect.title"]
      }
      description={signIn}
      closeLabel={rendererCopy["common.action.close"]}
      primary={
        <Button onClick={track("connect_agent_done", onClose)}>{rendererCopy["common.action.done"]}</Button>
      }
    >
      {preset && failure && <Notice>{installFailureText(failure, preset)}</Notice>}
      <OptionGroup>
        <CopyValueRow {...row} value={valueFor(mcpUrl)} />
      </OptionGroup>
    </Sheet>
  );
}

/** How an agent signs in, and what the person gives it for that. */
const WAYS = {
  claude: {
    signIn: rendererCopy["settings.agents.setup.sign_in.claude"],
    valueFor: claudeCodeInstallCommand,
    row: {
      title: rendererCopy["settings.agents.setup.claude_code"],
      copyLabel: rendererCopy["settings.agents.setup.copy_claude_code"],
      elementId: "copy_claude_code_command",
    },
  },
  codex: {
    signIn: rendererCopy["settings.agents.setup.sign_in.codex"],
    valueFor: codexInstallCommand,
    row: {
      title: rendererCopy["settings.agents.setup.codex"],
      copyLabel: rendererCopy["settings.agents.setup.copy_codex"],
      elementId: "copy_codex_command",
    },
  },
  other: {
    signIn: rendererCopy["settings.agents.connect.sign_in"],
    // Has the same shape as the two command builders, so the sheet needs no case of its own for a
    // bare URL.
    valueFor: (url: string) => url,
    row: {
      title: rendererCopy["settings.agents.setup.url"],
      copyLabel: rendererCopy["settings.agents.setup.copy_url"],
      elementId: "copy_mcp_url",
    },
  },
} satisfies Record<AgentTool | "other", unknown>;
