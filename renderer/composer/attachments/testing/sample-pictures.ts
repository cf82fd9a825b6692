/** A picture that is red in its left half and see-through in its right, as a data address. */
export function testPictureUrl(width: number, height: number, type = "image/png"): string {
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  const context = canvas.getContext("2d");
  if (!context) throw new Error("No 2D canvas context");
  context.fillStyle = "red";
  context.fillRect(0, 0, width / 2, height);
  return canvas.toDataURL(type);
}

export function fileAt(dataUrl: string, name: string): File {
  const [, type, payload = ""] = dataUrl.split(/^data:|;base64,/);
  return new File([Uint8Array.from(atob(payload), (byte) => byte.charCodeAt(0))], name, { type });
}

/** Its size, and the colour of its last pixel. */
export async function lookAt(picture: Blob) {
  const bitmap = await createImageBitmap(picture);
  const { width, height } = bitmap;
  const context = new OffscreenCanvas(1, 1).getContext("2d");
  context?.drawImage(bitmap, 1 - width, 1 - height);
  return { width, height, corner: [...(context?.getImageData(0, 0, 1, 1).data ?? [])] };
}
