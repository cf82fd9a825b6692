import { BrandLogo } from "@/renderer/brands/brand-logo";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./password-import.module.css";

type Props = Readonly<{ onClick(): void; disabled?: boolean }>;

/** Offers to bring along the passwords that a browser has. */
export function PasswordImportPrompt({ onClick, disabled }: Props) {
  return (
    <aside className={styles.prompt}>
      <BrandLogo brand="chrome" size={24} />
      <div className={styles.promptWords}>
        <strong>{rendererCopy["wallet.import.prompt_title"]}</strong>
        <span className={styles.detail}>{rendererCopy["wallet.import.prompt_detail"]}</span>
      </div>
      <Button variant="secondary" size="small" disabled={disabled} onClick={() => onClick()}>
        {rendererCopy["wallet.import.prompt_action"]}
      </Button>
    </aside>
  );
}
