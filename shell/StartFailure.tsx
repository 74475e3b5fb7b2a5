import { TitleScene } from './title/TitleScene';

/** Stands in place of the splash when the engine or the interface does not come up. */
export function StartFailure() {
  return (
    <TitleScene>
      <p role="alert">The game could not start.</p>
      <button type="button" className="btn btn--primary" onClick={() => location.reload()}>
        Reload
      </button>
    </TitleScene>
  );
}
