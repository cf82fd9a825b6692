/*
 * Makes one localized sentence of a task and the people it was given to. The names are first
 * reduced to a single phrase, then the verb and the source choose the copy.
 */
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What the assistant asked somebody to do. */
export type AskedTask =
  | Readonly<{ verb: "connect"; source: ConnectorProvider }>
  | Readonly<{ verb: "share"; source: ConnectorProvider | "contacts" | "location" | "memory" | "wallet" }>
  | Readonly<{ verb: "fill"; title: string }>;

/** For the names of those who were asked, as far as they are known. */
export function toolAskText(asked: AskedTask, names: readonly (string | undefined)[]): string {
  const name = askedNames(names);
  if (asked.verb === "fill") return rendererCopy["chat.tool.asked.fill"]({ name, title: asked.title });
  const { verb, source } = asked;
  // These four aren't connectors and have a sentence each. Handling them first leaves only a
  // `ConnectorProvider` for `providerTitle` below.
  switch (source) {
    case "contacts":
    case "location":
    case "memory":
    case "wallet":
      return rendererCopy[`chat.tool.asked.share_${source}`]({ name });
    default:
      return verb === "connect"
        ? rendererCopy["chat.tool.asked.connect"]({ name, title: providerTitle(source) })
        : rendererCopy["chat.tool.asked.share"]({ name, source: providerTitle(source) });
  }
}

/**
 * Names everybody or nobody, so that no list leaves a person out unnoticed: "Ann" and an unknown
 * give the phrase for others, a single unknown or an empty list the one for someone.
 */
function askedNames(names: readonly (string | undefined)[]): string {
  const known = names.filter((name) => name !== undefined);
  if (known.length > 0 && known.length === names.length) return listFormat().format(known);
  return rendererCopy[names.length > 1 ? "chat.tool.asked.others" : "chat.tool.asked.someone"];
}
