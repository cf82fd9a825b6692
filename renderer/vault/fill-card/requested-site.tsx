/*
 * Works out the host to show next to a request's title, and renders it left to right whatever the
 * text around it. A request already titled by its host gets none, so the name doesn't stand there
 * twice.
 */
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { siteHost, walletRequestTitle } from "@/renderer/vault/items/item-texts";
import styles from "./requested-site.module.css";

/** For which site the values are, where the request's title doesn't say it. */
export function siteBesideTitle(request: WalletFillRequest): string | undefined {
  const host = siteHost(request.site);
  return host === walletRequestTitle(request) ? undefined : host;
}

export function RequestedSite({ request }: Readonly<{ request: WalletFillRequest }>) {
  const host = siteBesideTitle(request);
  return (
    host && (
      <span className={styles.site}>
        <bdi dir="ltr">{host}</bdi>
      </span>
    )
  );
}
