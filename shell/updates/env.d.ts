/** Values that the build puts in. */
interface ImportMetaEnv {
  /** The version in package.json. */
  readonly APP_VERSION: string;
  /** Where Android packages are offered, from the environment; without it the game looks for none. */
  readonly VITE_UPDATE_SERVER?: string;
  readonly VITE_UPDATE_CHANNEL?: string;
}
