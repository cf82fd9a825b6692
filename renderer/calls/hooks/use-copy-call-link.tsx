import { useQueryClient } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { copyWhenMade } from "@/renderer/platform/copy-when-made";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { trackProductEvent } from "@/renderer/platform/telemetry/product-events";
import { useTelemetry } from "@/renderer/platform/telemetry/telemetry-provider";
import { groupLinkQueryOptions } from "@/renderer/threads/thread-queries";

type Session = Readonly<{ chat: Readonly<{ threads: Pick<ThreadsStore, "groupLink" | "peek"> }> }>;

const log = createLogger("group-call");

/** Gives the function that copies the link to a thread's call, and says so. It never rejects: it answers whether it did. */
export function useCopyCallLink({ chat }: Session): (threadId: string) => Promise<boolean> {
  const queryClient = useQueryClient();
  const telemetry = useTelemetry();
  const toasts = useToast();
  return useStableCallback(async (threadId) => {
    try {
      const link = queryClient.fetchQuery(groupLinkQueryOptions(chat.threads, threadId, { call: true }));
      await copyWhenMade(link.then(({ url }) => url));
    } catch (error) {
      log.warning("Could not copy a call link", { error });
      toasts.show({ message: rendererCopy["group_call.link_failed"], failed: true });
      return false;
    }
    trackProductEvent(telemetry, { kind: "invite_shared", result: "copied", threadId });
    const opensChat = chat.threads.peek(threadId)?.callOnly === false;
    toasts.show({
      message: rendererCopy["common.link_copied"],
      icon: <LinkIcon size={16} />,
      ...(opensChat && { detail: rendererCopy["sharing.link_reads_past"] }),
    });
    return true;
  });
}
