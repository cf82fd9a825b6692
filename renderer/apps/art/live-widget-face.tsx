/*
 * Stacks a tile in layers: the widget's picture, then the still artwork with a sign for loading or
 * failure, then the status badge. The phase comes from outside and is only drawn here.
 */
import type { TileWidgetPicture } from "@/renderer/apps/frame/use-tile-widget-picture";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { RetryIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./app-art.module.css";
import { AppStatusBadge, AppTileArtwork } from "./app-tile-artwork";

type Props = Readonly<{ app: AppRecord; widget: TileWidgetPicture }>;

/** An app's tile as it runs, under its still picture until there is something to see. */
export function LiveWidgetFace({ app, widget: { ref, picture, phase } }: Props) {
  // The ref sits on the element that is there in every phase. The artwork stays mounted in "ready"
  // as well, and data-ready is what the styles can tell that phase by. The retry sign has no
  // handler of its own, so a press on it goes up to whatever holds the tile.
  return (
    <span ref={ref} className={styles.live}>
      {picture && <img src={picture} alt="" draggable={false} className={styles.picture} />}
      <span className={styles.overlay} data-ready={phase === "ready" || undefined}>
        <AppTileArtwork app={app} />
        {phase === "loading" && <span aria-hidden className={styles.sweep} />}
        {phase === "failed" && (
          <span className={styles.retry}>
            <RetryIcon size={16} />
            {rendererCopy["miniapp.action.retry"]}
          </span>
        )}
      </span>
      <AppStatusBadge app={app} />
    </span>
  );
}
