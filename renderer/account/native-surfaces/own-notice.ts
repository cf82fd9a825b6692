import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import type { Notifications } from "@/renderer/platform/host/notifications";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { shownTitle } from "./shown-title";

/** What it takes to tell somebody who isn't looking. */
export type NoticeNeeds = Readonly<{
  session: Pick<AccountSession, "account" | "chat" | "queryClient" | "signal">;
  notifications: Notifications;
  settings: Observable<NotificationSettings>;
  /** The thread that the person is looking at. */
  visibleThread: Observable<string | undefined>;
}>;

type News = Readonly<{
  /** The host offers a reply only where this is a message's. */
  id: string;
  thread: Thread;
  /** What happened. Stands alone where the person wants no text shown. */
  event: string;
  text: string | undefined;
}>;

const BODY_LENGTH = 500;

/** A notification that the client writes itself. */
export function ownNotice(
  { session, settings }: Pick<NoticeNeeds, "session" | "settings">,
  { id, thread, event, text }: News,
): SurfaceNotification {
  const { sound, preview } = settings.getSnapshot();
  const shown = preview && text?.slice(0, BODY_LENGTH);
  return {
    ...{ id, threadId: thread.id, title: shownTitle(thread, session) },
    ...(shown ? { subtitle: event, body: shown } : { body: event }),
    silent: !sound,
  };
}
