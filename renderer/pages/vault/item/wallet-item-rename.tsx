import { type ReactNode, useState } from "react";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { isLifetimeAlive } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MAX_NICKNAME_LENGTH } from "@/renderer/vault/form/save-plan";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { useWalletAction } from "@/renderer/vault/kit/use-wallet-action";
import { VaultPage } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

type Props = Readonly<{
  wallet: WalletStore;
  item: WalletItem;
  title: string;
  onClose(): void;
  /** Above the form. */
  children: ReactNode;
}>;

export function WalletItemRename({ wallet, item, title, onClose, children }: Props) {
  const { handle } = item;
  const label = item.label.trim();
  const { busy, failed, lifetime, run } = useWalletAction();
  const [name, setName] = useState(label === handle ? "" : label);
  const wanted = name.trim();

  function submit() {
    if (busy || !wanted) return;
    const rename = async () => {
      await wallet.rename(handle, wanted);
      if (isLifetimeAlive(lifetime)) onClose();
    };
    void run(rename, () => rendererCopy["wallet.rename.failed"]);
  }

  return (
    <VaultPage label={rendererCopy["wallet.rename.title"]} dismissible={!busy} onBack={onClose}>
      {children}
      <FormStack onSubmit={submit}>
        <SectionHeading>{rendererCopy["wallet.rename.title"]}</SectionHeading>
        <TextField
          size="regular"
          label={rendererCopy["wallet.rename.name"]}
          placeholder={title}
          autoComplete="off"
          data-1p-ignore
          maxLength={MAX_NICKNAME_LENGTH}
          value={name}
          disabled={busy}
          invalid={failed !== undefined}
          error={failed}
          onValueChange={setName}
        />
        <ButtonRow
          primary={
            <Button type="submit" loading={busy} disabled={!wanted}>
              {rendererCopy["wallet.rename.action"]}
            </Button>
          }
        >
          <Button variant="secondary" disabled={busy} onClick={onClose}>
            {rendererCopy["common.action.cancel"]}
          </Button>
        </ButtonRow>
      </FormStack>
    </VaultPage>
  );
}
