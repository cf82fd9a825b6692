import { useEffect, useEffectEvent, useState } from "react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import styles from "./call-level-indicator.module.css";
import { followFrames } from "./follow-frames";

export type CallSpeaker = "person" | "assistant";

type Props = Readonly<{
  /** The call's loudest voice now, from 0 to 1. */
  level(): number;
  speaker?: CallSpeaker;
  connecting?: boolean;
  /** In pixels. */
  size: number;
}>;

/** A call's voice as a few bars, in the colour of who speaks. Decorative: a text beside it says what goes on. */
export function CallLevelIndicator({ level, speaker, connecting = false, size }: Props) {
  const [bars, setBars] = useState<SVGPathElement | null>(null);
  const readLevel = useEffectEvent(level);
  const isStill = useReducedMotion();

  useEffect(() => {
    if (!bars || isStill) return;
    const heights = REST.slice();
    let drawn = "";
    const stop = followFrames(bars, ({ time, elapsed }) => {
      if (connecting) ripple(heights, time);
      else spread(heights, readLevel(), elapsed);
      const path = barsPath(heights);
      if (path !== drawn) bars.setAttribute("d", path);
      drawn = path;
    });
    return () => {
      stop();
      bars.setAttribute("d", barsPath(REST));
    };
  }, [bars, connecting, isStill]);

  return (
    <svg
      aria-hidden="true"
      width={size}
      height={size}
      viewBox="0 0 24 24"
      className={styles.indicator}
      data-speaker={connecting ? undefined : speaker}
    >
      <circle cx={12} cy={12} r={12} className={styles.ground} />
      <path ref={setBars} d={barsPath(REST)} className={styles.bars} />
    </svg>
  );
}

/** Who the indicator's colour stands for. People come first when both speak. */
export function callSpeakerOf({
  participants,
}: Pick<GroupCallState, "participants">): CallSpeaker | undefined {
  const speaking = participants.filter(({ isSpeaking }) => isSpeaking);
  if (speaking.length === 0) return undefined;
  return speaking.every(({ isAssistant }) => isAssistant) ? "assistant" : "person";
}

/** From the middle to the edge, each from 0 to 1. Both sides mirror each other. */
const REST: readonly number[] = [0, 0, 0];
const SHARES = [1, 0.8, 0.5];
const LAG_SECONDS = 0.05;
const RIPPLE_SECONDS = 1.2;
const BAR_DISTANCE = 3.6;
const HALF_RANGE = 5.5;

/** The sound rises in the middle and runs outwards. */
function spread(heights: number[], level: number, elapsed: number): void {
  const share = 1 - Math.exp(-elapsed / LAG_SECONDS);
  let source = level;
  heights.forEach((height, place) => {
    heights[place] = height + (source - height) * share;
    source = height;
  });
}

function ripple(heights: number[], time: number): void {
  heights.forEach((_, place) => {
    heights[place] = 0.25 + 0.25 * Math.sin((time / RIPPLE_SECONDS) * 2 * Math.PI - place * 1.1);
  });
}

function barsPath(heights: readonly number[]): string {
  return heights
    .flatMap((height, place) => {
      const half = (HALF_RANGE * height * (SHARES[place] ?? 1)).toFixed(1);
      const places = place === 0 ? [12] : [12 - place * BAR_DISTANCE, 12 + place * BAR_DISTANCE];
      return places.map((x) => `M${x} ${12 - Number(half)}v${2 * Number(half)}`);
    })
    .join("");
}
