import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import styles from "./animated-icon.module.css";
import { Icon, type IconProps } from "./icon";
import type { IconPlan } from "./icon-plans";

/** When `icon` changes, the strokes that both plans share stay; the others withdraw or are drawn. */
export function AnimatedIcon({ icon, ...rest }: Omit<IconProps, "children"> & Readonly<{ icon: IconPlan }>) {
  const strokes = useAnimatedItems(icon.map((path) => ({ key: path })));
  return (
    <Icon {...rest}>
      {strokes.map(({ item, props }) => (
        <path key={item.key} {...props} d={item.key} pathLength={1} className={styles.stroke} />
      ))}
    </Icon>
  );
}
