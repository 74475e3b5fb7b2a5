import { nativeBridge } from './native';

/** Named secrets such as the sign-in token. They are never written to the game's files. */
export interface Credentials {
  read(name: string): Promise<string | null>;
  write(name: string, text: string): Promise<void>;
  remove(name: string): Promise<void>;
}

/** The system's protected store; a plain browser has none, so there a secret lives as long as the page. */
export function openCredentials(): Credentials {
  return nativeBridge()?.credentials ?? memoryCredentials();
}

export function memoryCredentials(): Credentials {
  const texts = new Map<string, string>();
  return {
    read: async (name) => texts.get(name) ?? null,
    write: async (name, text) => {
      texts.set(name, text);
    },
    remove: async (name) => {
      texts.delete(name);
    },
  };
}
