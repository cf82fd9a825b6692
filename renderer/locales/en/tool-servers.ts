import type { Catalogue } from "@/renderer/locales/catalogue";

/** Tool servers, added by address or known by name. */
export const toolServers = {
  "connectors.mcp.action.remove": "Remove",
  "connectors.mcp.add.action": "Add a tool server",
  "connectors.mcp.add.failed": "The server couldn’t be added. Please try again.",
  "connectors.mcp.add.hint": "Only if the server asks for one.",
  "connectors.mcp.add.invalid_url": "Enter the whole address, beginning with https:// or http://.",
  "connectors.mcp.add.key": "Access key",
  "connectors.mcp.add.key_refused": "The server doesn’t take this key.",
  "connectors.mcp.add.limit": "There’s room for {count} tool servers. Remove one to add another.",
  "connectors.mcp.add.needs_key": "This server needs a key.",
  "connectors.mcp.add.not_configured": "Tool servers can’t be added at the moment.",
  "connectors.mcp.add.on_this_mac": "This address is on your own computer, which Vesk can’t reach from here.",
  "connectors.mcp.add.sign_in": "{host} wants you to sign in.",
  "connectors.mcp.add.submit": "Add",
  "connectors.mcp.add.title": "Add a tool server",
  "connectors.mcp.add.unreachable": "The server can’t be reached. Check its address, and that it’s running.",
  "connectors.mcp.add.url": "Address",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "There’s a connector for this address. Please use that instead.",
  "connectors.mcp.added.description":
    "{app} runs on this Mac, at {host}. Vesk uses its tools when they help.",
  "connectors.mcp.added.unreachable": "{app} can’t be reached. Check that it’s running.",
  "connectors.mcp.connection.ready": "Ready to use",
  "connectors.mcp.description": "Vesk uses the tools of this app when they help.",
  "connectors.mcp.dialog.disconnect_message": "Vesk can’t use {app} until you connect it again.",
  "connectors.mcp.dialog.disconnect_title": "Disconnect {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk can’t use {app} until you add it again.",
  "connectors.mcp.dialog.remove_title": "Remove {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk can’t sign in to {app}. If it takes a key, add it again with one.",
  "connectors.mcp.sign_in_code_hint": "{app} asks for this code in your browser.",
  "connectors.mcp.status.not_running": "{app} isn’t running.",
  "connectors.mcp.status.open_to_connect": "Open {app} to connect it.",
  "connectors.mcp.t3.access_hint":
    "Vesk will be able to read your threads there, and to start and answer them.",
  "connectors.mcp.t3.description": "Vesk follows your coding agents in T3 Code, and gives them work.",
  "connectors.mcp.t3.tagline": "Your coding agents",
} as const satisfies Catalogue;
