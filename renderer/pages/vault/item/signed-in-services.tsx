/*
 * Lists the entries that `walletSignedInEntries` reads from an item, one row each, or a
 * description in their place when there are none.
 */
import { SiteIcon } from "@/renderer/cards/kit/site-icon";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { BrowserIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { siteHost, walletSignedInEntries } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";

/** Where the assistant’s browser stays signed in. */
export function SignedInServices({ item }: Readonly<{ item: WalletItem }>) {
  const entries = walletSignedInEntries(item);
  const title = rendererCopy["wallet.signed_in.title"];
  if (entries.length === 0) {
    return <OptionGroup title={title} description={rendererCopy["wallet.signed_in.empty"]} />;
  }
  // Each entry serves as its own key, so entries must be unique within an item. `siteHost` may
  // find no host in an entry, such as a plain service name, which is why a browser icon goes along
  // as the fallback.
  return (
    <OptionGroup title={title}>
      {entries.map((entry) => (
        <Row
          key={entry}
          leading={<SiteIcon host={siteHost(entry) ?? ""} size={20} fallback={<BrowserIcon size={16} />} />}
          title={entry}
        />
      ))}
    </OptionGroup>
  );
}
