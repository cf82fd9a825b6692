/*
 * Draws the vault's items section by section, each followed by suggestions for starters that are
 * still missing. A growing limit caps how many items are drawn: `withinLimit` spends it in the
 * order of the sections, and the element that asks for more follows while items are left over.
 * Payments are laid out as card tiles, the other sections as rows.
 */
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { missingStarters } from "@/renderer/pages/vault/vault-starters";
import { sectionOfItem, WALLET_SECTIONS, type WalletSection } from "@/renderer/pages/vault/wallet-sections";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { useStarterAdd } from "./use-starter-add";
import { StarterCardTile, VaultCardTile } from "./vault-card-tile";
import styles from "./vault-inventory.module.css";
import { StarterRow, VaultItemRow } from "./vault-item-row";

type Props = Readonly<{
  wallet: WalletStore;
  /** Those of the chosen section, or all. */
  items: readonly WalletItem[];
  group: WalletSection["id"] | undefined;
  onOpen(handle: string): void;
}>;

/**
 * Exported so that other code which knows an item's handle can work out the id its row or tile was
 * given.
 */
export function itemElementId(handle: string): string {
  return `vault-item-${handle}`;
}

export function VaultSections({ wallet, items, group, onOpen }: Props) {
  const { adding, failed, add } = useStarterAdd(wallet, onOpen);
  const { limit, more } = useGrowingList(group);
  const track = useTrackAction();
  const open = track("wallet_item", onOpen);
  // Worked out from all `items` and not from the drawn part, so an item beyond the limit is still
  // taken into account.
  const starters = missingStarters(items, group);
  const sections = withinLimit(limit, items);

  return (
    <>
      <ValidationMessage>{failed}</ValidationMessage>
      {sections.shown.map(({ section, items: listed, isWhole }) => {
        // Suggestions wait until the whole section is drawn. Otherwise they would stand after a
        // partial list and be pushed down as it grows.
        const suggested = isWhole ? starters.filter((starter) => starter.group === section.id) : [];
        if (listed.length + suggested.length === 0) return null;
        const isCards = section.id === "payments";
        const Item = isCards ? VaultCardTile : VaultItemRow;
        const Starter = isCards ? StarterCardTile : StarterRow;
        return (
          <section key={section.id} className={styles.section} aria-label={section.title}>
            {!group && <SectionHeading>{section.title}</SectionHeading>}
            <ul className={isCards ? styles.cards : styles.rows}>
              {listed.map((item) => (
                <li key={item.handle}>
                  <Item id={itemElementId(item.handle)} item={item} onOpen={() => open(item.handle)} />
                </li>
              ))}
              {suggested.map((starter) => (
                <li key={starter.category}>
                  <Starter starter={starter} busy={adding === starter.category} onAdd={() => add(starter)} />
                </li>
              ))}
            </ul>
          </section>
        );
      })}
      {sections.hasMore && more}
    </>
  );
}

/** A vault can hold thousands of logins, and opens at once all the same. */
function withinLimit(limit: number, items: readonly WalletItem[]) {
  // Grouping keeps the order within each section, so items arrive here sorted and stay so.
  const bySection = Map.groupBy(items, sectionOfItem);
  // With a limit of 50 and sections of 30 and 40 items, the first is drawn whole and leaves 20.
  // The second draws 20 of its 40, so `isWhole` is false, later sections are left out, and
  // `hasMore` is true because 70 is more than 50.
  let left = limit;
  const shown = WALLET_SECTIONS.flatMap((section) => {
    if (left <= 0) return [];
    const all = bySection.get(section.id) ?? [];
    const drawn = all.slice(0, left);
    left -= drawn.length;
    return { section, items: drawn, isWhole: drawn.length === all.length };
  });
  return { shown, hasMore: items.length > limit };
}
