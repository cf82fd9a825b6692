/*
 * Shows the people suggestions in the personal scope and renders nothing in a workspace. The hook
 * that gathers them runs in either scope, as hooks must, and its result is spread into the list
 * with one change: onHide is replaced by a handler that deals with the focus first.
 */
import { memo, type RefObject } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import { ChatListSuggestions } from "@/renderer/pages/chat-list/suggestions/chat-list-suggestions";
import { usePeopleSuggestions } from "@/renderer/pages/people/suggestions/use-people-suggestions";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { Preferences } from "@/renderer/platform/settings/preferences";

type Props = Readonly<{
  session: AccountSession;
  preferences: Pick<Preferences, "suggestionsDismissal">;
  density: ChatListDensity;
  search: RefObject<HTMLInputElement | null>;
}>;

/** People to write to or to invite, outside the workspaces. It notes whom the person has written to in all of them. */
export const SidebarSuggestions = memo(function SidebarSuggestions(props: Props) {
  const { session, preferences, density, search } = props;
  const people = usePeopleSuggestions(session, preferences.suggestionsDismissal);
  const hide = useStableCallback(() => {
    // The focus moves before onHide runs, since hiding may remove the pressed control, and the
    // focus of a removed element falls to the page's body.
    search.current?.focus({ preventScroll: true });
    people.onHide();
  });
  return (
    useWorkspaceScope().isPersonal && <ChatListSuggestions {...people} density={density} onHide={hide} />
  );
});
