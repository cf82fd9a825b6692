import type { ComponentProps, ComponentType } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./icon.module.css";

export type IconProps = Omit<ComponentProps<"svg">, "width" | "height"> &
  Readonly<{
    /** 14 in compact buttons, 16 in regular and 20 in large ones. */
    size?: number;
    /** Flips in right-to-left layouts. */
    mirrored?: boolean;
  }>;

export type IconComponent = ComponentType<IconProps>;

/** The frame of a drawing on the 24-unit grid, in the current colour. Whatever holds an icon names it. */
export function Icon(props: IconProps) {
  return <svg aria-hidden="true" {...iconFrame(props)} />;
}

/** The frame as attributes, for drawings that bring their own `svg` element. */
export function iconFrame({ size = 16, mirrored, className, ...rest }: IconProps): ComponentProps<"svg"> {
  return {
    "aria-hidden": true,
    viewBox: "0 0 24 24",
    width: size,
    height: size,
    fill: "none",
    stroke: "currentColor",
    strokeWidth: 2,
    strokeLinecap: "round",
    strokeLinejoin: "round",
    className: classNames(styles.icon, mirrored && styles.mirrored, className),
    ...rest,
  };
}
