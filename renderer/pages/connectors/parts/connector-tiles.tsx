import type { CSSProperties, ReactNode } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { BrandId } from "@/renderer/brands/brand-logos";
import { useFailedPicture } from "@/renderer/design/foundation/hooks/use-failed-picture";
import { ConnectorIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./connector-tiles.module.css";

type TileProps = Readonly<{
  size?: number;
  /** An icon, or a picture that fills the tile. */
  children: ReactNode;
}>;

/** The rounded frame that a connector's or a source's picture stands in. */
export function DesktopSourceTile({ size = 36, children }: TileProps) {
  return (
    <span aria-hidden className={styles.tile} style={{ "--tile-size": `${size}px` } as CSSProperties}>
      {children}
    </span>
  );
}

export function BrandTile({ brand }: Readonly<{ brand: BrandId | "mail" }>) {
  return (
    <DesktopSourceTile>
      <BrandLogo brand={brand} size={22} />
    </DesktopSourceTile>
  );
}

/** For a connector that only the service knows. */
export function ConnectorIconTile({ iconUrl }: Readonly<{ iconUrl?: string }>) {
  const [hasFailed, fail] = useFailedPicture(iconUrl);
  return (
    <DesktopSourceTile>
      {iconUrl && !hasFailed ? (
        <img
          alt=""
          src={iconUrl}
          width={22}
          height={22}
          draggable={false}
          className={styles.picture}
          onError={fail}
        />
      ) : (
        <ConnectorIcon size={20} />
      )}
    </DesktopSourceTile>
  );
}
