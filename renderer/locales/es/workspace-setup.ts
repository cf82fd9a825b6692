/*
 * Provides the Spanish text for creating a workspace and setting it up: name, picture, work email,
 * connectors, chat defaults, invited people and a final review. Cancelling partway has its own
 * dialog, which says that the workspace already exists and can be finished from its settings, so
 * stopping setup is not presented as deleting it. Some keys share the workspace.invitation prefix
 * with the links and shell tables, so search for a whole key rather than its prefix.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * Short answers in the review agree with the heading they belong to. "Elegidas" and "elegida" are
 * feminine because they describe "herramientas", so tools_chosen gives "1 elegida" and "3
 * elegidas", and count 0 gives "0 elegidas". "Aún nadie" can refer just to people, while "Ninguna
 * aún" suits a feminine noun, so the two cannot be swapped. In the stop dialog, the button that
 * goes back says "Seguir configurando" and the one that stops says "Cancelar configuración"; a
 * bare "Cancelar" on either would be ambiguous.
 */
export const workspaceSetup: TranslationOf<typeof english, "es"> = {
  "workspace.invitation.joined": "Te has unido",
  "workspace.invitation.open_failed": "No se ha podido abrir el espacio de trabajo. Inténtalo de nuevo.",
  "workspace.new.create_failed":
    "Tu espacio de trabajo no se ha creado. Comprueba su nombre, tu correo y tu conexión, e inténtalo de nuevo.",
  "workspace.new.email_detail":
    "Vesk envía desde esta dirección salvo que elijas otra. Puede ser un correo que hayas conectado, y puedes añadir más en Conectores.",
  "workspace.new.email_title": "¿Qué correo usas para el trabajo?",
  "workspace.new.name_placeholder": "Tu empresa o equipo",
  "workspace.new.name_title": "Pon nombre a tu espacio de trabajo",
  "workspace.new.picture_save_failed": "La imagen no se ha guardado. Inténtalo de nuevo.",
  "workspace.new.picture_unusable": "Esta imagen no se puede usar. Elige otra.",
  "workspace.new.sender_unavailable":
    "Tu espacio de trabajo está listo, pero aún no puede tener un remitente predeterminado.",
  "workspace.onboarding.tools.done": "Abrir espacio de trabajo",
  "workspace.onboarding.tools.stay": "Lo que conectas aquí se queda en {name}.",
  "workspace.onboarding.tools.title": "Conecta tus herramientas de trabajo",
  "workspace.setup.cancel": "Cancelar configuración",
  "workspace.setup.catalog.failed": "No se han podido cargar más conectores.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Conectores",
  "workspace.setup.defaults_step.detail":
    "Los chats nuevos de {name} empiezan con estos ajustes. Cada persona puede cambiarlos en cada chat.",
  "workspace.setup.defaults_step.save_failed": "Los ajustes no se han guardado. Inténtalo de nuevo.",
  "workspace.setup.defaults_step.title": "¿Qué puede usar Vesk en los chats?",
  "workspace.setup.memory": "Memoria de Vesk",
  "workspace.setup.memory.description":
    "Lo que Vesk recuerda del espacio de trabajo, para todos sus miembros. Tu memoria personal sigue siendo tuya.",
  "workspace.setup.models.coding": "Modelo de programación",
  "workspace.setup.models.coding_detail": "Para revisiones de código y pull requests",
  "workspace.setup.people.detail": "Invita a gente por su nombre de usuario o comparte tu enlace.",
  "workspace.setup.resume.failed": "No se ha podido cargar tu espacio de trabajo. Inténtalo de nuevo.",
  "workspace.setup.review.connect": "Terminar y conectar cuentas",
  "workspace.setup.review.minimal": "De entrada no se comparte nada",
  "workspace.setup.review.nobody": "Aún nadie",
  "workspace.setup.review.none": "Ninguna aún",
  "workspace.setup.review.open": "Abrir espacio de trabajo",
  "workspace.setup.review.people": "Personas invitadas",
  "workspace.setup.review.personalized": "De entrada se comparte una parte",
  "workspace.setup.review.preview": "Herramientas elegidas",
  "workspace.setup.review.sharing": "Datos personales",
  "workspace.setup.review.title": "Revisar {name}",
  "workspace.setup.review.tools": "Herramientas",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} elegidas",
    one: "{count} elegida",
    many: "{count} elegidas",
    other: "{count} elegidas",
  },
  "workspace.setup.stop.cancel": "Seguir configurando",
  "workspace.setup.stop.confirm": "Cancelar configuración",
  "workspace.setup.stop.description":
    "{name} ya se ha creado. Puedes terminar la configuración en sus ajustes.",
  "workspace.setup.stop.title": "¿Cancelar la configuración de {name}?",
  "workspace.setup.tools.enabled": "Elegidas: {names}",
  "workspace.setup.vesk.title": "¿Qué puede hacer Vesk aquí?",
};
