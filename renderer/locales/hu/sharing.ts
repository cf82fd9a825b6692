/*
 * Supplies the Hungarian text for inviting people, sharing links and QR codes, creating groups and
 * threads, and explaining who can see them. Most entries are plain strings, while the ones that
 * depend on a number are objects with one string per plural form. Key prefixes follow the screen
 * or feature that shows the text, so one table covers profile, sidebar, thread settings and
 * workspace keys side by side. Several sentences tell the user who will be able to read earlier
 * messages, so their wording has to stay in step with the actual access rules.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sharing as english } from "@/renderer/locales/en/sharing";

/**
 * Hungarian keeps a noun singular after a number, which is why `one` and `other` carry the same
 * text: 1 gives "Még 1 meghívó" and 5 gives "Még 5 meghívó". The `zero` forms are separate
 * sentences without `{count}`, so an empty state reads as words instead of "0". Names are placed
 * where they need no case ending, as in "Nem sikerült meghívni: {names}.", and "a(z)" covers both
 * forms of the article because the first sound of `{workspace}` is unknown here. The private,
 * private group and public descriptions differ in who gets access: invited people, those plus
 * holders of the group link, or everyone in the workspace.
 */
export const sharing: TranslationOf<typeof english, "hu"> = {
  "account_invites.copy": "Másolás",
  "account_invites.remaining": {
    zero: "Nem maradt több meghívó",
    one: "Még {count} meghívó",
    other: "Még {count} meghívó",
  },
  "account_invites.sheet_message":
    "Aki beolvassa a kódodat vagy megnyitja a linkedet, csevegést indíthat veled.",
  "create.failed": "Ez nem sikerült. Próbáld újra.",
  "create.no_users": "Nincs ilyen ember",
  "profile_qr.code": "QR-kód: {handle}",
  "profile_qr.copy_link": "Link másolása",
  "profile_qr.share_text": "{name} a Vesken van. Csevegj vele: {link}",
  "public_profile.start_conversation": "Csevegés indítása",
  "sharing.add_another": "További hozzáadása",
  "sharing.add_contacts": "Kontaktok hozzáadása",
  "sharing.connect_messaging": "Csatlakoztatás",
  "sharing.contacts_denied": "A Vesk nem láthatja a kontaktjaidat.",
  "sharing.create_group": "Csoport létrehozása",
  "sharing.find_friends": "Barátok keresése a kontaktjaid között",
  "sharing.first_dm.description": "Írj valakinek, akit ismersz, vagy hívd meg a Veskre.",
  "sharing.first_dm.title": "Indítsd el az első csevegésedet",
  "sharing.invite": "Meghívás",
  "sharing.invite_members": "Emberek meghívása",
  "sharing.invite_to_vesk": "Barátok meghívása a Veskre",
  "sharing.invited_read_past": "A meghívottak az itteni korábbi üzeneteket is elolvashatják.",
  "sharing.link_reads_past":
    "Akinél megvan a link, csatlakozhat, és az itteni korábbi üzeneteket is elolvashatja.",
  "sharing.listed.detail":
    "A munkaterületen mindenki megtalálhatja és elolvashatja ezt a csoportot, és csatlakozhat hozzá.",
  "sharing.listed.title": "Megjelenítés itt: {workspace}",
  "sharing.members_only": "Itt csak a(z) {workspace} tagjait találod meg.",
  "sharing.messaging_required":
    "Csatlakoztasd a WhatsAppot, a Telegramot vagy a Slacket, és a Vesk elküldheti helyetted.",
  "sharing.name_optional": "A csoport neve (nem kötelező)",
  "sharing.name_placeholder": "A csoport neve",
  "sharing.no_people": "Itt még nincs senki",
  "sharing.not_invited": "Nem sikerült meghívni: {names}.",
  "sharing.people_load_failed": "Nem sikerült betölteni az ismerőseidet.",
  "sharing.people_on_vesk": "A Vesken",
  "sharing.remove_recipient": "{name} eltávolítása",
  "sharing.search_people": "Név, felhasználónév vagy telefonszám",
  "sharing.selected_count": {
    zero: "Senki sincs kiválasztva",
    one: "{count} ember kiválasztva",
    other: "{count} ember kiválasztva",
  },
  "sharing.send_invite": "Küldd el a meghívódat",
  "sharing.share_to": "Link megosztása",
  "sharing.sms_send_failed":
    "Nem sikerült megnyitni az Üzenetek alkalmazást. Helyette kimásolhatod a szöveget.",
  "sharing.suggested": "Javaslatok",
  "sharing.to_label": "Címzett:",
  "sharing.vesk_thread.start": "Beszélgetésszál indítása",
  "sharing.vesk_thread.title": "Új beszélgetésszál",
  "sidebar.message_someone": "Üzenet valakinek",
  "sidebar.new_chat": "Új csevegés",
  "sidebar.start_new_thread": "Új beszélgetésszál indítása",
  "thread_settings.visibility.label": "A beszélgetésszál láthatósága: {state}",
  "thread_settings.visibility.private": "Privát",
  "thread_settings.visibility.private_description": "Ezt a beszélgetésszálat csak a meghívottak láthatják.",
  "thread_settings.visibility.private_group_description":
    "Ezt a beszélgetésszálat csak a meghívottak láthatják, és azok, akiknél megvan a csoport linkje.",
  "thread_settings.visibility.public": "Nyilvános",
  "thread_settings.visibility.public_description":
    "A munkaterületen mindenki megtalálhatja és elolvashatja ezt a beszélgetésszálat, és csatlakozhat hozzá.",
  "workspace.chat.list_failed": "A csoport kész, de nem sikerült megjeleníteni a munkaterületen.",
  "workspace.personal_chat.confirm": "Személyes csevegés indítása",
  "workspace.personal_chat.description":
    "Van a kiválasztottak között, aki nincs ezen a munkaterületen, ezért a csevegés a személyes csevegéseid közé kerül.",
  "workspace.personal_chat.title": "Személyes csevegést indítasz?",
};
