/*
 * Contains the Romanian text for living with a workspace after it exists: members and roles,
 * invitations and links, shared accounts, default permissions, settings, leaving and deleting,
 * along with the ability and connector descriptions used in setup. Several actions come as a group
 * of keys, with a title that asks, a detail that states the consequence and a failure message that
 * says what did not change. Other texts come in an administrator and a member variant, because the
 * two roles are told different things about the same setting. Wording in such a group should be
 * edited together so that its parts still agree.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

/**
 * Romanian puts "de" between the noun and numbers such as 20, which is why person_count separates
 * few from other: 5 gives "5 persoane", 20 gives "20 de persoane", and 101 falls back to few as
 * "101 persoane". Pronouns also reach across keys: "ea" in color.detail stands for "culoare" in
 * color.title, and "o" in cancel_detail for "invitația". admin_link says a holder can join after
 * confirming an e-mail, whereas member_link says they can ask and an administrator decides, so the
 * two must not be merged. Stopping all sharing ends reading of the accounts but leaves them
 * connected.
 */
export const workspaces: TranslationOf<typeof english, "ro"> = {
  "user.name_list.person_count": {
    zero: "{count} persoane",
    one: "{count} persoană",
    few: "{count} persoane",
    other: "{count} de persoane",
  },
  "workspace.color.detail": "Conversațiile noi din {name} încep cu ea.",
  "workspace.color.save_failed": "Culoarea nu a fost salvată. Încearcă din nou.",
  "workspace.color.title": "Alege o culoare",
  "workspace.connections.choose": "Alege contul de partajat",
  "workspace.connections.load_failed":
    "Nu s-au putut încărca conturile tale {app}. Activează opțiunea ca să încerci din nou.",
  "workspace.connections.own_account": "Contul tău {app}",
  "workspace.connections.share_failed": "{app} nu a fost partajat. Încearcă din nou.",
  "workspace.connections.shared_by_member": "Își partajează contul {app}",
  "workspace.connections.shared_by_you": "Partajat de tine",
  "workspace.connections.stop_all": "Oprește partajarea",
  "workspace.connections.stop_all_description":
    "În {name}, Vesk nu va mai citi contul {app} al niciunui membru. Conturile rămân conectate.",
  "workspace.connections.stop_all_title": "Oprești partajarea conturilor {app} ale tuturor?",
  "workspace.connections.stop_failed": "{app} este încă partajat. Încearcă din nou.",
  "workspace.connections.stop_sharing": "Oprește partajarea",
  "workspace.defaults.calendar_detail": "Vede când ai timp",
  "workspace.defaults.email_detail": "Găsește ce ai în e-mailuri",
  "workspace.defaults.location_detail": "Știe unde ești când asta ajută",
  "workspace.delete.confirm_title": "Ștergi {name}?",
  "workspace.delete.description":
    "Toată lumea pierde acest spațiu de lucru și toate conversațiile lui. Acțiunea nu poate fi anulată.",
  "workspace.delete.detail": "Pentru toți, cu toate conversațiile",
  "workspace.delete.title": "Șterge spațiul de lucru",
  "workspace.event.approve": "Aprobă",
  "workspace.former_member": "Fost membru",
  "workspace.invite.title": "Invită persoane în {name}",
  "workspace.leave.confirm_title": "Părăsești {name}?",
  "workspace.leave.description":
    "Pierzi acest spațiu de lucru și toate conversațiile lui, până când te invită cineva din nou.",
  "workspace.leave.detail": "Îi pierzi și conversațiile",
  "workspace.leave.title": "Părăsește spațiul de lucru",
  "workspace.link.answer_failed": "Răspunsul tău nu a fost trimis. Încearcă din nou.",
  "workspace.link.links_unavailable":
    "Linkurile nu sunt disponibile acum. Invită în schimb persoane după numele de utilizator.",
  "workspace.link.make_failed": "Nu s-a putut crea linkul. Încearcă din nou.",
  "workspace.link.requests_title": "Au cerut să se alăture",
  "workspace.link.title": "Link de invitație",
  "workspace.membership.failed": "Ești încă în spațiul de lucru. Verifică-ți conexiunea și încearcă din nou.",
  "workspace.membership.title": "Calitatea de membru",
  "workspace.membership.unavailable": "Nu mai ești în acest spațiu de lucru",
  "workspace.membership.unavailable_detail":
    "Cineva te-a eliminat sau spațiul de lucru a fost șters. Spațiul tău personal este încă aici.",
  "workspace.new.title": "Spațiu de lucru nou",
  "workspace.people.admin_detail":
    "Administratorii invită și elimină persoane și schimbă setările și conturile conectate ale spațiului de lucru.",
  "workspace.people.admin_link":
    "Cine îl are se poate alătura, după ce își confirmă e-mailul și vede ce se partajează.",
  "workspace.people.cancel_detail": "Persoana nu o va mai putea accepta. O poți invita din nou mai târziu.",
  "workspace.people.cancel_invitation": "Anulează invitația",
  "workspace.people.cancel_title": "Anulezi invitația pentru {name}?",
  "workspace.people.change_failed": "Modificarea nu a fost salvată. Încearcă din nou.",
  "workspace.people.confirm": "Confirmă",
  "workspace.people.domain_join": "Alăturare cu e-mailul companiei",
  "workspace.people.domain_join_detail":
    "Persoanele cu o adresă de e-mail a companiei se pot alătura singure",
  "workspace.people.email_invites": "Invită prin e-mail",
  "workspace.people.email_invites_detail": "Trimite invitații la adrese ale companiei",
  "workspace.people.existing": "Persoana este deja membru sau are o invitație.",
  "workspace.people.invited": "Invitație trimisă",
  "workspace.people.make_admin": "Setează ca administrator",
  "workspace.people.make_member": "Setează ca membru",
  "workspace.people.manage": "Gestionează: {name}",
  "workspace.people.member_detail":
    "Persoana rămâne în spațiul de lucru, dar nu îi mai poate gestiona membrii sau setările.",
  "workspace.people.member_link": "Cine îl are poate cere să se alăture. Apoi decide un administrator.",
  "workspace.people.members": "Membri",
  "workspace.people.more_ways": "Mai multe moduri de a invita",
  "workspace.people.owner_help":
    "Ca să pleci, predă mai întâi spațiul de lucru altui membru, din meniul acestuia. Cine nu a acceptat încă invitația nu îl poate prelua.",
  "workspace.people.pending": "Invitații trimise",
  "workspace.people.remove_detail":
    "Persoana pierde spațiul de lucru și toate conversațiile lui. Ce a scris rămâne și o poți invita din nou mai târziu.",
  "workspace.people.remove_title": "Elimini membrul {name} din acest spațiu de lucru?",
  "workspace.people.role_title": "Îi atribui lui {name} rolul de {role}?",
  "workspace.people.shares_end": "Conturi care nu vor mai fi partajate: {apps}.",
  "workspace.people.title": "Persoane",
  "workspace.people.transfer": "Transferă rolul de proprietar",
  "workspace.people.transfer_detail":
    "Persoana devine proprietar, iar tu rămâi administrator. Poți apoi să pleci, din secțiunea Calitatea de membru.",
  "workspace.people.transfer_leave": "Transferă rolul de proprietar ca să pleci",
  "workspace.people.transfer_leave_detail":
    "Alege un proprietar nou în Persoane. După aceea poți pleca. Sau șterge spațiul de lucru mai jos.",
  "workspace.people.transfer_title": "Îi transferi lui {name} rolul de proprietar?",
  "workspace.people.username": "Invită după numele de utilizator",
  "workspace.people.username_not_found": "Nimeni de pe Vesk nu are acel nume de utilizator.",
  "workspace.people.username_placeholder": "@nume_de_utilizator",
  "workspace.role.admin": "Administrator",
  "workspace.role.member": "Membru",
  "workspace.role.owner": "Proprietar",
  "workspace.settings.capabilities": "Funcții",
  "workspace.settings.color": "Culoarea conversațiilor noi",
  "workspace.settings.default_permissions": "Permisiuni implicite",
  "workspace.settings.default_sender": "Trimite e-mailuri de la",
  "workspace.settings.default_sender_hint":
    "Vesk scrie de la această adresă în conversațiile spațiului de lucru.",
  "workspace.settings.default_sender_save_failed": "Adresa nu a fost schimbată. Încearcă din nou.",
  "workspace.settings.defaults_admin":
    "Ce partajează membrii cu Vesk dacă nu aleg altceva. Fiecare poate schimba asta pentru sine în orice conversație.",
  "workspace.settings.defaults_failed": "Permisiunile implicite nu au fost salvate. Încearcă din nou.",
  "workspace.settings.defaults_intro":
    "Se aplică atunci când cineva începe o conversație cu alți membri din {name} sau se alătură uneia. Ce partajează deja fiecare rămâne așa cum este.",
  "workspace.settings.defaults_member":
    "Administratorii aleg aceste permisiuni. Poți schimba ce partajezi în orice conversație.",
  "workspace.settings.name_save_failed": "Nu s-a putut salva numele. Încearcă din nou.",
  "workspace.settings.personal_data": "Date personale",
  "workspace.settings.picture_change": "Schimbă imaginea",
  "workspace.settings.picture_load_failed": "Această imagine nu poate fi deschisă",
  "workspace.settings.picture_save_failed": "Imaginea nu a fost salvată. Încearcă din nou.",
  "workspace.settings.picture_upload": "Adaugă o imagine",
  "workspace.settings.share_admin":
    "Alege ce conturi {app} se partajează. În {name}, Vesk le citește în conversațiile în care toți sunt membri.",
  "workspace.settings.share_member":
    "Administratorii aleg ce conturi {app} se partajează. În {name}, Vesk le citește în conversațiile în care toți sunt membri.",
  "workspace.settings.shared_accounts_admin":
    "Vesk citește aceste conturi în conversațiile din {name} în care toți sunt membri. Nu poate acționa încă prin ele.",
  "workspace.settings.shared_accounts_failed": "Contul este încă partajat. Încearcă din nou.",
  "workspace.settings.workspace_name": "Numele spațiului de lucru",
  "workspace.setup.abilities.decisions": "Păstrează deciziile",
  "workspace.setup.abilities.decisions_detail": "Ține minte ce s-a decis și de ce",
  "workspace.setup.abilities.documents": "Răspunde din documentele tale",
  "workspace.setup.abilities.documents_detail":
    "Răspunde la întrebări din fișierele partajate pe care le alegi",
  "workspace.setup.abilities.follow_up": "Urmărește ce rămâne după întâlniri",
  "workspace.setup.abilities.follow_up_detail": "Ține evidența sarcinilor stabilite la fiecare întâlnire",
  "workspace.setup.abilities.notion_save": "Salvează în Notion",
  "workspace.setup.abilities.notion_save_detail": "Scrie ce știe echipa în paginile pe care le alegi",
  "workspace.setup.abilities.prs": "Deschide PR-uri",
  "workspace.setup.abilities.reviews": "Verifică codul",
  "workspace.setup.abilities.reviews_detail": "Citește depozitele pe care le alegi și le verifică PR-urile",
  "workspace.setup.abilities.spend": "Înțelege cheltuielile",
  "workspace.setup.abilities.spend_detail":
    "Citește cheltuielile și tranzacțiile, fără să plătească sau să aprobe nimic",
  "workspace.setup.abilities.tasks": "Se ocupă de tichete",
  "workspace.setup.abilities.tasks_detail": "Creează și actualizează tichete după ce confirmă cineva",
  "workspace.setup.abilities.transcripts": "Păstrează transcrierile",
  "workspace.setup.abilities.transcripts_detail":
    "Păstrează transcrierile de la întâlniri partajate în spațiul de lucru",
  "workspace.setup.category.coding": "Programare",
  "workspace.setup.category.coding_detail":
    "Instrumentele și modelele pe care spațiul tău de lucru le folosește pentru verificarea codului, PR-uri și proiecte.",
  "workspace.setup.category.communication": "Comunicare",
  "workspace.setup.category.communication_detail": "Instrumente pentru conversații, programări și contacte.",
  "workspace.setup.category.data": "Date",
  "workspace.setup.category.data_detail":
    "Fișierele, documentele și sursele de date ale spațiului tău de lucru.",
  "workspace.setup.category.finance": "Finanțe",
  "workspace.setup.category.finance_detail": "Instrumente pentru ce cheltuie și ce câștigă compania ta.",
  "workspace.setup.category.knowledge": "Cunoștințe",
  "workspace.setup.code.pr_permissions": "Membrii îi pot cere lui Vesk să deschidă PR-uri",
  "workspace.setup.connector.coming_soon": "În curând",
  "workspace.setup.connector.detail":
    "Vesk îl folosește când cineva cere asta într-o conversație din spațiul de lucru",
  "workspace.setup.connector.use": "Folosește {name} în conversațiile spațiului de lucru",
  "workspace.setup.connector.via": "Prin contul tău {name}",
  "workspace.setup.knowledge_detail":
    "Instrumente pentru ce știe echipa: notițe, întâlniri, sarcini și decizii.",
  "workspace.setup.memory.learn": "Află cum lucrezi",
  "workspace.setup.memory.learn_detail":
    "Află despre proiecte, persoane și obiceiuri din conversațiile în care toți sunt membri",
  "workspace.setup.memory.retention": "Alege cât timp să țină minte",
  "workspace.setup.memory.retention_detail": "Decide cât timp păstrează Vesk ce află",
  "workspace.setup.memory.review": "Verifică ce ține minte Vesk",
  "workspace.setup.memory.review_detail": "Vezi, corectează sau elimină",
  "workspace.setup.models.automatic": "Vesk alege",
  "workspace.setup.shareable.drive": "În conversațiile spațiului de lucru, Vesk citește fișierele partajate",
  "workspace.setup.shareable.granola":
    "În conversațiile spațiului de lucru, Vesk citește notițele de la întâlniri",
  "workspace.setup.shareable.notion": "În conversațiile spațiului de lucru, Vesk citește paginile Notion",
  "workspace.setup.shareable.slack": "În conversațiile spațiului de lucru, Vesk citește conversațiile Slack",
  "workspace.shared.title": "Partajat cu spațiul de lucru",
  "workspace.title": "Spațiu de lucru",
};
