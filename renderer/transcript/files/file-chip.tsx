import type { ReactNode } from "react";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./file-chip.module.css";
import { FILE_KIND_STYLES } from "./file-kinds";
import type { FilePresentation } from "./file-presentation";

export type ChipPhase = "ready" | "inFlight" | "failed";

type Props = Readonly<{
  presentation: FilePresentation;
  phase: ChipPhase;
  /** The accessible name. */
  label: string;
  /** In place of the kind's, while it is ready. */
  glyph?: ReactNode;
  /** The detail keeps its room, for what lies over it. */
  hidesDetail?: boolean;
  onClick?(): void;
}>;

/** A file or a pasted text, in a message or in the composer. It has one size in every phase. */
export function ToolActivityChip({ presentation, phase, label, glyph, hidesDetail = false, onClick }: Props) {
  const { kind, title, badge } = presentation;
  const { Glyph, hue } = FILE_KIND_STYLES[kind];
  const detail = phase === "failed" ? rendererCopy["common.action.retry"] : presentation.detail;
  return (
    <button
      type="button"
      // Its own words name it where they can, for whoever speaks to what they see.
      aria-label={label === title ? undefined : label}
      aria-busy={phase === "inFlight"}
      aria-disabled={!onClick}
      data-phase={phase}
      className={classNames(styles.chip, FOCUS_RINGS.inside)}
      onClick={onClick}
    >
      <span aria-hidden className={styles.kind}>
        <span className={styles.well} style={phase === "failed" ? undefined : { color: hue }}>
          <FadeSwap id={phase}>
            {phase === "ready" && (glyph ?? <Glyph size={16} />)}
            {phase === "inFlight" && <Spinner size={14} className={styles.spinner} />}
            {phase === "failed" && <AlertIcon size={15} />}
          </FadeSwap>
        </span>
        {badge && <span className={styles.badge}>{badge}</span>}
      </span>
      <span className={styles.words}>
        <span className={styles.title} dir="auto">
          {title}
        </span>
        {detail && (
          <span
            aria-hidden
            className={classNames(textLineStyles.line, styles.detail)}
            dir="auto"
            data-hidden={hidesDetail || undefined}
          >
            {detail}
          </span>
        )}
      </span>
    </button>
  );
}
