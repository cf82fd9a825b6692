/*
 * Provides the Romanian copy for creating a workspace and walking through its setup, from name,
 * e-mail and picture to connectors, defaults, memory, models and the closing summary. Messages are
 * looked up by flat dotted keys, and one entry is an object of plural forms instead of a string.
 * Keys starting with workspace.setup and workspace.new are shared out between this module and
 * workspaces.ts, so the prefix alone does not tell which of the two holds a text.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, stop.cancel means backing out of the cancellation, hence "Continuă
 * configurarea", while stop.confirm abandons the setup; swapping them would reverse what the
 * buttons say. The description tells the user that {name} already exists and can be finished from
 * settings, so the wording must not suggest that stopping deletes it. In tools_chosen, one serves
 * a count of 1 ("1 selectat"), and the other forms share the plural: 5 gives "5 selectate" and 20
 * gives "20 selectate". No "de" is needed after 20 because no noun follows the number.
 */
export const workspaceSetup: TranslationOf<typeof english, "ro"> = {
  "workspace.invitation.joined": "Te-ai alăturat",
  "workspace.invitation.open_failed": "Nu s-a putut deschide spațiul de lucru. Încearcă din nou.",
  "workspace.new.create_failed":
    "Nu s-a putut crea spațiul de lucru. Verifică adresa de e-mail și numele, apoi încearcă din nou.",
  "workspace.new.email_detail":
    "Vesk trimite de la această adresă dacă nu alegi alta. Poate fi o căsuță de e-mail pe care ai conectat-o și poți adăuga altele în Conectori.",
  "workspace.new.email_title": "Ce e-mail folosești la serviciu?",
  "workspace.new.name_placeholder": "Compania sau echipa ta",
  "workspace.new.name_title": "Dă-i un nume spațiului de lucru",
  "workspace.new.picture_save_failed": "Imaginea nu a fost salvată. Încearcă din nou.",
  "workspace.new.picture_unusable": "Această imagine nu poate fi folosită. Alege alta.",
  "workspace.new.sender_unavailable":
    "Spațiul tău de lucru este gata, dar nu poate avea încă un expeditor implicit.",
  "workspace.onboarding.tools.done": "Deschide spațiul de lucru",
  "workspace.onboarding.tools.stay": "Ce conectezi aici rămâne în {name}.",
  "workspace.onboarding.tools.title": "Conectează-ți instrumentele de lucru",
  "workspace.setup.cancel": "Anulează configurarea",
  "workspace.setup.catalog.failed": "Nu s-au putut încărca alți conectori.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Conectori",
  "workspace.setup.defaults_step.detail":
    "Conversațiile noi din {name} încep cu aceste setări. Fiecare le poate schimba în orice conversație.",
  "workspace.setup.defaults_step.save_failed": "Setările nu au fost salvate. Încearcă din nou.",
  "workspace.setup.defaults_step.title": "Ce poate folosi Vesk în conversații?",
  "workspace.setup.memory": "Memoria Vesk",
  "workspace.setup.memory.description":
    "Ce ține minte Vesk despre spațiul de lucru, pentru toți membrii lui. Memoria ta personală rămâne a ta.",
  "workspace.setup.models.coding": "Model pentru programare",
  "workspace.setup.models.coding_detail": "Pentru verificarea codului și PR-uri",
  "workspace.setup.people.detail": "Invită persoane după numele de utilizator sau partajează-ți linkul.",
  "workspace.setup.resume.failed": "Nu am putut încărca spațiul tău de lucru. Încearcă din nou.",
  "workspace.setup.review.connect": "Finalizează și conectează conturi",
  "workspace.setup.review.minimal": "Implicit nu se partajează nimic",
  "workspace.setup.review.nobody": "Încă nimeni",
  "workspace.setup.review.none": "Încă niciunul",
  "workspace.setup.review.open": "Deschide spațiul de lucru",
  "workspace.setup.review.people": "Persoane invitate",
  "workspace.setup.review.personalized": "Implicit se partajează o parte",
  "workspace.setup.review.preview": "Instrumente selectate",
  "workspace.setup.review.sharing": "Date personale",
  "workspace.setup.review.title": "Verifică {name}",
  "workspace.setup.review.tools": "Instrumente",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} selectate",
    one: "{count} selectat",
    few: "{count} selectate",
    other: "{count} selectate",
  },
  "workspace.setup.stop.cancel": "Continuă configurarea",
  "workspace.setup.stop.confirm": "Anulează configurarea",
  "workspace.setup.stop.description":
    "{name} există deja. Poți finaliza configurarea în setările spațiului de lucru.",
  "workspace.setup.stop.title": "Anulezi configurarea pentru {name}?",
  "workspace.setup.tools.enabled": "Instrumente selectate: {names}",
  "workspace.setup.vesk.title": "Ce poate face Vesk aici?",
};
