import type { ComponentProps, ElementType } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./tool-card.module.css";

type Props = Omit<ComponentProps<"div">, "onClick" | "ref"> &
  Readonly<{
    /** What a card that can't be pressed is. */
    as?: ElementType;
    onClick?(): void;
  }>;

/** The surface of a card. With `onClick` it is a button as a whole. */
export function ToolCardFrame({ as: Block = "div", onClick, className, ...rest }: Props) {
  if (!onClick) return <Block {...rest} className={classNames(styles.frame, className)} />;
  return (
    <button
      type="button"
      {...(rest as ComponentProps<"button">)}
      className={classNames(styles.frame, styles.pressable, FOCUS_RINGS.outside, className)}
      onClick={onClick}
    />
  );
}
