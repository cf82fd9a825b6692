/*
 * Looks up a provider's display name in the renderer's copy by key.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ConnectorProvider } from "./connector-providers";

export function providerTitle(provider: ConnectorProvider): string {
  return rendererCopy[`connectors.provider.${provider}`];
}
