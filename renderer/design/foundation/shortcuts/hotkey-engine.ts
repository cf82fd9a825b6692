import { type Chord, sameModifiers } from "@/packages/shortcuts/chord";
import { chordsPressed } from "@/packages/shortcuts/press";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { isUncovered, type NothingCovers, type Scope } from "./scope-stack";

export type Registration = Readonly<{
  chord: Chord;
  target: Document | HTMLElement;
  scope: Scope | undefined;
  callback(event: KeyboardEvent): void;
  preventDefault: boolean;
  stopPropagation: boolean;
  repeats: boolean;
  inFields: boolean | undefined;
  nothingCovers: NothingCovers;
}>;

const byOwner = new Map<object, readonly Registration[]>();
const changes = /* @__PURE__ */ createEmitter();

/** Replaces all of an owner's hotkeys at once, so that nobody sees a moment without them. */
export function setHotkeys(owner: object, registrations: readonly Registration[]): void {
  const before = byOwner.get(owner) ?? [];
  if (before.length === 0 && registrations.length === 0) return;
  if (registrations.length > 0) byOwner.set(owner, registrations);
  else byOwner.delete(owner);

  // One function for all of them: the platform adds it to a target only once.
  for (const { target } of registrations) target.addEventListener("keydown", dispatch);
  for (const { target } of before) {
    if (!registrations.some((kept) => kept.target === target) && registeredOn(target).length === 0) {
      target.removeEventListener("keydown", dispatch);
    }
  }
  changes.emit();
}

export function isChordLive(chord: Chord): boolean {
  return allRegistrations().some(
    (each) =>
      each.chord.key === chord.key &&
      sameModifiers(each.chord, chord) &&
      isUncovered(each.scope, each.nothingCovers),
  );
}

export function onHotkeysChange(listener: () => void): () => void {
  return changes.subscribe(listener);
}

function dispatch(event: Event): void {
  if (!isKeyPress(event) || isComposing(event)) return;
  // Settled before the first callback runs, since a callback may open a dialog.
  const live = registeredOn(event.currentTarget).filter(
    // A field that has the focus has the keyboard, also while the dialog that led there still closes.
    (each) =>
      (event.target === each.target || isUncovered(each.scope, each.nothingCovers)) && firesAt(event, each),
  );
  const matches = chordsPressed(event, live, currentPlatform());
  for (const { preventDefault, stopPropagation, repeats, callback } of matches) {
    if (preventDefault) event.preventDefault();
    if (stopPropagation) event.stopPropagation();
    if (repeats || !event.repeat) callback(event);
  }
}

/** Autofill sends "keydown" events without a key, and a child window has its own `KeyboardEvent` class. */
function isKeyPress(event: Event): event is KeyboardEvent {
  return "key" in event && "getModifierState" in event;
}

function firesAt(event: KeyboardEvent, { chord, target, inFields }: Registration): boolean {
  const pressed = event.target as HTMLElement;
  const isField = pressed.isContentEditable || /^(?:input|textarea|select)$/.test(pressed.localName);
  return !isField || (inFields ?? (chord.control || chord.meta || pressed === target));
}

function registeredOn(target: EventTarget | null): Registration[] {
  return allRegistrations().filter((each) => each.target === target);
}

function allRegistrations(): Registration[] {
  return [...byOwner.values()].flat();
}
