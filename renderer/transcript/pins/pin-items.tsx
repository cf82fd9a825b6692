import { createLogger } from "@/packages/log/logger";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PinIcon, UnpinIcon, WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import {
  type PinDestination,
  type PinPlace,
  type PinTarget,
  useMessagePins,
  useMessageTarget,
  usePinPlaces,
} from "./message-pins";

const log = createLogger("conversation");

/** Menu items that pin a card of a message to its chat and to Home, or unpin it. */
export function MessagePinItems({
  messageId,
  cardId,
}: Readonly<{ messageId: string | undefined; cardId: string | undefined }>) {
  return <PinDestinationItems target={useMessageTarget(messageId, cardId)} />;
}

type Props = Readonly<{
  target: PinTarget | undefined;
  /** Without one, an item for each place where the target can be pinned. */
  destination?: PinDestination;
}>;

export function PinDestinationItems({ target, destination }: Props) {
  const places = usePinPlaces(target).filter(
    (place) => place.destination === (destination ?? place.destination),
  );
  return target && places.map((place) => <PinItem key={place.destination} target={target} {...place} />);
}

const REMOVED = {
  thread: rendererCopy["common.action.done"],
  home: rendererCopy["widget.home.removed"],
} as const;

function PinItem({ target, destination, isPinned }: PinPlace & Readonly<{ target: PinTarget }>) {
  const pins = useMessagePins();
  const toasts = useToast();
  const offerUndo = useUndoToast();
  const track = useTrackAction();
  const setPinned = async (isWanted: boolean) => pins?.setPinned(target, isWanted, destination);
  const change = useSingleMutation({
    run: setPinned,
    onSuccess(_, isWanted) {
      if (isWanted) return;
      // The items lie close together, and a chat's pins are everybody's.
      offerUndo(
        { message: REMOVED[destination], icon: <UnpinIcon size={16} /> },
        {
          action: "undo_unpin_item",
          run: () => setPinned(true),
          failure: rendererCopy["common.error.generic.desc"],
        },
      );
    },
    onError(error) {
      if (isAbortError(error)) return;
      log.warning("Could not pin or unpin", { error });
      toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
    },
  });
  return (
    <MenuItem
      icon={destination === "home" ? <WidgetsIcon /> : isPinned ? <UnpinIcon /> : <PinIcon />}
      disabled={change.isPending}
      onClick={track(isPinned ? "unpin_item" : "pin_item", () => change.mutate(!isPinned))}
    >
      {rendererCopy[`pins.${destination}.${isPinned ? "unpin" : "pin"}`]}
    </MenuItem>
  );
}
