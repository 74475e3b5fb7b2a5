import { TitleScene } from './title/TitleScene';

/** Holds the place of the game's screens: the title, with nothing to press yet. */
export default function AppShell() {
  return <TitleScene />;
}
