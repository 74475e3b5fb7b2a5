// Tooltips in a real page, for what only a browser knows: where a box ends up, and what a finger does.
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import '../../../assets/style.css';
import { useClampedPosition, useTooltip } from './index';

function Box({ x, y }: { readonly x: number; readonly y: number }) {
  const { ref, left, top } = useClampedPosition(x, y);
  return <div ref={ref} className="box" style={{ position: 'fixed', left, top, width: 200, height: 120 }} />;
}

/** The position of a 200 by 120 box, in the window's pixels, when the text around it has this size. */
export function placeBoxes() {
  const stage = document.body.appendChild(document.createElement('div'));
  const root = createRoot(stage);
  const place = (x: number, y: number, zoom: number) => {
    stage.style.zoom = String(zoom);
    flushSync(() => root.render(<Box x={x} y={y} />));
    const box = stage.querySelector('.box')?.getBoundingClientRect() ?? new DOMRect();
    return [box.left, box.top].map(Math.round);
  };
  const beside = (bar: string, x: number, y: number) => {
    document.documentElement.style.setProperty(bar, '40px');
    const at = place(x, y, 1);
    document.documentElement.style.removeProperty(bar);
    return at;
  };
  return {
    besideBars: [beside('--safe-left', 0, 50), beside('--safe-bottom', 100, innerHeight)],
    inside: place(100, 50, 1),
    atTheEdge: place(innerWidth - 24, innerHeight - 68, 1),
    outside: place(-500, -500, 1),
    enlarged: place(100, 50, 1.3),
  };
}

function Rows() {
  const { over, tooltip } = useTooltip();
  return (
    <>
      <button
        type="button"
        style={{ display: 'block', width: 300, height: 100 }}
        onClick={() => document.body.append('pressed ')}
        {...over(() => ({ entry: { name: 'Tip' } }))}
      >
        Row
      </button>
      {tooltip}
    </>
  );
}

export function showRows() {
  createRoot(document.body.appendChild(document.createElement('div'))).render(<Rows />);
}
