import { type KeyboardEvent, type ReactNode, type RefObject, useEffect, useRef, useState } from "react";
import { focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import type { NavStackModel } from "@/renderer/design/composites/dialogs/nav-stack-model";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { SidePanel } from "@/renderer/design/composites/layout/side-panel";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CallPanelViews } from "./call-panel-views";
import styles from "./call-side-panel.module.css";
import { type CallPanel, useCallPanelFocus } from "./use-call-panel-focus";
import { useCallPanelVisibilityLog } from "./use-call-panel-visibility-log";

type Props = Readonly<{
  /** The call's screen. Without one the thread's page has all the room. */
  call?: ReactNode;
  shown?: CallPanel | undefined;
  people?: ReactNode;
  /** For pages that others put over the thread's. */
  chatStack?: NavStackModel;
  /** For pages that others put over the people. */
  peopleStack?: NavStackModel;
  onClose(): void;
  /** The thread's page. It stays as it is when a call's screen comes or goes. */
  children: ReactNode;
}>;

/** Lets a call's screen share the window with its thread, which then shows in a panel beside it, as do its people. */
export function CallSidePanel({ call, shown, people, onClose, children, ...stacks }: Props) {
  const track = useTrackAction();
  const ownChatStack = useNavStackModel();
  const ownPeopleStack = useNavStackModel();
  const [isCovered, setCovered] = useState(false);
  const { showing, layout, card } = useCallPanelFocus(shown);
  const isActive = call !== undefined && call !== null && call !== false;
  const isOpen = shown !== undefined;
  const showsPeople = isActive && showing === "people";
  useFocusAfterCall(isActive, layout);
  useCallPanelVisibilityLog(isActive, shown, layout, card);

  const close = track(showsPeople ? "call_people_hide" : "call_chat_hide", () => onClose());
  const onKeyDown = (event: KeyboardEvent) => {
    if (isActive && isOpen && isEscapeToClose(event)) close();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: It hears the Escape of the controls inside it.
    <div
      ref={layout}
      className={styles.layout}
      data-active={isActive || undefined}
      data-open={isOpen || undefined}
      onKeyDown={onKeyDown}
    >
      <CallViewRegion call={isActive && call} covered={isCovered} />
      <SidePanel
        isOpen={isOpen}
        inline={!isActive}
        opaque
        onExpandedChange={setCovered}
        // A call beside the panel would get too narrow to follow in a small window.
        onDismiss={() => close()}
      >
        <div
          ref={card}
          className={styles.card}
          {...(isActive && {
            role: "complementary",
            "aria-label": rendererCopy[showsPeople ? "group_call.panel.people" : "group_call.panel.chat"],
          })}
        >
          <CallPanelViews
            active={isActive}
            open={isOpen}
            showsPeople={showsPeople}
            chatStack={stacks.chatStack ?? ownChatStack}
            peopleStack={stacks.peopleStack ?? ownPeopleStack}
            people={people}
            close={() => close()}
          >
            {children}
          </CallPanelViews>
        </div>
      </SidePanel>
    </div>
  );
}

/** "Leave call" goes with the call's screen, and the person can write in its place. */
function useFocusAfterCall(isActive: boolean, layout: RefObject<HTMLElement | null>): void {
  const wasActive = useRef(isActive);
  useEffect(() => {
    if (wasActive.current && !isActive && isFocusLost(document))
      focusElement(layout.current?.querySelector("textarea"));
    wasActive.current = isActive;
  }, [isActive, layout]);
}

type RegionProps = Readonly<{ call: ReactNode; covered: boolean }>;

function CallViewRegion({ call, covered }: RegionProps) {
  if (!call) return null;
  return (
    <div className={styles.call} inert={covered}>
      {call}
    </div>
  );
}

function isEscapeToClose(event: KeyboardEvent): boolean {
  if (!isOwnEscape(event)) return false;
  event.stopPropagation();
  return true;
}
