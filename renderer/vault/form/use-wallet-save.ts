import { useRef, useState } from "react";
import { useDialogBusyHold } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import type { WalletSavePlan } from "./save-plan";

/** What becomes of a form. */
export type WalletFormOutcome = Readonly<{
  /** The values are saved, even if the form has closed meanwhile. */
  onSaved(
    item: WalletItem | undefined,
    confirmationText: string,
    fieldNames: readonly string[],
    nickname: string,
    account: string | undefined,
  ): void;
  /** Only the name was to change, and has. */
  onClose(): void;
  /** Asks for the login's password to be reset. */
  onReset?(account: string | undefined): Promise<void>;
}>;

export type WalletFormSave = Readonly<{
  /** Also once the values are saved, until the form's host closes it. */
  busy: boolean;
  failed: boolean;
  submit(): Promise<void>;
  reset(): Promise<void>;
}>;

type Needs = WalletFormOutcome &
  Readonly<{
    wallet: Pick<WalletStore, "fill" | "rename">;
    handle: string;
    plan: WalletSavePlan;
    clear(): void;
  }>;

export function useWalletSave(needs: Needs): WalletFormSave {
  const { wallet, handle, plan, clear, onSaved, onClose, onReset } = needs;
  const lifetime = useLifetimeController();
  const tellUnseen = useUnseenFailure();
  const holdBusy = useDialogBusyHold();
  const isRunning = useRef(false);
  const [busy, setBusy] = useState(false);
  const [failed, setFailed] = useState(false);

  async function run(task: () => Promise<void>): Promise<boolean> {
    isRunning.current = true;
    setBusy(true);
    setFailed(false);
    const release = holdBusy();
    try {
      await task();
      return true;
    } catch (error) {
      // It may quote what was typed, and so isn't shown.
      setFailed(true);
      tellUnseen({ message: rendererCopy["chat.tool.wallet.failed"], error });
      end();
      return false;
    } finally {
      release();
    }
  }

  function end() {
    isRunning.current = false;
    setBusy(false);
  }

  async function save() {
    const { rename, submitted, submittedNickname, nickname, account } = plan;
    if (rename !== undefined) {
      await wallet.rename(handle, rename);
      clear();
      if (isLifetimeAlive(lifetime)) onClose();
      return;
    }
    const { item, confirmationText } = await wallet.fill(handle, submitted, submittedNickname);
    clear();
    onSaved(item, confirmationText, Object.keys(submitted), nickname.trim(), account);
  }

  return {
    busy,
    failed,
    async submit() {
      if (!isRunning.current && plan.canSave) await run(save);
    },
    async reset() {
      if (!onReset || isRunning.current) return;
      if (!(await run(() => onReset(plan.account)))) return;
      clear();
      end();
    },
  };
}
