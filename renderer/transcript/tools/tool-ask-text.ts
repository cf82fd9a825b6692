import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What the assistant asked somebody to do. */
export type AskedTask =
  | Readonly<{ verb: "connect"; source: ConnectorProvider }>
  | Readonly<{ verb: "share"; source: ConnectorProvider | "contacts" | "location" | "memory" | "wallet" }>
  | Readonly<{ verb: "fill"; title: string }>;

export function toolAskText(asked: AskedTask, names: readonly string[]): string {
  const people = names.length > 0 ? listFormat().format(names) : rendererCopy["chat.tool.ask.somebody"];
  if (asked.verb === "fill") return rendererCopy["chat.tool.ask.fill"]({ people, title: asked.title });
  const { verb, source } = asked;
  switch (source) {
    case "contacts":
    case "location":
    case "memory":
    case "wallet":
      return rendererCopy[`chat.tool.ask.share_${source}`]({ people });
    default:
      return rendererCopy[`chat.tool.ask.${verb}`]({ people, source: providerTitle(source) });
  }
}
