/** What reads the same in English. */
export const sharedWords = [
  "Alt",
  "Backspace",
  "Ctrl",
  "Del",
  "End",
  "Enter",
  "Esc",
  "GIF",
  "Home",
  "PgDn",
  "PgUp",
  "Shift",
  "Tab",
  "Win",
  "https://example.com/mcp",
  "name@company.com, …",
];
