/*
 * Supplies the Bulgarian wording for app-wide states: the connection and update banner, the
 * session opening or failing to open, a forced update, the install result and the developer server
 * setting. Both imports are type-only, so they vanish at build time and loading this module
 * doesn't pull in the English text. The English object only lends its type to the annotation
 * below.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Keys are identifiers shared with English and stay untranslated; only the values are Bulgarian.
 * Button texts are verbal nouns such as "Презареждане", while messages address the user with the
 * polite plural ("опитайте"). Equal texts under different keys, such as the two reload labels, are
 * separate entries, so changing one leaves the other as it was. Names in braces must keep their
 * spelling.
 */
export const app: TranslationOf<typeof english, "bg"> = {
  "app.banner.offline": "Нямате интернет.",
  "app.banner.reload": "Презареждане",
  "app.banner.restart": "Рестартиране",
  "app.banner.unreachable": "В момента няма връзка с Vesk. Опитваме отново…",
  "app.banner.update": "Нова версия на Vesk е готова.",
  "app.session.auth_failed":
    "Vesk не успя да провери входа ви. Ако нямате интернет, ще продължи веднага щом връзката се върне.",
  "app.session.loading": "Vesk се отваря",
  "app.session.outdated": "По-нова версия на Vesk вече е използвала данните на това устройство.",
  "app.session.profile_failed":
    "Vesk не успя да зареди акаунта ви. Ако нямате интернет, ще продължи веднага щом връзката се върне.",
  "app.session.reload": "Презареждане",
  "app.session.restart": "Рестартиране на Vesk",
  "app.session.secure_storage_failed":
    "Vesk не успя да отвори защитеното място, в което се пази входът ви. Разрешете достъпа, ако компютърът попита.",
  "app.session.services_failed": "Vesk не успя да стартира докрай.",
  "app.session.sign_out_failed": "Vesk не успя да завърши излизането ви.",
  "app.session.storage_failed":
    "Vesk не успя да отвори данните си на това устройство. Проверете дали има свободно място, и опитайте отново.",
  "app.session.teardown_failed": "Vesk не успя да затвори последната ви сесия.",
  "app.session.unavailable": "В тази версия на Vesk не може да се влиза.",
  "app.update_required.action": "Актуализиране сега",
  "app.update_required.desc":
    "Тази версия на Vesk вече не се поддържа. Актуализирайте, за да продължите оттам, където спряхте.",
  "app.update_required.title": "Време е за актуализация",
  "install.done": "Vesk е инсталиран",
  "install.updated": "Vesk е актуализиран до версия {version}",
  "settings.developer.active": "Използва се {url}",
  "settings.developer.reset": "Нулиране",
  "settings.developer.reset_failed": "Сървърът не можа да се нулира. Опитайте отново.",
  "settings.developer.restart": "Рестартиране на Vesk",
};
