import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";

/** One line, cut with an ellipsis. */
export function TruncatedText({ className, ...rest }: ComponentProps<"span">) {
  return <span {...rest} className={classNames(textLineStyles.line, className)} />;
}
