import { type ReactNode, ViewTransition } from "react";
import "./view-transitions.css";

type Props = Readonly<{
  /** Only one element of a name may be on the page at a time. */
  name: string;
  /** `accessory` is a footer's secondary button, whose text changes on the way. */
  part?: "accessory";
  children: ReactNode;
}>;

/** When one of a name leaves and another enters inside `runTransition`, the one morphs into the other. */
export function SharedTransition({ name, part, children }: Props) {
  return (
    <ViewTransition name={name} default="none" share={part ? `shared shared-${part}` : "shared"}>
      {children}
    </ViewTransition>
  );
}
