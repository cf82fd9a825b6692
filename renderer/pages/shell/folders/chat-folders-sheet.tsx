import type { Thread } from "@/renderer/chat/model/thread";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { rowElementIn } from "@/renderer/pages/chat-list/list/row-elements";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { ChatFolderEditor } from "./chat-folder-editor";
import { ChatFoldersManager } from "./chat-folders-manager";
import type { FoldersSession } from "./folders-session";

export type ChatFoldersScreen = Readonly<
  | { kind: "manage" }
  // Without a folder it makes a new one, which starts with the thread.
  | { kind: "edit"; folder?: ChatFolder; threadId?: string }
>;

type Props = Readonly<{
  session: FoldersSession;
  folders: readonly ChatFolder[];
  /** Closed without one. */
  screen: ChatFoldersScreen | undefined;
  onScreenChange(screen: ChatFoldersScreen | undefined): void;
  /** Only while the editor is open. */
  threads: readonly Thread[] | undefined;
}>;

/** One dialog for both screens, so that the editor takes the manager's place without the scrim blinking. */
export function ChatFoldersSheet({ session, folders, screen, onScreenChange, threads }: Props) {
  const shown = useLastDefined(screen);
  const offered = useLastDefined(threads);
  const close = () => onScreenChange(undefined);
  const threadId = shown?.kind === "edit" ? shown.threadId : undefined;
  // The row that asked for the folder has moved into it meanwhile, as a new element.
  const finalFocus = threadId ? () => rowElementIn(document.body, threadId) ?? true : undefined;
  return (
    <Dialog size="compact" open={screen !== undefined} onOpenChange={close} finalFocus={finalFocus}>
      {shown?.kind === "manage" && (
        <ChatFoldersManager
          session={session}
          folders={folders}
          onEdit={(folder) => onScreenChange({ kind: "edit", folder })}
        />
      )}
      {shown?.kind === "edit" && offered && (
        <ChatFolderEditor
          key={shown.folder?.id ?? shown.threadId}
          session={session}
          folder={shown.folder}
          threadId={shown.threadId}
          threads={offered}
          onSaved={close}
        />
      )}
    </Dialog>
  );
}
