import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./retry-notice.module.css";

type Props = Readonly<{
  open: boolean;
  message?: string;
  /** Whoever changed something far above it sees it, too. */
  staysInSight?: boolean;
  retry(): void;
}>;

/** A failure that makes room for itself, and offers to try again. */
export function RetryNotice({
  open,
  message = rendererCopy["common.error.generic.desc"],
  staysInSight = false,
  retry,
}: Props) {
  const action = { label: rendererCopy["common.action.retry"], onClick: retry };
  return (
    <Reveal open={open} gap={SPACING.md} className={staysInSight ? styles.inSight : undefined}>
      <Notice className={styles.notice} action={action}>
        {message}
      </Notice>
    </Reveal>
  );
}
