import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  thread: Thread;
  settings: ThreadSettings;
}>;

/** How the viewer's bubbles look in a chat, for everybody in it. */
export function ThreadThemeDialog(_props: Props) {
  return null;
}
