import { useMemo } from "react";
import { useStableCallback } from "./use-stable-callback";

type Callback = (...args: unknown[]) => unknown;

/** A copy whose functions call the latest ones. Its other members must be plain values. */
export function useForwarding<Members extends object | undefined>(members: Members): Members {
  const latest = useStableCallback(
    (name: string) => (members as Record<string, Callback> | undefined)?.[name],
  );
  const shape = JSON.stringify(members, (_, value) => (typeof value === "function" ? "function" : value));
  // biome-ignore lint/correctness/useExhaustiveDependencies: `shape` stands for all of `members` that is kept.
  return useMemo(() => {
    if (!members) return members;
    const forward =
      (name: string) =>
      (...args: unknown[]) =>
        latest(name)?.(...args);
    const entries = Object.entries(members).map(([name, value]) => [
      name,
      typeof value === "function" ? forward(name) : value,
    ]);
    return Object.fromEntries(entries) as Members;
  }, [shape, latest]);
}
