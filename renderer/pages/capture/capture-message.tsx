/*
 * Shows the capture window's content while there is no composer to show. CaptureMessage pairs a
 * text with one or two buttons, whose handlers come from the caller, and CaptureLoading puts a
 * loading mark in the same layout.
 */
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./capture.module.css";

/**
 * Leaving out `onRetry` removes the retry button and makes the open button the primary one, so one
 * primary action remains. With it, the open button steps back to tertiary.
 */
type Props = Readonly<{ text: string; onRetry?(): void; onOpen(): void }>;

/** Says why nothing can be written now, and leads to where that can be changed. */
export function CaptureMessage({ text, onRetry, onOpen }: Props) {
  return (
    <div className={styles.message}>
      <Text>{text}</Text>
      <div className={styles.actions}>
        {onRetry && (
          <Button size="large" onClick={onRetry}>
            {rendererCopy["common.action.retry"]}
          </Button>
        )}
        <Button size="large" variant={onRetry ? "tertiary" : "primary"} onClick={onOpen}>
          {rendererCopy["capture.open_vesk"]}
        </Button>
      </div>
    </div>
  );
}

export function CaptureLoading() {
  return (
    <div className={styles.message}>
      <LoadingMark height={32} label={rendererCopy["app.session.loading"]} delayed />
    </div>
  );
}
