import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./center-box.module.css";

/** Centres a page's only content: its loading, empty or unavailable state. */
export function CenterBox({ className, ...rest }: ComponentProps<"div">) {
  return <div {...rest} className={classNames(styles.box, className)} />;
}
