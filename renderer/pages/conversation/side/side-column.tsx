/*
 * Draws the panel with its page, and the rail of pins and app tiles that serves as its list.
 * `side.page` decides between replies, details and an app, while NavStack shows the pages of
 * `column`. What the panel learns of its own layout goes back through `setExpanded` and
 * `setFloating`, from which `useSidePanel` works out whether the conversation is covered. A press
 * on a tile goes to `side.toggleApp`, and the page that follows comes in again through `side`.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { SidePanel } from "@/renderer/design/composites/layout/side-panel";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import type { ThreadApps } from "@/renderer/pages/conversation/apps/use-thread-apps";
import { type RepliesInputs, RepliesPage } from "@/renderer/pages/conversation/replies/replies-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { PinnedMessageList, type PinRail } from "@/renderer/transcript/pins/pinned-message-list";
import { RAIL_PX } from "./rail-width";
import styles from "./side-column.module.css";
import type { SidePanelState } from "./use-side-panel";

const threadDetails = onDemand(() => import("@/renderer/pages/details/thread-details"));
const appTileList = onDemand(() => import("@/renderer/pages/conversation/apps/app-tile-list"));
const openAppPage = onDemand(() => import("@/renderer/pages/conversation/apps/open-app-page"));

type Props = Readonly<{
  side: SidePanelState;
  apps: ThreadApps;
  replies: RepliesInputs;
  /**
   * Undefined leaves the pinned messages out. Without tiles as well, the panel is given no rail at
   * all.
   */
  pins: PinRail | undefined;
  onChangeOrb(): void;
}>;

/** The card beside the conversation, or over it where the window is narrow, and the rail that stands there without it. */
export function SideColumn({ side, apps, replies, pins, onChangeOrb }: Props) {
  const { column, page, setExpanded, setFloating, closeDetails } = side;
  const hasTiles = apps.tiles.length > 0;
  // With an app there at the first render, `useHasMounted` is true at once and the panel starts
  // open. With replies or details there, the first render passes false although `side.isOpen` is
  // true, and the second passes true, so that the panel opens from its closed state.
  const isOpen = useHasMounted(page?.kind === "app") && side.isOpen;
  // It is the tiles that open an app, so the first of them is reason enough to ask for the page's
  // code.
  useOnDemand(openAppPage, hasTiles);
  const loadedPage = useOpenedOnDemand(openAppPage, page?.kind === "app", apps.openApp.close);
  return (
    <SidePanel
      isOpen={isOpen}
      contentTakesFocus
      opaque={page?.kind === "replies"}
      list={(pins || hasTiles) && <Rail {...{ side, apps, replies, pins, isOpen }} />}
      listWidth={RAIL_PX}
      itemId={page?.kind === "app" ? page.panel.appId : undefined}
      onExpandedChange={setExpanded}
      onFloatingChange={setFloating}
      onMoved={apps.openApp.onPanelMoved}
      // An app may hold work that the client knows nothing of.
      onDismiss={() => page?.kind !== "app" && column.closeAll(() => {})}
    >
      <div className={styles.column}>
        <NavStack stack={column} shown={isOpen} closable landmark />
        {page?.kind === "replies" && (
          <RepliesPage key={page.rootId} {...replies} {...page} onClose={side.closeReplies} />
        )}
        {page?.kind === "details" && (
          <NavPage underBar focusesPage label={rendererCopy["thread_settings.details"]} onBack={closeDetails}>
            <PieceOnDemand piece={threadDetails} fallback={<LoadingDetails />}>
              {({ ThreadDetails }) => (
                <ThreadDetails thread={page.thread} onClose={closeDetails} onChangeOrb={onChangeOrb} />
              )}
            </PieceOnDemand>
          </NavPage>
        )}
        {page?.kind === "app" && loadedPage && (
          <loadedPage.OpenAppPage
            threadId={replies.parts.conversation.threadId}
            panel={page.panel}
            apps={apps}
          />
        )}
      </div>
    </SidePanel>
  );
}

/**
 * `isOpen` is the value that the panel itself gets, not `side.isOpen`. The two can differ in the
 * first render, and the tiles' `isShown` is to turn together with the panel.
 */
type RailProps = Omit<Props, "onChangeOrb"> & Readonly<{ isOpen: boolean }>;

/** What is pinned to the conversation, and then its apps. */
function Rail({ side, apps, replies, pins, isOpen }: RailProps) {
  // The tile list gets the ref and not the element, which is still null while the first render
  // runs.
  const scroller = useRef<HTMLDivElement>(null);
  // A rail with pins alone doesn't ask for the code of the tiles. The count is tested again below,
  // so that the list also goes when the last tile does.
  const loaded = useOnDemand(appTileList, apps.tiles.length > 0);
  return (
    <div ref={scroller} className={classNames(SCROLL_FADE_STYLES.vertical, styles.rail)}>
      {pins && <PinnedMessageList {...pins} />}
      {loaded && apps.tiles.length > 0 && (
        <loaded.AppTileList
          {...{ apps, scroller }}
          parts={replies.parts}
          isShown={!isOpen}
          onOpen={side.toggleApp}
        />
      )}
    </div>
  );
}

/** The panel comes with its first opening, and moves only from a state in which it was there and closed. */
function useHasMounted(isOpenAlready: boolean): boolean {
  // The argument counts in the first render only: an app that opens later changes nothing here.
  const [hasMounted, setHasMounted] = useState(isOpenAlready);
  // A layout effect, because React renders its update before the browser paints. The closed state
  // is thus in the document without standing there for a frame of its own.
  useLayoutEffect(() => setHasMounted(true), []);
  return hasMounted;
}

function LoadingDetails() {
  return (
    <CenterBox>
      <Spinner label={rendererCopy["thread_settings.loading"]} />
    </CenterBox>
  );
}
