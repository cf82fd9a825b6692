import { useState } from "react";
import type { ReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import type { TypedFormDraft } from "@/renderer/vault/form/form-draft";
import { useWalletForm } from "@/renderer/vault/form/use-wallet-form";
import type { WalletFormOutcome } from "@/renderer/vault/form/use-wallet-save";
import {
  WalletForm,
  WalletFormFields,
  WalletFormSaveButton,
  WalletFormStatus,
} from "@/renderer/vault/form/wallet-form";
import { PasswordImport } from "@/renderer/vault/import/password-import";
import { PasswordImportPrompt } from "@/renderer/vault/import/password-import-prompt";
import { unsavedImport } from "@/renderer/vault/import/unsaved-import";
import { useImportRun } from "@/renderer/vault/import/use-import-run";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { siteHost, walletRequestTitle } from "@/renderer/vault/items/item-texts";
import type { WalletCategory } from "@/renderer/vault/items/wallet-item";
import { VaultHeader } from "@/renderer/vault/kit/vault-header";
import { WalletSiteIcon } from "@/renderer/vault/kit/wallet-item-icon";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { RequestedSite } from "./requested-site";

type Props = Required<WalletFormOutcome> &
  Readonly<{
    wallet: WalletStore;
    request: WalletFillRequest;
    unsaved: UnsavedForm<TypedFormDraft>;
    /** Of the request, as the person has read it. */
    terms: ReadTerms;
    /** Of the item, as far as the request tells. */
    category: WalletCategory | undefined;
  }>;

/** Where the person types what the assistant lacks. */
export function WalletFillForm(props: Props) {
  const { wallet, request, category, terms } = props;
  const model = useWalletForm(props);
  const ifRead = (act: () => Promise<void>) => async () => {
    if (terms.holds()) await act();
  };
  const { submit, reset } = model.save;
  const form = { ...model, save: { ...model.save, submit: ifRead(submit), reset: ifRead(reset) } };
  const track = useTrackAction();
  const [isImporting, setImporting] = useState(false);
  const [isAsking, setAsking] = useState(false);
  const runImport = useImportRun(wallet, isImporting);
  const hasImport = useStorePart(unsavedImport(wallet), (state) => state?.entries !== undefined);
  const hasImported = useStorePart(wallet, ({ imported }) => imported) && !hasImport;
  const offersImport = !hasImported && wallet.available && category === "login";
  return (
    <>
      <WalletFillHeader {...{ request, category }} card={form.shownCard} />
      {offersImport && (
        // The focus starts in the form, where Enter can't begin an import.
        <div data-dialog-actions>
          <PasswordImportPrompt
            wallet={wallet}
            disabled={form.disabled}
            onClick={track("password_import", () => setImporting(true))}
          />
        </div>
      )}
      {isImporting && <PasswordImport wallet={wallet} run={runImport} onBack={() => setImporting(false)} />}
      <WalletForm form={form} autoComplete="on">
        <WalletFormFields form={form} autofill />
        {terms.notice && <Notice>{terms.notice}</Notice>}
        <WalletFormStatus form={form} />
        <ButtonRow
          leading={
            form.traits.resettable && (
              <Button variant="tertiary" disabled={form.save.busy} onClick={() => setAsking(terms.holds())}>
                {rendererCopy["vault.reset_password"]}
              </Button>
            )
          }
          primary={<WalletFormSaveButton form={form} />}
        />
      </WalletForm>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        colorScheme="dark"
        title={rendererCopy["vault.reset_password"]}
        description={rendererCopy["chat.tool.wallet.reset_message"]({
          label: siteHost(request.site) ?? walletRequestTitle(request),
        })}
        confirmLabel={rendererCopy["common.action.send"]}
        destructive={false}
        onConfirm={() => void form.save.reset()}
      />
    </>
  );
}

type HeaderProps = Pick<Props, "request" | "category"> & Readonly<{ card: CardMetadata | undefined }>;

function WalletFillHeader({ request, category, card }: HeaderProps) {
  return (
    <VaultHeader
      card={card}
      icon={<WalletSiteIcon {...{ request, category }} size={28} />}
      eyebrow={rendererCopy["vault.title"]}
      title={walletRequestTitle(request)}
    >
      <RequestedSite request={request} />
      <Text>{rendererCopy["chat.tool.wallet.subtitle"]}</Text>
    </VaultHeader>
  );
}
