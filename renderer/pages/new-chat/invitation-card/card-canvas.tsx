import { useLayoutEffect, useRef } from "react";
import type { PaintCard } from "./foil";

type Props = Readonly<{
  paint: PaintCard;
  side: number;
  /** Without one it is decoration. */
  label?: string;
  className?: string;
}>;

/** Sharp on dense screens, and scaled down evenly on others. */
const PIXELS_PER_UNIT = 2;

export function CardCanvas({ paint, side, label, className }: Props) {
  const ref = useRef<HTMLCanvasElement>(null);
  const pixels = side * PIXELS_PER_UNIT;

  useLayoutEffect(() => {
    const context = ref.current?.getContext("2d");
    if (!context) return;
    context.clearRect(0, 0, pixels, pixels);
    paint(context, pixels);
  }, [paint, pixels]);

  return (
    <canvas
      ref={ref}
      role={label ? "img" : undefined}
      aria-label={label}
      aria-hidden={!label}
      width={pixels}
      height={pixels}
      className={className}
      style={{ inlineSize: side, blockSize: side }}
    />
  );
}
