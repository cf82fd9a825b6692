import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isShareableConnector, type SetupCategoryKey, type SetupConnector } from "./setup-catalogue";

/** The apps of a category that can be chosen. */
export function choosableApps(
  category: SetupCategoryKey,
  catalog: readonly SetupConnector[],
): readonly SetupConnector[] {
  return catalog.filter((app) => app.category === category && app.available && isShareableConnector(app.key));
}

/** What is chosen in a category, or else what can be. */
export function setupCategorySummary(
  category: SetupCategoryKey,
  catalog: readonly SetupConnector[],
  apps: readonly string[],
): string {
  const offered = choosableApps(category, catalog);
  const chosen = offered.filter(({ key }) => apps.includes(key)).map(({ title }) => title);
  if (chosen.length === 0) return offered.map(({ title }) => title).join(", ");
  return rendererCopy["workspace.setup.tools.enabled"]({ names: listFormat().format(chosen) });
}
