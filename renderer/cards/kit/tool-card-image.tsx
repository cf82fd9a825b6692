import { type CSSProperties, useCallback, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { PictureIcon } from "@/renderer/design/foundation/icons/icons";
import { usePictureAddress } from "@/renderer/transcript/media/use-picture-address";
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
  const address = usePictureAddress(url);
  const load = useStableCallback((image: HTMLImageElement) => onLoad?.(image));
  // One from the cache may be there before anybody listens.
  const greet = useCallback(
    (image: HTMLImageElement | null) => {
      if (image?.complete && image.naturalWidth > 0) load(image);
    },
    [load],
  );
  return (
    <span className={styles.box} style={style}>
      {address && address !== failed ? (
        <img
          key={address}
          ref={greet}
          src={address}
          alt=""
          loading="lazy"
          draggable={false}
          referrerPolicy="no-referrer"
          className={styles.picture}
          data-fit={fit}
          onLoad={({ currentTarget }) => load(currentTarget)}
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
