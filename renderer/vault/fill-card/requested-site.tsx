import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { siteHost } from "@/renderer/vault/items/item-texts";
import styles from "./requested-site.module.css";

/** For which site the values are. What a request is called doesn't tell. */
export function RequestedSite({ request: { site } }: Readonly<{ request: Pick<WalletFillRequest, "site"> }>) {
  const host = siteHost(site);
  return (
    host && (
      <span className={styles.site}>
        <bdi dir="ltr">{host}</bdi>
      </span>
    )
  );
}
