import { useEffect, useRef } from "react";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { BrowserIcon, FileIcon } from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { VaultPage } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { LeftOutLogins } from "./left-out-logins";
import { PasswordFileChooser } from "./password-file-chooser";
import styles from "./password-import.module.css";
import { PasswordImportReview } from "./password-import-review";
import { type PasswordImportModel, usePasswordImport } from "./use-password-import";

const ICON_PX = 18;

type Props = Readonly<{
  wallet: WalletStore;
  /** Saves what is selected. It belongs to the screen around this one, which outlasts a lock. */
  run(): Promise<void>;
  onBack(): void;
}>;

/** Brings logins into the vault, from Chrome or from a file that a browser or a password manager exports. */
export function PasswordImport({ wallet, run, onBack }: Props) {
  const passwords = usePasswordImport(wallet, run);
  const { entries, busy, error } = passwords;
  const isIncomplete = useStore(wallet.missingLogins) > 0;
  const { canImportChrome } = wallet;
  const track = useTrackAction();
  const chooseChrome = track("password_import_chrome", () => passwords.choose("chrome"));

  const begin = useStableCallback(() => {
    if (canImportChrome && !entries && !error) chooseChrome();
  });
  useEffect(() => {
    // Not at once, so that a screen which closes in the same moment asks for nothing.
    const start = setTimeout(begin);
    return () => clearTimeout(start);
  }, [begin]);

  function leave() {
    passwords.close();
    onBack();
  }

  return (
    <VaultPage label={rendererCopy["wallet.import.title"]} onBack={leave}>
      <PageHeader intro={rendererCopy["wallet.import.description"]}>
        {rendererCopy["wallet.import.title"]}
      </PageHeader>
      <PasswordImportSources
        {...{ busy, canImportChrome }}
        onChrome={chooseChrome}
        onFile={(file) => passwords.choose(file)}
      />
      <ValidationMessage>
        {!entries && !busy && (error ?? (isIncomplete && rendererCopy["wallet.import.failed"]))}
      </ValidationMessage>
      {!entries && <LeftOutLogins logins={passwords.leftOut} />}
      <PasswordImportHelp />
      <Text tone="tertiary">{rendererCopy["wallet.import.privacy"]}</Text>
      {entries && <PasswordImportReview {...{ passwords, entries }} onLeave={leave} />}
    </VaultPage>
  );
}

type SourcesProps = Readonly<{
  busy: PasswordImportModel["busy"];
  canImportChrome: boolean;
  onChrome(): void;
  onFile(file: File): void;
}>;

function PasswordImportSources({ busy, canImportChrome, onChrome, onFile }: SourcesProps) {
  const track = useTrackAction();
  const input = useRef<HTMLInputElement>(null);

  return (
    <>
      <OptionGroup>
        {canImportChrome && (
          <Row
            title={rendererCopy["wallet.import.chrome_direct"]}
            leading={<BrowserIcon size={ICON_PX} />}
            busy={busy === "chrome"}
            spinsInFront
            disabled={busy !== undefined}
            onClick={onChrome}
          />
        )}
        <Row
          title={rendererCopy["wallet.import.choose"]}
          leading={<FileIcon size={ICON_PX} />}
          busy={busy === "file"}
          spinsInFront
          disabled={busy !== undefined}
          onClick={track("password_import_file", () => input.current?.click())}
        />
      </OptionGroup>
      <PasswordFileChooser ref={input} onChoose={onFile} />
    </>
  );
}

function PasswordImportHelp() {
  return (
    <Disclosure summary={rendererCopy["wallet.import.help"]}>
      <Stack gap="xs" className={styles.help}>
        {(["chrome", "apple", "onepassword"] as const).map((source) => (
          <Text key={source} tone="tertiary">
            {rendererCopy[`wallet.import.${source}`]}
          </Text>
        ))}
      </Stack>
    </Disclosure>
  );
}
