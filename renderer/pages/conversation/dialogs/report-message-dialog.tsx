/*
 * Shows the report dialog for a message while there is a `subject`, loading its code when it first
 * opens. The parent owns the subject and has to clear it in `onClose` for the dialog to close.
 */
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { ReportSubject } from "@/renderer/pages/people/moderation/moderation-api";
import type { ModerationSession } from "@/renderer/pages/people/moderation/use-moderation-actions";
import { onDemand } from "@/renderer/platform/on-demand";

const reportDialog = onDemand(() => import("@/renderer/pages/people/moderation/report-dialog"));

type Props = Readonly<{
  session: ModerationSession;
  /** Open while there is one. */
  subject: ReportSubject | undefined;
  onClose(): void;
}>;

export function ReportMessageDialog({ session, subject, onClose }: Props) {
  const isOpen = subject !== undefined;
  const loaded = useOpenedOnDemand(reportDialog, isOpen, onClose);
  // Outlasts the cleared prop, so the dialog is still rendered with `open` false instead of being
  // unmounted at once.
  const shown = useLastDefined(subject);
  return (
    loaded &&
    shown && <loaded.ReportDialog session={session} subject={shown} open={isOpen} onOpenChange={onClose} />
  );
}
