import { createLogger } from "@/packages/log/logger";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PinIcon, UnpinIcon, WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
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
import { useUnpinnedToast } from "./use-unpinned-toast";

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

function PinItem({ target, destination, isPinned }: PinPlace & Readonly<{ target: PinTarget }>) {
  const pins = useMessagePins();
  const toasts = useToast();
  const tellUnpinned = useUnpinnedToast();
  const track = useTrackAction();
  const change = useSingleMutation({
    run: async (isWanted: boolean) => pins?.setPinned(target, isWanted, destination),
    onSuccess: (wayBack) => wayBack && tellUnpinned(destination, wayBack),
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
