/** What only the host reads of an operation, by the function that declares it. @type {Record<string, string[]>} */
const HOST_SCHEMAS = { invokeOp: ["input", "output"], credentialOp: ["input"], fireAndForgetOp: ["input"] };

/**
 * Leaves out of the bridge script the schemas that only the host uses. Every page waits for the script, and
 * making those schemas would take most of its time.
 * @returns {import("vite").Plugin}
 */
export function lightenBridge() {
  return {
    name: "vesk:lighten-bridge",
    enforce: "post",
    transform: {
      filter: { id: "**/packages/desktop-contract/*.ts" },
      handler(code) {
        let lightened = "";
        let position = 0;
        for (const { start, end, text } of findEdits(this.parse(code))) {
          lightened += code.slice(position, start) + text;
          position = end;
        }
        return { code: lightened + code.slice(position), map: null };
      },
    },
  };
}

/** @param {any} node @returns {Generator<{ start: number, end: number, text: string }>} in the code's order */
function* findEdits(node) {
  if (node?.type === "CallExpression") {
    // The contract only declares, so the bundler may drop each call whose value nothing uses.
    yield { start: node.start, end: node.start, text: "/*#__PURE__*/ " };
    const left = HOST_SCHEMAS[node.callee.name];
    if (left) {
      for (const property of node.arguments[0].properties) {
        const { start, end, key } = property;
        if (left.includes(key.name)) yield { start, end, text: `${key.name}: undefined` };
        else yield* findEdits(property.value);
      }
      return;
    }
  }
  if (node && typeof node === "object") for (const child of Object.values(node)) yield* findEdits(child);
}
