import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { LockIcon, PublicIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  isPublic: boolean;
  disabled?: boolean;
  /** Asks for the other state. The button follows `isPublic` alone. */
  onChange(isPublic: boolean): void;
}>;

/** Whether everybody in the thread's workspace can find it. */
export function ThreadVisibilityToggle({ isPublic, disabled, onChange }: Props) {
  const track = useTrackAction();
  const Icon = isPublic ? PublicIcon : LockIcon;
  const state = rendererCopy[`thread_settings.visibility.${isPublic ? "public" : "private"}`];
  return (
    <Button
      variant="secondary"
      size="small"
      disabled={disabled}
      // It keeps the focus while what it asked for is saved.
      focusableWhenDisabled
      leading={<Icon size={16} />}
      aria-label={rendererCopy["thread_settings.visibility.label"]({ state })}
      aria-pressed={isPublic}
      onClick={track("thread_visibility", () => onChange(!isPublic), { public: !isPublic })}
    >
      {state}
    </Button>
  );
}
