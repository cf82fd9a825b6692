import type { AccountSession } from "@/renderer/account/account-session";
import { questionCards } from "@/renderer/cards/questions/question-cards";
import type { useInvitations } from "@/renderer/pages/window/invitations";
import type { HostSharing } from "@/renderer/platform/host/host";
import type { ToolCardEntry, ToolCardRegistry } from "@/renderer/transcript/tools/tool-card";
import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";

/** What the cards have of the account and of the window around them, for as long as that shows. */
export type CardHost = Pick<HostSharing, "shareText" | "reservePage" | "reservePresenter"> &
  Readonly<{
    session: AccountSession;
    openConnectors(): void;
    onOpenThread(threadId: string, messageId?: string): Promise<void>;
    onOpenWorkspace(workspaceId: string): Promise<void>;
    useOpenInvitation(): ReturnType<typeof useInvitations>["openThreadInvitation"];
  }>;

export function buildWorkspacePaneServices(host: CardHost): ToolCardRegistry {
  return createToolCardRegistry(cardFamilies(host));
}

/** A line for each family of cards. What a family needs of the host is made in a file of its own beside this one. */
export function cardFamilies(_host: CardHost): readonly ToolCardEntry[] {
  return [questionCards];
}
