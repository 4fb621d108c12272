const START = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
/** By how many bits each of the four rounds turns, in turn. */
const TURNS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
];

/** The MD5 digest of a text in hexadecimal letters: a short mark of it, and no secret. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text);
  // Blocks of 64 bytes: the text, a bit that ends it, and at the end its length.
  const block = new DataView(new ArrayBuffer((Math.floor((bytes.length + 8) / 64) + 1) * 64));
  for (const [at, byte] of [...bytes, 0x80].entries()) block.setUint8(at, byte);
  block.setUint32(block.byteLength - 8, bytes.length * 8, true);

  let state = START;
  for (let at = 0; at < block.byteLength; at += 64) {
    let [a, b, c, d] = state as [number, number, number, number];
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      const mixed = [(b & c) | (~b & d), (b & d) | (c & ~d), b ^ c ^ d, c ^ (b | ~d)][round]!;
      const word = [step, 5 * step + 1, 3 * step + 5, 7 * step][round]! % 16;
      const sum =
        (a + mixed + Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32) + block.getUint32(at + 4 * word, true)) | 0;
      const by = TURNS[round]![step % 4]!;
      [a, b, c, d] = [d, (b + ((sum << by) | (sum >>> (32 - by)))) | 0, b, c];
    }
    state = [a, b, c, d].map((part, index) => (part + state[index]!) | 0);
  }
  const digest = new DataView(new ArrayBuffer(16));
  for (const [index, part] of state.entries()) digest.setInt32(4 * index, part, true);
  return Array.from({ length: 16 }, (_, at) => digest.getUint8(at).toString(16).padStart(2, '0')).join('');
}
