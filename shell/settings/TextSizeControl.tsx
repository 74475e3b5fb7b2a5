import { Segmented } from '../../ui/kit/pieces';
import { TEXT_SCALES, type TextScale } from './textScale';

export interface TextSizeControlProps {
  readonly value: TextScale;
  readonly onChange: (value: TextScale) => void;
}

export function TextSizeControl({ value, onChange }: TextSizeControlProps) {
  return (
    <section className="section">
      <h3 className="section-head">Text size</h3>
      <Segmented label="Text size" options={TEXT_SCALES} value={value} onPick={onChange} />
      <p className="row-note text-size-note">
        Scales the main panel and combat log — handy on phones. Menus and the app frame stay put.
      </p>
    </section>
  );
}
