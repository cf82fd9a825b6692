import { useRouteContext } from "@tanstack/react-router";
import type { ReactNode } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { SharedMediaSection } from "./shared-media-section";
import { useThreadSharedMedia } from "./use-thread-shared-media";

type Props = Readonly<{
  thread: Thread;
  /** Stands above what was shared, and scrolls with it. */
  children: ReactNode;
  /** More is about to stand there. */
  headerGrows: boolean;
}>;

/** A scrolling page that ends with all that was shared in a chat: takes the place of a dialog's body. */
export function ThreadSharedMedia({ thread, children, headerGrows }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const { openThread } = useWorkspaceNavigation();
  return (
    <SharedMediaSection
      header={children}
      headerGrows={headerGrows}
      inputs={useThreadSharedMedia(thread)}
      viewerId={session.account.profileId}
      openThread={openThread}
    />
  );
}
