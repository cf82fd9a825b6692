import { createContext } from "react";

export type RowLayout = "list" | "grid" | "column" | "tiles" | "plain" | "loose";

export const RowLayoutContext = createContext<RowLayout>("list");

/** A row is a list item only in a list: not among the options of a choice, and not on its own. */
export const RowElementContext = createContext<"li" | "div">("div");

export function isGridLayout(layout: RowLayout): boolean {
  return layout === "grid" || layout === "column";
}
