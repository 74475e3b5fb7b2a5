import { browserFiles, openFiles, type TextFiles } from './files';

/**
 * Writes, replaces, lists and deletes files and returns what it saw. Every implementation must give the same
 * result.
 */
export async function exerciseFiles(files: TextFiles = openFiles()) {
  const missing = [await files.read('saves/a.json'), await files.list('saves')];
  await Promise.all([files.write('saves/a.json', 'old'), files.write('saves/a.json', 'new')]);
  await files.write('saves/b.json', 'é 🔒');
  await files.write('saves/deep/c.json', 'c');
  await files.write('saves2/d.json', 'd');
  const texts = [await files.read('saves/a.json'), await files.read('saves/b.json')];
  const names = await files.list('saves');
  await files.delete('saves/a.json');
  await files.delete('saves/never.json');
  return { missing, texts, names, left: await files.list('saves') };
}

export const EXPECTED_FILES: Awaited<ReturnType<typeof exerciseFiles>> = {
  missing: [null, []],
  texts: ['new', 'é 🔒'],
  names: ['a.json', 'b.json'],
  left: ['b.json'],
};

/** Reads a file after the browser has closed the database without notice. */
export async function readAfterClosing(): Promise<string | null> {
  const open = indexedDB.open.bind(indexedDB);
  const opened: IDBOpenDBRequest[] = [];
  indexedDB.open = (...args) => {
    const request = open(...args);
    opened.push(request);
    return request;
  };
  const files = browserFiles();
  await files.write('saves/kept.json', 'kept');
  for (const { result } of opened) result.close();
  return files.read('saves/kept.json');
}
