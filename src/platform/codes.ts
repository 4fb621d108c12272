export interface Code {
  text: string;
  /** "QRCode", "Code128" and the like. */
  format: string;
}

/** How long the phone does something else between two looks, in milliseconds. */
const PAUSE = 120;

/** Looks at a live picture until there is a code in it, or until the signal ends the search. */
export async function readCode(video: HTMLVideoElement, ended: AbortSignal): Promise<Code | undefined> {
  const [{ prepareZXingModule, readBarcodes }, { default: reader }] = await Promise.all([
    import('zxing-wasm/reader'),
    import('zxing-wasm/reader/zxing_reader.wasm?url'),
  ]);
  prepareZXingModule({ overrides: { locateFile: () => reader } });
  while (!ended.aborted) {
    const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
    const context = canvas.getContext('2d', { willReadFrequently: true })!;
    context.drawImage(video, 0, 0);
    const [found] = await readBarcodes(context.getImageData(0, 0, canvas.width, canvas.height), {
      maxNumberOfSymbols: 1,
    });
    if (found) return { text: found.text, format: found.format };
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
}
