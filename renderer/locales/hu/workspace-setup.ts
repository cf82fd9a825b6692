/*
 * Provides the Hungarian text for creating a workspace and setting it up: name, picture and work
 * email, then tools, chat defaults, memory and people, and finally a review. Separate texts handle
 * joining by invitation, resuming an unfinished setup and stopping partway. Some messages report
 * partial success, where the workspace exists although a later step did not finish, so they must
 * not suggest that nothing was created.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, `stop.cancel` backs out of stopping and therefore reads "Beállítás
 * folytatása" (continue setup), while `stop.confirm` ends it; translating "cancel" literally would
 * reverse the button's meaning. `workspace.setup.memory` is a text of its own and also the prefix
 * of `workspace.setup.memory.description`, which works because keys are flat strings; a nested
 * object could not hold both. The `tools_chosen` forms are identical and all keep the number, so 0
 * gives "0 kiválasztva" and 4 gives "4 kiválasztva". `{name}` is followed by "munkaterület" in
 * several sentences, so the case ending lands on that word.
 */
export const workspaceSetup: TranslationOf<typeof english, "hu"> = {
  "workspace.invitation.joined": "Csatlakoztál",
  "workspace.invitation.open_failed": "Nem sikerült megnyitni a munkaterületet. Próbáld újra.",
  "workspace.new.create_failed":
    "Nem sikerült létrehozni a munkaterületedet. Ellenőrizd a nevét, az e-mail-címedet és az internetkapcsolatot, és próbáld újra.",
  "workspace.new.email_detail":
    "A Vesk erről a címről küld, hacsak nem választasz másikat. Lehet egy már csatlakoztatott postafiókod is, az Összekötőknél pedig továbbiakat adhatsz hozzá.",
  "workspace.new.email_title": "Melyik e-mail-címedet használod munkához?",
  "workspace.new.name_placeholder": "A céged vagy a csapatod",
  "workspace.new.name_title": "Nevezd el a munkaterületedet",
  "workspace.new.picture_save_failed": "Nem sikerült menteni a képet. Próbáld újra.",
  "workspace.new.picture_unusable": "Ezt a képet nem lehet használni. Válassz egy másikat.",
  "workspace.new.sender_unavailable": "A munkaterületed kész, de még nem lehet alapértelmezett feladója.",
  "workspace.onboarding.tools.done": "Munkaterület megnyitása",
  "workspace.onboarding.tools.stay": "Amit itt csatlakoztatsz, a(z) {name} munkaterületen marad.",
  "workspace.onboarding.tools.title": "Válaszd ki a csatlakoztatni kívánt eszközöket",
  "workspace.setup.cancel": "Beállítás megszakítása",
  "workspace.setup.catalog.failed": "Nem sikerült betölteni további összekötőket.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Összekötők",
  "workspace.setup.defaults_step.detail":
    "A(z) {name} munkaterület új csevegései ezekkel a beállításokkal indulnak. Minden csevegésben bárki módosíthatja őket.",
  "workspace.setup.defaults_step.save_failed": "Nem sikerült menteni ezeket. Próbáld újra.",
  "workspace.setup.defaults_step.title": "Mit használhat a Vesk a csevegésekben?",
  "workspace.setup.memory": "Vesk-memória",
  "workspace.setup.memory.description":
    "Amit a Vesk a munkaterületről megjegyez, az minden tagé. A személyes memóriád a tiéd marad.",
  "workspace.setup.models.coding": "Kódoló modell",
  "workspace.setup.models.coding_detail": "Kódok átnézéséhez és pull requestekhez",
  "workspace.setup.people.detail": "Küldj meghívót felhasználónév alapján, vagy oszd meg a linkedet.",
  "workspace.setup.resume.failed": "Nem sikerült betölteni a munkaterületedet. Próbáld újra.",
  "workspace.setup.review.connect": "Befejezés és fiókok csatlakoztatása",
  "workspace.setup.review.minimal": "Alapból semmi sincs megosztva",
  "workspace.setup.review.nobody": "Még senki",
  "workspace.setup.review.none": "Még nincs",
  "workspace.setup.review.open": "Munkaterület megnyitása",
  "workspace.setup.review.people": "Meghívott emberek",
  "workspace.setup.review.personalized": "Alapból néhány dolog meg van osztva",
  "workspace.setup.review.preview": "Kiválasztott eszközök",
  "workspace.setup.review.sharing": "Személyes adatok",
  "workspace.setup.review.title": "{name} áttekintése",
  "workspace.setup.review.tools": "Eszközök",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} kiválasztva",
    one: "{count} kiválasztva",
    other: "{count} kiválasztva",
  },
  "workspace.setup.stop.cancel": "Beállítás folytatása",
  "workspace.setup.stop.confirm": "Beállítás megszakítása",
  "workspace.setup.stop.description":
    "A(z) {name} már létrejött. A beállítást később is befejezheted a munkaterület beállításaiban.",
  "workspace.setup.stop.title": "Megszakítod a(z) {name} beállítását?",
  "workspace.setup.tools.enabled": "{names} kiválasztva",
  "workspace.setup.vesk.title": "Mire képes itt a Vesk?",
};
