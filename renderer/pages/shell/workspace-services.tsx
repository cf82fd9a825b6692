/*
 * Makes what the parts of the signed-in window share and hands it down through nested contexts.
 * What a state initializer makes is built once per mount, from the session and settings of the
 * first render, and keeps its identity, so rendering again gives those contexts no new value. Deep
 * links and recordings are followed here as well, since neither depends on a thread being open.
 */
import { useRouteContext } from "@tanstack/react-router";
import { type ReactNode, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { ContentSharingContext } from "@/renderer/cards/public-links/content-sharing";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import { createCuePlayer } from "@/renderer/pages/window-context/cues/cue-player";
import { ForegroundMessageNotices } from "@/renderer/pages/window-context/cues/foreground-message-notices";
import { PaneSoundsContext } from "@/renderer/pages/window-context/cues/pane-sounds";
import { useInvitations } from "@/renderer/pages/window-context/invitations";
import {
  ComposerPrefillContext,
  createComposerPrefill,
} from "@/renderer/pages/window-context/panes/composer-prefill";
import { MovedFocusContext, useFocusWatch } from "@/renderer/pages/window-context/panes/moved-focus";
import {
  createResourceVisits,
  ResourceVisitsContext,
} from "@/renderer/pages/window-context/panes/resource-visits";
import { ToolCardsContext } from "@/renderer/pages/window-context/panes/tool-cards";
import { useKeysForMessage } from "@/renderer/pages/window-context/panes/use-keys-for-message";
import { HomePinsProvider } from "@/renderer/pages/window-context/pins/home-pins-provider";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { useWindowDialogs } from "@/renderer/pages/window-context/window-dialogs";
import { createContentShares } from "@/renderer/platform/account/content-shares";
import type { HostContext } from "@/renderer/platform/host/host";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { buildWorkspacePaneServices } from "./cards/build-workspace-pane-services";
import { useDeepLinkOpener } from "./links/use-deep-link-opener";
import { useRecordings } from "./use-recordings";
import { VaultListProvider } from "./vault-list-provider";

type Props = Readonly<{
  session: AccountSession;
  preferences: Preferences;
  host: HostContext;
  /**
   * A prop, because `forScreens`, the value of the dialogs' context, has no opener for it.
   */
  openAgentConsent(request: AgentConnectRequest): void;
  children: ReactNode;
}>;

/** What lives as long as the signed-in window, and not only as long as one thread is open. */
export function WorkspaceServices({ session, preferences, host, openAgentConsent, children }: Props) {
  const { notificationSettings, foregroundMessages } = host.system;
  // `isWindowFocused` is passed uncalled, so the player can ask at the time of a cue and is not
  // held to the answer of the first render.
  const [sounds] = useState(() =>
    createCuePlayer(session, preferences, notificationSettings, isWindowFocused),
  );
  const [prefill] = useState(() => createComposerPrefill(session.chat.unfinished));
  // The function itself is the initializer: React calls it once, without arguments.
  const [resourceVisits] = useState(createResourceVisits);
  const hasMovedFocus = useFocusWatch();
  useKeysForMessage();
  // The message notices open a thread with `openNews`, the tool cards and pins with `openThread`.
  const { openThread, openNews, openWorkspace } = useWorkspaceNavigation();
  const { openSettings } = useWindowDialogs();
  // Making them with the open chat saves no measurable time: after a reload its script runs before the list shows.
  const [toolCards] = useState(() =>
    buildWorkspacePaneServices({
      session,
      ...host.sharing,
      // Like the other callbacks given here, it is kept from the first render, so what it calls
      // has to go on working in later ones.
      openConnectors: () => openSettings("connectors"),
      onOpenThread: openThread,
      onOpenWorkspace: openWorkspace,
      useOpenInvitation,
    }),
  );
  const [contentSharing] = useState(() => createContentShares(session.api));
  const { workspaceLinks } = useRouteContext({ from: "/_account" });
  // Gets the same prefill object as the context below, so whatever it leaves there is found by
  // those who read the context.
  useDeepLinkOpener({ session, links: workspaceLinks, prefill, openAgentConsent });
  useRecordings(session);
  return (
    <PaneSoundsContext value={sounds}>
      <ForegroundMessageNotices
        messages={foregroundMessages}
        session={session}
        play={sounds}
        onOpenWorkspace={openWorkspace}
        onOpenThread={openNews}
      />
      <ComposerPrefillContext value={prefill}>
        <MovedFocusContext value={hasMovedFocus}>
          <ResourceVisitsContext value={resourceVisits}>
            <ContentSharingContext value={contentSharing}>
              <ToolCardsContext value={toolCards}>
                <VaultListProvider session={session}>
                  <HomePinsProvider session={session} onOpenMessage={openThread}>
                    {children}
                  </HomePinsProvider>
                </VaultListProvider>
              </ToolCardsContext>
            </ContentSharingContext>
          </ResourceVisitsContext>
        </MovedFocusContext>
      </ComposerPrefillContext>
    </PaneSoundsContext>
  );
}

/**
 * Handed to the tool cards uncalled, as a hook. It has to be called while a component renders, and
 * so reads the invitations from where that component stands. It must keep to the rules of hooks
 * and cannot be called from an event handler.
 */
function useOpenInvitation() {
  return useInvitations().openThreadInvitation;
}
