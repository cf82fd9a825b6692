import { question } from "./specimens/question";
import type { SpecimenFamily } from "./specimens/specimen";

/** A specimen of every card in every state, by family. The assistant posts them, and the cards' tests draw them. */
export const SPECIMENS: Readonly<Record<string, SpecimenFamily>> = {
  question,
};
