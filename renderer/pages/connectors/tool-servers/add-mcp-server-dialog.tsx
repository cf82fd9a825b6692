/*
 * Puts the form for adding a tool server into a dialog, and offers a small button that opens it.
 * The dialog passes the form's inputs through but wraps its three outcomes, so that each closes
 * the dialog before the page hears of it. The button holds the open state itself, whereas the bare
 * dialog leaves that to its caller.
 */
import { useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AddMcpServerForm, type McpAddInputs } from "./add-mcp-server-form";
import styles from "./tool-servers.module.css";

type Props = McpAddInputs & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

export function AddMcpServerDialog({ open, onOpenChange, ...inputs }: Props) {
  const { onMacAdded, onHostedAdded, onConnector } = inputs;
  // Closing comes first, so what the outcome opens doesn't start beneath this dialog.
  // closing(onMacAdded)("a") runs onOpenChange(false), then onMacAdded("a").
  const closing =
    <Args extends unknown[]>(act: (...args: Args) => void) =>
    (...args: Args) => {
      onOpenChange(false);
      act(...args);
    };
  return (
    <Dialog panel size="small" open={open} onOpenChange={onOpenChange}>
      <AddMcpServerForm
        {...inputs}
        onMacAdded={closing(onMacAdded)}
        onHostedAdded={closing(onHostedAdded)}
        onConnector={closing(onConnector)}
      />
    </Dialog>
  );
}

/** For a page whose service has no entry of its own for it. */
export function AddMcpServerButton(inputs: McpAddInputs) {
  const track = useTrackAction();
  const [isOpen, setOpen] = useState(false);
  return (
    <div className={styles.quietButton}>
      <Button variant="tertiary" size="small" onClick={track("add_mcp_server", () => setOpen(true))}>
        {rendererCopy["connectors.mcp.add.action"]}
      </Button>
      <AddMcpServerDialog {...inputs} open={isOpen} onOpenChange={setOpen} />
    </div>
  );
}
