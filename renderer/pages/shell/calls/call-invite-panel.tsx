import { useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { createLogger } from "@/packages/log/logger";
import type { NavStackHost } from "@/renderer/design/composites/dialogs/nav-stack-model";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { InviteIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useInvitations } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  threadId: string;
  /** Of the panel with the call's people, where the pages land. */
  host: NavStackHost;
  isShown: boolean;
  show(): void;
}>;

const log = createLogger("call-invites");

/** Leads to inviting people into the call. */
export function CallInvitePanel({ threadId, host, isShown, show }: Props) {
  const { openCallInvitation } = useInvitations();
  const toasts = useToast();
  const track = useTrackAction();
  const flow = useRef<AbortController>(undefined);
  const [isLoading, setLoading] = useState(false);

  useEffect(() => () => flow.current?.abort(), []);
  // Whoever hides the panel meanwhile has given it up.
  useEffect(() => {
    if (isLoading && !isShown) flow.current?.abort();
  }, [isLoading, isShown]);

  async function invite() {
    // It takes the focus, and a name that is typed from now on is for the invitation.
    flushSync(show);
    flow.current?.abort();
    const current = new AbortController();
    flow.current = current;
    setLoading(true);
    try {
      await openCallInvitation(threadId, { signal: current.signal, stack: host });
    } catch (error) {
      if (!current.signal.aborted) {
        log.warning("Could not open call invitations", { error });
        toasts.show({ message: rendererCopy["sharing.people_load_failed"], failed: true });
      }
    }
    if (flow.current === current) setLoading(false);
  }

  return (
    <IconButton
      variant="tint"
      label={rendererCopy["members.action.invite"]}
      tooltipSide="bottom"
      loading={isLoading && isShown}
      onClick={track("call_invite_people", invite)}
    >
      <InviteIcon size={16} />
    </IconButton>
  );
}
