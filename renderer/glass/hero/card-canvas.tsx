/*
 * Shows a painted card on an ordinary canvas. The painter opens asynchronously for one card and
 * pixel size, and the layout effect paints as soon as it is there, then again when the light
 * changes. Until then the canvas stays blank.
 */
import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { CardPainter, PaintedCard } from "@/renderer/glass/glass-tile";

type Light = Parameters<CardPainter["paint"]>[1];

type Props = Readonly<{
  card: PaintedCard;
  side: number;
  /** What its styles scale it by. */
  scale?: number;
  /** Where the light comes from. */
  light?: Light;
  className?: string;
  style?: CSSProperties;
}>;

/** Sharp on dense screens, and scaled down evenly on others. */
const PIXELS_PER_UNIT = 2;
/**
 * One shared array, so that the default light doesn't look new to the paint effect with each
 * render.
 */
const FROM_THE_FRONT: Light = [0, 0];

/** A painted card without the glass around it. */
export function CardCanvas({ card, side, scale = 1, light = FROM_THE_FRONT, className, style }: Props) {
  const ref = useRef<HTMLCanvasElement>(null);
  const pixels = Math.round(side * scale * PIXELS_PER_UNIT);
  const painter = useCardPainter(card, pixels);

  useLayoutEffect(() => {
    const context = ref.current?.getContext("2d");
    if (context) painter?.paint(context, light);
  }, [painter, light]);

  return (
    <canvas
      ref={ref}
      width={pixels}
      height={pixels}
      className={className}
      style={{ inlineSize: side, blockSize: side, ...style }}
    />
  );
}

function useCardPainter(card: PaintedCard, pixels: number): CardPainter | undefined {
  const [painter, setPainter] = useState<CardPainter>();
  useEffect(() => {
    const opening = card.open(pixels);
    let isWanted = true;
    void opening.then((opened) => isWanted && setPainter(opened));
    // Waits for the same promise, so a painter that arrives too late is never shown but still
    // released.
    return () => {
      isWanted = false;
      setPainter(undefined);
      void opening.then((opened) => opened.release());
    };
  }, [card, pixels]);
  return painter;
}
