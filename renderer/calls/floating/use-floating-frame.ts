import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from "react";
import type { CallWindowClickArea, CallWindowSize } from "@/packages/desktop-contract/call-window";
import { measureFrame, type SurfaceShape } from "./measure-frame";
import { morphSurface } from "./morph-surface";

type Options = Readonly<{
  kind: string;
  onFit(size: CallWindowSize): void;
  onClickArea(area: CallWindowClickArea): void;
}>;

type Elements = Readonly<Record<"frame" | "surface" | "content", RefObject<HTMLDivElement | null>>>;

/**
 * Keeps the host informed of what a see-through window draws. `frame` is as large as the window should be, `surface` is
 * what the person sees in it, and `content` stands in there, made anew for each kind.
 */
export function useFloatingFrame({ kind, onFit, onClickArea }: Options): Elements {
  const frame = useRef<HTMLDivElement>(null);
  const surface = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const shape = useRef<SurfaceShape>(undefined);
  const shownKind = useRef(kind);
  const fitWindow = useEffectEvent(onFit);
  const setClickArea = useEffectEvent(onClickArea);

  useLayoutEffect(() => {
    if (!frame.current || !surface.current) return;
    return measureFrame(frame.current, surface.current, {
      onFit: (size) => fitWindow(size),
      onShape: (next) => {
        shape.current = next;
      },
      onClickArea: (area) => setClickArea(area),
    });
  }, []);

  useLayoutEffect(() => {
    if (kind === shownKind.current) return;
    shownKind.current = kind;
    if (!frame.current || !surface.current || !content.current || !shape.current) return;
    return morphSurface(frame.current, surface.current, content.current, shape.current);
  }, [kind]);

  return { frame, surface, content };
}
