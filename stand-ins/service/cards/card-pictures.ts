/*
 * Answers requests for a subject with an SVG drawing, and hands back a function that makes the
 * address for a subject. The drawings are inner markup only; draw puts the svg element around
 * them. Later shapes paint over earlier ones, so backgrounds have to come first. Repeated parts
 * are mapped over their x positions: the facade window at 86 is 30 wide, and its sill runs from 83
 * to 119, three units further on both sides. The record's type demands shapes for every subject
 * but the landscape, so a new subject without them fails the type check.
 */
import { landscape } from "@/stand-ins/service/chat/pictures";
import { type Routes, refuse, ServiceFile } from "@/stand-ins/service/routes";
import { PICTURE_SUBJECTS, type PictureSubject } from "./specimens/specimen";

/** Shapes in a box of 360 by 240. */
const SHAPES: Readonly<Record<Exclude<PictureSubject, "landscape">, string>> = {
  bedroom: `<path fill="#e9dccb" d="M0 0h360v240H0z"/><path fill="#b98e66" d="M0 186h360v54H0z"/>
  <path fill="#a9cfe0" d="M216 28h104v88H216z"/><path fill="none" stroke="#fff" stroke-width="6" d="M216 28h104v88H216zM268 28v88"/>
  <rect x="30" y="84" width="166" height="84" rx="10" fill="#7c5a45"/><rect x="38" y="128" width="186" height="66" rx="12" fill="#fbf8f2"/>
  <rect x="50" y="112" width="60" height="30" rx="10" fill="#fff"/><rect x="118" y="112" width="60" height="30" rx="10" fill="#fff"/>
  <path fill="#5d8a87" d="M38 160h186v34q0 6-8 6H46q-8 0-8-6z"/><path fill="#8b684e" d="M246 152h48v46h-48z"/>
  <path fill="#f5c65a" d="m256 116 6-22h16l6 22z"/><path stroke="#6d5140" stroke-width="4" d="M270 116v36"/>`,
  facade: `<path fill="#a8d2ea" d="M0 0h360v240H0z"/><path fill="#8a9a7b" d="M0 208h360v32H0z"/>
  <path fill="#f0b583" d="M66 44h228v166H66z"/><path fill="#a34f3c" d="m54 46 24-24h204l24 24z"/>
  <path fill="#6e4a3a" d="M160 156h40v54h-40z"/><path fill="#fff4de" d="M150 148h60v8h-60z"/>
  ${[86, 138, 190, 242].map((x) => `<path fill="#35586b" d="M${x} 64h30v34h-30zM${x} 112h30v26h-30z"/><path fill="#fff4de" d="M${x - 3} 98h36v5h-36z"/>`).join("")}`,
  pool: `<path fill="#bfe3f2" d="M0 0h360v240H0z"/><path fill="#eadbc0" d="M0 104h360v136H0z"/>
  <path fill="#33a7c4" d="M64 128h232l44 86H20z"/><path fill="none" stroke="#c9f0f7" stroke-width="4" stroke-linecap="round" d="M88 156h46m40 0h70M70 184h70m50 0h84"/>
  <path fill="#e4654f" d="m38 66 40-24 40 24z"/><path stroke="#fff" stroke-width="4" d="M78 46v66"/><path fill="#fff" d="M96 104h54l-6 10H90z"/>
  <path stroke="#8a5a3a" stroke-width="8" d="M300 112q2-44-8-66"/><path fill="none" stroke="#3e8a55" stroke-width="9" stroke-linecap="round" d="M292 46q-30-16-46 8m46-8q30-16 48 10m-48-10q-10-26-34-24m34 24q12-24 34-20"/>`,
  "dining-room": `<path fill="#3d2f3a" d="M0 0h360v240H0z"/><path fill="#5d4146" d="M0 176h360v64H0z"/>
  ${[80, 180, 280].map((x) => `<path stroke="#d8b07c" stroke-width="2" d="M${x} 0v34"/><path fill="#f5c65a" d="m${x - 20} 56 10-22h20l10 22z"/><path fill="#f5c65a" opacity=".14" d="m${x - 20} 56-24 100h88l-24-100z"/>`).join("")}
  ${[76, 180, 284].map((x) => `<ellipse cx="${x}" cy="154" rx="42" ry="11" fill="#fbf3e6"/><path stroke="#b98e66" stroke-width="6" d="M${x} 164v40"/><path fill="#c9524a" d="M${x - 4} 132h8v18h-8z"/>`).join("")}`,
  dish: `<path fill="#c08a5b" d="M0 0h360v240H0z"/><path stroke="#ae7b4f" stroke-width="3" d="M0 60h360M0 120h360M0 180h360"/>
  <circle cx="180" cy="120" r="96" fill="#fffdf8"/><circle cx="180" cy="120" r="70" fill="#f1ece2"/>
  <path fill="#e8a54b" d="M128 124q8-48 62-44 46 4 44 42-4 40-54 40-50 0-52-38z"/><path fill="#c9524a" d="M164 98a14 14 0 1 1-.1 0m42 20a13 13 0 1 1-.1 0"/>
  <path fill="#4f8f54" d="M142 128q20-16 34 4-20 14-34-4m48-38q16-14 32 0-14 16-32 0"/>
  <path stroke="#dfe3e6" stroke-width="7" stroke-linecap="round" d="M48 60v120M312 60v120"/>`,
  chair: `<path fill="#eef0ec" d="M0 0h360v240H0z"/><path fill="#d9ddd5" d="M0 192h360v48H0z"/>
  <path stroke="#9a6a43" stroke-width="9" stroke-linecap="round" d="m138 160-14 58m98-58 14 58m-82-58-4 46m56-46 4 46"/>
  <path fill="#d97b4f" d="M130 40q50-18 100 0l-8 84h-84z"/><rect x="116" y="120" width="128" height="44" rx="16" fill="#c46a40"/>`,
  headphones: `<path fill="#dcd6f3" d="M0 0h360v240H0z"/><path fill="none" stroke="#2f2b45" stroke-width="16" d="M108 148V122a72 72 0 0 1 144 0v26"/>
  <rect x="88" y="128" width="42" height="76" rx="20" fill="#453f68"/><rect x="230" y="128" width="42" height="76" rx="20" fill="#453f68"/>
  <rect x="122" y="134" width="16" height="64" rx="8" fill="#8f7fe0"/><rect x="222" y="134" width="16" height="64" rx="8" fill="#8f7fe0"/>`,
  backpack: `<path fill="#f3e6c8" d="M0 0h360v240H0z"/><path fill="none" stroke="#35584a" stroke-width="10" d="M156 46q0-24 24-24t24 24"/>
  <path fill="#4b7f69" d="M116 92q0-52 64-52t64 52v122H116z"/><rect x="134" y="138" width="92" height="66" rx="12" fill="#3d6c58"/>
  <path stroke="#f0c35e" stroke-width="5" stroke-linecap="round" d="M146 158h68M138 92h84"/>`,
};

