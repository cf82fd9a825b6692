/*
 * Starts a glass scene in an effect, keeps a handle to it, and disposes of it when its inputs
 * change or the component unmounts. Changes of `alternate` and `reduceMotion` go to the running
 * scene through that handle, so they don't restart it. Reduced transparency, missing hardware
 * rendering or a reported failure keeps the scene from running and makes the hook return true.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useReducedTransparency } from "@/renderer/design/foundation/hooks/use-reduced-transparency";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import type { GlassAppearance } from "@/renderer/glass/glass-tile";
import { hasHardwareRendering } from "@/renderer/gpu/hardware-rendering";
import type { GlassScene } from "./glass-scene";
import type { RunningGlassScene, startGlassScene } from "./motion/start-glass-scene";

const log = /* @__PURE__ */ createLogger("onboarding-glass");

type Options = Readonly<{
  scene: GlassScene;
  alternate: boolean;
  /** Where the glass is drawn. */
  glass: RefObject<HTMLElement | null>;
  /** Holds the buttons by which tiles are dragged. */
  tiles: RefObject<HTMLElement | null>;
  /** The scene starts once this is known. */
  appearance: GlassAppearance | undefined;
  onSettled?(settled: boolean): void;
  startScene: typeof startGlassScene;
}>;

/** Brings the scene to life. Returns whether the hero has to show still tiles instead. */
export function useGlassScene(options: Options): boolean {
  const { scene, alternate, glass, tiles, appearance, onSettled, startScene } = options;
  const [hasFailed, setFailed] = useState(false);
  const isStill = useReducedTransparency() || hasFailed || !hasHardwareRendering();
  const reduceMotion = useReducedMotion();
  const running = useRef<RunningGlassScene>(undefined);
  const reportSettled = useStableCallback((settled: boolean) => onSettled?.(settled));

  // As an effect event this reads the latest `alternate` and `reduceMotion` without making them
  // dependencies of the effect that starts the scene. The buttons are collected once per start, in
  // document order.
  const start = useEffectEvent((host: HTMLElement, found: GlassAppearance) =>
    startScene({
      scene,
      host,
      buttons: [...(tiles.current?.querySelectorAll("button") ?? [])],
      appearance: found,
      alternate,
      reduceMotion,
      onFailure(error) {
        log.warning("The glass hero shows its still tiles", { error });
        // Makes `isStill` true, which cleans up the effect and so disposes of the scene. Nothing
        // sets it back, so the tiles stay still until the component mounts anew.
        setFailed(true);
      },
      onSettled: reportSettled,
    }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: another scene starts anew.
  useEffect(() => {
    // `appearance` is compared by identity: a new object with the same colours starts the scene
    // again.
    if (isStill || !glass.current || !appearance) return;
    const started = start(glass.current, appearance);
    running.current = started;
    // Handed over without its object, so `dispose` must not depend on `this`.
    return started.dispose;
  }, [scene, startScene, isStill, appearance, glass]);
  useEffect(() => running.current?.setAlternate(alternate), [alternate]);
  useEffect(() => running.current?.setReduceMotion(reduceMotion), [reduceMotion]);
  return isStill;
}
