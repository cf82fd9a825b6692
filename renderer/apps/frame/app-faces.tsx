/*
 * Draws what stands in for a running app: its last screenshot once that has loaded, a spinner
 * while it loads, and otherwise the app's status in words, as a notice if the app has failed.
 */
import type { AppRecord } from "@/renderer/apps/records/app-record";
import {
  appStatusLabel,
  currentScreenshots,
  hasAppFailed,
  isAppChanging,
} from "@/renderer/apps/records/app-state";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import styles from "./app-panel-body.module.css";

type Props = Readonly<{ app: AppRecord }>;

/** An app as it last looked. */
export function AppScreenshotFace({ app }: Props) {
  const address = currentScreenshots(app)?.fullUrl;
  const { objectUrl, isFailed, fail } = useMediaObjectUrl(address);
  if (objectUrl) {
    return (
      <img
        src={objectUrl}
        alt=""
        draggable={false}
        className={styles.picture}
        style={{ backgroundImage: `url("${objectUrl}")` }}
        onError={fail}
      />
    );
  }
  // Without an address there is nothing to wait for, so the status takes the spinner's place, as
  // it does after a failed load.
  if (!address || isFailed) return <AppStatusFace app={app} />;
  return (
    <div className={styles.status}>
      <Spinner />
    </div>
  );
}

function AppStatusFace({ app }: Props) {
  const label = appStatusLabel(app);
  if (hasAppFailed(app)) {
    return (
      <div className={styles.status}>
        <Notice>{label}</Notice>
      </div>
    );
  }
  // Only the label of a change under way shimmers; any other stands still.
  return (
    <div className={styles.status}>{isAppChanging(app) ? <ShimmerText>{label}</ShimmerText> : label}</div>
  );
}
