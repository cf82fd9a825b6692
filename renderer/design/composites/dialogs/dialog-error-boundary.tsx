/*
 * Catches an error thrown while a surface's content renders and shows a message with a retry in
 * its place. The boundary keeps a single flag: the error sets it, and the retry clears it so that
 * the content renders again. The message takes its buttons from the surrounding
 * `DialogFrameContext`.
 */
import { Component, type ReactNode, use } from "react";
import { createPortal } from "react-dom";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { DialogFrameContext } from "./dialog-frame-context";
import styles from "./dialog-parts.module.css";
import { TitleBlock } from "./title-block";

type Props = Readonly<{
  /** Where the error state goes, if not where the boundary stands. */
  container?: HTMLElement;
  children?: ReactNode;
}>;

/** Keeps a failure of a surface's content inside it. React reports the error to the page's root. */
export class DialogErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  /**
   * React calls this when something below throws while rendering, and renders again with the flag
   * set.
   */
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override render() {
    const { container, children } = this.props;
    if (!this.state.hasFailed) return children;
    // The failed content was unmounted, so a retry mounts it anew with fresh state. If it throws
    // again, the message comes back.
    const failure = <DialogErrorState onRetry={() => this.setState({ hasFailed: false })} />;
    return container ? createPortal(failure, container) : failure;
  }
}

function DialogErrorState({ onRetry }: Readonly<{ onRetry(): void }>) {
  // Context follows the React tree, not the DOM, so this is the boundary's own frame even when the
  // message is drawn into `container`. A page of a stack has `isDialog` false and gets the retry
  // alone.
  const { isDialog, close } = use(DialogFrameContext);
  const track = useTrackAction();
  const retry = (
    <Button onClick={track("retry", () => onRetry())}>{rendererCopy["common.action.retry"]}</Button>
  );
  const actions = isDialog ? (
    <ButtonRow primary={retry}>
      <Button variant="secondary" onClick={track("close", () => close())}>
        {rendererCopy["common.action.close"]}
      </Button>
    </ButtonRow>
  ) : (
    retry
  );
  return (
    <div className={styles.errorState}>
      <TitleBlock icon={AlertIcon} actions={actions}>
        {rendererCopy["common.error.generic.desc"]}
      </TitleBlock>
    </div>
  );
}
