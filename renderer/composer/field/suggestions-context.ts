import { createContext, use } from "react";
import type { Suggestions } from "./suggestions";

/** Joins the field, which has the caret and the keys, to the lists. */
export const SuggestionsContext = createContext<Suggestions | undefined>(undefined);

/** Where the lists unfold, in a window that has no room for them over the field. */
export const SuggestionsPlaceContext = createContext<HTMLElement | null>(null);

export function useSuggestions(): Suggestions {
  const suggestions = use(SuggestionsContext);
  if (!suggestions) throw new Error("A part of the composer stands outside its provider");
  return suggestions;
}
