/*
 * Decides whether the viewer is offered a say over the assistant's access in this thread, and
 * hands out the button, the pill and the dialog for it. The ways in share one `open` state, which
 * the dialog follows and also changes when it closes. Without the offer the result is undefined,
 * but that return comes after all the hooks, as React requires.
 */
import { useMemo, useState } from "react";
import { SetConnectionsButton } from "@/renderer/access/set-connections-button";
import { useOffersThreadAccess } from "@/renderer/access/use-offers-thread-access";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { ConversationParts } from "./conversation-parts";
import type { ConversationAccess } from "./membership/conversation-access";

const accessDialog = onDemand(() => import("@/renderer/access/thread-access-dialog"));
const accessPill = onDemand(() => import("@/renderer/access/thread-access-pill"));

/** The ways from a conversation to what the assistant may use of the viewer there. Without the offer there are none. */
export function useThreadPersonalData(
  { session, host, conversation, thread, members }: ConversationParts,
  { isInvited, takesSends }: ConversationAccess,
) {
  const track = useTrackAction();
  const [open, setOpen] = useState(false);
  // Becomes the dialog's key below. A new number mounts the dialog afresh, without the state of
  // the time before.
  const opening = useOpeningNumber(open);
  const { enabled: scopesAccounts } = useWorkspaceScope();
  const isCreated = useStorePart(conversation, ({ creation }) => creation === undefined);
  // The hook has to stand first: behind an operand that can be false, it would be skipped on some
  // renders.
  const isOffered = useOffersThreadAccess(session, thread) && isCreated && !isInvited;
  // Later on the details have it, and the notice of who joined.
  const isAlone = thread?.participantIds.length === 1;
  // Requested only where it can be shown. The last two conditions are tested again at the pill
  // itself, so it goes away when a second participant joins.
  const loadedPill = useOnDemand(accessPill, isOffered && isAlone && takesSends);
  const loadedDialog = useOpenedOnDemand(accessDialog, open, () => setOpen(false));

  // Is `false`, and no element, while nothing is offered. The setter is stable, so isOffered alone
  // decides when the button is made again.
  const joinAccess = useMemo(
    () => isOffered && <SetConnectionsButton {...accessDialog.aheadProps} onClick={() => setOpen(true)} />,
    [isOffered],
  );
  if (!isOffered || !thread) return undefined;
  // The pill and the dialog get the same props, so they speak of the same thread and members.
  const access = { session, sharing: host.sharing, thread, members, scopesAccounts };
  return {
    open: () => setOpen(true),
    joinAccess,
    pill: loadedPill && isAlone && takesSends && (
      <loadedPill.ThreadAccessPill {...access} onOpen={track("composer_data_access", () => setOpen(true))} />
    ),
    dialog: loadedDialog && (
      <loadedDialog.ThreadAccessDialog key={opening} {...access} open={open} onOpenChange={setOpen} />
    ),
  };
}
