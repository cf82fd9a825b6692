/** What the host asked of the system that this machine may be unable to show. */
export type SystemRequest = Readonly<
  | { kind: "open-address"; address: string }
  | { kind: "open-path"; path: string }
  | { kind: "reveal-file"; path: string }
  | { kind: "file-attribute"; name: string; value: string; path: string }
  | { kind: "share"; texts: readonly string[] }
  | { kind: "compose-message"; phone: string; text: string }
  | { kind: "message-box"; message: string; detail: string; buttons: readonly string[]; cancelButton: string }
  | { kind: "error-box"; title: string; content: string }
  | { kind: "file-dialog"; purpose: "open" | "save"; title: string; defaultPath: string }
  | { kind: "menu"; labels: readonly string[] }
  | { kind: "menu-role"; role: string }
  | { kind: "notification"; id: string; title: string; body: string }
  | { kind: "system-notice"; name: string }
  | { kind: "link-scheme"; scheme: string }
  | { kind: "beep" }
>;

const requests: SystemRequest[] = [];
let controlled = false;

/** Without a controller nobody reads the record, so a request shows on the console instead. */
export function recordRequest(request: SystemRequest): void {
  requests.push(request);
  if (controlled) return;
  const { kind, ...details } = request;
  console.info(`[system] ${kind}`, details);
}

export function recordedRequests(): readonly SystemRequest[] {
  return requests;
}

/** Whether somebody answers message boxes and chooses from menus in the person's place. */
export function isControlled(): boolean {
  return controlled;
}

export function takeControl(): void {
  controlled = true;
}
