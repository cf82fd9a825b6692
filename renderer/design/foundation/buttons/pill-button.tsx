import { Button, type ButtonProps } from "./button";

/** A small capsule on glass, for actions that float over content. */
export function PillButton(props: Omit<ButtonProps, "variant" | "size">) {
  return <Button {...props} variant="glass" size="small" />;
}
