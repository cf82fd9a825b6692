import { useMemo, useSyncExternalStore } from "react";
import { type Modifiers, parseChord, sameModifiers } from "@/packages/shortcuts/chord";
import { modifiersOf } from "@/packages/shortcuts/press";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { createEmitter } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { oncePer } from "@/renderer/platform/state/once-per";
import type { ShortcutString } from "./chord";
import { isChordLive, onHotkeysChange } from "./hotkey-engine";
import { onScopeChange } from "./scope-stack";

/** Whether exactly the chord's modifiers are down while its key would do something: the time to hint at it. */
export function useShortcutHeld(shortcut: ShortcutString | null | undefined): boolean {
  const held = heldModifiersOf(useOwnerWindow());
  const platform = currentPlatform();
  const chord = useMemo(() => (shortcut ? parseChord(shortcut, platform) : undefined), [shortcut, platform]);
  return useSyncExternalStore(held.subscribe, () => {
    const modifiers = held.getSnapshot();
    return !!modifiers && !!chord && sameModifiers(modifiers, chord) && isChordLive(chord);
  });
}

/** Nothing while no modifier is down. */
type HeldModifiers = Observable<Modifiers | undefined>;

/** Every row of a long list may ask, so they share one set of listeners. */
const heldModifiersOf = /* @__PURE__ */ oncePer(followModifiers);

function followModifiers(view: Window): HeldModifiers {
  const changes = createEmitter();
  let held: Modifiers | undefined;
  let stop = () => {};

  function hold(modifiers: Modifiers | undefined) {
    if (modifiers && held ? sameModifiers(modifiers, held) : modifiers === held) return;
    held = modifiers;
    changes.emit();
  }

  function start() {
    const listening = new AbortController();
    const { signal } = listening;
    const onKey = (event: KeyboardEvent) => {
      const isAnyDown = event.ctrlKey || event.altKey || event.shiftKey || event.metaKey;
      hold(isAnyDown ? modifiersOf(event, currentPlatform()) : undefined);
    };
    view.addEventListener("keydown", onKey, { capture: true, signal });
    view.addEventListener("keyup", onKey, { capture: true, signal });
    // A key that is released in another window is never reported here.
    view.addEventListener("blur", () => hold(undefined), { signal });
    const ends = [onHotkeysChange, onScopeChange].map((follow) => follow(() => held && changes.emit()));
    return () => {
      listening.abort();
      for (const end of ends) end();
      held = undefined;
    };
  }

  return {
    getSnapshot: () => held,
    subscribe(listener) {
      if (changes.listenerCount() === 0) stop = start();
      const unsubscribe = changes.subscribe(listener);
      return () => {
        unsubscribe();
        if (changes.listenerCount() === 0) stop();
      };
    },
  };
}
