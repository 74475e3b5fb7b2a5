import { TitleScene } from './title/TitleScene';

/** Shown instead of the game when it fails to start, crashes as a whole, or goes on in another tab. */
export function Failure({ message }: { readonly message: string }) {
  return (
    <TitleScene>
      <p role="alert">{message}</p>
      <button type="button" className="btn btn--primary" onClick={() => location.reload()}>
        Reload
      </button>
    </TitleScene>
  );
}
