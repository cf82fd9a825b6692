/*
 * Subscribes to the account's links and opens them in the current workspace, with a toast when
 * that fails. The effect attaches once the workspace scope has settled; a delivered link aborts
 * the one before it and runs through `open`, which loads the opening code on demand and hands it
 * the navigation, dialogs and prefill. Errors come back to `open`, which drops those of a replaced
 * link or an ended session and takes the words for the rest from `noticeOf`.
 */
import { useEffect } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import type { WorkspaceLink, WorkspaceLinks } from "@/renderer/account/workspace-links";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import { agentConsentFailureNotice } from "@/renderer/pages/coding-agents/consent/agent-consent-failures";
import type { ComposerPrefill } from "@/renderer/pages/window-context/panes/composer-prefill";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { useWindowDialogs } from "@/renderer/pages/window-context/window-dialogs";
import { isLostAnswer } from "@/renderer/platform/api/is-lost-answer";
import { withSignals } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { watchPerson } from "@/renderer/platform/watch-person";

const log = createLogger("links");
/**
 * Fetched when a link arrives, not with the shell. A failed import ends in the same catch as a
 * failed opening, so it shows a notice too.
 */
const opening = onDemand(() => import("./open-workspace-link"));

type Needs = Readonly<{
  session: AccountSession;
  links: WorkspaceLinks;
  prefill: ComposerPrefill;
  openAgentConsent(request: AgentConnectRequest): void;
}>;

/** Opens the links that lead to something of the account. The latest one counts. */
export function useDeepLinkOpener({ session, links, prefill, openAgentConsent }: Needs): void {
  const { settled, workspaceId } = useWorkspaceScope();
  const { openThread, openApp } = useWorkspaceNavigation();
  const { openInvites } = useWindowDialogs();
  const toasts = useToast();
  const beginOpening = useLateOpening();

  // The effect below depends on this function: with a new identity on each render it would detach,
  // and abort the link that is being opened.
  const open = useStableCallback(async (link: WorkspaceLink, replaced: AbortSignal) => {
    // No text of an earlier link may land in the thread that this one opens.
    prefill.clear();
    // Whoever writes in a dialog isn't asked to leave it in the middle of a word.
    const openLate = beginOpening(watchPerson().isWriting);
    try {
      await withSignals([replaced, session.signal], async (signal) => {
        const { openWorkspaceLink } = await opening.load();
        // The import doesn't listen to the signal, so a link that was replaced while it loaded has
        // to stop here, before it touches the window.
        signal.throwIfAborted();
        const places = {
          // Both of these discard the navigation's promise, so the opening code can't wait for the
          // page to arrive.
          openThread: (threadId: string) => uncoverPage(() => void openThread(threadId)),
          openApp: (threadId: string, appId: string) => uncoverPage(() => void openApp(threadId, appId)),
          ...{ openInvites, openAgentConsent },
        };
        await openWorkspaceLink(link, { session, prefill, workspaceId, openLate, ...places }, signal);
      });
    } catch (error) {
      // Asks the signals, not the type of the error: a genuine failure that comes in after the
      // link was replaced stays silent too, and can't raise a toast over the newer link.
      if (replaced.aborted || session.signal.aborted) return;
      log.warning("Could not open a link", { error, metadata: { kind: link.kind } });
      toasts.show({ ...noticeOf(link, error), failed: true });
    }
  });

  // Until then it isn't known in which workspace to open it, and the link waits.
  useEffect(() => {
    if (!settled) return;
    let current: AbortController | undefined;
    const detach = links.attach((link) => {
      // If link B arrives while A is still loading, A's signal is aborted before B starts, so A
      // ends quietly in its catch.
      current?.abort();
      current = new AbortController();
      void open(link, current.signal);
    });
    return () => {
      // Detaching comes first, so that no link can start after the abort and outlive this effect.
      detach();
      current?.abort();
    };
  }, [settled, links, open]);
}

type Notice = Readonly<{ message: string; detail?: string }>;

/**
 * Kinds without an entry here get the generic text from `noticeOf`.
 */
const LINK_FAILURE_NOTICES: Partial<Record<WorkspaceLink["kind"], Notice>> = {
  "use-case": {
    message: rendererCopy["use_case.link.error_title"],
    detail: rendererCopy["use_case.link.unavailable"],
  },
  invitation: {
    message: rendererCopy["invitation.unavailable.title"],
    detail: rendererCopy["invitation.unavailable.description"],
  },
  app: { message: rendererCopy["links.app_unavailable"] },
};

/**
 * Picks the words by kind first, then by error where that matters. For an invitation, a network
 * failure gives the unavailable title with the advice to try again, while a 404 falls through to
 * the table and its description.
 */
function noticeOf({ kind }: WorkspaceLink, error: unknown): Notice {
  if (kind === "connect-agent") return agentConsentFailureNotice(error);
  const tryAgain = rendererCopy["common.error.generic.desc"];
  // Only an answer can tell that it doesn't hold any more.
  if (kind === "invitation" && isLostAnswer(error))
    return { message: rendererCopy["invitation.unavailable.title"], detail: tryAgain };
  return LINK_FAILURE_NOTICES[kind] ?? { message: tryAgain };
}
