/*
 * A small secondary button for the cards that share something from a device, with its press passed
 * through the analytics.
 */
import type { ReactNode } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";

type Props = Readonly<{
  /**
   * Blocks the press and adds the loading mark. The button can still be focused, so keyboard users
   * don't lose their place when a share starts.
   */
  isBusy: boolean;
  /** What the press is called in the analytics. */
  element: string;
  onPress(): void;
  children: ReactNode;
}>;

export function DeviceShareButton({ isBusy, element, onPress, children }: Props) {
  const track = useTrackAction();
  return (
    <Button
      variant="secondary"
      size="small"
      className={ARRIVAL_STYLES.read}
      disabled={isBusy}
      focusableWhenDisabled
      leading={isBusy && <LoadingMark height={14} />}
      onClick={track(element, onPress)}
    >
      {children}
    </Button>
  );
}
