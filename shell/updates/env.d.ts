/** Build settings from environment variables. */
interface ImportMetaEnv {
  /** Where Android packages are offered; without it the game looks for none. */
  readonly VITE_UPDATE_SERVER?: string;
  readonly VITE_UPDATE_CHANNEL?: string;
}
