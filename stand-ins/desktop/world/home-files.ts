import { toPdf } from "@/stand-ins/desktop/formats/pdf";

/** Who looks for a program finds a file; what it does is played. */
const PROGRAM = "#!/bin/sh\necho 'The desktop stand-in plays this program.' >&2\nexit 1\n";

/** What the person keeps in the home folder, and what programs keep there. What changed last comes first. */
export const HOME_FILES: Readonly<Record<string, string | Buffer>> = {
  "Desktop/Boat tickets.txt": "Friday, 10:40, Harbour Island. Two seats and a bicycle.\n",
  "Documents/Lisbon/Packing list.rtf": String.raw`{\rtf1\ansi{\fonttbl\f0 Helvetica;}\f0\fs28
\b Packing list for Lisbon\b0\par
Plug adapter\par
Sun cream\par
Film for the camera\par
}`,
  "Documents/Lisbon/Plan.md":
    "# Lisbon weekend\n\n- Friday: land at 14:20, keys from Inês’s aunt\n- Saturday: tiles, then the river\n",
  "Documents/Rental contract.pdf": toPdf([
    "Rental contract",
    "Between Oliver Hughes and the tenant.",
    "The rent is 940 a month, due on the first.",
    "The notice period is three months.",
  ]),
  "Downloads/Flatbread.txt": "Flatbread: 300 g flour, 180 g yoghurt, salt. Three minutes a side.\n",
  "Recipes/Sunday bread.md": "# Sunday bread\n\n800 g strong flour, 560 g water, 18 g salt, patience.\n",
  "Library/Mobile Documents/com~apple~CloudDocs/Budget.csv": "item,cost\nLisbon flights,184\nLisbon flat,0\n",

  // No search may show these, although each speaks of Lisbon as well.
  "Library/Preferences/example.trips.xml": "<trips><last>Lisbon</last></trips>\n",
  ".local/bin/claude": PROGRAM,
  ".claude.json": JSON.stringify({
    theme: "dark",
    mcpServers: { weather: { type: "http", url: "https://weather.example/mcp" } },
  }),
  ".codex/config.toml": `# Mine, don't touch
model = "gpt-5-codex"

[mcp_servers.docs] # the library's
command = "docs-server"
args = ["--quiet", "a, b"]

[mcp_servers.docs.env]
TOKEN = "abc"
`,
  ".t3/bin/t3": PROGRAM,
  ".secrets/passwords.txt": "Lisbon flat wifi: custard-tart\n",
};

/** Lies outside the home folder, where only a link leads. */
export const OUTSIDE_FILES: Readonly<Record<string, string>> = {
  "Guest list.txt": "Lisbon: everybody’s addresses. Not the person’s own file.\n",
};
export const LINK_OUTSIDE = "Documents/Shared";
