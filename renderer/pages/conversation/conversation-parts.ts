import type { AccountSession } from "@/renderer/account/account-session";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Thread } from "@/renderer/chat/model/thread";
import type { NavStackModel } from "@/renderer/design/composites/dialogs/nav-stack-model";
import type { AppsChat } from "@/renderer/pages/apps/chat/use-thread-apps";
import type { HostContext } from "@/renderer/platform/host/host";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import type { ThreadCall } from "./calls/use-thread-call";
import type { Standing } from "./membership/standing";

/** What the thread's page hands its conversation screen. */
export type ConversationParts = Readonly<{
  session: AccountSession;
  preferences: Preferences;
  host: HostContext;
  conversation: Conversation;
  /** Absent until the list has it. */
  thread: Thread | undefined;
  members: MemberDirectory;
  standing: Standing | undefined;
  call: ThreadCall;
  focus: FocusRequest;
  requestedApp: AppsChat["requestedApp"];
  /** Beside the conversation. What opens in it as a page lands there. */
  column: NavStackModel;
}>;

/** The message that the address asks for, or tells of. Once it is taken, the page forgets it. */
export type FocusRequest = Readonly<{
  messageId?: string;
  marks: boolean;
  newsId?: string;
  opensAtEnd: boolean;
  onTaken(): void;
}>;

/** Whether somebody comes for a message or an app, and not to go on with what they have begun in the chat. */
export function comesForMore({ focus, requestedApp }: Pick<ConversationParts, "focus" | "requestedApp">) {
  return Boolean(focus.messageId || focus.newsId || focus.opensAtEnd || requestedApp.appId);
}
