/*
 * Shows where a hotel lies, as a map picture and as words. What the host can do decides the form:
 * with `openMaps` the place is a button and the picture gets a handler, without it the place is
 * plain text, and without `mapPictures` there is no picture. The section needs coordinates and is
 * left out without them, even if an address is known.
 */
import { TicketSection } from "@/renderer/cards/tickets/ticket-parts";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LocationIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MapPictures } from "@/renderer/platform/media/map-pictures";
import { MapPicture, useMapPicture } from "@/renderer/transcript/detection/map-picture";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import type { HotelOption } from "./hotel-option";
import styles from "./hotels.module.css";

export function HotelLocation({ option }: Readonly<{ option: HotelOption }>) {
  const { openMaps, mapPictures } = useHostCapabilities();
  const track = useTrackAction();
  const { name, address, location, coordinates } = option;
  // Comes after the hooks, which React needs called in the same order on every render.
  if (!coordinates) return null;

  const place = address ?? location;
  // Stays undefined where the host can't open maps, and the markup below chooses between button
  // and text by that. With no place the address is the name alone, without a stray comma.
  const open =
    openMaps &&
    track("open_map", () =>
      openMaps({ kind: "place", address: [name, place].filter(Boolean).join(", "), coordinates }),
    );
  // The picture is asked for by address, so a hotel with just a location gets the words without a
  // map.
  return (
    <TicketSection title={rendererCopy["chat.tool.hotels.location"]}>
      {mapPictures && address && <HotelMap picture={mapPictures(address)} label={name} onOpen={open} />}
      {place &&
        (open ? (
          <button type="button" className={classNames(styles.place, FOCUS_RINGS.outside)} onClick={open}>
            <LocationIcon size={14} />
            <span dir="auto">{place}</span>
          </button>
        ) : (
          <span dir="auto">{place}</span>
        ))}
    </TicketSection>
  );
}

type PictureProps = Readonly<{ picture: ReturnType<MapPictures>; label: string; onOpen?(): void }>;

/**
 * A component of its own because HotelLocation asks for a picture only under a condition, and a
 * hook can't be called under one. Nothing is drawn as long as the hook returns no map.
 */
function HotelMap({ picture, ...rest }: PictureProps) {
  const map = useMapPicture(picture);
  return map && <MapPicture {...rest}>{map}</MapPicture>;
}
