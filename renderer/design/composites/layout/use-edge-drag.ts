import { type DOMAttributes, type PointerEvent, useEffect, useEffectEvent, useRef } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";

type Options = Readonly<{
  /** Of what is resized, in pixels. */
  width: number;
  /** Its inline edge on which the handle lies. */
  edge: "start" | "end";
  onStart(event: PointerEvent<HTMLElement>): void;
  onResize(width: number): void;
  /** Also when the pointer is lost or the handle goes away. */
  onEnd(): void;
}>;

/** The pointer handlers of a handle that resizes what it borders. */
export function useEdgeDrag({ width, edge, onStart, onResize, onEnd }: Options): DOMAttributes<HTMLElement> {
  const drag = useRef<Readonly<{ pointerId: number; x: number; width: number; sign: number }>>(undefined);

  function end() {
    if (!drag.current) return;
    drag.current = undefined;
    onEnd();
  }

  const endWithHandle = useEffectEvent(end);
  useEffect(() => () => endWithHandle(), []);

  return {
    onPointerDown(event) {
      if (event.button !== 0 || drag.current) return;
      const { currentTarget: handle, pointerId, clientX } = event;
      handle.setPointerCapture(pointerId);
      drag.current = {
        pointerId,
        x: clientX,
        width,
        sign: inlineDirectionSign(handle) * (edge === "end" ? 1 : -1),
      };
      onStart(event);
    },
    onPointerMove({ pointerId, clientX }) {
      const from = drag.current;
      if (from?.pointerId === pointerId) onResize(from.width + from.sign * (clientX - from.x));
    },
    onPointerUp: end,
    onPointerCancel: end,
    onLostPointerCapture: end,
  };
}
