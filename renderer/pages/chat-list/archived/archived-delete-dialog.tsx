/*
 * Asks for confirmation before one archived chat or all of them are removed, and words the
 * question by what the removal will do. The parent owns the question and whether the dialog is
 * open; this component keeps the last question and count, so that its text holds while it closes.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { RemovalTarget } from "./thread-removal";

/** What was there when the person was asked. */
export type Confirming = Readonly<
  | { kind: "all"; targets: readonly RemovalTarget[] }
  | { kind: "one"; targets: readonly [RemovalTarget]; title: string }
>;

type Props = Pick<ConfirmDialogProps, "open" | "onConfirm" | "finalFocus"> &
  Readonly<{
    confirming: Confirming | undefined;
    /** How many of them are still to be deleted. */
    count: number | undefined;
    onClose(): void;
  }>;

/**
 * Keyed by `Confirming["kind"]`. The `as const` keeps the copy keys as literals, which lets them
 * index `rendererCopy` with type checking.
 */
const ARCHIVED_DELETE_DIALOGS = {
  all: {
    title: "archived.delete_all.title",
    confirm: "archived.action.delete_all",
    action: "delete_all_threads_confirm",
  },
  one: { title: "archived.delete.title", confirm: "archived.action.delete", action: "delete_thread_confirm" },
} as const;

export function ArchivedDeleteDialog({ confirming, count, open, onClose, onConfirm, finalFocus }: Props) {
  const track = useTrackAction();
  // `confirming` turns undefined as soon as the dialog is to close. Without the last value the
  // component would return null at that moment and the dialog would vanish at once.
  const shown = useLastDefined(confirming);
  const lastCount = useLastDefined(count) ?? 0;
  if (!shown) return null;
  const { title, confirm, action } = ARCHIVED_DELETE_DIALOGS[shown.kind];
  return (
    <ConfirmDialog
      open={open}
      onOpenChange={onClose}
      title={rendererCopy[title]}
      description={
        <>
          {shown.kind === "one" && (
            <>
              <strong dir="auto">{shown.title}</strong>
              <br />
            </>
          )}
          {archivedDeleteMessage(shown)}
        </>
      }
      confirmLabel={
        shown.kind === "all"
          ? `${rendererCopy[confirm]} (${numberFormat().format(lastCount)})`
          : rendererCopy[confirm]
      }
      onConfirm={track(action, onConfirm)}
      finalFocus={finalFocus}
    />
  );
}

/**
 * Chooses among four texts: one for all, and for a single chat one each for leaving, deleting a
 * shared chat and deleting one's own.
 */
function archivedDeleteMessage(confirming: Confirming): string {
  if (confirming.kind === "all") return rendererCopy["archived.delete_all.message"];
  // The type for one chat is a tuple of exactly one target, so this destructuring can't come up
  // empty.
  const [{ removal }] = confirming.targets;
  if (removal.kind === "leave") return rendererCopy["archived.delete.member_message"];
  return rendererCopy[removal.shared ? "archived.delete.shared_message" : "archived.delete.message"];
}
