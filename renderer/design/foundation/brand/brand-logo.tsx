import { useState } from "react";
import { MailIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./brand-logo.module.css";
import { BRAND_LOGOS, type BrandId } from "./brand-logos";

type Props = Readonly<{
  /** `mail` stands for any mailbox. */
  brand?: BrandId | "mail";
  /** A picture for what has no `brand`. */
  src?: string;
  size: number;
}>;

/** Decoration: the text beside it names the service. */
export function BrandLogo({ brand, src, size }: Props) {
  const [failedSrc, setFailedSrc] = useState<string>();
  const box = { inlineSize: size, blockSize: size };

  if (brand === "mail") {
    return (
      <span aria-hidden className={styles.glyph} style={box}>
        <MailIcon size={Math.round(size * 0.8)} />
      </span>
    );
  }
  if (brand === "apple") {
    return (
      <span
        aria-hidden
        className={styles.inked}
        style={{ ...box, maskImage: `url("${BRAND_LOGOS.apple}")` }}
      />
    );
  }
  const picture = brand ? BRAND_LOGOS[brand] : src;
  if (!picture || picture === failedSrc) return null;
  return (
    <img
      alt=""
      src={picture}
      draggable={false}
      className={styles.logo}
      style={box}
      onError={() => setFailedSrc(picture)}
    />
  );
}
