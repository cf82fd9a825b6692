import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("composer");

/** Nothing while it loads, which is once. */
export function useReadOnce<Value>(
  loader: ((signal: AbortSignal) => Promise<Value>) | undefined,
  warning: string,
): Value | "failed" | undefined {
  const [load] = useState(() => loader);
  const [value, setValue] = useState<Value | "failed">();

  useEffect(() => {
    const leaving = new AbortController();
    load?.(leaving.signal).then(setValue, (error: unknown) => {
      if (leaving.signal.aborted) return;
      log.warning(warning, { error });
      setValue("failed");
    });
    return () => leaving.abort();
  }, [load, warning]);

  return value;
}
