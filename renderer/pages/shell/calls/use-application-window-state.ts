/*
 * Works out whether the window is focused, covered or in another state that the host reports. The
 * document is asked first, and the host only when the page is visible without having the focus.
 * Events and a timer lead to the same check, whose running number keeps late answers out.
 */
import { useEffect, useState } from "react";
import type { ApplicationWindowState, CallWindow } from "@/renderer/platform/host/call-window";

const CHECK_MS = 1000;

/** Follows how much the person sees of the application window, while `isActive`. */
export function useApplicationWindowState(
  callWindow: Pick<CallWindow, "applicationState">,
  isActive: boolean,
): ApplicationWindowState {
  const [state, setState] = useState<ApplicationWindowState>("focused");
  useEffect(() => {
    if (!isActive) return;
    let lastCheck = 0;
    async function check() {
      // If check 1 still waits for the host when a focus event starts check 2, the answer to 1
      // finds `lastCheck` at 2 and is dropped.
      const number = ++lastCheck;
      if (document.hasFocus()) return setState("focused");
      if (document.visibilityState !== "visible") return setState("covered");
      // A host that fails to answer counts as a covered window.
      const answer = await callWindow.applicationState().catch(() => "covered" as const);
      if (number === lastCheck) setState(answer);
    }
    const stopping = new AbortController();
    const { signal } = stopping;
    addEventListener("focus", check, { signal });
    addEventListener("blur", check, { signal });
    document.addEventListener("visibilitychange", check, { signal });
    // Nobody tells when another application's window comes to lie over this one.
    const timer = setInterval(() => document.hasFocus() || void check(), CHECK_MS);
    void check();
    return () => {
      stopping.abort();
      clearInterval(timer);
      // Makes an answer that is still pending stale, so it sets no state after the cleanup.
      lastCheck++;
    };
  }, [callWindow, isActive]);
  return state;
}
