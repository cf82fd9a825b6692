import type { ReactNode } from "react";

type Props = Readonly<{
  threadId: string;
  /** The row for what the assistant may use of the viewer's own data, where there is one. */
  personalData?: ReactNode;
}>;

/** What the viewer lets the assistant do in a chat on its own. Without any row it isn't there. */
export function ProactivityGroup({ personalData }: Props) {
  return personalData;
}
