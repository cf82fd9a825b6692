/*
 * Holds the secondary button that copies the prompt once more, and the copy icon that the step
 * also uses. The label follows `recopied` and returns when that flag drops, while `recopies` only
 * counts up.
 */
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./assistant-import.module.css";

type Props = Readonly<{ recopied: boolean; recopies: number; disabled: boolean; onCopy(): void }>;

/**
 * The count is the key of the light, so each further copy mounts a fresh span and a CSS animation
 * on it starts over. At 0 there is no light.
 */
export function CopyAgainButton({ recopied, recopies, disabled, onCopy }: Props) {
  return (
    <Button
      variant="secondary"
      size="large"
      disabled={disabled}
      className={styles.copyAgain}
      onClick={onCopy}
    >
      <AnimatedText aria-live="polite">
        {rendererCopy[recopied ? "assistant_import.copied" : "assistant_import.action.copy_again"]}
      </AnimatedText>
      {recopies > 0 && <span key={recopies} aria-hidden className={styles.light} />}
    </Button>
  );
}

export function CopyGlyph({ size, checked = false }: Readonly<{ size: number; checked?: boolean }>) {
  return <AnimatedIcon size={size} icon={checked ? ICON_PLANS.copied : ICON_PLANS.copy} />;
}
