import { type CSSProperties, useState } from "react";
import { PictureIcon } from "@/renderer/design/foundation/icons/icons";
import { pictureAddress } from "@/renderer/transcript/media/media-addresses";
import styles from "./tool-card-image.module.css";

type Props = Readonly<{
  url?: string;
  /** Cropped to fill its box, or whole. */
  fit?: "cover" | "contain";
  style?: CSSProperties;
  onLoad?(image: HTMLImageElement): void;
  onError?(): void;
}>;

/** A picture that a card names, which may come from anywhere. A placeholder stands in for one that doesn't load. */
export function ToolCardImage({ url, fit = "cover", style, onLoad, onError }: Props) {
  const [failed, setFailed] = useState<string>();
  const address = pictureAddress(url);
  return (
    <span className={styles.box} style={style}>
      {address && address !== failed ? (
        <img
          key={address}
          // One from the cache may be there before anybody listens.
          ref={(image) => {
            if (image?.complete && image.naturalWidth > 0) onLoad?.(image);
          }}
          src={address}
          alt=""
          loading="lazy"
          draggable={false}
          referrerPolicy="no-referrer"
          className={styles.picture}
          data-fit={fit}
          onLoad={({ currentTarget }) => onLoad?.(currentTarget)}
          onError={() => {
            setFailed(address);
            onError?.();
          }}
        />
      ) : (
        <PictureIcon size={20} />
      )}
    </span>
  );
}
