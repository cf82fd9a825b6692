import { useLayoutEffect, useState } from "react";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { SidePanel } from "@/renderer/design/composites/layout/side-panel";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { type RepliesInputs, RepliesPage } from "@/renderer/pages/conversation/replies/replies-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { PinnedMessageList, type PinRail } from "@/renderer/transcript/pins/pinned-message-list";
import { PIN_RAIL_PX } from "./pin-rail-width";
import styles from "./side-column.module.css";
import type { SidePanelState } from "./use-side-panel";

const threadDetails = onDemand(() => import("@/renderer/pages/details/thread-details"));

type Props = Readonly<{
  side: SidePanelState;
  replies: RepliesInputs;
  pins: PinRail | undefined;
  onChangeOrb(): void;
}>;

/** The card beside the conversation, or over it where the window is narrow. */
export function SideColumn({ side, replies, pins, onChangeOrb }: Props) {
  const { column, page, setExpanded, setFloating, closeDetails } = side;
  const isOpen = useHasMounted() && side.isOpen;
  return (
    <SidePanel
      isOpen={isOpen}
      contentTakesFocus
      list={
        pins && (
          <div className={classNames(SCROLL_FADE_STYLES.vertical, styles.pins)}>
            <PinnedMessageList {...pins} />
          </div>
        )
      }
      listWidth={PIN_RAIL_PX}
      onExpandedChange={setExpanded}
      onFloatingChange={setFloating}
      onDismiss={() => column.closeAll(() => {})}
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
      </div>
    </SidePanel>
  );
}

/** The panel comes with its first opening, and moves only from a state in which it was there and closed. */
function useHasMounted(): boolean {
  const [hasMounted, setHasMounted] = useState(false);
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
