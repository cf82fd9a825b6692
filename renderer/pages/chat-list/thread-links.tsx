import { Link } from "@tanstack/react-router";
import type { ThreadLinkProps } from "@/renderer/pages/chat-list/model/thread-link";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";

export function ThreadLink({ threadId, messageId, ...link }: ThreadLinkProps) {
  const search = messageId ? { message: messageId } : {};
  const chatId = messagesChatIdOfRow(threadId);
  if (chatId !== undefined)
    return <Link {...link} to="/messages/$chatId" params={{ chatId }} search={search} />;
  return <Link {...link} to="/threads/$threadId" params={{ threadId }} search={search} />;
}

/** To a chat of the selected workspace that the viewer hasn't joined. */
export function PublicThreadLink({ threadId, messageId: _, ...link }: ThreadLinkProps) {
  const search = { publicWorkspace: useWorkspaceScope().workspaceId };
  return (
    <Link
      {...link}
      to="/threads/$threadId"
      params={{ threadId }}
      search={search}
      // Whoever follows somebody's link to it comes without the workspace.
      activeOptions={{ includeSearch: false }}
    />
  );
}
