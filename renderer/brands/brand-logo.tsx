import { useState } from "react";
import { MailIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import type { BrandId } from "./brand-id";
import styles from "./brand-logo.module.css";
import { BRAND_LOGOS, DARK_BRAND_LOGOS, MONOCHROME_BRANDS } from "./brand-logos";

type Props = Readonly<{
  /** `mail` stands for any mailbox. */
  brand?: BrandId | "mail";
  /** A picture for what has no `brand`. */
  src?: string;
  size: number;
}>;

/** Decoration: the text beside it names the service. */
export function BrandLogo({ brand, src, size }: Props) {
  const box = { inlineSize: size, blockSize: size };
  if (!brand) return src ? <Picture src={src} size={size} /> : null;
  if (brand === "mail") {
    return (
      <span aria-hidden className={styles.glyph} style={box}>
        <MailIcon size={Math.round(size * 0.8)} />
      </span>
    );
  }

  const logo = BRAND_LOGOS[brand];
  const isMonochrome = MONOCHROME_BRANDS.has(brand);
  if (isMonochrome || brand === "apple") {
    return (
      <span
        aria-hidden
        data-monochrome={isMonochrome || undefined}
        className={styles.silhouette}
        style={{ ...box, maskImage: `url("${logo}")` }}
      />
    );
  }

  const darkLogo = DARK_BRAND_LOGOS[brand];
  if (!darkLogo) return <Picture src={logo} size={size} />;
  return (
    <span aria-hidden className={styles.pair} style={box}>
      <Picture src={logo} size={size} />
      <Picture src={darkLogo} size={size} className={styles.dark} />
    </span>
  );
}

function Picture({ src, size, className }: Readonly<{ src: string; size: number; className?: string }>) {
  const [failedSrc, setFailedSrc] = useState<string>();
  if (src === failedSrc) return null;
  return (
    <img
      alt=""
      src={src}
      draggable={false}
      className={classNames(styles.logo, className)}
      style={{ inlineSize: size, blockSize: size }}
      onError={() => setFailedSrc(src)}
    />
  );
}
