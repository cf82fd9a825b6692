/*
 * Supplies the Romanian text for setting up a new account: name and photo, access to data sources,
 * mail, notifications, a passkey, saved passwords, and bringing over what another assistant knows.
 * These are separate steps with their own titles, explanations and errors. The mail entries
 * distinguish a connection that failed from one that succeeded while the account is not ready yet,
 * so the user is not told to connect again needlessly. Importing from an assistant works by
 * copying a message, pasting it elsewhere and waiting for the result, with a separate status for a
 * message that has expired.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * The saved-passwords count changes meaning at zero: 0 reads "Deja în seiful tău", reporting that
 * they are already in the vault, while 3 gives "3 seturi de date…" and 20 gives "20 de seturi de
 * date…". The partial result also asks for another try for the rest, so it must not replace the
 * full one. Further connections read "Încă {count}" with no noun, which is why their one, few and
 * other forms match. {sheet} is both subject and object and takes singular verbs, so it needs a
 * singular name that works without inflection. The 10 MB limit is fixed text.
 */
export const onboarding: TranslationOf<typeof english, "ro"> = {
  "assistant_import.action.continue": "Continuă",
  "assistant_import.action.copy_again": "Copiază din nou",
  "assistant_import.action.copy_prompt": "Copiază mesajul",
  "assistant_import.confirmation.description":
    "Lipește mesajul în conversația cu asistentul tău. Ce știe despre tine ajunge apoi singur la Vesk.",
  "assistant_import.confirmation.title": "Copiat",
  "assistant_import.copied": "Copiat",
  "assistant_import.description":
    "Copiază un mesaj pentru asistentul folosit până acum, iar Vesk pornește cu ce știe acesta despre tine.",
  "assistant_import.error.unavailable": "Nu s-a putut copia mesajul. Încearcă din nou.",
  "assistant_import.status.expired": "Acest mesaj a expirat. Copiază unul nou.",
  "assistant_import.status.received": "Vesk te cunoaște acum",
  "assistant_import.title": "Adu ce știe asistentul tău",
  "connectors.status.connected": "Conectat",
  "finance.accounts.error.pending": "Încă se conectează. Va apărea aici în curând.",
  "gmail.accounts.main_thread_unavailable": "Vesk nu este gata încă. Încearcă din nou peste câteva clipe.",
  "gmail.connect.error": "Nu s-a putut conecta Gmail. Verifică-ți conexiunea și încearcă din nou.",
  "gmail.onboarding.action.connect_gmail": "Conectează Gmail",
  "gmail.onboarding.action.connect_icloud": "Conectează iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Conectează Outlook",
  "gmail.onboarding.assistant_description":
    "Vesk găsește acolo ce ai nevoie, îți urmărește planurile și îți pregătește răspunsurile.",
  "gmail.onboarding.assistant_title": "Lasă Vesk să te ajute cu e-mailurile",
  "gmail.onboarding.permissions":
    "Vesk nu are încă voie să caute în e-mailurile tale. Conectează din nou Gmail și permite căutarea.",
  "gmail.onboarding.refresh_error":
    "Gmail este conectat, dar contul tău nu este gata încă. Încearcă din nou.",
  "mail.connect.error":
    "Nu s-a putut conecta căsuța ta de e-mail. Verifică-ți conexiunea și încearcă din nou.",
  "mail.onboarding.refresh_error":
    "Căsuța ta de e-mail este conectată, dar contul tău nu este gata încă. Încearcă din nou.",
  "onboarding.avatar.description": "Ca lumea să știe că ești tu.",
  "onboarding.avatar.error.save":
    "Fotografia ta nu a fost salvată. Verifică-ți conexiunea și încearcă din nou.",
  "onboarding.avatar.title": "Adaugă o fotografie",
  "onboarding.connections.calendar": "Vede când ai timp și adaugă evenimente",
  "onboarding.connections.connect_failed": "Nu s-a putut conecta. Încearcă din nou.",
  "onboarding.connections.contacts": "Vesk primește o copie a contactelor tale și știe despre cine vorbești",
  "onboarding.connections.description":
    "Cu cât vede mai multe, cu atât Vesk poate face mai multe. Poți schimba asta oricând.",
  "onboarding.connections.files": "Îți găsește și citește documentele",
  "onboarding.connections.messages": "Vede cui îi scrii, găsește ce s-a spus și scrie mesaje pentru tine",
  "onboarding.connections.more": {
    zero: "Mai multe",
    one: "Încă {count}",
    few: "Încă {count}",
    other: "Încă {count}",
  },
  "onboarding.connections.notes": "Găsește și adaugă notițe",
  "onboarding.connections.reminders": "Îți citește listele și le ține la zi",
  "onboarding.connections.screen": "Vede ce ai pe ecran și te ajută cu asta",
  "onboarding.connections.skip": "Omite",
  "onboarding.connections.title": "Ce poate folosi Vesk?",
  "onboarding.error.complete": "Nu a funcționat. Încearcă din nou.",
  "onboarding.error.load": "Vesk nu a putut deschide contul tău. Verifică-ți conexiunea și încearcă din nou.",
  "onboarding.name.error.save": "Numele tău nu a fost salvat. Verifică-ți conexiunea și încearcă din nou.",
  "onboarding.name.placeholder": "Numele tău",
  "onboarding.name.title": "Cum să-ți spunem?",
  "onboarding.next": "Înainte",
  "onboarding.notifications.description":
    "Vesk te anunță când îți scrie cineva și când a terminat ceva pentru tine.",
  "onboarding.notifications.title": "Nu rata nimic",
  "onboarding.notifications.turn_on": "Activează notificările",
  "onboarding.passkey.add_failed": "Nu s-a putut configura {sheet}. Încearcă din nou.",
  "onboarding.passkey.added": "{sheet} este gata de folosit",
  "onboarding.passkey.enable": "Configurează {sheet}",
  "onboarding.passkey.title": "Intră în cont fără cod",
  "onboarding.passkey.use_sheet": "Cu {sheet}, doar tu intri în contul tău.",
  "onboarding.passwords.failed": "Parolele tale nu au fost salvate. Încearcă din nou.",
  "onboarding.passwords.from_chrome": "Îți păstrează în seif datele de conectare din Chrome",
  "onboarding.passwords.from_export": "Păstrează în seif datele de conectare exportate dintr-un browser",
  "onboarding.passwords.imported": "Importate",
  "onboarding.passwords.invalid":
    "Acesta nu este un fișier cu parole. Alege un export CSV de cel mult 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} seturi de date de autentificare salvate. Încearcă din nou pentru restul.",
    one: "{count} set de date de conectare salvat. Încearcă din nou pentru restul.",
    few: "{count} seturi de date de conectare salvate. Încearcă din nou pentru restul.",
    other: "{count} de seturi de date de conectare salvate. Încearcă din nou pentru restul.",
  },
  "onboarding.passwords.saved": {
    zero: "Deja în seiful tău",
    one: "{count} set de date de conectare salvat în seiful tău",
    few: "{count} seturi de date de conectare salvate în seiful tău",
    other: "{count} de seturi de date de conectare salvate în seiful tău",
  },
  "onboarding.progress": "Progres",
};
