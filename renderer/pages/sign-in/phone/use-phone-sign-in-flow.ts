import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { useTrackEvent } from "@/renderer/design/foundation/analytics/use-track-event";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { createPhoneFlow, type PhoneFlow, type PhoneFlowOptions } from "./phone-flow";
import type { PhoneFlowState } from "./phone-flow-state";

/** One flow for as long as the component is shown. Leaving cancels what runs. */
export function usePhoneSignInFlow(options: PhoneFlowOptions): readonly [PhoneFlowState, PhoneFlow] {
  const track = useTrackEvent();
  const toasts = useToast();
  const latest = useRef(options);
  useLayoutEffect(() => {
    latest.current = options;
  });
  const [flow] = useState(() =>
    createPhoneFlow({
      options: () => latest.current,
      track,
      showFailure: (message) => toasts.show({ message, failed: true }),
    }),
  );
  useEffect(() => flow.cancel, [flow]);

  // Not `useStore`: what an outside store changes is always urgent, and then one page wouldn't slide to the next.
  const [state, setState] = useState(flow.getSnapshot);
  useLayoutEffect(() => {
    let page = flow.getSnapshot().phase.kind;
    return flow.subscribe(() => {
      const next = flow.getSnapshot();
      if (next.phase.kind === page) setState(next);
      else runTransition(() => setState(next));
      page = next.phase.kind;
    });
  }, [flow]);

  return [state, flow];
}
