import { useEffect, useRef, useState } from "react";
import type { AppRecord, AppTile } from "@/renderer/apps/records/app-record";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";

type Needs = Readonly<{
  items: readonly AppTile[];
  /** Where the open app's record is found. */
  apps: readonly AppRecord[];
  /** The app that was open when the person last left. */
  lastOpenId?: string;
  /** Nothing when no app is open any more. */
  onOpenChange?(appId: string | undefined): void;
  /** An app to open as soon as it has its tile. */
  requestedId?: string;
  onRequestedTaken?(): void;
  /** Shows an app in a window of its own. Absent where the host has none. */
  onPopOut?(app: AppRecord): void;
}>;

export type OpenApp = Readonly<{
  /** Only while the app has its tile. */
  openAppId: string | undefined;
  panel: OpenAppPanel | undefined;
  toggle(appId: string): void;
  open(appId: string): void;
  close(): void;
  /** It then leaves its panel. */
  popOut: ((app: AppRecord) => void) | undefined;
  /** The side panel has finished moving. */
  onPanelMoved(): void;
}>;

export type OpenAppPanel = Readonly<{
  appId: string;
  /** Absent until its record has come. */
  app: AppRecord | undefined;
  /** False while the panel closes. */
  isOpen: boolean;
  /** Nothing moves, so that the running app can be laid over the panel. */
  isSettled: boolean;
}>;

type State = Readonly<{ appId: string; isOpen: boolean; isSettled: boolean }>;

/** A panel that doesn't report the end of its motion is taken to have finished a little after its time. */
const SETTLE_MARGIN_MS = 100;

/** Which app is open beside its tiles, with the panel's motion. */
export function useOpenApp(needs: Needs): OpenApp {
  const { items, apps, lastOpenId, onOpenChange, requestedId, onRequestedTaken, onPopOut } = needs;
  const hasTile = (appId: string | undefined) =>
    items.some(({ id, kind }) => id === appId && kind !== "creating");
  const [state, setState] = useState<State>();
  const [hasTiles, setHasTiles] = useState(false);
  // A chat can be drawn a moment before the list has its apps.
  if (!hasTiles && items.length > 0) {
    setHasTiles(true);
    if (lastOpenId !== undefined && hasTile(lastOpenId))
      setState({ appId: lastOpenId, isOpen: true, isSettled: true });
  }
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const openAppId = state?.isOpen && hasTile(state.appId) ? state.appId : undefined;

  const settle = useStableCallback(() => {
    clearTimeout(timer.current);
    setState((now) => (now?.isOpen ? { ...now, isSettled: true } : undefined));
  });

  function move(next: State | undefined) {
    clearTimeout(timer.current);
    const motionMs = readDurationMs(document.documentElement, DURATIONS.enter);
    timer.current = setTimeout(settle, motionMs + SETTLE_MARGIN_MS);
    setState(next);
  }

  // Another app takes the place of the open one without any motion.
  const show = (appId: string) =>
    move({ appId, isOpen: true, isSettled: openAppId !== undefined && state?.isSettled === true });
  const hide = () => move(state && { ...state, isOpen: false, isSettled: false });

  const open = useStableCallback((appId: string) => {
    if (appId !== openAppId) onOpenChange?.(appId);
    show(appId);
  });
  const close = useStableCallback(() => {
    onOpenChange?.(undefined);
    hide();
  });
  const toggle = useStableCallback((appId: string) => (appId === openAppId ? close() : open(appId)));

  const popOut = useStableCallback((app: AppRecord) => {
    onPopOut?.(app);
    if (app.id === openAppId) close();
  });

  useEffect(() => () => clearTimeout(timer.current), []);

  const hasLostTile = state?.isOpen === true && openAppId === undefined;
  const hideLost = useStableCallback(hide);
  useEffect(() => {
    if (hasLostTile) hideLost();
  }, [hasLostTile, hideLost]);

  const takenId = hasTile(requestedId) ? requestedId : undefined;
  const take = useStableCallback((appId: string) => {
    open(appId);
    onRequestedTaken?.();
  });
  useEffect(() => {
    if (takenId !== undefined) take(takenId);
  }, [takenId, take]);

  return {
    openAppId,
    panel: state && {
      appId: state.appId,
      app: apps.find(({ id }) => id === state.appId),
      isOpen: openAppId !== undefined,
      isSettled: state.isSettled && openAppId !== undefined,
    },
    toggle,
    open,
    close,
    popOut: onPopOut && popOut,
    onPanelMoved: settle,
  };
}
