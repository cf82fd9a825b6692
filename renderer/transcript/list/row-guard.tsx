/*
 * Catches a render error below it and draws a notice line in place of the row's content until
 * another row object arrives.
 */
import { Component, type ReactNode } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { NoticeLine } from "@/renderer/transcript/notices/notice-line";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { FocusableLine } from "./row-content";
import styles from "./transcript-list.module.css";

type Props = Readonly<{ row: TranscriptRow; children: ReactNode }>;
type State = Readonly<{ row?: TranscriptRow; hasFailed: boolean }>;

/** Keeps a failure inside its row, and tries again when the row changes. React reports the error to the page's root. */
export class RowGuard extends Component<Props, State> {
  override state: State = { hasFailed: false };

  /**
   * React calls this before every render, also the one after an error. The row is then still the
   * same object, so null keeps `hasFailed`. A new object clears it, even under the same key, and
   * the children get another try.
   */
  static getDerivedStateFromProps({ row }: Props, state: State): State | null {
    return row === state.row ? null : { row, hasFailed: false };
  }

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <div className={styles.failure}>
        <FocusableLine>
          <NoticeLine text={rendererCopy["chat.unsupported.title"]} />
        </FocusableLine>
      </div>
    );
  }
}
