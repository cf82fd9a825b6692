import { Fragment, type ReactNode } from "react";

/** A text with elements, such as links, as its arguments. Each language has them where its sentence needs them. */
export function fillWithElements<Name extends string>(
  text: (marks: Readonly<Record<Name, string>>) => string,
  elements: Readonly<Record<Name, ReactNode>>,
): ReactNode {
  const names = Object.keys(elements) as Name[];
  const marks = Object.fromEntries(names.map((name) => [name, `\0${name}\0`])) as Record<Name, string>;
  return text(marks)
    .split("\0")
    .map((piece, index) =>
      index % 2 === 0 ? piece : <Fragment key={piece}>{elements[piece as Name]}</Fragment>,
    );
}
