/*
 * Puts openChat on the page's global object for measurements to call.
 */
import { openChat } from "./measured-chat";

globalThis.openMeasuredChat = openChat;
