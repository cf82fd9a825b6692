import { Button as BaseButton } from "@base-ui/react/button";
import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SPINNING_RING_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./button.module.css";

export type ButtonBaseProps = ComponentProps<"button"> &
  Readonly<{
    /** Shows a turning ring in place of the content and takes no presses. Width and focus stay. */
    loading?: boolean;
    focusableWhenDisabled?: boolean;
  }>;

type Props = ButtonBaseProps & Readonly<{ look: "inverse" | "tint" | "plain" | "glass" }>;

/** What buttons of every shape share: colours, states and the loading ring. */
export function ButtonBase({
  look,
  loading = false,
  disabled = false,
  focusableWhenDisabled = false,
  type = "button",
  className,
  children,
  ...rest
}: Props) {
  const isAsleep = disabled || loading;
  return (
    <BaseButton
      {...rest}
      type={type}
      disabled={isAsleep}
      focusableWhenDisabled={focusableWhenDisabled || loading}
      aria-busy={loading || rest["aria-busy"]}
      data-look={look}
      data-loading={loading ? "" : undefined}
      className={classNames(styles.base, FOCUS_RINGS.outside, className)}
      // Asleep it would keep all keys from what lies around, and only these are for it.
      render={({ onKeyDown, ...button }) => (
        <button
          {...button}
          onKeyDown={(event) => (isAsleep && !/^(Enter| )$/.test(event.key)) || onKeyDown?.(event)}
        />
      )}
    >
      <span className={styles.content}>{children}</span>
      {loading && <span className={classNames(SPINNING_RING_STYLE, styles.ring)} />}
    </BaseButton>
  );
}
