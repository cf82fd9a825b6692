/*
 * Describes the states of a browser form shown to the user, separating load problems that can be
 * retried from forms that have closed, expired or become unavailable.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * `outcome_unknown` and `uncertain` open with the same sentence but assign the next step
 * differently: the first says Vesk has to check the page, the second tells the user to close the
 * form and ask for that check.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "pt-BR"> = {
  "browser.form.check_failed": "Não foi possível carregar o formulário. Tente novamente.",
  "browser.form.close": "Fechar o formulário",
  "browser.form.ended": "O formulário foi fechado",
  "browser.form.expired": "O formulário expirou",
  "browser.form.failed": "O formulário não carregou. Tente atualizá-lo.",
  "browser.form.invalid_code": "Confira o código de verificação",
  "browser.form.open": "Abrir o formulário",
  "browser.form.outcome_unknown": "O último passo não foi confirmado. O Vesk precisa verificar a página.",
  "browser.form.refresh": "Atualizar o formulário",
  "browser.form.unavailable": "O formulário não está mais disponível",
  "browser.form.uncertain":
    "O último passo não foi confirmado. Feche o formulário e peça ao Vesk para verificar a página.",
  "browser.form.view_status": "Ver o status",
};
