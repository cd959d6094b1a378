/*
 * Keeps the app's files in memory, in a map from file URI to content that starts empty on each
 * page load. The Filesystem methods turn a path and directory into such a URI first, while the
 * viewer looks up its path as given. Deleting by hand also changes what a later write may do.
 */
import { type Options, PluginError, type Plugins } from './bridge.ts';
import { showPage } from './other-apps.ts';
import { state } from './state.ts';

const folder = (directory = 'CACHE') => `file:///data/${directory.toLowerCase()}/`;
const contents = new Map<string, string>();
/**
 * Documents that the member has deleted by hand. Android no longer shows them, but refuses a new file of the
 * same name.
 */
const refused = new Set<string>();
const types: Record<string, string> = {
  ics: 'text/plain',
  jpg: 'image/jpeg',
  pdf: 'application/pdf',
  png: 'image/png',
};

const uriOf = ({ path, directory }: Options): string =>
  path.startsWith('file:') ? path : folder(directory) + encodeURIComponent(path);

function read(uri: string): string {
  const data = contents.get(uri);
  if (data === undefined) throw new PluginError('File does not exist.', 'OS-PLUG-FILE-0008');
  return data;
}

export function deleteByHand(path: string): void {
  const uri = uriOf({ path, directory: 'DOCUMENTS' });
  contents.delete(uri);
  if (state.platform === 'android') refused.add(uri);
}

/** The app's folder of files, and the viewer of those. */
export const files: Plugins = {
  Filesystem: {
    writeFile: (options: Options) => {
      const uri = uriOf(options);
      if (refused.has(uri)) {
        throw new PluginError("'writeFile' failed with: EEXIST (File exists)", 'OS-PLUG-FILE-0013');
      }
      contents.set(uri, options.data);
      return { uri };
    },
    deleteFile: (options: Options) => {
      // Called only for its error when the file is missing. The name isn't added to `refused`, so
      // the app can write it again.
      read(uriOf(options));
      contents.delete(uriOf(options));
    },
    getUri: (options: Options) => ({ uri: uriOf(options) }),
    stat: (options: Options) => ({ type: 'file', size: read(uriOf(options)).length }),
    readdir: ({ directory }: Options) => ({
      files: [...contents.keys()]
        .filter((uri) => uri.startsWith(folder(directory)))
        .map((uri) => ({
          type: 'file',
          name: decodeURIComponent(uri.slice(folder(directory).length)),
          uri,
        })),
    }),
  },
  FileViewer: {
    openDocumentFromLocalPath: ({ path }: Options) => {
      // The ending is matched in lower case only: "x.PDF" gets the general type.
      const type = types[path.split('.').pop()] ?? 'application/octet-stream';
      // The content must be Base64. `atob` gives one character for each byte.
      const bytes = Uint8Array.from(atob(read(path)), (letter) => letter.charCodeAt(0));
      showPage(URL.createObjectURL(new Blob([bytes], { type })));
    },
  },
};
