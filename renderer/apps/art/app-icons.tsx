import type { AppRecord } from "@/renderer/apps/records/app-record";
import { isAppChanging } from "@/renderer/apps/records/app-state";
import { CardOutline } from "@/renderer/design/composites/layout/card-outline";
import styles from "./app-art.module.css";
import { AppArt, AppStatusBadge, PlaceholderArt } from "./app-tile-artwork";

/** A square as wide as its place. */
export function AppTileIcon({ app }: Readonly<{ app?: AppRecord }>) {
  return (
    <span className={styles.icon}>
      {app ? <AppArt app={app} iconSize={28} /> : <PlaceholderArt />}
      {app && <AppStatusBadge app={app} />}
      {app && isAppChanging(app) && <CardOutline width={4} />}
    </span>
  );
}

/** Stands beside the app's title. */
export function AppArtIcon({ app }: Readonly<{ app: AppRecord }>) {
  return (
    <span aria-hidden className={styles.smallIcon}>
      <AppArt app={app} iconSize={14} />
    </span>
  );
}
