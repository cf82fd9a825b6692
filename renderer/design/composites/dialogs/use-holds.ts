import { useCallback, useState } from "react";

/** Whether anybody holds, and the way to take a hold. A release acts once. */
export function useHolds(holdAround?: () => () => void): readonly [boolean, () => () => void] {
  const [count, setCount] = useState(0);
  const hold = useCallback(() => {
    const releaseAround = holdAround?.();
    let isHeld = true;
    setCount((held) => held + 1);
    return () => {
      if (!isHeld) return;
      isHeld = false;
      setCount((held) => held - 1);
      releaseAround?.();
    };
  }, [holdAround]);
  return [count > 0, hold];
}
