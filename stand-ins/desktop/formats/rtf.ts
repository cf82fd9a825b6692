/** What the document says, without how it looks. */
export const textOfRtf = (file: string): string =>
  file
    .replace(/\{\\(?:fonttbl|colortbl|stylesheet|info|\*)(?:[^{}]|\{[^{}]*\})*\}/g, "")
    // The end of a line also ends a command, and is nothing else.
    .replace(/(\\[a-z]+-?\d*)?[\r\n]+/g, (_end, command) => (command ? `${command} ` : ""))
    .replace(/\\(?:par|line)\b ?/g, "\n")
    .replace(/\\u(-?\d+) ?\??/g, (_code, number) => String.fromCharCode(Number(number) & 0xffff))
    .replace(/\\'([\da-f]{2})/gi, (_code, byte) => String.fromCharCode(Number.parseInt(byte, 16)))
    .replace(/\\[a-z]+-?\d* ?/gi, "")
    .replace(/(?<!\\)[{}]/g, "")
    .replace(/\\(.)/g, "$1");
