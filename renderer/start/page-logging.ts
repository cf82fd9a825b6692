/*
 * Reads the desktop bridge and sets up logging once, on first import.
 */
import { readDesktopBridge } from "@/renderer/platform/desktop-bridge";
import { configureRendererLogging } from "@/renderer/platform/logging";

export const bridge = readDesktopBridge();
export const logging = configureRendererLogging(bridge);
