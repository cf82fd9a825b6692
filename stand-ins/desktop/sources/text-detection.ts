/** The system's detector knows many more forms. */
const RUNS = [
  {
    kind: "address",
    pattern:
      /\b\d{1,5} (?:[A-Z][\w’'-]+ ){1,3}(?:Street|St|Road|Rd|Avenue|Ave|Lane|Square)\b(?:, [A-Z][\w-]+)*/g,
  },
  {
    kind: "address",
    pattern: /\b(?:Rua|Rue|Via|Calle) (?:\p{L}+ ){1,4}\d{1,4}\b(?:, (?:[\d-]+ )?\p{Lu}\p{L}+)*/gu,
  },
  { kind: "flight", pattern: /\b(?:AF|BA|DL|EI|KL|LH|LX|TP|UA) ?\d{2,4}\b/g },
] as const;

/** The client's own module has the system find what a text names. */
export const textDetection = {
  detectText(text: string): string {
    const runs = RUNS.flatMap(({ kind, pattern }) =>
      [...text.matchAll(pattern)].map((match) => ({ kind, text: match[0], at: match.index })),
    );
    runs.sort((one, other) => one.at - other.at);
    return JSON.stringify(runs.map(({ kind, text: run }) => ({ kind, text: run })));
  },
};