/** Serves the pictures that specimens name, as another site would, and gives their addresses. */
export function addCardPictures(routes: Routes, address: string): (subject: PictureSubject) => string {
  // The path here and the one in the returned function have to change together, or cards would
  // point at pictures that aren't served.
  routes.on("GET card-pictures/:subject", ({ parameters }) => {
    // Looking the parameter up in the list turns free text into a known subject. Anything else
    // ends in a 404, so draw can't be asked for a key that has no shapes and write “undefined”
    // into the picture.
    const subject = PICTURE_SUBJECTS.find((each) => each === parameters.subject) ?? refuse(404, "no_picture");
    // The landscape is drawn by the chat's own picture code and has no entry in the shapes.
    // Testing for it first also narrows the type to what draw accepts.
    return new ServiceFile("image/svg+xml", subject === "landscape" ? landscape(20).svg : draw(subject));
  });
  // Joined without a slash between, so the address must end in one. For “pool” the result is the
  // address followed by card-pictures/pool.
  return (subject) => `${address}card-pictures/${subject}`;
}

function draw(subject: keyof typeof SHAPES): string {
  // The view box keeps the shapes' own units while the picture is twice that size: the chair's
  // seat of 128 by 44 units comes out as 256 by 88 pixels. The namespace is needed because the SVG
  // is served as a file of its own, and browsers don't draw one without it.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="720" height="480" viewBox="0 0 360 240">${SHAPES[subject]}</svg>`;
}
