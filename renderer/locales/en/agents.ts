import type { Catalogue } from "@/renderer/locales/catalogue";

/** Coding agents that reach the person’s chats. */
export const agents = {
  "settings.agents.connect.sign_in":
    "Add this address to your agent as an MCP server. The agent then asks you to sign in.",
  "settings.agents.connect.title": "Connect an agent",
  "settings.agents.consent.answered": "This request has already been answered",
  "settings.agents.consent.approve": "Connect",
  "settings.agents.consent.approved": "{name} is connected",
  "settings.agents.consent.denied": "{name} wasn’t connected",
  "settings.agents.consent.deny": "Don’t connect",
  "settings.agents.consent.every_chat": "Read and write in every chat",
  "settings.agents.consent.expired.description": "Start again from the agent.",
  "settings.agents.consent.expired.title": "This request has expired",
  "settings.agents.consent.failed": "The agent’s request couldn’t be answered. Try again.",
  "settings.agents.consent.returns": "Your browser then goes back to {host}.",
  "settings.agents.consent.title": "{name} wants to connect",
  "settings.agents.consent.write": "Read and write in its own chat",
  "settings.agents.intro":
    "A coding agent that you connect can ask Vesk while it works, and write to you here.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Every chat · {detail}",
  "settings.agents.list.read_only": "Read only · {detail}",
  "settings.agents.list.unavailable": "Your agents couldn’t be loaded.",
  "settings.agents.list.unused": "Connected {connected}, not used yet",
  "settings.agents.list.used": "Last used {used}",
  "settings.agents.other": "Connect another agent",
  "settings.agents.preset.added.claude":
    "Vesk was added to Claude Code. Continue in your browser to sign in.",
  "settings.agents.preset.added.codex":
    "Vesk was added to Codex, which asks you to sign in when you next use it.",
  "settings.agents.preset.failed": "Vesk couldn’t be added to {name}. You can do it yourself.",
  "settings.agents.preset.missing": "{name} wasn’t found on this computer.",
  "settings.agents.preset.tagline": "Connects in one step",
  "settings.agents.privacy": "It sees the chats that you allow here. You can revoke this in the settings.",
  "settings.agents.read_only": "Read only",
  "settings.agents.revoke.action": "Revoke",
  "settings.agents.revoke.failed": "The agent’s access couldn’t be revoked. Try again.",
  "settings.agents.revoke.message": "It can’t reach your chats until you connect it again.",
  "settings.agents.revoke.named": "Revoke {name}’s access",
  "settings.agents.revoke.title": "Revoke {name}’s access?",
  "settings.agents.setup.claude_code": "Command for Claude Code",
  "settings.agents.setup.codex": "Command for Codex",
  "settings.agents.setup.copy_claude_code": "Copy the command for Claude Code",
  "settings.agents.setup.copy_codex": "Copy the command for Codex",
  "settings.agents.setup.copy_url": "Copy the address",
  "settings.agents.setup.sign_in.claude":
    "Run this command in a terminal. Then enter /mcp in Claude Code and sign in to Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Run this command in a terminal. Codex then opens your browser to sign in.",
  "settings.agents.setup.title": "Set up {name}",
  "settings.agents.setup.url": "Address",
  "settings.agents.title": "Coding agents",
} as const satisfies Catalogue;
