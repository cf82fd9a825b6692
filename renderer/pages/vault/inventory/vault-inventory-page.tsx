/*
 * Draws the list page of the vault: a header, an offer to import passwords when no section is
 * chosen, the caller's stale notice, and then the sections. Items are sorted first and filtered
 * second, and both the header's count and the list below take the same filtered array, so they
 * can't disagree.
 */
import { type ReactNode, useMemo } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LockIcon } from "@/renderer/design/foundation/icons/icons";
import { sectionOfItem, type WalletSection } from "@/renderer/pages/vault/wallet-sections";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { Engraving } from "@/renderer/vault/art/engraving";
import { PasswordImportPrompt } from "@/renderer/vault/import/password-import-prompt";
import { itemsByName } from "@/renderer/vault/items/items-by-name";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import styles from "./vault-inventory.module.css";
import { VaultSections } from "./vault-sections";

type Props = Readonly<{
  wallet: WalletStore;
  items: readonly WalletItem[];
  /** All items, without one. */
  group: WalletSection | undefined;
  /** Says that the list may lack something. */
  stale?: ReactNode;
  onOpen(handle: string): void;
  onImport(): void;
}>;

export function VaultInventoryPage({ wallet, items, group, stale, onOpen, onImport }: Props) {
  const track = useTrackAction();
  // The sorted list is kept for as long as `items` is the same array object. A caller that builds
  // a new array on each render makes this sort again each time.
  const ordered = useMemo(() => itemsByName(items), [items]);
  // Filtering keeps the order by name, so a chosen section needs no sort of its own.
  const listed = group ? ordered.filter((item) => sectionOfItem(item) === group.id) : ordered;
  return (
    <>
      <VaultHeader group={group} count={listed.length} />
      {!group && <PasswordImportPrompt wallet={wallet} onClick={track("password_import", onImport)} />}
      {stale}
      <VaultSections {...{ wallet, onOpen }} items={listed} group={group?.id} />
    </>
  );
}

/**
 * `count` shows only with a section; without one the description is a fixed text, and the title
 * and icon fall back too.
 */
function VaultHeader({ group, count }: Readonly<{ group: WalletSection | undefined; count: number }>) {
  const Icon = group?.icon ?? LockIcon;
  return (
    <header className={styles.header}>
      <Engraving />
      <span className={styles.headerTile}>
        <Icon size={26} />
      </span>
      <h2 className={styles.title}>{group?.title ?? rendererCopy["vault.title"]}</h2>
      <p className={styles.description}>
        {group ? rendererCopy["vault.item_count"]({ count }) : rendererCopy["vault.description"]}
      </p>
    </header>
  );
}
