/*
 * Offers the row that signs the person out on all devices, with a confirmation before it. A press
 * clears the old failure and asks, the confirmation hook is handed the mutation to start, and the
 * row shows itself busy while that runs. A failure is told through the object that the parent
 * passes in, because the row has no place of its own for a message.
 */
import { useMutation } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { SignOutIcon } from "@/renderer/design/foundation/icons/icons";
import type { SectionFailure } from "@/renderer/design/foundation/notices/use-section-failure";
import { SignOutDialog } from "@/renderer/pages/session/sign-out-dialog";
import { useSignOutConfirmation } from "@/renderer/pages/session/use-sign-out-confirmation";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SignOutEffects } from "@/renderer/platform/session/session-manager";

const log = createLogger("settings");

type Props = Readonly<{
  signOutEverywhere(): Promise<void>;
  unsentWork(): Promise<SignOutEffects>;
  failure: SectionFailure;
}>;

export function SignOutEverywhereRow({ signOutEverywhere, unsentWork, failure }: Props) {
  const track = useTrackAction();
  const signingOut = useMutation({
    mutationFn: signOutEverywhere,
    onError(error) {
      // An aborted call is no failure to tell the person about, so it is neither logged nor shown.
      if (isAbortError(error)) return;
      log.error("Signing out everywhere failed", { error });
      failure.tell(rendererCopy["settings.sign_out_everywhere.failed"]);
    },
  });
  const { ask, dialog } = useSignOutConfirmation(unsentWork, signingOut.mutate);

  function press() {
    // The parent gives the same failure object to the backup email block, so this also takes away
    // a message from there.
    failure.clear();
    void ask();
  }

  return (
    <>
      <Row
        tone="destructive"
        leading={<SignOutIcon size={18} />}
        title={rendererCopy["settings.sign_out_everywhere.action"]}
        detail={rendererCopy["settings.sign_out_everywhere.detail"]}
        busy={signingOut.isPending}
        spinsInFront
        onClick={track("sign_out_everywhere", press)}
      />
      <SignOutDialog {...dialog} everywhere />
    </>
  );
}
