import { TitleScene } from './title/TitleScene';

/** Stands in place of the game when it does not come up, or breaks as a whole. */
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
