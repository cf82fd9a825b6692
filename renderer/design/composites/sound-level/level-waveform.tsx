import { useEffect, useEffectEvent, useRef, useState } from "react";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import styles from "./level-waveform.module.css";

const LEVEL_SAMPLE_MS = 75;
/** Silence still shows as a short bar. */
const LEVEL_IDLE = 0.08;
const BAR_WIDTH_PX = 2;
const BAR_GAP_PX = 3;
const BAR_BASE_PX = 3;
const BAR_RANGE_PX = 25;

type Props = Readonly<{
  /** The level now: 0 for silence, 1 for full scale. */
  level(): number;
  label: string;
}>;

/** A live sound level as a strip of bars that scrolls, the newest at the inline end. */
export function LevelWaveform({ level, label }: Props) {
  const strip = useRef<HTMLDivElement>(null);
  const [samples, setSamples] = useState<readonly number[]>([]);
  const readLevel = useEffectEvent(level);

  useEffect(() => {
    const element = strip.current;
    if (!element) return;
    const stopWatching = watchSize(element, () => {
      const count = Math.floor((element.clientWidth + BAR_GAP_PX) / (BAR_WIDTH_PX + BAR_GAP_PX));
      setSamples((old) => Array.from({ length: count }, (_, bar) => old.at(bar - count) ?? LEVEL_IDLE));
    });
    const sampling = setInterval(() => {
      const sample = Math.max(LEVEL_IDLE, readLevel());
      setSamples((old) => [...old, sample].slice(1));
    }, LEVEL_SAMPLE_MS);
    return () => {
      stopWatching();
      clearInterval(sampling);
    };
  }, []);

  return (
    <div ref={strip} role="img" aria-label={label} className={styles.strip} style={{ gap: BAR_GAP_PX }}>
      {samples.map((sample, place) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: the bars stand still, and the samples move through them
          key={place}
          className={styles.bar}
          style={{
            inlineSize: BAR_WIDTH_PX,
            blockSize: BAR_BASE_PX + BAR_RANGE_PX * sample,
            transitionDuration: `${LEVEL_SAMPLE_MS}ms`,
          }}
        />
      ))}
    </div>
  );
}
