import type { CardHost } from "@/renderer/pages/shell/cards/build-workspace-pane-services";

/**
 * Stands in for an account with everything, to see which families there are. Whatever a family takes of it is there, and
 * does nothing. `parts` are what a family reads as it is made.
 */
export function sampleCardHost(parts: Readonly<Record<string, unknown>> = {}): CardHost {
  return new Proxy(parts, {
    get: (known, name) => Reflect.get(known, name) ?? ANYTHING,
  }) as unknown as CardHost;
}

const ANYTHING: unknown = new Proxy(() => ANYTHING, {
  get: (_, name) => {
    if (name === Symbol.iterator) return [][Symbol.iterator];
    return name === Symbol.toPrimitive ? () => "anything" : ANYTHING;
  },
});
