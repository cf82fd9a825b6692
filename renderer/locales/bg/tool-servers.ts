/*
 * Supplies the Bulgarian wording for adding a tool server by address, signing in to it, and later
 * disconnecting or removing it. The texts follow that path: the form and its errors come first,
 * then the state of a server that was added, then the dialogs that end its use. A small group at
 * the end covers T3 Code, whose name is kept as it is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Key problems have separate texts: one says a key is needed, another that the given key was
 * refused, and {host} asking for sign-in is a third case. Disconnecting lasts until the app is
 * connected again, removing until it is added again, so the two dialogs are not interchangeable.
 * "{count} сървъра" uses the Bulgarian counting form, which suits numbers above one, as in "5
 * сървъра".
 */
export const toolServers: TranslationOf<typeof english, "bg"> = {
  "connectors.mcp.action.remove": "Премахване",
  "connectors.mcp.add.action": "Добавяне на сървър с инструменти",
  "connectors.mcp.add.failed": "Сървърът не можа да се добави. Опитайте отново.",
  "connectors.mcp.add.hint": "Само ако сървърът иска ключ.",
  "connectors.mcp.add.invalid_url": "Въведете целия адрес, като започнете с https:// или http://.",
  "connectors.mcp.add.key": "Ключ за сървъра",
  "connectors.mcp.add.key_refused": "Сървърът не приема този ключ.",
  "connectors.mcp.add.limit":
    "Има място за {count} сървъра с инструменти. Премахнете някой, за да добавите друг.",
  "connectors.mcp.add.needs_key": "За този сървър е нужен ключ.",
  "connectors.mcp.add.not_configured": "В момента не могат да се добавят сървъри с инструменти.",
  "connectors.mcp.add.on_this_mac":
    "Този адрес е на собствения ви компютър и Vesk не може да го достигне оттук.",
  "connectors.mcp.add.sign_in": "{host} иска да влезете.",
  "connectors.mcp.add.submit": "Добавяне",
  "connectors.mcp.add.title": "Добавяне на сървър с инструменти",
  "connectors.mcp.add.unreachable": "Няма връзка със сървъра. Проверете адреса му и дали работи.",
  "connectors.mcp.add.url": "Адрес",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "За този адрес има интеграция. Използвайте нея.",
  "connectors.mcp.added.description":
    "{app} работи на този Mac, на адрес {host}. Vesk ползва инструментите му, когато помагат.",
  "connectors.mcp.added.unreachable": "Няма връзка с приложението {app}. Проверете дали работи.",
  "connectors.mcp.connection.ready": "Готово за ползване",
  "connectors.mcp.description": "Vesk ползва инструментите на това приложение, когато помагат.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk няма да може да ползва {app}, докато не го свържете отново.",
  "connectors.mcp.dialog.disconnect_title": "Да се прекъсне ли връзката на {app} с Vesk?",
  "connectors.mcp.dialog.remove_message": "Vesk няма да може да ползва {app}, докато не го добавите отново.",
  "connectors.mcp.dialog.remove_title": "Да се премахне ли {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk не може да влезе в {app}. Ако приложението приема ключ, добавете го отново с ключ.",
  "connectors.mcp.sign_in_code_hint": "{app} ще поиска този код в браузъра ви.",
  "connectors.mcp.status.not_running": "{app} не работи в момента.",
  "connectors.mcp.status.open_to_connect": "Отворете {app}, за да го свържете.",
  "connectors.mcp.t3.access_hint":
    "Така Vesk може да чете нишките ви в T3 Code, да отговаря в тях и да започва нови.",
  "connectors.mcp.t3.description": "Vesk следи агентите ви за програмиране в T3 Code и им дава работа.",
  "connectors.mcp.t3.tagline": "Вашите агенти за програмиране",
};
