import { type RefObject, useCallback, useState } from "react";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { parseConnectedResourceUrl } from "@/renderer/connectors/connected-resource";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { onDemand } from "@/renderer/platform/on-demand";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import type { ConnectedPage } from "./connected-pages";
import { useHandedResources } from "./use-handed-resources";

const connectedPages = onDemand(() => import("./connected-pages"));
const itemSources = onDemand(() => import("./connected-item-sources"));

/** Opens documents of the person's outside accounts beside the chat: by link, from the add menu, or when a tool says so. */
export function useConnectedResources(
  { session, conversation, thread }: ConversationParts,
  composer: ComposerModel,
  area: RefObject<HTMLElement | null>,
) {
  const { threadId } = conversation;
  const { enabled } = useWorkspaceScope();
  const scope = {
    session,
    threadId,
    workspaceId: thread?.workspaceId,
    inventoryThreadId: enabled || thread?.workspaceId ? threadId : undefined,
  };
  const [page, setPage] = useState<ConnectedPage>();
  const close = () => setPage(undefined);
  const loaded = useOpenedOnDemand(connectedPages, page !== undefined, close);

  const { openOwnLink: openElsewhere } = useHostCapabilities();
  const openOwnLink = useCallback(
    (url: string) => {
      const link = parseConnectedResourceUrl(url);
      if (!link) return openElsewhere?.(url) ?? false;
      setPage({ kind: "document", request: { ...link, url } });
      return true;
    },
    [openElsewhere],
  );

  useHandedResources({
    conversation,
    viewerId: session.account.profileId,
    composer,
    area,
    open: (request, initialFocus) => setPage({ kind: "document", request, initialFocus }),
  });

  return {
    openOwnLink,
    /** What the add menu offers. */
    listItemSources: async (signal: AbortSignal) => {
      // Whoever chooses one types at once. A picker that still loaded would leave those keys to the composer.
      const [{ listConnectedItemSources }] = await Promise.all([itemSources.load(), connectedPages.load()]);
      return listConnectedItemSources({ ...scope, open: setPage }, signal);
    },
    page: loaded && page && (
      <loaded.ConnectedPages
        {...scope}
        page={page}
        onPickFile={(url, request) => {
          const { text } = composer.state.getSnapshot();
          composer.actions.insert(text.trim() ? `\n${url}\n` : `${url}\n`);
          setPage({ kind: "document", request });
        }}
        onClose={close}
      />
    ),
  };
}
