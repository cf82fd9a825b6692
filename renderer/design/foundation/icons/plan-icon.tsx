import { Icon, type IconComponent } from "./icon";
import type { IconPlan } from "./icon-plans";

/** An icon of our own drawing that stands still. */
/* @__NO_SIDE_EFFECTS__ */
export function planIcon(plan: IconPlan): IconComponent {
  return (props) => (
    <Icon {...props}>
      {plan.map((path) => (
        <path key={path} d={path} />
      ))}
    </Icon>
  );
}
