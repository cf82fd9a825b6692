/*
 * Holds the Polish wording for creating a workspace and setting it up: name, picture and work
 * e-mail, then tools, chat defaults, models and people, and a closing summary. Creation and setup
 * are separate stages. The workspace already exists while setup is running, so the texts for
 * stopping say that it remains and that setup can be finished later in its settings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the key names are easy to misread: stop.cancel is the button that carries on
 * with setup, and stop.confirm the one that abandons it. Swapping their texts would make each
 * button do the opposite of what it says. In tools_chosen, "Wybrano" doesn't change with the
 * number, so 1, 3 and 5 give "Wybrano 1", "Wybrano 3" and "Wybrano 5"; only zero differs, by its
 * colon. Workspace names follow a form of "przestrzeń", which takes the case ending in their
 * place. The minimal and personalized texts describe opposite sharing defaults.
 */
export const workspaceSetup: TranslationOf<typeof english, "pl"> = {
  "workspace.invitation.joined": "Jesteś już w przestrzeni",
  "workspace.invitation.open_failed": "Nie udało się otworzyć przestrzeni roboczej. Spróbuj ponownie.",
  "workspace.new.create_failed":
    "Przestrzeń robocza nie została utworzona. Sprawdź jej nazwę, swój adres e-mail i połączenie, a potem spróbuj ponownie.",
  "workspace.new.email_detail":
    "Vesk wysyła z tego adresu, chyba że wybierzesz inny. Może to być połączona już skrzynka, a kolejne dodasz w Integracjach.",
  "workspace.new.email_title": "Jakiego adresu e-mail używasz w pracy?",
  "workspace.new.name_placeholder": "Twoja firma lub zespół",
  "workspace.new.name_title": "Nazwij swoją przestrzeń roboczą",
  "workspace.new.picture_save_failed": "Obraz nie został zapisany. Spróbuj ponownie.",
  "workspace.new.picture_unusable": "Tego obrazu nie można użyć. Wybierz inny.",
  "workspace.new.sender_unavailable":
    "Przestrzeń robocza jest gotowa, ale nie może jeszcze mieć domyślnego nadawcy.",
  "workspace.onboarding.tools.done": "Otwórz przestrzeń roboczą",
  "workspace.onboarding.tools.stay": "To, co tu połączysz, zostaje w przestrzeni {name}.",
  "workspace.onboarding.tools.title": "Połącz swoje narzędzia do pracy",
  "workspace.setup.cancel": "Anuluj konfigurację",
  "workspace.setup.catalog.failed": "Nie udało się wczytać kolejnych integracji.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Integracje",
  "workspace.setup.defaults_step.detail":
    "Nowe czaty w przestrzeni {name} zaczynają się z tymi ustawieniami. Każdy może je zmienić w każdym czacie.",
  "workspace.setup.defaults_step.save_failed": "Ustawienia nie zostały zapisane. Spróbuj ponownie.",
  "workspace.setup.defaults_step.title": "Z czego Vesk może korzystać w czatach?",
  "workspace.setup.memory": "Pamięć Vesk",
  "workspace.setup.memory.description":
    "To, co Vesk pamięta o przestrzeni roboczej, dla wszystkich jej członków. Twoja osobista pamięć pozostaje Twoja.",
  "workspace.setup.models.coding": "Model do kodowania",
  "workspace.setup.models.coding_detail": "Do przeglądów kodu i pull requestów",
  "workspace.setup.people.detail": "Zaproś osoby, podając nazwę użytkownika, albo udostępnij swój link.",
  "workspace.setup.resume.failed": "Nie udało się wczytać Twojej przestrzeni roboczej. Spróbuj ponownie.",
  "workspace.setup.review.connect": "Zakończ i połącz konta",
  "workspace.setup.review.minimal": "Domyślnie nic nie jest udostępniane",
  "workspace.setup.review.nobody": "Na razie nikt",
  "workspace.setup.review.none": "Na razie brak",
  "workspace.setup.review.open": "Otwórz przestrzeń roboczą",
  "workspace.setup.review.people": "Zaproszone osoby",
  "workspace.setup.review.personalized": "Domyślnie część jest udostępniana",
  "workspace.setup.review.preview": "Wybrane narzędzia",
  "workspace.setup.review.sharing": "Dane osobiste",
  "workspace.setup.review.title": "Sprawdź przestrzeń {name}",
  "workspace.setup.review.tools": "Narzędzia",
  "workspace.setup.review.tools_chosen": {
    zero: "Wybrano: {count}",
    one: "Wybrano {count}",
    few: "Wybrano {count}",
    many: "Wybrano {count}",
    other: "Wybrano {count}",
  },
  "workspace.setup.stop.cancel": "Kontynuuj konfigurację",
  "workspace.setup.stop.confirm": "Anuluj konfigurację",
  "workspace.setup.stop.description":
    "Przestrzeń {name} jest już utworzona. Konfigurację możesz dokończyć w jej ustawieniach.",
  "workspace.setup.stop.title": "Anulować konfigurację przestrzeni {name}?",
  "workspace.setup.tools.enabled": "Wybrano: {names}",
  "workspace.setup.vesk.title": "Co Vesk może tu robić?",
};
