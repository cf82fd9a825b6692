/*
 * Builds the actions that begin a call and binds two of them to command shortcuts. They all hang
 * on the group call opening from the context: without it the result is empty and both commands are
 * disabled. One action opens a call in the main agent thread, one is the caller's own people
 * picker, and one creates a group for a call only and copies its link.
 */
import { useMemo, useRef } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { useSupportsVeskRooms } from "@/renderer/calls/hooks/session-calls";
import { useCopyCallLink } from "@/renderer/calls/hooks/use-copy-call-link";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useGroupCallOpening } from "@/renderer/pages/window-context/calls/call-contexts";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import type { NewCallStarts } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStorePart } from "@/renderer/platform/state/use-store";

const log = createLogger("group-call");

/** The ways to begin a call, from the sidebar's menu and by command. */
export function useNewCallStarts(
  session: AccountSession,
  pickPeople: () => void,
  workspaceId: string | undefined,
): NewCallStarts {
  const opening = useGroupCallOpening();
  const vesk = useVeskCallStart(session, workspaceId);
  const link = useCallLinkStart(session, workspaceId);
  // The object keeps its identity only as long as its parts do, so a caller that passes a new
  // pickPeople on each render gets a new result each time.
  const starts = useMemo(
    (): NewCallStarts => (opening ? { vesk, people: pickPeople, link } : {}),
    [opening, vesk, pickPeople, link],
  );

  const keymap = useCommandChords();
  useCommandShortcuts([
    commandEntry(keymap, "new-call", () => starts.people?.(), { enabled: starts.people !== undefined }),
    commandEntry(keymap, "new-call-later", () => starts.link?.(), { enabled: starts.link !== undefined }),
  ]);
  return starts;
}

/** In the person's own chat with the assistant. */
function useVeskCallStart(session: AccountSession, workspaceId: string | undefined) {
  const opening = useGroupCallOpening();
  // The hook stands first in the condition so that it runs on every render. After the other test
  // it could be skipped, which React's rules for hooks forbid.
  const isOffered = useSupportsVeskRooms(session) && opening !== undefined;
  const threadId = useOptionalStorePart(
    isOffered ? session.chat.threads : undefined,
    ({ threads }) => findMainAgentThread(threads, workspaceId)?.id,
  );
  return useMemo(
    () => (opening && threadId !== undefined ? () => void opening.open(threadId) : undefined),
    [opening, threadId],
  );
}

/** Makes a call without a chat and copies its link. */
function useCallLinkStart(session: AccountSession, workspaceId: string | undefined): () => Promise<void> {
  const toasts = useToast();
  const copyCallLink = useCopyCallLink(session);
  /** By workspace. A call whose link wasn't copied is taken up again, so that none is left behind. */
  const requestIds = useRef(new Map<string | undefined, string>());

  return useStableCallback(async () => {
    // The id is stored before the request goes out, so a retry sends the same one. If copying
    // fails after a first click in workspace A, the next click there reuses A's id, while a click
    // in B makes its own. No workspace is a key of its own.
    const requestId = requestIds.current.get(workspaceId) ?? crypto.randomUUID();
    requestIds.current.set(workspaceId, requestId);
    const fail = () => toasts.show({ message: rendererCopy["create.failed"], failed: true });
    try {
      const creation = await session.chat.threads.createGroup({
        requestId,
        invitees: [],
        callOnly: true,
        callKeepsLink: true,
        workspaceId,
      });
      // A refusal shows the notice and goes on to the delete, so the next try gets a new id. A
      // link that wasn't copied returns before the delete, and an error skips it, so both keep the
      // id.
      if (creation.kind === "rejected") fail();
      else if (!(await copyCallLink(creation.threadId))) return;
      requestIds.current.delete(workspaceId);
    } catch (error) {
      log.warning("Could not make a call for later", { error });
      fail();
    }
  });
}
