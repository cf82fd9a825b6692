/*
 * Draws the rail beside the vault's pages: the way back to the app, an entry for all items and,
 * once the items fall into at least two sections, an entry for each of those. One grouping by
 * `sectionOfItem` yields both the sections that show and their counts. A choice goes up through
 * `onChoose`, and the caller passes the current section back in as `group`.
 */
import type { RefObject } from "react";
import { useDialogClose } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  BackToAppButton,
  NavItem,
  NavRail,
  NavSeparator,
} from "@/renderer/design/composites/layout/nav-rail";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { VaultIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { unsavedImport } from "@/renderer/vault/import/unsaved-import";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { sectionOfItem, WALLET_SECTIONS, type WalletSection } from "./wallet-sections";

type Props = Readonly<{
  wallet: WalletStore;
  /** Missing while the vault is locked. */
  items: readonly WalletItem[] | undefined;
  /**
   * Undefined while all items show, just as `onChoose` gets undefined for that entry.
   */
  group: WalletSection | undefined;
  /** Receives the current entry. */
  initialFocus: RefObject<HTMLButtonElement | null>;
  onChoose(section: WalletSection["id"] | undefined): void;
}>;

const ICON_PX = 16;

export function VaultRail({ wallet, items, group, initialFocus, onChoose }: Props) {
  const close = useDialogClose();
  const track = useTrackAction();
  // While the vault is locked this stays empty, so no section shows either.
  const counts = Map.groupBy(items ?? [], sectionOfItem);
  // A number that changed with each login would take longer to draw than the login to save.
  const isImporting = useStorePart(unsavedImport(wallet), (state) => state?.busy === "save");
  // Filtering the fixed list keeps its order, whatever order the items have. Five items of one
  // section leave only "All items", since a second entry would list the same five.
  const sections = WALLET_SECTIONS.filter(({ id }) => counts.has(id));
  return (
    <NavRail label={rendererCopy["vault.sections"]}>
      <BackToAppButton onClick={track("back", close)} />
      {items && (
        <NavItem
          current={!group}
          icon={<VaultIcon size={ICON_PX} />}
          count={isImporting ? undefined : items.length}
          itemRef={initialFocus}
          onSelect={() => onChoose(undefined)}
        >
          {rendererCopy["vault.all_items"]}
        </NavItem>
      )}
      {sections.length > 1 && <NavSeparator />}
      {sections.length > 1 &&
        sections.map(({ id, title, icon: Icon }) => (
          <NavItem
            key={id}
            current={id === group?.id}
            icon={<Icon size={ICON_PX} />}
            count={isImporting ? undefined : counts.get(id)?.length}
            itemRef={initialFocus}
            onSelect={track("wallet_group", () => onChoose(id))}
          >
            {title}
          </NavItem>
        ))}
    </NavRail>
  );
}
