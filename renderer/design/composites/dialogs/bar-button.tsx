import { IconButton, type IconButtonProps } from "@/renderer/design/foundation/buttons/icon-button";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";

type Props = Omit<IconButtonProps, "children"> & Readonly<{ icon: IconComponent }>;

/** A button in the bar of a dialog or a side panel. */
export function BarButton({ icon: Icon, ...button }: Props) {
  return (
    <IconButton variant="glass" size="compact" tooltipSide="inline-start" {...button}>
      <Icon size={16} />
    </IconButton>
  );
}
