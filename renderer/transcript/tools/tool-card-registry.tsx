/*
 * Answers the transcript's questions about a tool use: whether it shows, what it is grouped or
 * collapsed with, whether it shows progress, and which card draws it. Each answer starts from the
 * family found by the tool's name in a map that is filled once, at creation. Visibility is also
 * remembered for each use, because a family may have to parse a result to decide.
 */
import type { ToolUseBlock } from "@/renderer/chat/model/content-block";
import type { ToolCardEntry, ToolCardRegistry, ToolInvocation } from "./tool-card";
import { isToolRunning, toolStatusText } from "./tool-invocations";

type Visibility = Pick<ToolInvocation, "result" | "phase"> & Readonly<{ sentAt: number; isVisible: boolean }>;

/** All that the transcript knows of tools. One that no family draws gets a plain status line. */
export function createToolCardRegistry(entries: readonly ToolCardEntry[]): ToolCardRegistry {
  const families = new Map<string, ToolCardEntry>();
  for (const entry of entries) {
    for (const tool of entry.toolNames) {
      // Thrown while the registry is built, as the later entry would otherwise silently replace
      // the earlier one.
      if (families.has(tool)) throw new Error(`Two tool cards registered for ${tool}`);
      families.set(tool, entry);
    }
  }
  // A family may parse a whole result to decide, and is asked again with every streamed word.
  const visibilities = new WeakMap<ToolUseBlock, Visibility>();
  const entryOf = ({ use }: ToolInvocation) => families.get(use.name);

  return {
    isVisible(invocation, sentAt) {
      const { use, result, phase } = invocation;
      if (use.display !== "card") return false;
      const known = visibilities.get(use);
      // The result is compared by identity, so one that was changed in place would keep its old
      // answer. The time is compared as a number, since two Date objects for one moment aren't
      // equal.
      if (known && known.result === result && known.phase === phase && known.sentAt === sentAt.getTime())
        return known.isVisible;
      const entry = entryOf(invocation);
      // A family's false stands; only one without `showsContent` falls back to the phase.
      const isVisible = entry
        ? (entry.showsContent?.(invocation, sentAt) ?? phase === "succeeded")
        : toolStatusText(invocation) !== undefined;
      visibilities.set(use, { result, phase, sentAt: sentAt.getTime(), isVisible });
      return isVisible;
    },
    horizontalGroup(invocation) {
      const entry = entryOf(invocation);
      const group = entry?.horizontalGroup?.(invocation);
      return entry && group ? namespaced(entry, group) : undefined;
    },
    snapshot(invocation) {
      const entry = entryOf(invocation);
      const snapshot = entry?.snapshot?.(invocation);
      // The key comes last, so that it replaces the snapshot's own.
      return entry && snapshot && { ...snapshot, key: namespaced(entry, snapshot.key) };
    },
    showsProgress(invocation) {
      const entry = entryOf(invocation);
      return isToolRunning(invocation) && (!entry || entry.showsProgress === true);
    },
    render(state, context, states) {
      const entry = entryOf(state.invocation);
      // Undefined without a family, which lets `ToolRowContent` put the status line there.
      return entry && <entry.Card state={state} context={context} states={states} />;
    },
  };
}

function namespaced({ toolNames }: ToolCardEntry, key: string): string {
  // The first name can stand for the family because no two families share a name. Tools of one
  // family share their keys, so a use of one can collapse with a use of another.
  return `${toolNames[0]}:${key}`;
}
