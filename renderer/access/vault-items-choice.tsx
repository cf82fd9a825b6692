import { createContext, type ReactNode, use } from "react";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type VaultItemsChoiceProps = Readonly<{
  /** The handles of the items that are switched on. */
  selected: ReadonlySet<string>;
  onToggle(handle: string, on: boolean): void;
  disabled?: boolean;
}>;

/** Draws the person's vault, which the window has. Without it nothing offers the vault. */
export const VaultListContext = createContext<((choice: VaultItemsChoiceProps) => ReactNode) | undefined>(
  undefined,
);

/** What of their vault the person lets the assistant use. */
export function VaultItemsChoice(choice: VaultItemsChoiceProps) {
  const drawVaultList = use(VaultListContext);
  return (
    <>
      {drawVaultList?.(choice)}
      <Text tone="tertiary">{rendererCopy["thread_settings.access.connections.wallet_boundary"]}</Text>
    </>
  );
}
