/*
 * Draws a card with a map, the address and a directions button for the first places of a message.
 * `PlaceCards` picks the addresses and asks the host for their pictures; each card then waits for
 * its own map and draws nothing until it has one. Presses are tracked and handed to the host's
 * `openMaps` with the whole address, while the split one is only for reading.
 */
import { useId } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MapPictures } from "@/renderer/platform/media/map-pictures";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import { LateContent } from "@/renderer/transcript/motion/late-content";
import { MapPicture, useMapPicture } from "./map-picture";
import styles from "./place-cards.module.css";
import { splitAddress } from "./split-address";

const PLACE_CARD_LIMIT = 2;

/** Maps of the first places that a message names. */
export function PlaceCards({ addresses }: Readonly<{ addresses: readonly string[] }>) {
  const { mapPictures } = useHostCapabilities();
  // A host that can't draw maps gets no cards at all.
  if (!mapPictures) return null;
  // Repeats go before the cut, or "1 Elm St, 1 Elm St, 2 Oak St" would use up both places on one
  // street. It also keeps the keys unique.
  return [...new Set(addresses)]
    .slice(0, PLACE_CARD_LIMIT)
    .map((address) => <PlaceCard key={address} address={address} picture={mapPictures(address)} />);
}

/** Shows only once it has its map: the address is a link in the text anyway. */
function PlaceCard({ address, picture }: Readonly<{ address: string; picture: ReturnType<MapPictures> }>) {
  const { openMaps, mapsApp } = useHostCapabilities();
  // Only the logo depends on this; which application opens is left to `openMaps`.
  const app = useOptionalStore(mapsApp) ?? "google";
  const track = useTrackAction();
  // Ties the directions button to the words of its card, since the button reads the same on every
  // card.
  const wordsId = useId();
  const map = useMapPicture(picture);
  // Stays below all the hooks, which have to run in the same order whether or not the map is
  // there.
  if (!map) return null;

  const { street, city } = splitAddress(address);
  return (
    <LateContent>
      <div className={styles.card}>
        <MapPicture
          label={address}
          className={styles.map}
          onOpen={track("message_address", () => openMaps?.({ kind: "place", address }))}
        >
          {map}
        </MapPicture>
        <div className={styles.row}>
          <BrandLogo brand={`${app}-maps`} size={16} />
          <div id={wordsId} className={styles.words}>
            <span dir="auto" className={classNames(textLineStyles.line, styles.street)}>
              {street}
            </span>
            {city && (
              <span dir="auto" className={classNames(textLineStyles.line, styles.city)}>
                {city}
              </span>
            )}
          </div>
          <Button
            variant="secondary"
            size="small"
            aria-describedby={wordsId}
            className={styles.action}
            onClick={track("message_address_directions", () => openMaps?.({ kind: "directions", address }))}
          >
            {rendererCopy["chat.link_card.action.directions"]}
          </Button>
        </div>
      </div>
    </LateContent>
  );
}
