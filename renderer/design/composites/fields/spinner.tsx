import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SPINNING_RING_STYLE } from "@/renderer/design/foundation/styles/style-sets";

type Props = Readonly<{
  size?: number;
  /** Announced as a status. Without one, whatever holds the spinner must say that it is busy. */
  label?: string;
  className?: string;
}>;

export function Spinner({ size = 20, label, className }: Props) {
  return (
    <span
      {...(label ? { role: "status", "aria-label": label } : { "aria-hidden": true })}
      className={classNames(SPINNING_RING_STYLE, className)}
      style={{ inlineSize: size, blockSize: size }}
    />
  );
}
