import { type RefObject, useEffect, useRef, useState } from "react";

export type Lifetime = Readonly<RefObject<AbortController>>;

/** Stands for the time that the component is mounted. Its signal also ends what was begun in that time. */
export function useLifetimeController(): Lifetime {
  const [first] = useState(() => new AbortController());
  const lifetime = useRef(first);
  useEffect(() => {
    // React may mount a component more than once.
    const current = new AbortController();
    lifetime.current = current;
    return () => current.abort();
  }, []);
  return lifetime;
}

/** For after an awaited step: whether the component is still there to go on. */
export function isLifetimeAlive(lifetime: Lifetime): boolean {
  return !lifetime.current.signal.aborted;
}
