/*
 * Shows the backup address as one row whose detail and button follow the status, and opens a
 * dialog to add an address or a question before removing it. The status belongs to the parent:
 * adding and removing go through its callbacks, and the row changes once a new status comes in.
 * One piece of state says which dialog is open, so the two exclude each other. Adding is left to
 * its dialog, while the removal runs here and tells its failure through the section.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { Row } from "@/renderer/design/composites/fields/row";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { MailIcon } from "@/renderer/design/foundation/icons/icons";
import type { SectionFailure } from "@/renderer/design/foundation/notices/use-section-failure";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SentCode } from "@/renderer/platform/security/account-security";
import { describeAccountSecurityError } from "@/renderer/platform/security/security-texts";
import { AddBackupEmailDialog } from "./add-backup-email-dialog";

const log = createLogger("settings");

/**
 * The callbacks reject when they fail. None returns the new status; it has to arrive as a prop.
 */
export type BackupEmailManagement = Readonly<{
  status: BackupEmailStatus;
  retry(): void;
  sendCode(email: string): Promise<SentCode>;
  /** Afterwards the status has the new hint. */
  add(email: string, code: string): Promise<void>;
  remove(): Promise<void>;
}>;

export type BackupEmailStatus = Readonly<
  /** Without a hint there is no backup address. */
  { kind: "known"; hint: string | undefined } | { kind: "checking" | "unavailable" | "not-offered" }
>;

type Props = Readonly<{
  management: BackupEmailManagement;
  failure: SectionFailure;
  /** A change takes the button away that it began with. */
  finalFocus(): HTMLElement | null;
}>;

/** The address with which the person can confirm who they are when their usual one is out of reach. */
export function BackupEmailBlock({ management, failure, finalFocus }: Props) {
  const { status, retry, sendCode, add, remove } = management;
  const track = useTrackAction();
  const [dialog, setDialog] = useState<"add" | "remove">();
  // Both dialogs share this. A close empties the state, and a report of opening changes nothing,
  // since the buttons of the row choose the dialog.
  const changeOpen = (open: boolean) => open || setDialog(undefined);
  const hint = status.kind === "known" ? status.hint : undefined;
  // The hint becomes undefined once the address is gone, but the question's text still needs one
  // to name, so the last known is kept for it.
  const removedHint = useLastDefined(hint);
  // Lives in the block and not in the question, so the row's button can show it as loading. An
  // earlier failure is cleared as a new try begins.
  const removing = useMutation({
    mutationFn: remove,
    onMutate: failure.clear,
    onError(error) {
      // An abort is no failure to report: it is neither logged nor told.
      if (isAbortError(error)) return;
      log.error("Removing the backup email failed", { error });
      failure.tell(describeAccountSecurityError(error, rendererCopy["settings.backup_email.remove.failed"]));
    },
  });
  // Comes after the hooks, because React needs the same hooks in the same order on each render,
  // also when the status changes to or from this one.
  if (status.kind === "not-offered") return null;

  function openAdd() {
    failure.clear();
    setDialog("add");
  }

  // The keys are what actionOn returns. The chosen key is also the id for FadeSwap, so a new
  // action counts as new content, while a button that starts loading keeps its id.
  const actions = {
    checking: null,
    retry: (
      <Button variant="secondary" size="small" onClick={track("retry", retry)}>
        {rendererCopy["common.action.retry"]}
      </Button>
    ),
    add: (
      <Button
        variant="secondary"
        size="small"
        aria-label={rendererCopy["settings.backup_email.add.title"]}
        onClick={track("add_backup_email", openAdd)}
      >
        {rendererCopy["common.action.add"]}
      </Button>
    ),
    remove: (
      <Button
        variant="secondary"
        size="small"
        aria-label={rendererCopy["settings.backup_email.remove.label"]}
        loading={removing.isPending}
        onClick={track("remove_backup_email", () => setDialog("remove"))}
      >
        {rendererCopy["settings.backup_email.remove.action"]}
      </Button>
    ),
  };
  const action = actionOn(status);

  return (
    <>
      <Row
        leading={<MailIcon size={18} />}
        title={rendererCopy["settings.profile.backup_email"]}
        detail={detailOf(status)}
        action={<FadeSwap id={action}>{actions[action]}</FadeSwap>}
      />
      <AddBackupEmailDialog
        open={dialog === "add"}
        onOpenChange={changeOpen}
        {...{ sendCode, add, finalFocus }}
      />
      <ConfirmDialog
        open={dialog === "remove"}
        onOpenChange={changeOpen}
        title={rendererCopy["settings.backup_email.remove.title"]}
        description={rendererCopy["settings.backup_email.remove.message"]({ email: removedHint ?? "" })}
        confirmLabel={rendererCopy["settings.backup_email.remove.action"]}
        onConfirm={track("remove_backup_email_confirm", () => removing.mutate())}
        onCancel={track("remove_backup_email_cancel")}
        finalFocus={finalFocus}
      />
    </>
  );
}

function actionOn(status: BackupEmailStatus) {
  if (status.kind === "known") return status.hint ? "remove" : "add";
  return status.kind === "unavailable" ? "retry" : "checking";
}

function detailOf(status: BackupEmailStatus) {
  if (status.kind === "known") return status.hint ?? rendererCopy["settings.profile.email_not_set"];
  if (status.kind === "unavailable") return rendererCopy["settings.profile.backup_email_failed"];
  return <ShimmerText tone="tertiary">{rendererCopy["common.status.checking"]}</ShimmerText>;
}
