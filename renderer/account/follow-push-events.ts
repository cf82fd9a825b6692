import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import type { PresenceStore } from "@/renderer/platform/presence/presence-store";

const log = createLogger("people");

type Services = Readonly<{ chat: ChatEngine; users: ProfileStore; presence: PresenceStore | undefined }>;

const personUpdatedSchema = z.object({ user: z.object({ id: z.string() }) });

/** Hands what the event stream tells of other things than chats to the services that it concerns. */
export function followPushEvents({ chat, users, presence }: Services, scope: AbortableScope): void {
  const refreshProfile = createLatestQueue<void>(scope, (_, signal) => users.refresh(signal));
  scope.defer(
    chat.hostEvents.subscribe(({ type, payload }) => {
      if (type === "presence_updated") presence?.receive(payload);
      if (type !== "person_updated") return;
      const { data, error } = personUpdatedSchema.safeParse(payload);
      if (!data) log.warning("Skipped a profile change this build cannot read", { error });
      else if (data.user.id === users.getSnapshot().id) refreshProfile();
    }),
  );
}
