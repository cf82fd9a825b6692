import { type AnimationEvent, type CSSProperties, type ReactNode, useState } from "react";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./value-hold.module.css";

/** Both go on the one element that comes and leaves. */
export type HeldElement = Readonly<{
  props: Readonly<{ inert: boolean; onAnimationEnd(event: AnimationEvent): void }>;
  style: CSSProperties;
}>;

type Props<Value> = Readonly<{
  value: Value | null | undefined;
  /** Leaves without its animation. */
  instant?: boolean;
  children(value: Value, element: HeldElement): ReactNode;
}>;

/** Goes on showing the last value while its view leaves. */
export function ValueHold<Value>({ value, instant = false, children }: Props<Value>) {
  const reducedMotion = useReducedMotion();
  // In a box, since the value may be a function.
  const [held, setHeld] = useState<Readonly<{ value: Value }>>();
  const isGiven = value !== undefined && value !== null;
  if (isGiven && !Object.is(value, held?.value)) setHeld({ value });
  if (!isGiven && held && (instant || reducedMotion)) setHeld(undefined);
  if (!held) return null;

  const onAnimationEnd = (event: AnimationEvent) => {
    if (!isGiven && event.target === event.currentTarget) setHeld(undefined);
  };
  return children(held.value, {
    props: { inert: !isGiven, onAnimationEnd },
    style: isGiven ? ENTERING : LEAVING,
  });
}

const ENTERING: CSSProperties = { animation: `${styles.enter} ${DURATIONS.enter} ${EASINGS.settle}` };
const LEAVING: CSSProperties = { animation: `${styles.leave} ${DURATIONS.fast} ${EASINGS.settle} forwards` };
