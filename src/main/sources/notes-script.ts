/**
 * Answers one request to Notes, which it gets as JSON in its only argument. The system's script runner takes it as
 * JavaScript for Automation, so it can use nothing of the host. A protected note is listed, but never read or changed.
 */
export const NOTES_SCRIPT = String.raw`
function run([request]) {
  try {
    return JSON.stringify(answer(Application("Notes"), JSON.parse(request)));
  } catch (error) {
    const refused = error.errorNumber === -1743;
    return JSON.stringify(refused ? { access: "denied" } : { failed: String(error.message || error) });
  }
}

function answer(Notes, request) {
  const access = "allowed";
  switch (request.op) {
    case "probe":
      void Notes.notes.length;
      return { access };
    case "search":
      return { access, notes: search(Notes, request) };
    case "read":
      return { access, note: read(findOpen(Notes, request.id)) };
    case "create":
      return { access, note: create(Notes, request) };
    case "append":
      return { access, note: append(findOpen(Notes, request.id), request.text) };
    default:
      return { failed: "Unknown notes request." };
  }
}

function search(Notes, { query, limit }) {
  const matches = Notes.notes.whose({
    _or: [{ name: { _contains: query } }, { plaintext: { _contains: query } }],
  });
  // One question for all notes: each single one takes the system some milliseconds.
  const dates = matches.modificationDate();
  return matches
    .id()
    .map((id, index) => ({ id, date: dates[index] }))
    .sort((one, other) => Number(other.date) - Number(one.date))
    .slice(0, limit)
    .map(({ id }) => {
      const note = Notes.notes.byId(id);
      return { ...summary(note), snippet: note.passwordProtected() ? "" : note.plaintext().slice(0, 200) };
    });
}

function findOpen(Notes, id) {
  const note = Notes.notes.byId(id);
  return note.exists() && !note.passwordProtected() ? note : null;
}

function read(note) {
  if (!note) return null;
  const text = note.plaintext();
  return { ...summary(note), text: text.slice(0, 50000), truncated: text.length > 50000 };
}

function create(Notes, { title, body, folder }) {
  const named = folder === null ? [] : Notes.folders.whose({ name: folder })();
  const note = Notes.make({
    new: "note",
    at: named[0] || Notes.defaultAccount().defaultFolder(),
    withProperties: { body: "<div><h1>" + escape(title) + "</h1></div>" + paragraphs(body) },
  });
  return summary(note);
}

function append(note, text) {
  // The body is only the text. Written back, it would take the place of files, scans and drawings too.
  if (!note || note.attachments.length > 0) return null;
  note.body = note.body() + paragraphs(text);
  return summary(note);
}

function summary(note) {
  const modified = note.modificationDate();
  return {
    id: note.id(),
    title: note.name().slice(0, 300),
    folder: note.container().name().slice(0, 200),
    modified: modified ? modified.toISOString() : null,
  };
}

function paragraphs(text) {
  const lines = text.split(/\r\n|\r|\n/);
  return lines.map((line) => "<div>" + (escape(line) || "<br>") + "</div>").join("");
}

function escape(text) {
  return text.replace(/&/g, "&amp;").replace(/</g, "&lt;").replace(/>/g, "&gt;");
}
`;
