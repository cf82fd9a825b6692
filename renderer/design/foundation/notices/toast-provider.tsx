import {
  createContext,
  lazy,
  type ReactNode,
  type RefCallback,
  Suspense,
  useContext,
  useEffect,
  useMemo,
  useState,
} from "react";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import type { ToastRequest } from "./toast-request";

export type Toasts = Readonly<{ show(request: ToastRequest): void }>;

// No first screen waits for the stack. What is raised before it has loaded waits for it instead.
const ToastStack = lazy(async () => ({ default: (await import("./toast-stack")).ToastStack }));

const ToastContext = createContext<ReturnType<typeof createToastState> | undefined>(undefined);

export function ToastProvider({ children }: Readonly<{ children: ReactNode }>) {
  const [state] = useState(createToastState);
  const hasStack = useStore(state.hasStack);
  // Ahead of the first toast where there is time: screen readers announce best in a region that they know.
  useEffect(() => void whenPageRests().then(() => state.hasStack.set(true)), [state]);
  return (
    <ToastContext value={state}>
      {children}
      {hasStack && (
        <Suspense>
          <ToastStack waiting={state.waiting} anchors={state.anchors} />
        </Suspense>
      )}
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
  const hasStack = createObservableValue(false);
  const toasts: Toasts = {
    show(request) {
      waiting.set([...waiting.getSnapshot(), request]);
      hasStack.set(true);
    },
  };
  const anchorRef: RefCallback<HTMLElement> = (element) => {
    if (!element) return;
    anchors.set([...anchors.getSnapshot(), element]);
    return () => anchors.set(anchors.getSnapshot().filter((anchor) => anchor !== element));
  };
  return { waiting, anchors, hasStack, toasts, anchorRef };
}
