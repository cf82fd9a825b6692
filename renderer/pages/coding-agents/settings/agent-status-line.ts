/*
 * Builds the line of text about a connected agent from the inside out: the dates go into the
 * client text, and the result into the access text.
 */
import type { ConnectedAgent } from "@/renderer/pages/coding-agents/agent-records";
import { formatDayOf } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** How far an agent may go, what uses its access, and when it last did. */
export function agentStatusLine(agent: ConnectedAgent): string {
  const { client, canWrite, allChats } = agent;
  const dates = datesOf(agent);
  const detail = client ? rendererCopy["settings.agents.list.client"]({ client, dates }) : dates;
  // Comes before canWrite, so an agent with allChats reads as every chat whatever canWrite says.
  if (allChats) return rendererCopy["settings.agents.list.every_chat"]({ detail });
  return canWrite ? detail : rendererCopy["settings.agents.list.read_only"]({ detail });
}

function datesOf({ createdAt, lastUsedAt }: ConnectedAgent): string {
  if (lastUsedAt) return rendererCopy["settings.agents.list.used"]({ used: dayOf(lastUsedAt) });
  return rendererCopy["settings.agents.list.unused"]({ connected: dayOf(createdAt) });
}

/**
 * Where formatDayOf gives null or undefined, the time string is shown as it came.
 */
const dayOf = (time: string) => formatDayOf(time) ?? time;
