/*
 * Gives the Latin American Spanish text for creating a workspace, inviting people, choosing tools
 * and defaults, and reviewing the result before opening it. Most entries are single strings, while
 * the count of chosen tools is an object of plural forms. The type-only English import ties this
 * section to the source catalogue without loading the English strings. The regional wording is
 * separate from the `es` catalogue: failures here use "no se pudo", where that one uses "no se ha
 * podido".
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, `stop.cancel` is the button that keeps setup going ("Seguir configurando"),
 * and `stop.confirm` is the one that ends it. The description says the workspace already exists,
 * so ending setup must not be worded as deleting it. Feminine forms such as "Ninguna todavía" and
 * "Seleccionadas" agree with "herramientas", while "Nadie todavía" speaks of people. For the
 * plural entry, a count of 1 reads "1 seleccionada" and 3 reads "3 seleccionadas".
 */
export const workspaceSetup: TranslationOf<typeof english, "es-419"> = {
  "workspace.invitation.joined": "Te uniste",
  "workspace.invitation.open_failed": "No se pudo abrir el espacio de trabajo. Vuelve a intentarlo.",
  "workspace.new.create_failed":
    "Tu espacio de trabajo no se creó. Revisa su nombre, tu correo y tu conexión, y vuelve a intentarlo.",
  "workspace.new.email_detail":
    "Vesk envía desde esta dirección, a menos que elijas otra. Puede ser un buzón que hayas conectado, y puedes agregar más en Conectores.",
  "workspace.new.email_title": "¿Qué correo usas para el trabajo?",
  "workspace.new.name_placeholder": "Tu empresa o equipo",
  "workspace.new.name_title": "Ponle nombre a tu espacio de trabajo",
  "workspace.new.picture_save_failed": "La imagen no se guardó. Vuelve a intentarlo.",
  "workspace.new.picture_unusable": "Esta imagen no se puede usar. Elige otra.",
  "workspace.new.sender_unavailable":
    "Tu espacio de trabajo está listo, pero todavía no puede tener un remitente predeterminado.",
  "workspace.onboarding.tools.done": "Abrir espacio de trabajo",
  "workspace.onboarding.tools.stay": "Lo que conectes aquí se queda en {name}.",
  "workspace.onboarding.tools.title": "Conecta tus herramientas de trabajo",
  "workspace.setup.cancel": "Cancelar configuración",
  "workspace.setup.catalog.failed": "No se pudieron cargar más conectores.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Conectores",
  "workspace.setup.defaults_step.detail":
    "Los chats nuevos en {name} empiezan con esta configuración. Cada quien puede cambiarla en cada chat.",
  "workspace.setup.defaults_step.save_failed": "La configuración no se guardó. Vuelve a intentarlo.",
  "workspace.setup.defaults_step.title": "¿Qué puede usar Vesk en los chats?",
  "workspace.setup.memory": "Memoria de Vesk",
  "workspace.setup.memory.description":
    "Lo que Vesk recuerda del espacio de trabajo, para todos sus miembros. Tu memoria personal sigue siendo tuya.",
  "workspace.setup.models.coding": "Modelo de programación",
  "workspace.setup.models.coding_detail": "Para revisiones de código y pull requests",
  "workspace.setup.people.detail": "Invita personas por su nombre de usuario o comparte tu enlace.",
  "workspace.setup.resume.failed": "No se pudo cargar tu espacio de trabajo. Vuelve a intentarlo.",
  "workspace.setup.review.connect": "Finalizar y conectar cuentas",
  "workspace.setup.review.minimal": "De forma predeterminada no se comparte nada",
  "workspace.setup.review.nobody": "Nadie todavía",
  "workspace.setup.review.none": "Ninguna todavía",
  "workspace.setup.review.open": "Abrir espacio de trabajo",
  "workspace.setup.review.people": "Personas invitadas",
  "workspace.setup.review.personalized": "De forma predeterminada se comparte una parte",
  "workspace.setup.review.preview": "Herramientas seleccionadas",
  "workspace.setup.review.sharing": "Datos personales",
  "workspace.setup.review.title": "Revisa {name}",
  "workspace.setup.review.tools": "Herramientas",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} seleccionadas",
    one: "{count} seleccionada",
    many: "{count} seleccionadas",
    other: "{count} seleccionadas",
  },
  "workspace.setup.stop.cancel": "Seguir configurando",
  "workspace.setup.stop.confirm": "Cancelar configuración",
  "workspace.setup.stop.description": "{name} ya se creó. Puedes terminar de prepararlo en su configuración.",
  "workspace.setup.stop.title": "¿Cancelar la configuración de {name}?",
  "workspace.setup.tools.enabled": "Seleccionadas: {names}",
  "workspace.setup.vesk.title": "¿Qué puede hacer Vesk aquí?",
};
