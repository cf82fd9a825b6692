import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./text-button.module.css";

/** A button that reads as a link in a line of text. */
export function TextButton({ className, ...button }: ComponentProps<"button">) {
  return <button type="button" {...button} className={classNames(styles.textButton, className)} />;
}
