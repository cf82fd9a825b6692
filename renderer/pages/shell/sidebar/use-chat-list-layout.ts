/*
 * Resolves the stored layout preference against the scope and the folders, and writes changes back
 * to that preference. Callers get the resolved layout, so a write has to tell a new choice from a
 * resolved value handed back.
 */
import { useMemo } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { type ChatListLayout, resolveChatListLayout } from "@/renderer/platform/settings/chat-list-layout";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { useStore } from "@/renderer/platform/state/use-store";

export function useChatListLayout(
  preference: Preferences["chatListLayout"],
  inWorkspace: boolean,
  folders: readonly ChatFolder[] | undefined,
) {
  const stored = useStore(preference);
  const layout = useMemo(
    () => resolveChatListLayout(stored, inWorkspace, folders),
    [stored, inWorkspace, folders],
  );
  // If groupDirect is resolved to true, a change that passes true keeps what was stored, and one
  // that passes false stores false.
  const changeLayout = useStableCallback(({ show, collapsed, groupDirect }: ChatListLayout) =>
    preference.set({
      show,
      collapsed,
      // A grouping that nobody chose keeps following the scope.
      groupDirect: groupDirect === layout.groupDirect ? stored.groupDirect : groupDirect,
    }),
  );
  return { layout, changeLayout };
}
