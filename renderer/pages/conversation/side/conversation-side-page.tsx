/*
 * Picks what stands at the front of the side panel by the kind of `side.page`: a reply chain, the
 * details of the thread or an app's panel, and nothing without a page. Replies and details leave
 * through `closeFront`, which may put a begun reply back in the place of the details. An app gets
 * the whole `apps` state instead, and its code comes on demand, asked for as soon as there are
 * tiles.
 */
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { threadDetails } from "@/renderer/pages/chat-details/prepare-details";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { type RepliesInputs, RepliesPage } from "@/renderer/pages/conversation/replies/replies-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import type { SidePanelState } from "./use-side-panel";

const appPanel = onDemand(() => import("@/renderer/pages/apps/chat/conversation-app-panel"));

export type SidePageInputs = Readonly<{
  parts: ConversationParts;
  side: SidePanelState;
  replies: RepliesInputs;
  onChangeOrb(): void;
}>;

/** The details, a reply chain or an app. Other pages may lie on top of it. */
export function ConversationSidePage({ parts, side, replies, onChangeOrb }: SidePageInputs) {
  const { apps, page, closeFront, isResuming, endResuming, noteWriting } = side;
  const { conversation, thread } = parts;
  // Ahead of the press that opens an app.
  useOnDemand(appPanel, apps.tiles.length > 0);
  const loadedPanel = useOpenedOnDemand(appPanel, page?.kind === "app", apps.openApp.close);
  switch (page?.kind) {
    case "replies":
      // Keyed by the root of the chain, so that another chain gets a fresh page with no state of
      // the last one. `onResumed` is passed only while a chain that was left open waits for the
      // keys, and is gone once `endResuming` has run.
      return (
        <RepliesPage
          key={page.rootId}
          {...{ parts, ...replies, ...page }}
          onResumed={isResuming ? endResuming : undefined}
          onWriting={() => noteWriting("chain")}
          onClose={closeFront}
        />
      );
    case "details":
      return (
        thread && (
          <NavPage underBar focusesPage label={rendererCopy["thread_settings.details"]} onBack={closeFront}>
            <PieceOnDemand piece={threadDetails} fallback={<LoadingDetails />}>
              {({ ThreadDetails }) => <ThreadDetails {...{ thread, onChangeOrb }} onClose={closeFront} />}
            </PieceOnDemand>
          </NavPage>
        )
      );
    case "app": {
      const { threadId } = conversation;
      // Until the panel's code is there, nothing is drawn, although `page` already says "app".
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
