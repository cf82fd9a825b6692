import "./without-code-generation";
import { contextBridge, ipcRenderer } from "electron";
import { buildDesktopBridge } from "./desktop-bridge";

// Frames inside a page hold other people's content.
if (window === window.top) {
  contextBridge.exposeInMainWorld("desktopBridge", buildDesktopBridge(process.argv, ipcRenderer));
}
