/*
 * Shows a sidebar that can be resized or collapsed beside a long list. The section creates a
 * preference of its own and gives it to the provider along with the window width. The button and
 * the name rows then read the resulting mode through hooks, so both must be rendered inside that
 * provider.
 */
import { useState } from "react";
import { Sidebar } from "@/renderer/design/composites/layout/sidebar";
import { useSidebar, useSidebarMode } from "@/renderer/design/composites/layout/use-sidebar";
import { useWindowWidth } from "@/renderer/design/composites/layout/window-metrics";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SidebarIcon } from "@/renderer/design/foundation/icons/icons";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { LongList } from "@/renderer/pages/component-gallery/long-list";
import { DEFAULT_SIDEBAR_PREFERENCE } from "@/renderer/platform/settings/preferences";
import { createObservableValue } from "@/renderer/platform/state/observable";
import styles from "./sidebar.module.css";

/**
 * Each name serves as key, avatar seed and visible text, so a duplicate would clash as a key.
 */
const CHATS = ["Maya Okafor", "Weekend in Porto", "Jonas Lindqvist", "Book club", "Priya Raman"];

export default function SidebarSection() {
  // The initialiser runs once per mount, so re-renders keep the same observable and a chosen width
  // or mode is not lost. Leaving the section and coming back starts from the default again.
  const [preference] = useState(() => createObservableValue(DEFAULT_SIDEBAR_PREFERENCE));
  return (
    <GallerySection
      title="Sidebar"
      intro="From 300 to 480 px, or a rail. A narrow window shows the rail by itself."
    >
      <Example
        title="Beside 2,000 rows"
        note="Drag its edge, or focus the edge and use the arrow keys and Enter."
        layout="bare"
        ground="canvas"
      >
        <div className={styles.window}>
          <Sidebar.Provider preference={preference} availableWidth={useWindowWidth()}>
            <Sidebar.Frame>
              <Sidebar.Top>
                <CollapseButton />
              </Sidebar.Top>
              <Sidebar.Body>
                {CHATS.map((name) => (
                  <NameRow key={name} name={name} />
                ))}
              </Sidebar.Body>
              <Sidebar.Bottom>
                <NameRow name="Tomás Ferreira" />
              </Sidebar.Bottom>
              <Sidebar.Handle />
            </Sidebar.Frame>
            <LongList />
          </Sidebar.Provider>
        </div>
      </Example>
    </GallerySection>
  );
}

/**
 * A component of its own because useSidebar has to run below the provider, which the section
 * itself renders.
 */
function CollapseButton() {
  const { state, actions } = useSidebar();
  const isRail = state.mode === "collapsed";
  // A rail that has no room to expand disables the button, while an open sidebar can always be
  // collapsed. A click made from the keyboard has a detail of 0 and toggles instantly; a first
  // mouse click has 1 and does not.
  return (
    <div className={styles.row}>
      <IconButton
        label={isRail ? "Show sidebar" : "Hide sidebar"}
        disabled={isRail && !state.canExpand}
        onClick={(event) => actions.toggle({ instant: event.detail === 0 })}
      >
        <SidebarIcon />
      </IconButton>
    </div>
  );
}

function NameRow({ name }: Readonly<{ name: string }>) {
  // In the rail only the avatar is left; the name is not rendered at all, rather than hidden by
  // styles.
  const isRail = useSidebarMode() === "collapsed";
  return (
    <div className={styles.row}>
      <Avatar name={name} seed={name} size={32} />
      {!isRail && <TruncatedText>{name}</TruncatedText>}
    </div>
  );
}
