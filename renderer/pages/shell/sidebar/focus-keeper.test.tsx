/*
 * Checks that the sidebar's toggle receives the focus when a switch between column and rail
 * removes the focused control, and that focus elsewhere is left alone. `Frame` puts the keeper
 * beside the actual header, with one button that survives the switch and another outside the
 * sidebar. The test takes one mounted tree through several widths, so each step starts from the
 * mode and focus that the last one left.
 */
import { useRef } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Sidebar } from "@/renderer/design/composites/layout/sidebar";
import { useSidebarMode } from "@/renderer/design/composites/layout/use-sidebar";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DEFAULT_CHAT_LIST_LAYOUT } from "@/renderer/platform/settings/chat-list-layout";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { FocusKeeper } from "./focus-keeper";
import { SidebarHeader } from "./sidebar-header";

const button = (name: string) => page.getByRole("button", { name, exact: true });

function Frame() {
  const toggle = useRef<HTMLButtonElement>(null);
  const search = useRef<HTMLInputElement>(null);
  // Also the key of the outer button: a change of mode replaces that element, so it loses its
  // focus in the same commit as the sidebar's controls do.
  const mode = useSidebarMode();
  return (
    <>
      <Sidebar.Frame>
        <FocusKeeper fallback={toggle} />
        <SidebarHeader
          query=""
          onQueryChange={() => {}}
          layout={DEFAULT_CHAT_LIST_LAYOUT}
          onLayoutChange={() => {}}
          popUpMenu={undefined}
          onNewChat={() => {}}
          toggleRef={toggle}
          searchRef={search}
        />
        <button type="button">Account</button>
      </Sidebar.Frame>
      <button key={mode} type="button">
        Elsewhere
      </button>
    </>
  );
}

test("the toggle takes the focus that the sidebar loses between column and rail, and no other", async () => {
  // Not collapsed by choice, so at a width of 480 it's the lack of room that makes the rail, and
  // 1000 brings the column back.
  const preference = createObservableValue({ width: 300, collapsed: false });
  const inWindow = (width: number) => (
    <Sidebar.Provider preference={preference} availableWidth={width}>
      <Frame />
    </Sidebar.Provider>
  );
  const screen = await renderScreen(inWindow(1000));
  const resize = (width: number) => screen.rerender(inWindow(width));

  await page.getByRole("searchbox").click();
  await resize(480);
  await expect.element(button("Expand sidebar")).toHaveFocus();
  await resize(1000);
  await expect.element(button("Collapse sidebar")).toHaveFocus();
  // The same handover when the sidebar is collapsed by hand at full width. The click that follows
  // brings back the column, which the filter button needs.
  await userEvent.keyboard("{Enter}");
  await expect.element(button("Expand sidebar")).toHaveFocus();
  await button("Expand sidebar").click();

  await button("Filter chats").click();
  // The menu has the focus here, not the filter button. Its loss must still count as the
  // sidebar's, because the button that opened it is in there.
  await expect.element(page.getByRole("menu")).toHaveFocus();
  await resize(480);
  await expect.element(button("Expand sidebar")).toHaveFocus();

  // This button is rendered in both modes, so it keeps its element and the toggle must not take
  // over.
  button("Account").element().focus();
  await resize(1000);
  await expect.element(button("Account")).toHaveFocus();
  button("Elsewhere").element().focus();
  await resize(480);
  // Removing a focused element leaves the focus on the body. It has to stay there, because what
  // was lost lay outside the sidebar.
  expect(document.activeElement).toBe(document.body);
});
