import { GlassHero } from "@/renderer/glass/hero/glass-hero";
import type { GlassScene } from "@/renderer/glass/hero/glass-scene";
import styles from "./step-hero.module.css";

export function StepHero({ scene, alternate }: Readonly<{ scene: GlassScene; alternate?: boolean }>) {
  return (
    <div className={styles.hero}>
      <GlassHero scene={scene} alternate={alternate} />
    </div>
  );
}

/** For a step with many controls, which need the room in a low window. */
export function SmallStepHero({ scene }: Readonly<{ scene: GlassScene }>) {
  return (
    <div className={styles.smallHero}>
      <GlassHero scene={scene} />
    </div>
  );
}
