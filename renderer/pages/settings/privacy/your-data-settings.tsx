/*
 * Shows what the person can do with their data: go to the connectors or delete the account. The
 * delete row only opens a dialog, and the mutation starts when that is confirmed. While it runs
 * the row is busy, and a failure appears below the group. After a success nothing is done here,
 * since the function passed in takes care of what follows.
 */
import { useMutation } from "@tanstack/react-query";
import { use, useState } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { DeleteIcon, LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useSectionFailure } from "@/renderer/design/foundation/notices/use-section-failure";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { SettingsSectionContext } from "@/renderer/pages/settings/dialog/settings-section-context";
import { isAbortError } from "@/renderer/platform/async/abort";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  deleteAccount(): Promise<void>;
  /**
   * Left out, it counts as an empty list, and the dialog has no sentence about shared workspaces.
   */
  sharedWorkspaces?: readonly string[];
}>;

export function YourDataSettings({ deleteAccount, sharedWorkspaces = [] }: Props) {
  const track = useTrackAction();
  // Separate from the failure that the sign-in group shows, so a failed deletion is told next to
  // its own row.
  const failure = useSectionFailure();
  // Without a provider that gives a function, pressing the connectors row is tracked but leads
  // nowhere.
  const selectSection = use(SettingsSectionContext);
  const [isAsking, setAsking] = useState(false);
  const deleting = useMutation({
    mutationFn: deleteAccount,
    onMutate: failure.clear,
    // An abort stops at the first operand, so only other errors are told.
    onError: (error) => isAbortError(error) || failure.tell(rendererCopy["app.account.delete.failed"]),
  });

  // The dialog's description is put together from parts. With no shared workspaces the second part
  // is false and is filtered out, leaving one sentence without a trailing space. With two, their
  // names are joined into one list for the person's language, and that sentence follows the first
  // after a space.
  return (
    <>
      <OptionGroup title={rendererCopy["settings.privacy.your_data"]}>
        <Row
          leading={<LinkIcon size={18} />}
          title={rendererCopy["settings.accounts.connectors"]}
          detail={rendererCopy["settings.privacy.connectors_detail"]}
          opens
          onClick={track("connectors", () => selectSection?.("connectors"))}
        />
        <Row
          tone="destructive"
          leading={<DeleteIcon size={18} />}
          title={rendererCopy["app.account.delete.action"]}
          detail={rendererCopy["app.account.delete.irreversible"]}
          busy={deleting.isPending}
          spinsInFront
          onClick={track("delete_account", () => setAsking(true))}
        />
      </OptionGroup>
      <ValidationMessage>{failure.message}</ValidationMessage>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={rendererCopy["app.account.delete.confirmation_title"]}
        description={[
          rendererCopy["app.account.delete.confirmation_message"],
          sharedWorkspaces.length > 0 &&
            rendererCopy["app.account.delete.shared_workspaces"]({
              workspaces: listFormat().format(sharedWorkspaces),
            }),
        ]
          .filter(Boolean)
          .join(" ")}
        confirmLabel={rendererCopy["app.account.delete.confirm_action"]}
        onConfirm={track("delete_account_confirm", () => deleting.mutate())}
        onCancel={track("delete_account_cancel")}
      />
    </>
  );
}
