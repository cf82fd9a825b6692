/*
 * Supplies the Czech texts for creating a workspace and for the setup that follows: naming it,
 * choosing a work address, connecting tools, setting chat defaults, inviting people and checking
 * the result. Several texts carry placeholders in braces, such as {name}, which have to keep their
 * exact spelling because the caller's values are matched to them by name. One entry is a set of
 * plural forms instead of a plain string, so a reader of this table has to handle both shapes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * Czech needs more plural forms than English, as "workspace.setup.review.tools_chosen" shows: 1
 * takes one ("1 vybraný"), 2 to 4 take few ("3 vybrané"), 5 and up take other ("5 vybraných"), and
 * a fraction such as 1.5 takes many. Czech plural rules have no zero category and put 0 under
 * other; both forms hold the same text here, so 0 reads "0 vybraných" either way. In the stop
 * texts, "stop.cancel" is the choice that carries on with setup and "stop.confirm" the one that
 * ends it, so swapping the two would reverse what the person agrees to.
 */
export const workspaceSetup: TranslationOf<typeof english, "cs"> = {
  "workspace.invitation.joined": "Jste členem",
  "workspace.invitation.open_failed": "Pracovní prostor se nepodařilo otevřít. Zkuste to znovu.",
  "workspace.new.create_failed":
    "Pracovní prostor se nevytvořil. Zkontrolujte jeho název, svůj e-mail a připojení a zkuste to znovu.",
  "workspace.new.email_detail":
    "Vesk posílá z této adresy, pokud nevyberete jinou. Může to být schránka, kterou máte připojenou, a další můžete přidat v části Konektory.",
  "workspace.new.email_title": "Jaký e-mail používáte v práci?",
  "workspace.new.name_placeholder": "Vaše firma nebo tým",
  "workspace.new.name_title": "Pojmenujte svůj pracovní prostor",
  "workspace.new.picture_save_failed": "Obrázek se neuložil. Zkuste to znovu.",
  "workspace.new.picture_unusable": "Tento obrázek nejde použít. Vyberte jiný.",
  "workspace.new.sender_unavailable":
    "Váš pracovní prostor je připravený, ale výchozího odesílatele zatím mít nemůže.",
  "workspace.onboarding.tools.done": "Otevřít pracovní prostor",
  "workspace.onboarding.tools.stay": "Co tady připojíte, zůstane v prostoru {name}.",
  "workspace.onboarding.tools.title": "Připojte své pracovní nástroje",
  "workspace.setup.cancel": "Zrušit přípravu",
  "workspace.setup.catalog.failed": "Další konektory se nepodařilo načíst.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Konektory",
  "workspace.setup.defaults_step.detail":
    "Nové chaty v prostoru {name} začínají s tímto nastavením. V každém chatu si ho každý může změnit.",
  "workspace.setup.defaults_step.save_failed": "Nastavení se neuložilo. Zkuste to znovu.",
  "workspace.setup.defaults_step.title": "Co může Vesk používat v chatech?",
  "workspace.setup.memory": "Paměť Vesku",
  "workspace.setup.memory.description":
    "Co si Vesk pamatuje o pracovním prostoru, pro všechny jeho členy. Vaše osobní paměť zůstává vaše.",
  "workspace.setup.models.coding": "Model pro programování",
  "workspace.setup.models.coding_detail": "Pro kontroly kódu a pull requesty",
  "workspace.setup.people.detail": "Pozvěte lidi podle uživatelského jména, nebo sdílejte svůj odkaz.",
  "workspace.setup.resume.failed": "Váš pracovní prostor se nepodařilo načíst. Zkuste to znovu.",
  "workspace.setup.review.connect": "Dokončit a připojit účty",
  "workspace.setup.review.minimal": "Ve výchozím stavu se nesdílí nic",
  "workspace.setup.review.nobody": "Zatím nikdo",
  "workspace.setup.review.none": "Zatím žádné",
  "workspace.setup.review.open": "Otevřít pracovní prostor",
  "workspace.setup.review.people": "Pozvaní lidé",
  "workspace.setup.review.personalized": "Ve výchozím stavu se něco sdílí",
  "workspace.setup.review.preview": "Vybrané nástroje",
  "workspace.setup.review.sharing": "Osobní údaje",
  "workspace.setup.review.title": "Zkontrolujte prostor {name}",
  "workspace.setup.review.tools": "Nástroje",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} vybraných",
    one: "{count} vybraný",
    few: "{count} vybrané",
    many: "{count} vybraného",
    other: "{count} vybraných",
  },
  "workspace.setup.stop.cancel": "Pokračovat v přípravě",
  "workspace.setup.stop.confirm": "Zrušit přípravu",
  "workspace.setup.stop.description":
    "Prostor {name} už je vytvořený. Přípravu můžete dokončit v jeho nastavení.",
  "workspace.setup.stop.title": "Zrušit přípravu prostoru {name}?",
  "workspace.setup.tools.enabled": "Vybráno: {names}",
  "workspace.setup.vesk.title": "Co tady může Vesk dělat?",
};
