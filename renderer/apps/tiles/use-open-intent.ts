import { type DOMAttributes, useEffect, useRef } from "react";
import type { PreparedAppFrame } from "@/renderer/apps/frame/prepared-app-frame";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { appAddress } from "@/renderer/apps/records/app-state";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";

/** Goes on the button that opens the app. */
export type OpenIntent = Pick<
  DOMAttributes<HTMLElement>,
  "onPointerEnter" | "onPointerLeave" | "onPointerDown" | "onKeyDown" | "onFocus" | "onBlur"
>;

const HOVER_MS = 120;

/** Loads an app while the person is about to open it. One app waits its turn at a time. */
export function useOpenIntent(prepared: PreparedAppFrame | undefined) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);

  return useStableCallback((app: AppRecord): OpenIntent | undefined => {
    const frameUrl = appAddress(app);
    if (!prepared || !frameUrl) return undefined;
    const prepare = () => {
      cancel();
      prepared.prepare(app.id, frameUrl);
    };
    const prepareSoon = () => {
      cancel();
      timer.current = setTimeout(prepare, HOVER_MS);
    };
    return {
      onPointerEnter() {
        prepared.preconnect(frameUrl);
        prepareSoon();
      },
      onPointerLeave: cancel,
      onBlur: cancel,
      onPointerDown({ button, ctrlKey }) {
        // On a Mac, a press with Control opens the menu.
        if (button === 0 && !ctrlKey) prepare();
        else cancel();
      },
      onKeyDown({ key }) {
        if (key === "Enter" || key === " ") prepare();
      },
      onFocus({ currentTarget }) {
        if (currentTarget.matches(":focus-visible")) prepareSoon();
      },
    };
  });
}
