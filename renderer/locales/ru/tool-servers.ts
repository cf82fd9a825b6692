/*
 * Provides the Russian text for adding, connecting and removing tool servers, from typing an
 * address and key to the state of a connected app. The wording for adding covers a bad address, a
 * refused or missing key, a full list and an unreachable server. A separate group of strings
 * describes the T3 Code connection.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * App names arrive uninflected, so sentences are built around them: "Приложение {app} не запущено"
 * lets the noun carry the neuter agreement, whatever the name's gender. The limit needs no plural
 * forms because no noun follows the number: 5 gives "не больше 5". Disconnecting and removing
 * differ in the way back, connecting again versus adding again, so their messages must not be
 * swapped. The address placeholder is a sample to show the shape of an entry.
 */
export const toolServers: TranslationOf<typeof english, "ru"> = {
  "connectors.mcp.action.remove": "Удалить",
  "connectors.mcp.add.action": "Добавить сервер инструментов",
  "connectors.mcp.add.failed": "Не удалось добавить сервер. Попробуй ещё раз.",
  "connectors.mcp.add.hint": "Только если сервер его запрашивает.",
  "connectors.mcp.add.invalid_url": "Введи адрес целиком, начиная с https:// или http://.",
  "connectors.mcp.add.key": "Ключ доступа",
  "connectors.mcp.add.key_refused": "Сервер не принимает этот ключ.",
  "connectors.mcp.add.limit":
    "Серверов инструментов может быть не больше {count}. Удали один, чтобы добавить другой.",
  "connectors.mcp.add.needs_key": "Этому серверу нужен ключ.",
  "connectors.mcp.add.not_configured": "Сейчас нельзя добавить серверы инструментов.",
  "connectors.mcp.add.on_this_mac": "Это адрес на твоём компьютере, и отсюда Vesk до него не доберётся.",
  "connectors.mcp.add.sign_in": "{host} просит войти.",
  "connectors.mcp.add.submit": "Добавить",
  "connectors.mcp.add.title": "Добавить сервер инструментов",
  "connectors.mcp.add.unreachable": "Сервер недоступен. Проверь адрес и убедись, что сервер запущен.",
  "connectors.mcp.add.url": "Адрес",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Для этого адреса есть готовое подключение. Используй его.",
  "connectors.mcp.added.description":
    "{app} работает на этом Mac по адресу {host}. Vesk использует его инструменты, когда они помогают.",
  "connectors.mcp.added.unreachable": "Не удаётся связаться с {app}. Проверь, запущено ли приложение.",
  "connectors.mcp.connection.ready": "Готово к работе",
  "connectors.mcp.description": "Vesk использует инструменты этого приложения, когда они помогают.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk не сможет использовать {app}, пока ты не подключишь его снова.",
  "connectors.mcp.dialog.disconnect_title": "Отключить {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk не сможет использовать {app}, пока ты не добавишь его снова.",
  "connectors.mcp.dialog.remove_title": "Удалить {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk не может войти в {app}. Если там принимают ключ, добавь сервер ещё раз с ключом.",
  "connectors.mcp.sign_in_code_hint": "{app} запросит этот код в браузере.",
  "connectors.mcp.status.not_running": "Приложение {app} не запущено.",
  "connectors.mcp.status.open_to_connect": "Открой {app}, чтобы подключить.",
  "connectors.mcp.t3.access_hint":
    "Так Vesk сможет читать твои ветки в T3 Code, начинать новые и отвечать в них.",
  "connectors.mcp.t3.description": "Vesk следит за твоими агентами для кода в T3 Code и даёт им задания.",
  "connectors.mcp.t3.tagline": "Твои агенты для кода",
};
