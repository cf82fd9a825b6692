import type { NativeThreadSummary } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { onAbort } from "@/renderer/platform/async/abort";
import type { NativeSurfaces } from "@/renderer/platform/host/native-surfaces";
import { screenIsWatched, unlessWatched } from "@/renderer/platform/watched-screen";
import { watchMembersQueries } from "@/renderer/threads/thread-queries";
import { watchWorkspaces } from "@/renderer/threads/use-title-among-workspaces";
import { shownTitle } from "./shown-title";

const DELAY_MS = 1000;
const MOST_THREADS = 500;
/** The taskbar's menu has room for five, and the person may have taken some off it. */
const MOST_IN_MENU = 25;
const TEXT_LENGTH = 280;

const log = createLogger("native-surfaces");

/**
 * Keeps the list of chats that the system's search, the widgets and the extensions show, or else the latest ones for
 * the taskbar's menu.
 */
export function publishThreadDirectory(
  { publish }: NonNullable<NativeSurfaces["directory"]>,
  session: Pick<AccountSession, "account" | "chat" | "queryClient" | "signal">,
  { isForMenu = false } = {},
): void {
  const { account, chat, queryClient, signal } = session;
  let listed: readonly Thread[] | undefined;
  let published: string | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const publishSoon = () => {
    timer ??= setTimeout(publishNow, DELAY_MS);
  };
  onAbort(signal, () => clearTimeout(timer));
  // The list also changes with every draft and typist.
  onAbort(
    signal,
    chat.threads.subscribe(() => chat.threads.getSnapshot().threads !== listed && publishSoon()),
  );
  // Chats without a title are named after their members.
  onAbort(signal, watchMembersQueries(queryClient, "success", publishSoon));
  // Those of a workspace also name that.
  onAbort(signal, watchWorkspaces(queryClient, publishSoon));
  // Widgets lie on the desktop, where others see at once what was written.
  onAbort(signal, screenIsWatched.subscribe(publishNow));
  void publishNow();

  async function publishNow(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    listed = chat.threads.getSnapshot().threads;
    const summaries = buildThreadDirectory(listed, session, isForMenu);
    const text = JSON.stringify(summaries);
    if (text === published) return;
    published = text;
    try {
      await publish(summaries, account.auth.uid);
    } catch (error) {
      // The next change tries again.
      published = undefined;
      log.error("Could not publish the thread directory", { error });
    }
  }
}

function buildThreadDirectory(
  threads: readonly Thread[],
  session: Parameters<typeof shownTitle>[1],
  isForMenu: boolean,
): NativeThreadSummary[] {
  const ordered = orderThreadsForList(threads);
  const shown = isForMenu
    ? ordered.toSorted(latestFirst).slice(0, MOST_IN_MENU)
    : ordered.slice(0, MOST_THREADS);
  return shown.map((thread) => {
    const { id, kind, unreadCount, isPinned, isMuted, lastMessageAt, mainColor } = thread;
    const written = unlessWatched(thread.lastMessageText);
    const lastMessageText = written?.replace(/\s+/g, " ").trim().slice(0, TEXT_LENGTH);
    return {
      id,
      title: shownTitle(thread, session),
      ...{ kind, unreadCount, isPinned, isMuted },
      ...(lastMessageText && { lastMessageText }),
      ...(lastMessageAt && { lastMessageAt: lastMessageAt.toISOString() }),
      ...(mainColor && { mainColor }),
    };
  });
}

function latestFirst(one: Thread, other: Thread): number {
  return (other.lastMessageAt?.getTime() ?? 0) - (one.lastMessageAt?.getTime() ?? 0);
}
