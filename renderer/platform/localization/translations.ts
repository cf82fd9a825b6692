import { createLogger } from "@/packages/log/logger";
import type { Catalogue } from "@/renderer/locales/catalogue";
import type { en } from "@/renderer/locales/en";
import { createMessages, type Messages } from "./messages";

const log = createLogger("localization");

type TranslationLoaders = Readonly<Record<string, () => Promise<Catalogue>>>;

/** By language: every module of `renderer/locales` that is named after one. */
const TRANSLATION_LOADERS: TranslationLoaders = Object.fromEntries(
  Object.entries(
    import.meta.glob<Catalogue>(["@/renderer/locales/*.ts", "!**/{catalogue,en,*.test}.ts"], {
      import: "default",
    }),
  ).map(([path, load]) => [path.slice(path.lastIndexOf("/") + 1, -".ts".length), load]),
);

/** The texts that a language translates: none for English, and none when they can't be loaded. */
export async function loadTranslation(
  language: string,
  loaders = TRANSLATION_LOADERS,
): Promise<Partial<Messages<typeof en>>> {
  const load = loaders[language];
  if (load === undefined) return {};
  try {
    // A translation names the same arguments as the English texts: a test of all languages sees to it.
    return createMessages(language, await load()) as Partial<Messages<typeof en>>;
  } catch (error) {
    log.warning("Could not load the translated copy; showing English", {
      metadata: { locale: language },
      error,
    });
    return {};
  }
}
