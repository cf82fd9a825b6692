/*
 * Contains the Dutch text for getting in and out of an account: phone, email, passkey and Google
 * sign-in, their errors, the first welcome, and the warnings shown around signing out. Sign-in
 * texts come in parallel sets because a method can be refused or replaced by another, so a change
 * of tone in one usually needs the same change in its siblings. The sign-out warnings tell people
 * which local data they lose, so they must stay in step with what is really deleted.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { auth as english } from "@/renderer/locales/en/auth";

/**
 * In legal, "onze {terms}" and "ons {privacy}" agree with "Gebruiksvoorwaarden" and
 * "Privacybeleid"; a noun of another gender or number would need a different possessive. countdown
 * writes the unit itself, so 45 gives "over 45 s", while countdown_time expects finished text such
 * as 1:30. The sign-out plurals change the verb too: 1 gives "1 concept op dit apparaat wordt
 * verwijderd", 3 gives "3 concepten op dit apparaat worden verwijderd". may_delete_unsent covers
 * the case where nothing could be counted. The \n in the welcome text is a deliberate line break.
 */
export const auth: TranslationOf<typeof english, "nl"> = {
  "account_security.code.label": "Code",
  "account_security.code.resend": "Nieuwe code versturen",
  "auth.error.account_deleting":
    "Dit account wordt verwijderd. Zodra dat klaar is, kun je je weer registreren.",
  "auth.error.attempts": "Te veel pogingen. Wacht even en probeer het later opnieuw.",
  "auth.error.code.expired": "Die code is verlopen. Vraag een nieuwe aan.",
  "auth.error.code.incorrect": "Die code klopt niet. Controleer de code en probeer het opnieuw.",
  "auth.error.google.cancelled": "Het inloggen met Google is geannuleerd.",
  "auth.error.google.mismatch_retry":
    "Dat Google-account hoort niet bij dit nummer. Probeer het opnieuw met het account dat je eerder hebt gebruikt.",
  "auth.error.google.not_linked":
    "Dat Google-account is niet aan je Vesk-account gekoppeld. Probeer een ander account.",
  "auth.error.google.rejected": "Google kon je niet inloggen. Probeer het opnieuw.",
  "auth.error.network_unavailable":
    "Vesk kan geen verbinding maken. Controleer je verbinding en probeer het opnieuw.",
  "auth.error.phone.country_not_supported": "Vesk kan nog geen codes naar dit land versturen.",
  "auth.error.phone.in_use": "Dit nummer hoort bij een ander account.",
  "auth.error.phone.invalid": "Dat lijkt geen telefoonnummer. Controleer het en probeer het opnieuw.",
  "auth.error.phone.invalid_for_code":
    "Dat lijkt geen nummer met landcode {code}. Controleer de landcode en het nummer.",
  "auth.error.verification_unavailable": "Vesk kan nu geen code naar dit nummer versturen.",
  "auth.google.action.change_phone": "Ander nummer gebruiken",
  "auth.google.sign_in.description":
    "Bevestig dat jij het bent met het Google-account dat je voor Vesk gebruikt.",
  "auth.google.sign_in.title": "Welkom terug",
  "auth.mailbox.code.sent_to": "We hebben een 6-cijferige code naar {email} gestuurd.",
  "auth.mailbox.code.title": "Check je e-mail",
  "auth.mailbox.sign_in.description":
    "We sturen een code naar je e-mailadres om te bevestigen dat jij het bent.",
  "auth.methods.conflict": "Op deze manier kun je niet inloggen bij je account. Probeer een andere.",
  "auth.methods.continue_apple": "Doorgaan met Apple",
  "auth.methods.continue_google": "Doorgaan met Google",
  "auth.methods.continue_phone_number": "Doorgaan met telefoonnummer",
  "auth.methods.legal":
    "Door verder te gaan, ga je akkoord met onze {terms} en neem je kennis van ons {privacy}.",
  "auth.methods.legal_privacy": "Privacybeleid",
  "auth.methods.legal_terms": "Gebruiksvoorwaarden",
  "auth.passkey.action.use": "Passkey gebruiken",
  "auth.passkey.sign_in.required": "Voor dit account heb je de passkey nodig om in te loggen.",
  "auth.passkey.sign_in.use_email": "Liever e-mail gebruiken",
  "auth.passkey.sign_in.use_google": "Liever Google gebruiken",
  "auth.phone.code.change_number": "Nummer wijzigen",
  "auth.phone.code.continue": "Doorgaan",
  "auth.phone.code.resend.countdown": "Probeer het over {seconds} s opnieuw",
  "auth.phone.code.resend.countdown_time": "Probeer het over {time} opnieuw",
  "auth.phone.code.resend.prefix": "Niets ontvangen?",
  "auth.phone.code.resend.ready": "Nieuwe code versturen",
  "auth.phone.code.sent_to": "Voer de 6-cijferige code in die we naar {phone} hebben gestuurd",
  "auth.phone.code.title": "Voer je code in",
  "auth.phone.fallback.or": "of",
  "auth.phone.fallback.retry_countdown": "Opnieuw proberen ({time})",
  "auth.phone.number.continue.phone": "Code versturen",
  "auth.phone.number.description": "We sms'en je een code om te bevestigen dat jij het bent.",
  "auth.phone.number.title": "Wat is je nummer?",
  "auth.tester.sign_in": "Inloggen als tester",
  "gmail.onboarding.action.continue_with_google": "Doorgaan met Google",
  "gmail.onboarding.description":
    "Koppel je Google-account, dan kan Vesk je helpen met je e-mail en je plannen.",
  "gmail.onboarding.title": "Neem je Gmail mee",
  "onboarding.intro.reveal": "Aan de slag",
  "onboarding.intro.welcome": "Welkom\nbij Vesk",
  "settings.platforms.vesk_text": "Vesk sms'en",
  "settings.sign_out.confirmation": "Wil je op dit apparaat uitloggen bij Vesk?",
  "settings.sign_out_everywhere.confirm": "Overal uitloggen",
  "settings.sign_out_everywhere.message": "Je wordt uitgelogd op al je apparaten, ook op dit apparaat.",
  "settings.sign_out_everywhere.title": "Overal uitloggen?",
  "sign_out.deletes_app_data": "Wat de apps van je chats alleen op dit apparaat bewaren, wordt verwijderd.",
  "sign_out.deletes_drafts": {
    zero: "{count} concepten op dit apparaat worden verwijderd.",
    one: "{count} concept op dit apparaat wordt verwijderd.",
    other: "{count} concepten op dit apparaat worden verwijderd.",
  },
  "sign_out.deletes_messages": {
    zero: "{count} niet-verzonden berichten op dit apparaat worden verwijderd.",
    one: "{count} niet-verzonden bericht op dit apparaat wordt verwijderd.",
    other: "{count} niet-verzonden berichten op dit apparaat worden verwijderd.",
  },
  "sign_out.keeps_data": "Vesk heeft nog gegevens uit {sources}.",
  "sign_out.may_delete_unsent":
    "Vesk kon niet controleren of er nog niet-verzonden berichten en concepten zijn. Wat daarvan op dit apparaat staat, wordt verwijderd.",
  "text_vesk.sign_in": "Log in met het nummer waarmee je gaat sms'en.",
};
