/*
 * Shows an app by the square picture among its current screenshots, and chooses what stands in
 * without one. The tile, the badge and the small icon read the picture through the same hook but
 * fall back differently: to words, to nothing and to a placeholder sign.
 */
import type { AppRecord } from "@/renderer/apps/records/app-record";
import {
  appDisplayTitle,
  appSecondaryLine,
  appStatusLabel,
  currentScreenshots,
  hasAppFailed,
  isAppChanging,
} from "@/renderer/apps/records/app-state";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import styles from "./app-art.module.css";

/** An app as it last looked, or in words where there is no picture of it. It fills the tile that holds it. */
export function AppTileArtwork({ app }: Readonly<{ app: AppRecord }>) {
  // A failed picture gives words; one that has no object URL yet and hasn't failed gives the
  // placeholder, through SquarePicture.
  const picture = useSquarePicture(app);
  if (picture.isFailed) return <AppWords app={app} />;
  return <SquarePicture picture={picture} />;
}

/** What is going on with the app, over its picture. */
export function AppStatusBadge({ app }: Readonly<{ app: AppRecord }>) {
  const { objectUrl } = useSquarePicture(app);
  const line = appSecondaryLine(app);
  // Without a picture there is no badge: where the tile has fallen back to words, these already
  // tell the status.
  if (!line || !objectUrl) return null;
  return (
    <span className={styles.badge} data-failed={hasAppFailed(app) || undefined}>
      {line}
    </span>
  );
}

/** The app's picture, or a sign where there is none. */
export function AppArt({ app, iconSize }: Readonly<{ app: AppRecord; iconSize: number }>) {
  const picture = useSquarePicture(app);
  if (picture.isFailed) return <PlaceholderArt iconSize={iconSize} />;
  return <SquarePicture picture={picture} iconSize={iconSize} />;
}

/**
 * The 28 also applies when iconSize is passed on as undefined, which is what happens for the tile.
 */
export function PlaceholderArt({ iconSize = 28 }: Readonly<{ iconSize?: number }>) {
  return (
    <span aria-hidden className={styles.placeholder}>
      <WidgetsIcon size={iconSize} />
    </span>
  );
}

/**
 * An app may have no screenshots, and the media hook is then called with undefined. It must still
 * be called, as hooks have to run in the same order at each render.
 */
function useSquarePicture(app: AppRecord) {
  return useMediaObjectUrl(currentScreenshots(app)?.squareUrl);
}

type SquarePictureProps = Readonly<{ picture: ReturnType<typeof useSquarePicture>; iconSize?: number }>;

/**
 * An image that the browser can't show is reported through fail to the hook that gave its address.
 * The empty alt marks the picture as decoration.
 */
function SquarePicture({ picture: { objectUrl, fail }, iconSize }: SquarePictureProps) {
  if (!objectUrl) return <PlaceholderArt iconSize={iconSize} />;
  return <img src={objectUrl} alt="" draggable={false} className={styles.picture} onError={fail} />;
}

/**
 * Failure wins over change: an app that is both gets the plain failed status and no shimmer. The
 * undefined leaves data-failed off, where false would be written out as "false" and still match a
 * selector for the attribute.
 */
function AppWords({ app }: Readonly<{ app: AppRecord }>) {
  const isFailed = hasAppFailed(app);
  const status = appStatusLabel(app);
  return (
    <span className={classNames(styles.words, styles.ground)}>
      <span dir="auto" className={styles.title}>
        {appDisplayTitle(app)}
      </span>{" "}
      {isAppChanging(app) && !isFailed ? (
        <ShimmerText className={styles.status}>{status}</ShimmerText>
      ) : (
        <span className={styles.status} data-failed={isFailed || undefined}>
          {status}
        </span>
      )}
    </span>
  );
}
