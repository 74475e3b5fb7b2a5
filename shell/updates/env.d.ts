/** Settings of a build, given in its environment. */
interface ImportMetaEnv {
  /** Where Android packages are offered; without it the game looks for none. */
  readonly VITE_UPDATE_SERVER?: string;
  readonly VITE_UPDATE_CHANNEL?: string;
}
