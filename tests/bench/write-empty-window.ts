import { writeFile } from "node:fs/promises";
import { join } from "node:path";

/**
 * A host whose window shows nothing but its colour and this content. It lies in the build, to run on the same desktop
 * runtime.
 */
export async function writeEmptyWindow(folder: string, content = ""): Promise<string> {
  const file = join(folder, "empty-window.mjs");
  await writeFile(
    file,
    `import { app, BrowserWindow } from "electron";
    app.whenReady().then(() => {
      const window = new BrowserWindow({ show: false });
      window.once("ready-to-show", () => window.show());
      window.loadURL("data:text/html,<body style='background: teal'>${content}");
    });`,
  );
  return file;
}
