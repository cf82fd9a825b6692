import { useRef, useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { KeyIcon } from "@/renderer/design/foundation/icons/icons";
import { DesktopSourceTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { PasswordFileChooser } from "@/renderer/vault/import/password-file-chooser";
import { selectedIn, unsavedImport } from "@/renderer/vault/import/unsaved-import";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { ConnectAction, ConnectionRow } from "./connection-row";
import { importPasswords, type PasswordImportResult } from "./import-passwords";

type Props = Readonly<{ wallet: WalletStore; onImported(): void }>;

/** Brings the person's passwords into their vault, from Chrome where it can be read, or else from a file. */
export function PasswordImportRow({ wallet, onImported }: Props) {
  const track = useTrackAction();
  const lifetime = useLifetimeController();
  const chooser = useRef<HTMLInputElement>(null);
  // What is drawn comes too late for a quick second press.
  const isRunning = useRef(false);
  const [result, setResult] = useState<PasswordImportResult | Readonly<{ kind: "running" }>>();

  async function start(file?: File) {
    if (isRunning.current) return;
    isRunning.current = true;
    setResult({ kind: "running" });
    const outcome = await importPasswords(wallet, file, lifetime.current.signal);
    isRunning.current = false;
    setResult(outcome);
    if (outcome.kind === "imported") onImported();
  }

  const missing = useStore(wallet.missingLogins);
  const unsaved = useStore(unsavedImport(wallet));
  const waiting = selectedIn(unsaved).length;
  const count = waiting || missing;
  const source = wallet.canImportChrome ? "from_chrome" : "from_export";
  return (
    <ConnectionRow
      tile={
        <DesktopSourceTile size={40}>
          <KeyIcon size={22} />
        </DesktopSourceTile>
      }
      name={rendererCopy["wallet.import.title"]}
      detail={
        result?.kind === "imported" ? (
          <>
            {[
              rendererCopy["onboarding.passwords.saved"]({ count: result.saved }),
              result.skipped > 0 && rendererCopy["wallet.import.skipped"]({ count: result.skipped }),
            ]
              .filter(Boolean)
              .join(" · ")}
            {result.mayDeleteFile && (
              <>
                <br />
                {rendererCopy["wallet.import.delete_file"]}
              </>
            )}
          </>
        ) : (
          rendererCopy[`onboarding.passwords.${source}`]
        )
      }
      problem={result?.kind === "failed" ? result.problem : undefined}
      action={
        <>
          <PasswordFileChooser ref={chooser} onChoose={start} />
          <ConnectAction
            name={rendererCopy["wallet.import.title"]}
            label={
              count > 0
                ? rendererCopy["wallet.import.action"]({ count })
                : rendererCopy["wallet.import.prompt_action"]
            }
            onLabel={rendererCopy["onboarding.passwords.imported"]}
            on={result?.kind === "imported"}
            loading={(result?.kind === "running" || unsaved?.busy !== undefined) && !unsaved?.stop}
            cancel={unsaved?.stop}
            onConnect={track("password_import", () =>
              wallet.canImportChrome || waiting > 0 ? void start() : chooser.current?.click(),
            )}
          />
        </>
      }
    />
  );
}
