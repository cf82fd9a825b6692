/*
 * Draws one setup session as a sheet whose body, buttons and alert follow from the session's
 * snapshot. The session starts on mount and moves from connecting to waiting, and from there to
 * connected or failed; handlers here only call the session, and the store brings the new state
 * back. Only the typed code and the question whether to disconnect are kept in the component.
 * Closing disposes the session even though the component may stay mounted, so a closed dialog
 * can't be opened again with the same session.
 */
import { useEffect, useState } from "react";
import type { ConnectorSetupEntry } from "@/renderer/connectors/connector-setup";
import {
  type ConnectorSetupSnapshot,
  createConnectorSetupSession,
} from "@/renderer/connectors/connector-setup-session";
import type { ConnectorSetupsApi } from "@/renderer/connectors/connector-setups-api";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { useDisposal } from "@/renderer/design/foundation/hooks/use-disposal";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { useStore } from "@/renderer/platform/state/use-store";
import styles from "./connector-setup-dialog.module.css";

type Props = Readonly<{
  open: boolean;
  api: ConnectorSetupsApi;
  connector: ConnectorSetupEntry;
  threadId: string | undefined;
  reservePresenter(): OAuthPresenter;
  onClose(): void;
}>;

/**
 * Sets up a connector with a code, from its opening on. Each opening needs a dialog of its own. A step takes away what
 * had the focus in the one before, and so brings what takes it next.
 */
export function ConnectorSetupDialog(props: Props) {
  const { open, api, connector, threadId, reservePresenter } = props;
  const { title } = connector;
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure(open);
  // Created once per mount. Later changes to `api`, `connector` or `threadId` don't reach the
  // session, which is why each opening needs a fresh mount.
  const [session] = useState(() => createConnectorSetupSession(api, connector, threadId));
  const snapshot = useStore(session);
  const { connected, busy, failed, progress } = snapshot;
  const [code, setCode] = useState("");
  const [isAsking, setAsking] = useState(false);
  const stillConnected = rendererCopy["connected_accounts.error.disconnect"]({ provider: title });
  // True only when `progress` exists, which lets the markup below read `progress.acceptsCode`
  // behind this check.
  const isWaiting = !connected && !failed && progress?.status === "waiting";
  // Does nothing once the dialog is closed. A disconnect that finishes after the person has left
  // would otherwise call `onClose` a second time, and the list would be read again.
  const close = useStableCallback(() => open && props.onClose());

  useEffect(() => void session.start(), [session]);
  // The dialog stays mounted with `open` false, so closing has to end the session here and not
  // wait for an unmount. `dispose` can therefore be called more than once, and it is passed on
  // below without its object.
  useEffect(() => (open ? undefined : session.dispose()), [session, open]);
  useDisposal(session.dispose);

  async function openSignIn() {
    // Reserved before the first await, while the click is still being handled. Browsers may block
    // a window that is opened after a pause, and the clipboard write is such a pause.
    const presenter = reservePresenter();
    // Whoever can't paste it can still read it.
    if (progress?.userCode) await navigator.clipboard.writeText(progress.userCode).catch(() => {});
    await session.open(presenter);
  }

  function submit() {
    // Empties the field at once, so a refused code isn't there for the next try. `code` in this
    // render keeps the typed text, so the session still receives it.
    setCode("");
    void session.submit(code);
  }

  function retry() {
    setCode("");
    void session.start();
  }

  async function disconnect() {
    // Closes only on success. On failure the person is told through a notice as well, since the
    // dialog with its own alert may be gone by then.
    if (await session.disconnect()) close();
    else tellUnseen({ message: stillConnected });
  }

  // At most one control asks for focus in each state: Done when connected, the retry button after
  // a failed setup, the code field when a code is accepted, and otherwise the sign-in button. A
  // new state needs one too, or focus is lost when the previous control disappears.
  return (
    <AnalyticsScreen name="ConnectorSetup" isReported={open}>
      <Sheet
        open={open}
        onOpenChange={close}
        title={title}
        description={connector.summary}
        closeLabel={rendererCopy["common.action.cancel"]}
        isFilledIn={isWaiting && progress.acceptsCode}
        unsaved={isWaiting && code.trim() !== ""}
        alert={
          failed && (
            <ValidationMessage>
              {connected ? stillConnected : rendererCopy["connectors.setup.ended"]}
            </ValidationMessage>
          )
        }
        leading={
          connected && (
            <Button
              variant="tertiary"
              destructive
              disabled={busy}
              onClick={track("disconnect_account", () => setAsking(true))}
            >
              {rendererCopy["gmail.accounts.action.disconnect"]}
            </Button>
          )
        }
        actions={
          <>
            {isWaiting && (
              <Button
                autoFocus={!progress.acceptsCode}
                variant="secondary"
                disabled={busy}
                onClick={unlessDoubleClick(track("open_sign_in", openSignIn))}
              >
                {progress.userCode
                  ? rendererCopy["connectors.setup.copy_continue"]
                  : rendererCopy["connectors.setup.sign_in"]}
              </Button>
            )}
            {failed && !connected && (
              <Button autoFocus variant="secondary" disabled={busy} onClick={track("retry", retry)}>
                {rendererCopy["common.action.retry"]}
              </Button>
            )}
          </>
        }
        primary={
          (connected && (
            <Button autoFocus onClick={close}>
              {rendererCopy["common.action.done"]}
            </Button>
          )) ||
          (isWaiting && progress.acceptsCode && (
            <Button disabled={busy || !code.trim()} onClick={track("submit_code", submit)}>
              {rendererCopy["connectors.setup.finish"]}
            </Button>
          ))
        }
      >
        <ConnectorSetupBody
          snapshot={snapshot}
          code={code}
          onCodeChange={setCode}
          onSubmit={track("submit_code", submit)}
        />
      </Sheet>
      <ConfirmDialog
        open={isAsking && open}
        onOpenChange={setAsking}
        title={rendererCopy["connected_accounts.dialog.disconnect_title"]({ provider: title })}
        description={title}
        confirmLabel={rendererCopy["gmail.accounts.action.disconnect"]}
        onConfirm={disconnect}
      />
    </AnalyticsScreen>
  );
}

