import { createEmitter } from "@/renderer/platform/state/emitter";

/** The option that was chosen on each card, for as long as the page lives. */
export type FlightChoices = Readonly<{
  subscribe(listener: () => void): () => void;
  chosen(cardId: string): string | undefined;
  /** False when the card has a choice already. */
  claim(cardId: string, optionId: string): boolean;
  /** Takes the choice back, if it is still this one. */
  release(cardId: string, optionId: string): void;
}>;

export function createFlightChoices(): FlightChoices {
  const choices = new Map<string, string>();
  const changes = createEmitter();
  return {
    subscribe: changes.subscribe,
    chosen: (cardId) => choices.get(cardId),
    claim(cardId, optionId) {
      if (choices.has(cardId)) return false;
      choices.set(cardId, optionId);
      changes.emit();
      return true;
    },
    release(cardId, optionId) {
      if (choices.get(cardId) !== optionId) return;
      choices.delete(cardId);
      changes.emit();
    },
  };
}
