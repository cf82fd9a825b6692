import { useEffect, useRef } from "react";

/** Ends what the component made for its whole life. `dispose` stays the same function. */
export function useDisposal(dispose: () => void): void {
  const disposal = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    clearTimeout(disposal.current);
    // A task later, since React may mount the same component again at once.
    return () => {
      disposal.current = setTimeout(dispose);
    };
  }, [dispose]);
}
