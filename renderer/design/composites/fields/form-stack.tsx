import { Form } from "@base-ui/react/form";
import type { ComponentProps } from "react";
import { useInsideSwapTransition } from "@/renderer/design/foundation/motion/swap-transition";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./stack.module.css";

type Props = ComponentProps<"form"> & Readonly<{ gap?: "sm" | "lg" }>;

/**
 * A form as a column, which never leaves the page. A field that fails its constraints takes the focus, and `onSubmit`
 * isn't called.
 */
export function FormStack({ gap = "lg", className, onSubmit, ...rest }: Props) {
  const isSwappedIn = useInsideSwapTransition();
  return (
    <Form
      {...rest}
      className={classNames(styles.stack, styles.form, !isSwappedIn && styles.entering, className)}
      data-gap={gap}
      // While React begins a transition it hears no event, and the browser would load the page anew for a second Enter.
      method="dialog"
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit?.(event);
      }}
    />
  );
}
