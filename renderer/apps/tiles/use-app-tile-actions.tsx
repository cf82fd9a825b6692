/*
 * Keeps track of which app is being deleted or moved, and returns the callbacks for the tiles'
 * menus along with the two dialogs. A menu entry only sets state, which opens a dialog; the store
 * is called when the person confirms there. Both store calls catch their errors and show a toast,
 * so nothing is thrown back to the dialogs.
 */
import { useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AppRecord, AppTile } from "@/renderer/apps/records/app-record";
import { appDisplayTitle } from "@/renderer/apps/records/app-state";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { MoveIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";

const log = createLogger("widgets");
/**
 * The move dialog's code is imported on demand, so tiles can be drawn without it.
 */
const moveAppDialog = onDemand(() => import("@/renderer/apps/move-to-chat/move-app-dialog"));

type Needs = Readonly<{
  apps: Pick<ThreadAppsStore, "remove" | "move">;
  /** The tiles that show. */
  items: readonly AppTile[];
  /** The chats that an app can move to. */
  threads: ThreadsStore;
  viewerId: string;
  onMoved?(app: AppRecord): void;
}>;

/** Deletes and moves apps from their tiles, the rows of `list`. `dialogs` is to be drawn beside those. */
export function useAppTileActions<List extends HTMLElement = HTMLUListElement>({
  apps,
  items,
  threads,
  viewerId,
  onMoved,
}: Needs) {
  // Only the id is kept, and the record is looked up in `items` at each render. If the tile goes
  // away, the lookup finds nothing and the confirmation closes.
  const [deletingId, setDeletingId] = useState<string>();
  // The whole record is kept, so the move dialog still has an app to show when its tile has left
  // `items`. While the tile is there, its fresher record is used.
  const [movingApp, setMovingApp] = useState<AppRecord>();
  // Focus goes to a successor in this list when the delete dialog closes, since the tile that
  // opened it may be gone.
  const list = useRef<List>(null);
  const finalFocus = useFocusSuccessor(list);
  const toasts = useToast();
  const track = useTrackAction();
  // Tiles of other kinds are passed over, even with the same id, because they carry no record.
  const current = (appId: string | undefined) =>
    items.find((tile) => tile.kind === "app" && tile.id === appId) as (AppTile & { kind: "app" }) | undefined;
  const deleting = current(deletingId)?.app;
  // Keeps the last app's title in the dialog while it closes, when `deleting` is already
  // undefined.
  const asked = useLastDefined(deleting);
  // A slow move closes its dialog late, when the person may already be moving another app.
  const closeMove = () => setMovingApp((now) => (now?.id === movingApp?.id ? undefined : now));
  const loaded = useOpenedOnDemand(moveAppDialog, movingApp !== undefined, closeMove);

  async function remove(appId: string): Promise<void> {
    try {
      await apps.remove(appId);
    } catch (error) {
      log.error("Could not delete the widget", { error });
      toasts.show({ message: rendererCopy["widget.delete.failed_title"], failed: true });
    }
  }

  // `onMoved` gets the record that the store returns, not the one passed in. It runs before the
  // success toast and inside the `try`, so an error thrown there shows the failure toast.
  async function move(app: AppRecord, threadId: string): Promise<void> {
    try {
      onMoved?.(await apps.move(app, threadId));
      toasts.show({ message: rendererCopy["widget.move.success"], icon: <MoveIcon /> });
    } catch (error) {
      log.warning("Could not move the widget", { error });
      toasts.show({ message: rendererCopy["widget.move.failed"], failed: true });
    }
  }

  return {
    list,
    // Deletes nothing yet: it opens the confirmation, which calls `remove`.
    onDelete: ({ id }: AppRecord) => setDeletingId(id),
    onMove: setMovingApp,
    dialogs: (
      <>
        <ConfirmDialog
          open={deleting !== undefined}
          onOpenChange={() => setDeletingId(undefined)}
          title={rendererCopy["widget.delete.confirmation_title"]}
          description={
            <>
              <strong dir="auto">{asked && appDisplayTitle(asked)}</strong>
              <br />
              {rendererCopy["widget.delete.confirmation_message"]}
            </>
          }
          confirmLabel={rendererCopy["widget.delete.action"]}
          onConfirm={track("app_delete_confirm", () => void (deletingId && remove(deletingId)))}
          onCancel={track("app_delete_cancel")}
          finalFocus={finalFocus}
        />
        {loaded && (
          <loaded.MoveAppDialog
            app={movingApp && (current(movingApp.id)?.app ?? movingApp)}
            {...{ threads, viewerId }}
            onMove={move}
            onClose={closeMove}
          />
        )}
      </>
    ),
  };
}
