import { type Drawing, landscape } from "@/stand-ins/service/chat/pictures";
import { type Routes, ServiceFile } from "@/stand-ins/service/routes";
import type { PictureSubject } from "./specimens/specimen";

const DRAWINGS: Readonly<Partial<Record<PictureSubject, () => Drawing>>> = {
  landscape: () => landscape(20),
};

/** Serves the pictures that specimens name, as another site would, and gives their addresses. */
export function cardPictures(routes: Routes, address: string): (subject: PictureSubject) => string {
  routes.on("GET card-pictures/:subject", ({ parameters }) => {
    const draw = DRAWINGS[parameters.subject as PictureSubject] ?? (() => landscape(200));
    return new ServiceFile("image/svg+xml", draw().svg);
  });
  return (subject) => `${address}card-pictures/${subject}`;
}
