import { useRouteContext } from "@tanstack/react-router";
import type { ReactNode } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useThreadProactivity } from "@/renderer/threads/use-thread-proactivity";
import { ProactivityRow } from "./proactivity-row";

type Props = Readonly<{
  threadId: string;
  /** The row for what the assistant may use of the viewer's own data, where there is one. */
  personalData?: ReactNode;
  /** Says whom the others of its settings are for. */
  reach?: string;
}>;

/** What the viewer lets the assistant do in a chat on its own. Without any row it isn't there. */
export function ProactivityGroup({ threadId, personalData, reach }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const proactivity = useThreadProactivity(session.chat.threads, threadId);
  if (!personalData && !proactivity) return null;
  return (
    <OptionGroup>
      {personalData}
      {proactivity && <ProactivityRow {...proactivity} reach={reach} />}
    </OptionGroup>
  );
}
