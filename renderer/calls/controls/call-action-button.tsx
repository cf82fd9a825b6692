import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { CallIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./call-action-button.module.css";

type Props = Readonly<{
  label: string;
  /** The person is in the call that the button stands for, or others are. */
  isInCall?: boolean;
  /** The action that a press reports. */
  elementId: "call_start" | "call_join" | "call_restore";
  onClick(): void;
}>;

/** Calls somebody from a conversation's header, or leads to the call that runs. */
export function CallActionButton({ label, isInCall = false, elementId, onClick }: Props) {
  const track = useTrackAction();
  return (
    <IconButton
      label={label}
      variant={isInCall ? "tint" : "glass"}
      className={isInCall ? styles.inCall : undefined}
      onClick={unlessDoubleClick(track(elementId, () => onClick()))}
    >
      <CallIcon size={16} />
    </IconButton>
  );
}
