/*
 * Draws an app in two places: as a square tile with its live widget, and as a small icon beside
 * its title. The artwork itself comes from the neighbouring modules.
 */
import type { TileWidgetPicture } from "@/renderer/apps/frame/use-tile-widget-picture";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { isAppChanging } from "@/renderer/apps/records/app-state";
import { CardOutline } from "@/renderer/design/composites/layout/card-outline";
import styles from "./app-art.module.css";
import { AppArt, PlaceholderArt } from "./app-tile-artwork";
import { LiveWidgetFace } from "./live-widget-face";

type TileIconProps = Readonly<{ app?: AppRecord; widget: TileWidgetPicture }>;

/** A square as wide as its place. */
export function AppTileIcon({ app, widget }: TileIconProps) {
  // Without a record there is nothing to run, so the placeholder stands in and no outline is
  // drawn. With one, the outline lies beside the face for as long as the app is changing.
  return (
    <span className={styles.icon}>
      {app ? <LiveWidgetFace {...{ app, widget }} /> : <PlaceholderArt />}
      {app && isAppChanging(app) && <CardOutline width={4} />}
    </span>
  );
}

/** Stands beside the app's title. */
export function AppArtIcon({ app }: Readonly<{ app: AppRecord }>) {
  // Hidden from screen readers, for the title beside it already names the app.
  return (
    <span aria-hidden className={styles.smallIcon}>
      <AppArt app={app} iconSize={14} />
    </span>
  );
}
