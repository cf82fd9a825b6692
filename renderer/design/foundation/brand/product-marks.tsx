import type { CSSProperties } from "react";
import styles from "./product-marks.module.css";

/** The symbol: five dots in a zigzag. */
export const MARK_DOTS = [
  { cx: 4.72, cy: 11, r: 4.72 },
  { cx: 9.44, cy: 19.16, r: 4.72 },
  { cx: 14.15, cy: 11.01, r: 4.72 },
  { cx: 18.87, cy: 19.18, r: 4.72 },
  { cx: 23.6, cy: 11, r: 4.72 },
] as const;

const DOTS_BOX = "0 6.28 28.32 17.62";

const LETTERS = [
  "M36.5 2.4 44.2 22 51.9 2.4",
  "M55.4 15h13.2a6.6 7 0 1 0-1.5 4.6",
  "M84 9.9c-1-1.2-2.7-1.9-4.6-1.9-2.7 0-4.7 1.3-4.7 3.4 0 4.7 9.9 2.3 9.9 7.1 0 2.2-2.2 3.5-5.1 3.5-2.2 0-4.1-.8-5.2-2.2",
  "M91 1.8V22M100.2 8.2 91.2 17M95.2 13.6 101.1 22",
].join("");

type Props = Readonly<{ height: number }>;

/** The symbol and the name. */
export function VeskWordmark({ height }: Props) {
  return (
    <svg role="img" height={height} viewBox="0 0 103 23.9" className={styles.mark}>
      <title>Vesk</title>
      <Dots />
      <path d={LETTERS} className={styles.letters} />
    </svg>
  );
}

/** The symbol as it stands in the wordmark, so the two share a baseline at one height. */
export function VeskMark({ height }: Props) {
  return (
    <svg role="img" height={height} viewBox="0 0 28.32 23.9" className={styles.mark}>
      <title>Vesk</title>
      <Dots />
    </svg>
  );
}

/** The symbol, arriving dot by dot. */
export function VeskSymbol({ height }: Props) {
  return (
    <svg role="img" height={height} viewBox={DOTS_BOX} className={styles.mark}>
      <title>Vesk</title>
      <Dots className={styles.arriving} />
    </svg>
  );
}

type LoadingProps = Props &
  Readonly<{
    /** Without one it is decoration. */
    label?: string;
    /** Stays invisible for a moment, so that a quick load shows nothing. */
    delayed?: boolean;
  }>;

export function LoadingMark({ height, label, delayed = false }: LoadingProps) {
  return (
    <svg
      ref={fallInStep}
      role={label ? "status" : undefined}
      aria-hidden={label ? undefined : true}
      height={height}
      viewBox={DOTS_BOX}
      data-delayed={delayed ? "" : undefined}
      className={styles.mark}
    >
      <title>{label}</title>
      <Dots className={styles.landing} />
    </svg>
  );
}

function Dots({ className }: Readonly<{ className?: string }>) {
  return MARK_DOTS.map((dot, index) => (
    <circle key={dot.cx} {...dot} className={className} style={{ "--index": index } as CSSProperties} />
  ));
}

/** One loading screen often follows another, and the mark must not start over. */
function fallInStep(mark: SVGSVGElement | null): void {
  for (const dot of mark?.querySelectorAll("circle") ?? []) {
    for (const animation of dot.getAnimations()) animation.startTime = 0;
  }
}
