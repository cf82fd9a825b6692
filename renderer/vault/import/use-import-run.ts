import { useEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { saveSelected, unsavedImport } from "./unsaved-import";

/**
 * Saves what is selected, also after its screen has closed, for as long as the vault is open. What a lock has cut short
 * goes on by itself in an open vault. A failure is told in a toast unless it `isSeen`.
 */
export function useImportRun(wallet: WalletStore, isSeen: boolean): () => Promise<void> {
  const unsaved = unsavedImport(wallet);
  const tellUnseen = useUnseenFailure(isSeen);
  const save = useStableCallback(async () => {
    if (unsaved.getSnapshot()?.busy || (await saveSelected(wallet, NEVER_ABORTED))) return;
    const detail = unsaved.getSnapshot()?.error;
    if (detail) tellUnseen({ message: rendererCopy["wallet.import.title"], detail });
  });

  const isUnlocked = useStorePart(wallet, ({ unlocked }) => unlocked);
  const isCutShort = useStorePart(unsaved, (state) => state?.isCutShort === true);
  useEffect(() => {
    if (isUnlocked && isCutShort) void save();
  }, [isUnlocked, isCutShort, save]);
  return save;
}
