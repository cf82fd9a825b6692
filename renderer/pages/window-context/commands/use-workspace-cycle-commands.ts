import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { commandEntry, useCommandChords } from "./keymap";

/** Answers the commands that step through the sidebar's scopes, round and round. */
export function useWorkspaceCycleCommands<Scope extends string>(
  scopes: readonly Scope[],
  current: Scope,
  select: (scope: Scope) => void,
): void {
  const keymap = useCommandChords();
  const enabled = scopes.length > 1;
  const index = scopes.indexOf(current);
  const selectAt = (place: number) => {
    const scope = scopes.at(place);
    if (scope !== undefined) select(scope);
  };

  useCommandShortcuts([
    commandEntry(keymap, "next-workspace", () => selectAt((index + 1) % scopes.length), { enabled }),
    // From a scope that has just left the list, as from the first, the step back leads to the last.
    commandEntry(keymap, "previous-workspace", () => selectAt(Math.max(index, 0) - 1), { enabled }),
  ]);
}
