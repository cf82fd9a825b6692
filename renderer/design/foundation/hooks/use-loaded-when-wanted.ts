import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useStableCallback } from "./use-stable-callback";

const log = createLogger("modules");

/**
 * A module that loads when it is first wanted. `lazy` would hold a press's answer back for a third of a second,
 * as it does with everything that has suspended, and its failure would take the screen down. `load` must keep its
 * identity.
 */
export function useLoadedWhenWanted<Module extends object>(
  load: () => Promise<Module>,
  isWanted: boolean,
  onFail: () => void,
): Module | undefined {
  const [module, setModule] = useState<Module>();
  const giveUp = useStableCallback(onFail);
  useEffect(() => {
    if (!isWanted) return;
    load().then(setModule, (error: unknown) => {
      log.error("Could not load a module", { error });
      giveUp();
    });
  }, [load, isWanted, giveUp]);
  return module;
}
