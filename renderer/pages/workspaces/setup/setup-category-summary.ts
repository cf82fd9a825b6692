import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isShareableConnector, type SetupCategoryKey, type SetupConnector } from "./setup-catalogue";

const conjunction = memoizeByLocale((locale) => new Intl.ListFormat(locale, { type: "conjunction" }));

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
  return rendererCopy["workspace.setup.tools.enabled"]({ names: conjunction().format(chosen) });
}
