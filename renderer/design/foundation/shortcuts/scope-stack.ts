import { createEmitter } from "@/renderer/platform/state/emitter";

/** A place in the tree that can take the keyboard for itself. No scope at all is the window's own. */
export type Scope = Readonly<{ around: Scope | undefined; isDialog?: boolean }>;

/** What runs although something has the keyboard. Only a dialog makes way: a menu or a question wants a choice first. */
export type NothingCovers = boolean | "but-a-choice";

/** The open scopes of the page; the last one has the keyboard. */
const openScopes: Scope[] = [];
const changes = /* @__PURE__ */ createEmitter();

/** Returns the closing of it. */
export function openScope(scope: Scope): () => void {
  // Effects run from the inside out, so a scope that opens together with one inside it is heard of last.
  const firstInside = openScopes.findIndex((open) => liesInside(open, scope));
  openScopes.splice(firstInside < 0 ? openScopes.length : firstInside, 0, scope);
  changes.emit();
  return () => {
    openScopes.splice(openScopes.indexOf(scope), 1);
    changes.emit();
  };
}

/** A closed scope counts as the one around it. */
function hasKeyboard(scope: Scope | undefined): boolean {
  if (scope && !openScopes.includes(scope)) return hasKeyboard(scope.around);
  return scope === openScopes.at(-1);
}

/** Whether what belongs to the scope can run now. */
export function isUncovered(scope: Scope | undefined, nothingCovers: NothingCovers = false): boolean {
  if (nothingCovers === true || hasKeyboard(scope)) return true;
  return nothingCovers === "but-a-choice" && openScopes.at(-1)?.isDialog === true;
}

export function onScopeChange(listener: () => void): () => void {
  return changes.subscribe(listener);
}

function liesInside({ around }: Scope, outer: Scope): boolean {
  return around !== undefined && (around === outer || liesInside(around, outer));
}
