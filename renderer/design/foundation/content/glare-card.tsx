/*
 * Writes the pointer's place over the card into custom properties on the card's own element,
 * without a React render for each move.
 */
import type { PointerEvent, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { glareCardStyles } from "@/renderer/design/foundation/styles/style-sets";

/** A card that tilts under the pointer, with light that follows it. */
export function GlareCard({ className, children }: Readonly<{ className?: string; children?: ReactNode }>) {
  // Leaving drops the whole `style` attribute, so this element can't carry any other inline style.
  return (
    <span
      className={classNames(className, glareCardStyles.card)}
      onPointerMove={tilt}
      onPointerLeave={({ currentTarget }) => currentTarget.removeAttribute("style")}
    >
      {children}
      <span className={glareCardStyles.glare} />
    </span>
  );
}

function tilt({ currentTarget: card, clientX, clientY }: PointerEvent<HTMLElement>): void {
  const { left, top, width, height } = card.getBoundingClientRect();
  // Runs from -1 at the left edge to 1 at the right: 150 px into a card 200 px wide gives 0.5.
  card.style.setProperty("--pointer-x", String(((clientX - left) / width) * 2 - 1));
  card.style.setProperty("--pointer-y", String(((clientY - top) / height) * 2 - 1));
  card.style.setProperty("--glare", "1");
}
