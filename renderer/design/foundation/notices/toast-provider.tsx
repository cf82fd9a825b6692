import {
  createContext,
  type ReactNode,
  type RefCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from "react";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import type { ToastRequest } from "./toast-request";

export type Toasts = Readonly<{ show(request: ToastRequest): void }>;

// No first screen waits for the stack. What is raised before it has loaded waits for it instead.
const toastStack = onDemand(() => import("./toast-stack"));
const RETRY_MS = 2000;

const ToastContext = createContext<ReturnType<typeof createToastState> | undefined>(undefined);

export function ToastProvider({ children }: Readonly<{ children: ReactNode }>) {
  const [state] = useState(createToastState);
  const stack = useOnDemand(toastStack, useStore(state.wantsStack), state.retryStack);
  // Ahead of the first toast where there is time: screen readers announce best in a region that they know.
  useEffect(() => void whenPageRests().then(() => state.wantsStack.set(true)), [state]);
  return (
    <ToastContext value={state}>
      {children}
      {stack && <stack.ToastStack waiting={state.waiting} anchors={state.anchors} />}
    </ToastContext>
  );
}

/** The toasts that are raised inside it end with the signal, and none shows after that. */
export function ToastScope({ signal, children }: Readonly<{ signal: AbortSignal; children: ReactNode }>) {
  const outer = useToastState();
  const state = useMemo(
    () => ({
      ...outer,
      toasts: { show: (request: ToastRequest) => outer.toasts.show({ signal, ...request }) },
    }),
    [outer, signal],
  );
  return <ToastContext value={state}>{children}</ToastContext>;
}

/** The result keeps its identity. */
export function useToast(): Toasts {
  return useToastState().toasts;
}

/** For what has a toast only for its failures, and so works without a provider until then. */
export function useOptionalToast(): Toasts | undefined {
  return useContext(ToastContext)?.toasts;
}

/** A ref for a screen's header: toasts stand below the latest such element that is visible. */
export function useToastAnchor(): RefCallback<HTMLElement> | undefined {
  return useContext(ToastContext)?.anchorRef;
}

function useToastState() {
  const state = useContext(ToastContext);
  if (!state) throw new Error("A toast needs a ToastProvider above it");
  return state;
}

function createToastState() {
  const waiting = createObservableValue<readonly ToastRequest[]>([]);
  const anchors = createObservableValue<readonly HTMLElement[]>([]);
  const wantsStack = createObservableValue(false);
  const toasts: Toasts = {
    show(request) {
      waiting.set([...waiting.getSnapshot(), request]);
      wantsStack.set(true);
    },
  };
  const retryStack = () => {
    wantsStack.set(false);
    // Nobody can ask for a toast again: one that waits has the stack tried again by itself.
    if (waiting.getSnapshot().length > 0) setTimeout(() => wantsStack.set(true), RETRY_MS);
  };
  const anchorRef: RefCallback<HTMLElement> = (element) => {
    if (!element) return;
    anchors.set([...anchors.getSnapshot(), element]);
    return () => anchors.set(anchors.getSnapshot().filter((anchor) => anchor !== element));
  };
  return { waiting, anchors, wantsStack, retryStack, toasts, anchorRef };
}
