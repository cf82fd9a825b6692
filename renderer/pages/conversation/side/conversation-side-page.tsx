import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { ThreadApps } from "@/renderer/pages/apps/chat/use-thread-apps-controller";
import { type RepliesInputs, RepliesPage } from "@/renderer/pages/conversation/replies/replies-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { SidePanelState } from "./use-side-panel";

const threadDetails = onDemand(() => import("@/renderer/pages/chat-details/thread-details"));
const appPanel = onDemand(() => import("@/renderer/pages/apps/chat/conversation-app-panel"));

export type SidePageInputs = Readonly<{
  side: SidePanelState;
  apps: ThreadApps;
  replies: RepliesInputs;
  onChangeOrb(): void;
}>;

/** The details, a reply chain or an app. Other pages may lie on top of it. */
export function ConversationSidePage({ side, apps, replies, onChangeOrb }: SidePageInputs) {
  const { page, closeDetails } = side;
  // Ahead of the press that opens an app.
  useOnDemand(appPanel, apps.tiles.length > 0);
  const loadedPanel = useOpenedOnDemand(appPanel, page?.kind === "app", apps.openApp.close);
  switch (page?.kind) {
    case "replies":
      return <RepliesPage key={page.rootId} {...replies} {...page} onClose={side.closeReplies} />;
    case "details":
      return (
        <NavPage underBar focusesPage label={rendererCopy["thread_settings.details"]} onBack={closeDetails}>
          <PieceOnDemand piece={threadDetails} fallback={<LoadingDetails />}>
            {({ ThreadDetails }) => (
              <ThreadDetails thread={page.thread} onClose={closeDetails} onChangeOrb={onChangeOrb} />
            )}
          </PieceOnDemand>
        </NavPage>
      );
    case "app": {
      const { threadId } = replies.parts.conversation;
      return loadedPanel && <loadedPanel.ConversationAppPanel {...{ threadId, apps }} panel={page.panel} />;
    }
    default:
      return null;
  }
}

function LoadingDetails() {
  return (
    <CenterBox>
      <Spinner label={rendererCopy["thread_settings.loading"]} />
    </CenterBox>
  );
}
