import { useEffect } from "react";
import type { AssistantCalls } from "@/renderer/calls/records/call-services";
import type { CallScreenView } from "@/renderer/calls/records/group-call";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import { type SessionCalls, useAssistantCalls } from "./session-calls";

/**
 * Tells a call with the assistant which thread is open. Returns what takes the rest that the thread's page shows, unless
 * that is out of sight behind a call.
 */
export function useCallThreadScreen(
  session: SessionCalls,
  threadId: string,
  isCovered: boolean,
): ((view: Pick<CallScreenView, "pageContext" | "selection">) => void) | undefined {
  const call = useAssistantCalls(session)?.call;
  useEffect(() => {
    call?.setScreen({ threadId });
    return () => call?.setScreen({ threadId: undefined, ...NOTHING_SHOWN });
  }, [call, threadId]);
  useEffect(() => {
    if (isCovered) call?.setScreen(NOTHING_SHOWN);
  }, [call, isCovered]);
  return isCovered ? undefined : call?.setScreen;
}

const NOTHING_SHOWN = { pageContext: undefined, selection: undefined };

/** What lies over the open route. */
export type OpenPanes = Readonly<{ newChat: boolean; profile: boolean; vault: boolean; settings?: string }>;

/** Tells a call with the assistant which screen the person is on, and whether they can see it. */
export function useCallScreenReport(
  calls: AssistantCalls | undefined,
  routeScreen: string | undefined,
  { newChat, profile, vault, settings }: OpenPanes,
): void {
  const call = calls?.call;
  const screen =
    (settings && `settings:${settings}`) ||
    (vault && "vault") ||
    (profile && "profile") ||
    (newChat && "new_chat") ||
    routeScreen;
  useEffect(() => call?.setScreen({ screen }), [call, screen]);
  useEffect(() => {
    if (!call) return undefined;
    const tell = () => call.setScreen({ focused: isPageAttended() });
    tell();
    return subscribePageAttention(tell);
  }, [call]);
}
