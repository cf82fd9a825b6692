/*
 * Decides frame by frame whether a face shows on the crown, whose it is and how far it has faded
 * in. A clock of unbroken darkness opens a window for showing, a person is chosen once per
 * showing, and the result goes to the shader through the shared uniforms. The face is held until
 * its fade-out reaches zero, and nobody else is chosen before that.
 */
import type { CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import type { LandmarkUniforms } from "@/renderer/rooms/city/kit/landmark-mesh";
import type { RoomFace, RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";

export type CrownFace = Readonly<{
  frame(frame: Pick<CityFeatureFrame, "dt" | "night" | "people" | "floor">): void;
  dispose(): void;
}>;

/** When the crown shows a face: how dark it must be, and seconds. */
export const CROWN_FACE = { night: 0.85, delay: 60, period: 240, showing: 45, fade: 4 } as const;

/** Deep in the night, the crown's lattice shows somebody of the call from time to time. */
export function crownFace(
  faces: Pick<RoomFaces, "show">,
  uniforms: Pick<LandmarkUniforms, "face" | "faceMix" | "faceCrop">,
): CrownFace {
  let nightTime = 0;
  let level = 0;
  let shown: Readonly<{ id: string; face: RoomFace }> | undefined;

  const release = () => {
    shown?.face.release();
    shown = undefined;
    uniforms.face.value = null;
  };

  return {
    frame({ dt, night, people, floor }) {
      // One frame below the threshold starts the delay over. In steady darkness the windows are 60
      // to 105 seconds, then 300 to 345.
      nightTime = night >= CROWN_FACE.night ? nightTime + dt : 0;
      const since = nightTime - CROWN_FACE.delay;
      const isWanted = since > 0 && people.length > 0 && since % CROWN_FACE.period < CROWN_FACE.showing;
      const chosen = isWanted && !shown ? choosePerson(people, floor) : undefined;
      if (chosen) {
        const face = faces.show(
          chosen,
          (texture) => {
            uniforms.face.value = texture;
          },
          { flipY: true },
        );
        shown = { id: chosen.id, face };
      }
      // With nobody shown, or once the shown person has left, this is undefined and the level
      // falls.
      const person = people.find(({ id }) => id === shown?.id);
      if (person) shown?.face.update(person);

      const change = dt / CROWN_FACE.fade;
      level = Math.min(1, Math.max(0, level + (isWanted && person ? change : -change)));
      // Eases both ends of the fade: a level of 0.25 gives about 0.16, 0.5 stays 0.5.
      uniforms.faceMix.value = level * level * (3 - 2 * level);
      const texture = uniforms.face.value;
      if (texture) {
        uniforms.faceCrop.value.set(texture.repeat.x, texture.repeat.y, texture.offset.x, texture.offset.y);
      }
      // The last condition keeps a face just chosen when dt is 0 and its level has not risen yet.
      if (level === 0 && shown && !(isWanted && person)) release();
    },
    dispose: release,
  };
}

/** Who holds the floor, else who has said most. */
function choosePerson(people: readonly RoomPerson[], floor: readonly string[]): RoomPerson | undefined {
  const speaker = people.find(({ id }) => id === floor[0]);
  if (speaker) return speaker;
  // On a tie the earlier person stays; with no people the result is undefined.
  return people.reduce<RoomPerson | undefined>(
    (most, person) => (most && most.talk.spokenMs >= person.talk.spokenMs ? most : person),
    undefined,
  );
}
