import { nativeBridge } from './native';

/** Secrets such as the sign-in token, each a text under a name. They never go into a file of the game. */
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
