import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecretInSight } from "@/renderer/platform/secrets-in-sight";

type Props = Readonly<{ shown: boolean; loading?: boolean; disabled?: boolean; onClick(): void }>;

/** Shows a secret, and hides it again. */
export function RevealToggle({ shown, loading = false, disabled, onClick }: Props) {
  // The system takes a moment to hide the window.
  useSecretInSight(shown || loading);
  return (
    <IconButton
      label={rendererCopy[shown ? "chat.tool.wallet.hide_value" : "chat.tool.wallet.show_value"]}
      variant="tint"
      size="compact"
      {...{ loading, disabled }}
      onClick={() => onClick()}
    >
      <AnimatedIcon icon={shown ? ICON_PLANS.hide : ICON_PLANS.show} size={14} />
    </IconButton>
  );
}
