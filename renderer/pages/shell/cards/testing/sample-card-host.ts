import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import type { CardHost } from "@/renderer/pages/shell/cards/build-workspace-pane-services";

/**
 * Stands in for an account with everything, to see which families there are. Whatever a family takes of it is there, and
 * does nothing. Nothing was begun in it. `parts` are what a family reads as it is made.
 */
export function sampleCardHost(parts: Readonly<Record<string, unknown>> = {}): CardHost {
  const known = { unfinished: NOTHING_BEGUN, ...parts };
  return new Proxy(known, {
    get: (_, name) => Reflect.get(known, name) ?? ANYTHING,
  }) as unknown as CardHost;
}

const NOTHING_BEGUN = createUnfinished(undefined, new AbortController().signal);

const ANYTHING: unknown = new Proxy(() => ANYTHING, {
  get: (_, name) => {
    if (name === Symbol.iterator) return [][Symbol.iterator];
    return name === Symbol.toPrimitive ? () => "anything" : ANYTHING;
  },
});