type BodyProps = Readonly<{
  snapshot: ConnectorSetupSnapshot;
  code: string;
  onCodeChange(code: string): void;
  onSubmit(): void;
}>;

/**
 * Chooses the sheet's content by the first state that applies. `connected` comes before `failed`,
 * because a failed disconnect can leave both true: the body then still says connected, and the
 * sheet's alert tells of the failure.
 */
function ConnectorSetupBody({ snapshot, code, onCodeChange, onSubmit }: BodyProps) {
  const { connected, busy, failed, progress } = snapshot;
  if (connected) return <p className={styles.text}>{rendererCopy["connectors.status.connected"]}</p>;
  // The sheet's alert already says what happened.
  if (failed) return null;
  // Also covers the time before the first answer, when `progress` is undefined.
  if (progress?.status !== "waiting") {
    return (
      <p className={styles.text} role="status">
        <Spinner size={16} />
        {rendererCopy["connectors.status.connecting"]}
      </p>
    );
  }
  // The two parts are independent: a service can show a code to enter elsewhere, ask for one to be
  // pasted here, do both, or do neither and leave only the sign-in button.
  return (
    <>
      {progress.userCode && (
        <figure data-dd-privacy="hidden" className={styles.code}>
          <output>{progress.userCode}</output>
          <figcaption>{rendererCopy["connectors.setup.device_code"]}</figcaption>
        </figure>
      )}
      {progress.acceptsCode && (
        <FormStack
          data-dd-privacy="hidden"
          onSubmit={() => {
            // Enter submits the form without going through the finish button, so the check that
            // disables that button for a blank code is needed here too.
            if (code.trim()) onSubmit();
          }}
        >
          <TextField
            autoFocus
            size="regular"
            type="password"
            label={rendererCopy["connectors.setup.code"]}
            hint={rendererCopy["connectors.setup.return_code"]}
            autoComplete="off"
            spellCheck={false}
            disabled={busy}
            value={code}
            onValueChange={onCodeChange}
          />
        </FormStack>
      )}
    </>
  );
}
