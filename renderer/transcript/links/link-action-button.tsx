/*
 * Draws the button for a link preview's action and, separately, makes the handler that can be
 * passed to it as `onClick`.
 */
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./link-card.module.css";
import type { PreviewAction } from "./preview-facts";

/**
 * Props of the caller come after the defaults and replace them, `className` included. The label
 * can't be replaced this way, as children written in JSX win over spread ones.
 */
export function LinkActionButton({ action, ...button }: ButtonProps & Readonly<{ action: PreviewAction }>) {
  return (
    <Button variant="secondary" size="small" className={styles.action} {...button}>
      {rendererCopy[`chat.link_card.action.${action}`]}
    </Button>
  );
}

/** A handler that reports the preview's action and then does it. */
export function useLinkAction({ provider }: LinkPreview, action: PreviewAction, run: () => void): () => void {
  // Without a provider the report has no such key at all.
  return useTrackAction()("message_link_action", run, { action, ...(provider && { provider }) });
}
