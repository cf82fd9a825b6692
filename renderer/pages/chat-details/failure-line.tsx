import type { ReactNode } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./failure-line.module.css";

type Props = Readonly<{
  open: boolean;
  /** Between the parts of what it stands in, in pixels. */
  gap: number;
  /** By default it says only that something went wrong. */
  children?: ReactNode;
}>;

/** Says under what the person changed that it didn't work. */
export function FailureLine({ open, gap, children }: Props) {
  return (
    <Reveal open={open} gap={gap} className={styles.line}>
      <div className={styles.content}>
        {children ?? <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>}
      </div>
    </Reveal>
  );
}
