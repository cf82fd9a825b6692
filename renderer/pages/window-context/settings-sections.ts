export type SettingsSection =
  | "general"
  | "platforms"
  | "privacy"
  | "connectors"
  | "agents"
  | "notifications"
  | "shortcuts"
  | "appearance"
  | "calls"
  | "archived"
  | "developer";
