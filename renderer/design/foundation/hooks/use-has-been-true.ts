import { useState } from "react";

/** True for good, once the flag has been. */
export function useHasBeenTrue(flag: boolean): boolean {
  const [hasBeen, setHasBeen] = useState(flag);
  if (flag && !hasBeen) setHasBeen(true);
  return flag || hasBeen;
}
