import { useMemo, useState } from "react";
import type { CallPanel } from "@/renderer/calls/screen/panel/use-call-panel-focus";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";

export type CallPanelState = ReturnType<typeof useCallPanel>;

/** What shows beside the call's screen. The choice is of one thread: the next call begins without a panel. */
export function useCallPanel(threadId: string | undefined, isInCall: boolean) {
  const [chosen, setChosen] = useState<Readonly<{ threadId: string; panel: CallPanel }>>();
  const panel = chosen && chosen.threadId === threadId ? chosen.panel : undefined;
  // Nobody is left in a call that is over.
  const shown = panel === "people" && !isInCall ? undefined : panel;
  const show = useStableCallback((panel: CallPanel) => {
    if (threadId !== undefined) setChosen({ threadId, panel });
  });
  const close = useStableCallback(() => setChosen(undefined));
  const toggle = useStableCallback((panel: CallPanel) => (panel === shown ? close() : show(panel)));
  return useMemo(() => ({ shown, show, close, toggle }), [shown, show, close, toggle]);
}
