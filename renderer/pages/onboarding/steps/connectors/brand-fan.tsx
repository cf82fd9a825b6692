/*
 * Draws brand logos as a decorative fan, giving each card its distance from the middle as a CSS
 * variable for the stylesheet.
 */
import type { CSSProperties } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { BrandId } from "@/renderer/brands/brand-logos";
import styles from "./connectors-step.module.css";

/** Logos on small cards, held like a hand of them. */
export function BrandFan({ brands }: Readonly<{ brands: readonly BrandId[] }>) {
  return (
    <span aria-hidden className={styles.fan}>
      {brands.map((brand, index) => {
        // Centred on zero: three cards get -1, 0 and 1, four get -1.5, -0.5, 0.5 and 1.5.
        const offset = index - (brands.length - 1) / 2;
        return (
          <span key={brand} className={styles.card} style={{ "--offset": offset } as CSSProperties}>
            <BrandLogo brand={brand} size={13} />
          </span>
        );
      })}
    </span>
  );
}
