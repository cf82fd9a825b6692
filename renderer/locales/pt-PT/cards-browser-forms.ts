/*
 * European Portuguese text for a browser form shown to the user: opening, refreshing and closing
 * it, plus the ways it can end or fail.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Keep load failures apart from unconfirmed steps. check_failed and failed suggest trying again or
 * refreshing, while outcome_unknown and uncertain say the last step may or may not have gone
 * through, so they ask for the page to be checked instead of inviting a repeat.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "pt-PT"> = {
  "browser.form.check_failed": "Não foi possível carregar o formulário. Tenta novamente.",
  "browser.form.close": "Fechar o formulário",
  "browser.form.ended": "O formulário foi fechado",
  "browser.form.expired": "O formulário expirou",
  "browser.form.failed": "O formulário não carregou. Experimenta atualizá-lo.",
  "browser.form.invalid_code": "Verifica o código de verificação",
  "browser.form.open": "Abrir o formulário",
  "browser.form.outcome_unknown": "O último passo não foi confirmado. O Vesk deve verificar a página.",
  "browser.form.refresh": "Atualizar o formulário",
  "browser.form.unavailable": "O formulário já não está disponível",
  "browser.form.uncertain":
    "O último passo não foi confirmado. Fecha o formulário e pede ao Vesk que verifique a página.",
  "browser.form.view_status": "Ver o estado",
};
