import type { WheelEvent } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";

/** Lets a mouse's wheel, which only turns up and down, move a row too. */
export function scrollAlong({ currentTarget: row, deltaX, deltaY }: WheelEvent<HTMLElement>): void {
  if (Math.abs(deltaY) > Math.abs(deltaX)) row.scrollLeft += deltaY * inlineDirectionSign(row);
}
