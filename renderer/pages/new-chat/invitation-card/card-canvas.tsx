/*
 * Shows a painted card on a canvas and paints it again when its tilt changes. Opening a card is
 * asynchronous, so the canvas stays blank until the painter arrives, and a new card or size opens
 * a new painter and releases the old one.
 */
import { useEffect, useLayoutEffect, useRef, useState } from "react";
import type { Tilt } from "@/renderer/foil/drawing/foil-frame";
import type { CardPainter, PaintedCard } from "@/renderer/glass/glass-tile";

type Props = Readonly<{
  card: PaintedCard;
  side: number;
  tilt?: Tilt;
  /** Without one it is decoration. */
  label?: string;
  className?: string;
}>;

/** Sharp on dense screens, and scaled down evenly on others. */
const PIXELS_PER_UNIT = 2;
/**
 * One shared array, because a literal as the default would be new on each render and make the
 * paint effect run every time.
 */
const FLAT: Tilt = [0, 0];

export function CardCanvas({ card, side, tilt = FLAT, label, className }: Props) {
  const ref = useRef<HTMLCanvasElement>(null);
  // A side of 120 gives a bitmap of 240 pixels, shown at 120 CSS pixels.
  const pixels = side * PIXELS_PER_UNIT;
  const painter = useCardPainter(card, pixels);

  useLayoutEffect(() => {
    const context = ref.current?.getContext("2d");
    if (context) painter?.paint(context, tilt);
  }, [painter, tilt]);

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

function useCardPainter(card: PaintedCard, pixels: number): CardPainter | undefined {
  const [painter, setPainter] = useState<CardPainter>();
  useEffect(() => {
    const opening = card.open(pixels);
    let isWanted = true;
    void opening.then((opened) => isWanted && setPainter(opened));
    return () => {
      isWanted = false;
      setPainter(undefined);
      // Waits for the opening, so that a painter which arrives after the cleanup is released too;
      // isWanted keeps that one out of the state.
      void opening.then((opened) => opened.release());
    };
  }, [card, pixels]);
  return painter;
}
