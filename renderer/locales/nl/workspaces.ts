/*
 * Supplies the Dutch wording for running a workspace: members and roles, invitations, shared
 * accounts, default permissions, appearance, and leaving or deleting it. Several topics come in an
 * admin and a member version, where the admin text offers a choice and the member text says that
 * admins make it. Question titles are paired with a text that spells out the consequence, and
 * failure texts often state what is still true, such as an account that is still shared. The
 * `workspace.setup` entries here describe abilities, tool categories and memory options. It is all
 * static data, typed against the English `workspaces` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

/**
 * Some entries describe rules and must change with them. An owner who wants to leave first
 * transfers ownership to someone who has accepted an invitation, stays on as admin, and can then
 * leave; `owner_help`, `transfer_detail` and `transfer_leave_detail` tell parts of this same
 * order. `stop_all_description` promises that accounts stay connected when sharing ends.
 * `user.name_list.person_count` uses the plural for zero: 0 gives "0 personen", 1 "1 persoon", 3
 * "3 personen". In `role_title`, `{role}` follows "in", so "Beheerder" gives "Rol van Anna
 * wijzigen in Beheerder?".
 */
export const workspaces: TranslationOf<typeof english, "nl"> = {
  "user.name_list.person_count": {
    zero: "{count} personen",
    one: "{count} persoon",
    other: "{count} personen",
  },
  "workspace.color.detail": "Nieuwe chats in {name} beginnen ermee.",
  "workspace.color.save_failed": "De kleur is niet opgeslagen. Probeer het opnieuw.",
  "workspace.color.title": "Kies een kleur",
  "workspace.connections.choose": "Kies het account dat je wilt delen",
  "workspace.connections.load_failed":
    "Je accounts bij {app} konden niet worden geladen. Schakel dit in om het opnieuw te proberen.",
  "workspace.connections.own_account": "Je account bij {app}",
  "workspace.connections.share_failed": "{app} is niet gedeeld. Probeer het opnieuw.",
  "workspace.connections.shared_by_member": "Deelt het eigen account bij {app}",
  "workspace.connections.shared_by_you": "Gedeeld door jou",
  "workspace.connections.stop_all": "Stoppen met delen",
  "workspace.connections.stop_all_description":
    "In {name} leest Vesk dan van geen enkel lid meer het account bij {app}. De accounts blijven gekoppeld.",
  "workspace.connections.stop_all_title": "Stoppen met het delen van {app} van alle leden?",
  "workspace.connections.stop_failed": "{app} wordt nog steeds gedeeld. Probeer het opnieuw.",
  "workspace.connections.stop_sharing": "Stoppen met delen",
  "workspace.defaults.calendar_detail": "Ziet wanneer je vrij bent",
  "workspace.defaults.email_detail": "Vindt wat er in je mail staat",
  "workspace.defaults.location_detail": "Weet waar je bent als dat helpt",
  "workspace.delete.confirm_title": "{name} verwijderen?",
  "workspace.delete.description":
    "Iedereen raakt deze werkruimte en alle chats erin kwijt. Dit kan niet ongedaan worden gemaakt.",
  "workspace.delete.detail": "Voor iedereen, met alle chats",
  "workspace.delete.title": "Werkruimte verwijderen",
  "workspace.event.approve": "Goedkeuren",
  "workspace.former_member": "Voormalig lid",
  "workspace.invite.title": "Mensen uitnodigen voor {name}",
  "workspace.leave.confirm_title": "{name} verlaten?",
  "workspace.leave.description":
    "Je raakt deze werkruimte en alle chats erin kwijt, totdat iemand je weer uitnodigt.",
  "workspace.leave.detail": "Je raakt ook de chats kwijt",
  "workspace.leave.title": "Werkruimte verlaten",
  "workspace.link.answer_failed": "Je antwoord is niet verstuurd. Probeer het opnieuw.",
  "workspace.link.links_unavailable":
    "Links zijn nu niet beschikbaar. Nodig mensen uit met hun gebruikersnaam.",
  "workspace.link.make_failed": "De link kon niet worden gemaakt. Probeer het opnieuw.",
  "workspace.link.requests_title": "Willen lid worden",
  "workspace.link.title": "Uitnodigingslink",
  "workspace.membership.failed":
    "Je zit nog in de werkruimte. Controleer je verbinding en probeer het opnieuw.",
  "workspace.membership.title": "Lidmaatschap",
  "workspace.membership.unavailable": "Je zit niet meer in deze werkruimte",
  "workspace.membership.unavailable_detail":
    "Iemand heeft je verwijderd, of de werkruimte is verwijderd. Je persoonlijke ruimte is er nog.",
  "workspace.new.title": "Nieuwe werkruimte",
  "workspace.people.admin_detail":
    "Beheerders nodigen mensen uit en verwijderen ze, en wijzigen de instellingen en koppelingen van de werkruimte.",
  "workspace.people.admin_link":
    "Wie de link heeft, kan lid worden. Eerst moet diegene het e-mailadres bevestigen en zien wat er wordt gedeeld.",
  "workspace.people.cancel_detail":
    "De uitnodiging kan dan niet meer worden geaccepteerd. Je kunt deze persoon later opnieuw uitnodigen.",
  "workspace.people.cancel_invitation": "Uitnodiging intrekken",
  "workspace.people.cancel_title": "Uitnodiging van {name} intrekken?",
  "workspace.people.change_failed": "Het lidmaatschap is niet gewijzigd. Probeer het opnieuw.",
  "workspace.people.confirm": "Bevestigen",
  "workspace.people.domain_join": "Lid worden met e-mailadres van bedrijf",
  "workspace.people.domain_join_detail": "Mensen met een adres van je bedrijf kunnen zelf lid worden",
  "workspace.people.email_invites": "Uitnodigen via e-mail",
  "workspace.people.email_invites_detail": "Stuur uitnodigingen naar adressen van je bedrijf",
  "workspace.people.existing": "Deze persoon is al lid of heeft al een uitnodiging.",
  "workspace.people.make_admin": "Beheerder maken",
  "workspace.people.make_member": "Lid maken",
  "workspace.people.manage": "{name} beheren",
  "workspace.people.member_detail":
    "Deze persoon blijft in de werkruimte, maar kan de mensen en instellingen ervan niet meer beheren.",
  "workspace.people.member_link":
    "Wie de link heeft, kan vragen om lid te worden. Een beheerder beslist dan.",
  "workspace.people.members": "Leden",
  "workspace.people.more_ways": "Meer manieren om uit te nodigen",
  "workspace.people.owner_help":
    "Wil je vertrekken, draag de werkruimte dan eerst over aan een ander lid, via het menu van dat lid. Mensen die hun uitnodiging nog niet hebben geaccepteerd, kunnen de werkruimte niet overnemen.",
  "workspace.people.pending": "Uitgenodigd",
  "workspace.people.remove_detail":
    "Deze persoon raakt de werkruimte en alle chats erin kwijt. De geschreven berichten blijven staan, en je kunt deze persoon later opnieuw uitnodigen.",
  "workspace.people.remove_title": "{name} uit deze werkruimte verwijderen?",
  "workspace.people.role_title": "Rol van {name} wijzigen in {role}?",
  "workspace.people.title": "Mensen",
  "workspace.people.transfer": "Eigendom overdragen",
  "workspace.people.transfer_detail":
    "Deze persoon wordt de eigenaar, en jij blijft beheerder. Daarna kun je vertrekken via Lidmaatschap.",
  "workspace.people.transfer_leave": "Eigendom overdragen om te vertrekken",
  "workspace.people.transfer_leave_detail":
    "Kies bij Mensen een nieuwe eigenaar. Daarna kun je vertrekken. Of verwijder de werkruimte hieronder.",
  "workspace.people.transfer_title": "Eigendom overdragen aan {name}?",
  "workspace.people.username": "Uitnodigen met gebruikersnaam",
  "workspace.people.username_not_found": "Niemand op Vesk heeft die gebruikersnaam.",
  "workspace.people.username_placeholder": "@gebruikersnaam",
  "workspace.role.admin": "Beheerder",
  "workspace.role.member": "Lid",
  "workspace.role.owner": "Eigenaar",
  "workspace.settings.capabilities": "Mogelijkheden",
  "workspace.settings.color": "Kleur van nieuwe chats",
  "workspace.settings.default_permissions": "Standaardrechten",
  "workspace.settings.default_sender": "E-mail versturen vanaf",
  "workspace.settings.default_sender_hint": "Vesk schrijft vanaf dit adres in de chats van de werkruimte.",
  "workspace.settings.default_sender_save_failed": "Het adres is niet gewijzigd. Probeer het opnieuw.",
  "workspace.settings.defaults_admin":
    "Wat leden met Vesk delen, tenzij ze iets anders kiezen. Iedereen kan dit in elke chat voor zichzelf wijzigen.",
  "workspace.settings.defaults_failed": "De standaardrechten zijn niet opgeslagen. Probeer het opnieuw.",
  "workspace.settings.defaults_intro":
    "Ze gelden als iemand een chat met andere leden van {name} begint of daaraan gaat deelnemen. Wat mensen al delen, blijft zoals het is.",
  "workspace.settings.defaults_member": "Beheerders kiezen deze. Je kunt in elke chat wijzigen wat je deelt.",
  "workspace.settings.name_save_failed": "De naam is niet opgeslagen. Probeer het opnieuw.",
  "workspace.settings.personal_data": "Persoonlijke gegevens",
  "workspace.settings.picture_change": "Afbeelding wijzigen",
  "workspace.settings.picture_load_failed": "Deze afbeelding kan niet worden geopend",
  "workspace.settings.picture_save_failed": "De afbeelding is niet opgeslagen. Probeer het opnieuw.",
  "workspace.settings.picture_upload": "Afbeelding toevoegen",
  "workspace.settings.share_admin":
    "Kies welke accounts bij {app} je wilt delen. In {name} leest Vesk ze in chats met alleen leden.",
  "workspace.settings.share_member":
    "Beheerders kiezen welke accounts bij {app} worden gedeeld. In {name} leest Vesk ze in chats met alleen leden.",
  "workspace.settings.shared_accounts_admin":
    "Vesk leest deze accounts in chats van {name} met alleen leden. Vesk kan via die accounts nog niets doen.",
  "workspace.settings.shared_accounts_failed": "Het account wordt nog steeds gedeeld. Probeer het opnieuw.",
  "workspace.settings.workspace_name": "Naam van werkruimte",
  "workspace.setup.abilities.decisions": "Besluiten bewaren",
  "workspace.setup.abilities.decisions_detail": "Onthouden wat jullie besluiten, en waarom",
  "workspace.setup.abilities.documents": "Antwoorden uit jullie documenten",
  "workspace.setup.abilities.documents_detail": "Vragen beantwoorden met de gedeelde bestanden die je kiest",
  "workspace.setup.abilities.follow_up": "Vergaderingen opvolgen",
  "workspace.setup.abilities.follow_up_detail": "De taken bijhouden die jullie in elke vergadering afspreken",
  "workspace.setup.abilities.notion_save": "Opslaan in Notion",
  "workspace.setup.abilities.notion_save_detail":
    "Wat het team weet terugschrijven naar de pagina's die je kiest",
  "workspace.setup.abilities.prs": "Pull requests openen",
  "workspace.setup.abilities.reviews": "Code reviewen",
  "workspace.setup.abilities.reviews_detail":
    "De repository's lezen die je kiest, en de pull requests ervan reviewen",
  "workspace.setup.abilities.spend": "Uitgaven begrijpen",
  "workspace.setup.abilities.spend_detail":
    "Uitgaven en transacties lezen, zonder iets te betalen of goed te keuren",
  "workspace.setup.abilities.tasks": "Issues bijhouden",
  "workspace.setup.abilities.tasks_detail": "Issues maken en bijwerken zodra iemand dat bevestigt",
  "workspace.setup.abilities.transcripts": "Transcripten bewaren",
  "workspace.setup.abilities.transcripts_detail":
    "De vergadertranscripten bewaren die je in de werkruimte deelt",
  "workspace.setup.category.coding": "Programmeren",
  "workspace.setup.category.coding_detail":
    "De tools en modellen die je werkruimte gebruikt voor codereviews, pull requests en projectwerk.",
  "workspace.setup.category.communication": "Communicatie",
  "workspace.setup.category.communication_detail": "Tools voor gesprekken, planning en contacten.",
  "workspace.setup.category.data": "Gegevens",
  "workspace.setup.category.data_detail": "De bestanden, documenten en gegevensbronnen van je werkruimte.",
  "workspace.setup.category.finance": "Financiën",
  "workspace.setup.category.finance_detail": "Tools voor wat je bedrijf uitgeeft en verdient.",
  "workspace.setup.category.knowledge": "Kennis",
  "workspace.setup.code.pr_permissions": "Leden kunnen Vesk pull requests laten openen",
  "workspace.setup.connector.coming_soon": "Binnenkort",
  "workspace.setup.connector.detail":
    "Vesk gebruikt dit als iemand erom vraagt in een chat van de werkruimte",
  "workspace.setup.connector.use": "{name} gebruiken in de chats van de werkruimte",
  "workspace.setup.connector.via": "Via je account bij {name}",
  "workspace.setup.knowledge_detail":
    "Tools voor wat het team weet: notities, vergaderingen, taken en besluiten.",
  "workspace.setup.memory.learn": "Leren hoe jullie werken",
  "workspace.setup.memory.learn_detail":
    "Projecten, mensen en gewoontes leren kennen uit chats met alleen leden",
  "workspace.setup.memory.retention": "Kiezen hoe lang iets wordt onthouden",
  "workspace.setup.memory.retention_detail": "Bepaal hoe lang Vesk het geleerde bewaart",
  "workspace.setup.memory.review": "Nakijken wat Vesk onthoudt",
  "workspace.setup.memory.review_detail": "Bekijk, verbeter of verwijder het",
  "workspace.setup.models.automatic": "Vesk kiest",
  "workspace.setup.shareable.drive": "Vesk leest gedeelde bestanden in de chats van de werkruimte",
  "workspace.setup.shareable.granola": "Vesk leest notities van vergaderingen in de chats van de werkruimte",
  "workspace.setup.shareable.notion": "Vesk leest Notion-pagina's in de chats van de werkruimte",
  "workspace.setup.shareable.slack": "Vesk leest Slack-gesprekken in de chats van de werkruimte",
  "workspace.shared.title": "Gedeeld met de werkruimte",
  "workspace.title": "Werkruimte",
};
