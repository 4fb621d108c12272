import { type DBSchema, openDB } from 'idb';

/*
 * Copies of photos outside the application, where the phone's gallery shows them: in a folder that the worker picked once, or,
 * in a browser that lets nobody pick one, among the downloads.
 */

interface Folder extends FileSystemDirectoryHandle {
  requestPermission(access: { mode: 'readwrite' }): Promise<PermissionState>;
}
type Picking = Window & { showDirectoryPicker?(options: object): Promise<Folder> };

export const picksFolder = () => 'showDirectoryPicker' in window;

interface Kept extends DBSchema {
  folders: { key: string; value: Folder };
}
/** The browser keeps a folder as such only in a database of this kind. */
const kept = () => openDB<Kept>('gallery', 1, { upgrade: (database) => database.createObjectStore('folders') });

const pickedFolder = async () => (await kept()).get('folders', 'photos');

export const folderName = async () => (await pickedFolder())?.name;

/** To be called in the tap's own turn. A worker who changes their mind keeps the folder that there was. */
export async function pickFolder() {
  try {
    const picked = await (window as Picking).showDirectoryPicker!({ mode: 'readwrite', startIn: 'pictures' });
    await (await kept()).put('folders', picked, 'photos');
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error;
  }
}

/** Copies a photo, given as a data URL, into a folder of that name; without a picked folder there are no copies. */
export async function copyPhoto(photo: string, within: string, name: string) {
  const bytes = Uint8Array.from(atob(photo.split(',')[1]!), (letter) => letter.charCodeAt(0));
  const file = new Blob([bytes], { type: 'image/jpeg' });
  if (!picksFolder()) return download(file, [within, name].filter(Boolean).join(' '));
  const picked = await pickedFolder();
  if ((await picked?.requestPermission({ mode: 'readwrite' })) !== 'granted') return;
  const folder = within ? await picked!.getDirectoryHandle(within, { create: true }) : picked!;
  const writing = await (await folder.getFileHandle(name, { create: true })).createWritable();
  await writing.write(file);
  await writing.close();
}

function download(file: Blob, name: string) {
  const address = URL.createObjectURL(file);
  Object.assign(document.createElement('a'), { href: address, download: name }).click();
  // The browser reads the file after the tap.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}
