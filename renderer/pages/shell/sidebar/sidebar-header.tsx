/*
 * Lays out the top of the sidebar in two shapes: a column with search, filter and new chat, and a
 * rail with little more than the toggle and new chat. `useSidebar` tells the mode, and the one
 * `toggle` element is placed to suit it. The shortcuts are registered in both shapes, so a search
 * from the rail has to expand the sidebar before there is a field to focus.
 */
import { type ComponentProps, memo, type Ref, type RefObject, use } from "react";
import { flushSync } from "react-dom";
import { Sidebar } from "@/renderer/design/composites/layout/sidebar";
import { useSidebar } from "@/renderer/design/composites/layout/use-sidebar";
import { useWindowInsetTop } from "@/renderer/design/composites/layout/window-metrics";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { VeskMark, VeskWordmark } from "@/renderer/design/foundation/brand/product-marks";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SidebarIcon } from "@/renderer/design/foundation/icons/icons";
import { ariaKeyShortcuts, formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import {
  CommandRegistryContext,
  useCommandShortcuts,
} from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useCommandChord } from "@/renderer/pages/window-context/commands/keymap";
import type { MenuBar } from "@/renderer/platform/host/menu-bar";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ApplicationMenuButton } from "./application-menu-button";
import { FilterMenu } from "./filter-menu";
import { NewChatMenu } from "./new-chat-menu";
import styles from "./sidebar-header.module.css";

/**
 * Whatever `FilterMenu` takes is accepted here and reaches it through the `filter` rest, so a prop
 * added there needs no change in this component.
 */
type Props = ComponentProps<typeof FilterMenu> &
  Readonly<{
    query: string;
    onQueryChange(query: string): void;
    onSearchFocus?: ComponentProps<typeof SearchField>["onFocus"];
    onSearchKey?: ComponentProps<typeof SearchField>["onKeyDown"];
    popUpMenu: MenuBar["popUp"];
    onNewChat: ComponentProps<typeof NewChatMenu>["onNewChat"];
    toggleRef: Ref<HTMLButtonElement>;
    searchRef: RefObject<HTMLInputElement | null>;
  }>;

/**
 * Memoized on its props, which are compared one by one: a parent that passes a new callback on
 * each render undoes the benefit.
 */
export const SidebarHeader = memo(function SidebarHeader({
  query,
  onQueryChange,
  onSearchFocus,
  onSearchKey,
  popUpMenu,
  onNewChat,
  toggleRef,
  searchRef,
  ...filter
}: Props) {
  const { state, actions } = useSidebar();
  const isExpanded = state.mode === "expanded";
  // An expanded sidebar can be collapsed at any time, but a rail needs `canExpand`. The value
  // governs both the shortcut and the button, so they can't disagree.
  const canToggle = isExpanded || state.canExpand;
  // Decides where the toggle of the column goes: into the title bar, or beside the wordmark.
  // Together with the rail these places exclude each other, so `toggleRef` has one button at a
  // time.
  const hasTitleBar = useWindowInsetTop() > 0 || popUpMenu !== undefined;
  const chord = useCommandChord("sidebar");
  const registry = use(CommandRegistryContext);

  function focusSearch() {
    // The field is rendered only in the column. An ordinary update could leave `searchRef.current`
    // null on the next line, so `flushSync` puts the column into the DOM first.
    if (!isExpanded) flushSync(() => actions.expand({ instant: true }));
    searchRef.current?.focus();
    // Selects an existing query, so that typing replaces it.
    searchRef.current?.select();
  }

  // For `find`, a registered entry ends the run at the `||`, and the search field gets the focus
  // only when there is none. Without a registry the lookup gives undefined, which leads to the
  // search field as well.
  useCommandShortcuts([
    { chord: useCommandChord("search"), run: focusSearch },
    // Where the open chat can't be searched, or not yet, what is typed next must not go into its message.
    { chord: useCommandChord("find"), run: () => registry?.entryFor("find") || focusSearch() },
    {
      command: "sidebar",
      chord,
      run: () => actions.toggle({ instant: true }),
      enabled: canToggle,
      on: isExpanded,
    },
  ]);

  // A click from the keyboard has a `detail` of 0 and switches instantly, like the shortcut; a
  // mouse click has 1 or more and doesn't. `focusableWhenDisabled` lets the button hold the focus
  // even where there is no room to expand, which matters because `FocusKeeper` may hand it over in
  // that state.
  const toggle = (
    <IconButton
      ref={toggleRef}
      label={rendererCopy[isExpanded ? "sidebar.action.collapse" : "sidebar.action.expand"]}
      shortcut={chord ? formatShortcut(chord) : undefined}
      aria-keyshortcuts={chord ? ariaKeyShortcuts(chord) : undefined}
      variant={isExpanded ? "plain" : "glass"}
      size={isExpanded ? "compact" : "large"}
      tooltipSide={isExpanded ? "bottom" : "inline-end"}
      disabled={!canToggle}
      focusableWhenDisabled
      onClick={({ detail }) => actions.toggle({ instant: detail === 0 })}
    >
      <SidebarIcon size={isExpanded ? 16 : 20} />
    </IconButton>
  );

  // The filter sits in the search field's trailing slot and gives way to a query. A query of two
  // spaces is trimmed to nothing and keeps it, while "a" removes it.
  return (
    <Sidebar.Top
      titleBar={isExpanded && hasTitleBar && <div className={styles.titleBar}>{toggle}</div>}
      menu={popUpMenu && <ApplicationMenuButton popUp={popUpMenu} />}
    >
      {isExpanded ? (
        <div className={styles.column}>
          {!hasTitleBar && (
            <div className={styles.brand}>
              <VeskWordmark height={22} />
              {toggle}
            </div>
          )}
          <div className={styles.start}>
            <search className={styles.search}>
              <SearchField
                inputRef={searchRef}
                label={rendererCopy["common.search.placeholder"]}
                value={query}
                onValueChange={onQueryChange}
                onFocus={onSearchFocus}
                onKeyDown={onSearchKey}
                trailing={query.trim() === "" ? <FilterMenu {...filter} /> : undefined}
                overMaterial
              />
            </search>
            <NewChatMenu size="regular" onNewChat={onNewChat} />
          </div>
        </div>
      ) : (
        <div className={styles.rail}>
          <VeskMark height={28} />
          {toggle}
          <NewChatMenu size="large" onNewChat={onNewChat} />
        </div>
      )}
    </Sidebar.Top>
  );
});
