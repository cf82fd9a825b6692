/*
 * Supplies the Portuguese text for editing one's own profile: photo, name, username and bio, along
 * with the invite and code-sharing titles. Each field has its label, and several add a
 * placeholder, an empty-state text or an error that says what to try instead. Two entries keep an
 * "onboarding" prefix although they sit here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * For the remaining bio characters the verb changes with the noun: 0 reads "Nenhum caractere
 * restante", 1 gives "Resta 1 caractere" and 12 gives "Restam 12 caracteres". The name limit of 50
 * and the username range of 4 to 30 are written into the sentences, so they must be updated by
 * hand when those limits change.
 */
export const profile: TranslationOf<typeof english, "pt-BR"> = {
  "account_invites.title": "Convidar amigos",
  "onboarding.avatar.error.load": "Não é possível abrir essa foto. Tente outra.",
  "onboarding.name.error.too_long": "Esse nome é longo demais. Use até 50 caracteres.",
  "profile_qr.title": "Mostrar seu código",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Conte algo sobre você",
  "settings.profile.bio_placeholder": "O que os outros devem saber sobre você?",
  "settings.profile.bio_remaining": {
    zero: "Nenhum caractere restante",
    one: "Resta {count} caractere",
    many: "Restam {count} caracteres",
    other: "Restam {count} caracteres",
  },
  "settings.profile.change_photo": "Alterar foto",
  "settings.profile.edit_bio": "Sua bio",
  "settings.profile.edit_handle": "Seu nome de usuário",
  "settings.profile.edit_name": "Seu nome",
  "settings.profile.handle": "Nome de usuário",
  "settings.profile.handle_available": "Disponível",
  "settings.profile.handle_invalid": "Use de 4 a 30 caracteres: letras (a–z), números e sublinhados.",
  "settings.profile.handle_placeholder": "nomedeusuario",
  "settings.profile.handle_reserved": "Este nome de usuário é reservado. Tente outro.",
  "settings.profile.handle_taken": "Este nome de usuário já está em uso. Tente outro.",
  "settings.profile.name": "Nome",
  "settings.profile.name_not_set": "Adicione seu nome",
  "settings.profile.photo_save_failed_message": "Sua foto não foi salva. Tente novamente.",
  "settings.profile.photo_uploading": "Salvando sua foto",
};
