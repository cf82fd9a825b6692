import { type IUniform, Matrix3, type Texture, VideoTexture } from "three";

/** What a shader of a room's own reads a face from, with `faceAt` of `FACE_GLSL`. */
type FaceUniforms = ReturnType<typeof faceUniforms>;

export const faceUniforms = () => ({
  face: { value: null } as IUniform<Texture | null>,
  faceMatrix: { value: new Matrix3() },
  isCamera: { value: false },
});

/** To be called for each frame: a video's crop changes with the video. */
export function followFace({ face, faceMatrix, isCamera }: FaceUniforms): void {
  const texture = face.value;
  if (!texture) return;
  if (texture.matrixAutoUpdate) texture.updateMatrix();
  faceMatrix.value.copy(texture.matrix);
  isCamera.value = texture instanceof VideoTexture;
}

export const FACE_GLSL = /* glsl */ `
uniform sampler2D face;
uniform mat3 faceMatrix;
uniform bool isCamera;
/** The middle of the face is at 0, its edges at -1 and 1. */
vec3 faceAt(vec2 p) {
  vec4 picture = texture2D(face, (faceMatrix * vec3(p * 0.5 + 0.5, 1.0)).xy);
  // The card brings every other picture into linear light by itself.
  return isCamera ? sRGBTransferEOTF(picture).rgb : picture.rgb;
}
`;
