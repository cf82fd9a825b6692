import { BrandLogo } from "@/renderer/brands/brand-logo";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import styles from "./password-import.module.css";
import { tallyText } from "./tally-text";
import { isFileDone, NOTHING_READ, unsavedImport } from "./unsaved-import";

type Props = Readonly<{ wallet: WalletStore; onClick(): void; disabled?: boolean }>;

/** Offers to bring along the passwords that a browser has, and says how far an import is that runs or has stopped. */
export function PasswordImportPrompt({ wallet, onClick, disabled }: Props) {
  const unsaved = unsavedImport(wallet);
  const state = useStore(unsaved) ?? NOTHING_READ;
  const { busy, counts, entries, leftOut, error } = state;
  const missing = useStore(wallet.missingLogins);
  const isSaving = busy === "save";

  function begin() {
    // Why an earlier try has failed, days ago perhaps, is no answer to this one.
    if (error && !busy && !entries && leftOut.length === 0) unsaved.set(undefined);
    onClick();
  }

  return (
    <aside className={styles.prompt}>
      <BrandLogo brand="chrome" size={24} />
      <div className={styles.promptWords}>
        <strong>{rendererCopy["wallet.import.prompt_title"]}</strong>
        <span className={styles.detail}>
          {(isSaving && tallyText(counts)) ||
            error ||
            rendererCopy[isFileDone(state) ? "wallet.import.delete_file" : "wallet.import.prompt_detail"]}
        </span>
      </div>
      <Button variant="secondary" size="small" disabled={disabled} onClick={begin}>
        {missing > 0 && !isSaving
          ? rendererCopy["wallet.import.action"]({ count: missing })
          : rendererCopy["wallet.import.prompt_action"]}
      </Button>
    </aside>
  );
}
