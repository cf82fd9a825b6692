import { useLayoutEffect, useRef, useState } from "react";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { scrollAlong } from "@/renderer/design/composites/events/scroll-along";
import { SidePanel } from "@/renderer/design/composites/layout/side-panel";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { onDemand } from "@/renderer/platform/on-demand";
import { PinnedMessageList } from "@/renderer/transcript/pins/pinned-message-list";
import styles from "./conversation-apps-column.module.css";
import { ConversationSidePage, type SidePageInputs } from "./conversation-side-page";
import { RAIL_PX } from "./rail-width";

const appTileList = onDemand(() => import("@/renderer/pages/apps/chat/app-tile-list"));

type Props = SidePageInputs &
  Readonly<{
    onShowMessage(messageId: string): void;
    /** The conversation stands in a panel itself. The rail then runs along its top, and its pages are the panel's. */
    isBesideCall: boolean;
  }>;

/** The rail of pins and apps, and the card that opens in its place, or over the conversation in a narrow window. */
export function ConversationAppsColumn({ onShowMessage, isBesideCall, ...inputs }: Props) {
  const { parts, side } = inputs;
  const { apps, page } = side;
  const isOpen = useHasMounted(page?.kind === "app" || side.isResuming) && side.isOpen && !isBesideCall;
  const rail = apps.showsRail && <Rail {...{ ...inputs, onShowMessage, isOpen, isBesideCall }} />;
  const panel = isBesideCall ? (
    <SidePanel key="rail" isOpen={false} placement="top" list={rail} />
  ) : (
    <SidePanel
      key="column"
      isOpen={isOpen}
      contentTakesFocus
      opaque={page?.kind === "replies"}
      list={rail}
      listWidth={RAIL_PX}
      itemId={page?.kind === "app" ? page.panel.appId : undefined}
      onExpandedChange={side.setExpanded}
      onFloatingChange={side.setFloating}
      onMoved={apps.openApp.onPanelMoved}
      onDismiss={() => {
        const isFilledIn = parts.column.getView().open.at(-1)?.isFilledIn;
        // An app may hold work that the client knows nothing of.
        if (page?.kind !== "app" && !isFilledIn) parts.column.closeAll(() => {});
      }}
    >
      <div className={styles.column}>
        <NavStack stack={parts.column} shown={isOpen} closable landmark />
      </div>
    </SidePanel>
  );
  return (
    <>
      {panel}
      {/* In the same place with and without a call, so that what is being written there stays. */}
      <ConversationSidePage {...inputs} />
    </>
  );
}

/** The panel comes with its first opening, and moves only from a state in which it was there and closed. */
function useHasMounted(isOpenAlready: boolean): boolean {
  const [hasMounted, setHasMounted] = useState(isOpenAlready);
  useLayoutEffect(() => setHasMounted(true), []);
  return hasMounted;
}

function Rail(props: Props & Readonly<{ isOpen: boolean }>) {
  const { parts, side, onShowMessage, isOpen, isBesideCall } = props;
  const { apps } = side;
  const { getMessage } = parts.conversation;
  const pins = parts.thread?.pinnedMessages;
  const scroller = useRef<HTMLDivElement>(null);
  const hasTiles = apps.tiles.length > 0;
  const loaded = useOnDemand(appTileList, hasTiles);
  return (
    <div
      ref={scroller}
      className={classNames(SCROLL_FADE_STYLES[isBesideCall ? "horizontal" : "vertical"], styles.rail)}
      data-row={isBesideCall || undefined}
      onWheel={isBesideCall ? scrollAlong : undefined}
    >
      {pins && pins.length > 0 && <PinnedMessageList {...{ pins, getMessage, onShowMessage }} />}
      {loaded && hasTiles && (
        <loaded.AppTileList {...{ apps, scroller }} chat={parts} isShown={!isOpen} onOpen={side.toggleApp} />
      )}
    </div>
  );
}
