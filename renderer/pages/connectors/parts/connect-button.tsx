/*
 * A small button with a fixed label, whose accessible name adds the connector so that several can
 * be told apart.
 */
import type { MouseEvent } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** What it connects. */
  name: string;
  loading?: boolean;
  disabled?: boolean;
  /**
   * Gets the click event itself, so a caller can keep it from reaching a parent.
   */
  onClick(event: MouseEvent): void;
}>;

/** The action of a cell for something that isn't connected. */
export function ConnectButton({ name, loading, disabled, onClick }: Props) {
  return (
    <Button
      variant="glass"
      size="small"
      loading={loading}
      disabled={disabled}
      focusableWhenDisabled
      aria-label={rendererCopy["connected_accounts.action.connect"]({ provider: name })}
      onClick={onClick}
    >
      {rendererCopy["connectors.action.connect"]}
    </Button>
  );
}
