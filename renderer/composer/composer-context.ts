import { createContext, use } from "react";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { ComposerModel, ComposerState } from "./composer-model";

export const ComposerContext = createContext<ComposerModel | undefined>(undefined);

export function useComposer(): ComposerModel {
  const composer = use(ComposerContext);
  if (!composer) throw new Error("A part of the composer stands outside its provider");
  return composer;
}

/** Renders again only when the selected value changes, so `select` must not make a new object. */
export function useComposerState<Part>(select: (state: ComposerState) => Part): Part {
  return useStorePart(useComposer().state, select);
}
