import type { BubbleShape } from "@/renderer/gpu/bubbles/bubble-shape";

/** The outlines of a row's bubbles, cards and pictures, seen from `layer`. */
export function bubbleShapesOf(content: Element, layer: Element): BubbleShape[] {
  const { left, top } = layer.getBoundingClientRect();
  return [...content.querySelectorAll("[data-bubble-frame]")].flatMap(piecesIn).map((piece) => {
    const { x, y, width, height } = piece.getBoundingClientRect();
    return { x: x - left, y: y - top, width, height, radius: cornerOf(piece) };
  });
}

/** All of them have round corners. What hangs beside them, such as a face, stands out of the flow. */
function piecesIn(parent: Element): Element[] {
  return [...parent.children].flatMap((element) => {
    if (getComputedStyle(element).position === "absolute" || !element.checkVisibility()) return [];
    // A text without a bubble counts as one, rather than the marks in it.
    return cornerOf(element) > 0 || element.matches("[data-look]") ? [element] : piecesIn(element);
  });
}

function cornerOf(element: Element): number {
  return Number.parseFloat(getComputedStyle(element).borderTopLeftRadius) || 0;
}
