/*
 * Shows a title over a shimmering status line. There is no app record here, so the title helper
 * that recorded apps use gets an object with the title alone.
 */
import { appDisplayTitle } from "@/renderer/apps/records/app-state";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./app-art.module.css";

/** An app that the assistant has only begun. */
export function CreatingTileFace({ title }: Readonly<{ title: string }>) {
  return (
    <span className={styles.words}>
      <span dir="auto" className={styles.title}>
        {appDisplayTitle({ title })}
      </span>
      <ShimmerText className={styles.status}>{rendererCopy["miniapp.status.ready_soon"]}</ShimmerText>
    </span>
  );
}
