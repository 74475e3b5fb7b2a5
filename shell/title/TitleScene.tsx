import type { ReactNode } from 'react';
import { Sky } from './Sky';
import './title.css';

interface TitleSceneProps {
  /** The content below the game's name, within a thumb's reach. */
  readonly children?: ReactNode;
  /** Gives the space to the children: the name is shown small above them. */
  readonly page?: boolean;
}

/** The title screen: the game's name in the sky above a planet's edge, in the rings of the ship's dial. */
export function TitleScene({ children, page = false }: TitleSceneProps) {
  return (
    <main className={page ? 'title-scene title-scene--page' : 'title-scene'}>
      <Sky tone="faint" />
      <Dial />
      <div className="title-limb" />
      <h1 className="title-name">
        <span>Kestrune</span> <span>Davizuzor</span>
      </h1>
      {page ? children : children && <div className="title-buttons">{children}</div>}
    </main>
  );
}

function Dial() {
  return (
    <svg className="title-dial" viewBox="-200 -200 400 400" aria-hidden="true">
      <g className="title-ring">
        <circle r="196" />
        <circle r="191" strokeWidth="6" pathLength="360" strokeDasharray=".35 2.65" />
        <circle r="187" strokeWidth="14" pathLength="360" strokeDasharray=".4 29.6" />
      </g>
      <g className="title-ring title-ring--back">
        <circle r="150" />
        <circle r="146" strokeWidth="5" pathLength="360" strokeDasharray=".5 7" />
        <circle className="title-moon" cx="150" r="7" />
        <circle className="title-light" cx="150" r="3.5" />
        <path d="M-150 0h-22" />
      </g>
      <g className="title-ring">
        <ellipse rx="112" ry="104" />
        <circle className="title-moon" cx="-112" r="9" />
        <circle className="title-ember" cx="-109" cy="-2" r="5" />
      </g>
      <g className="title-hub">
        <circle r="64" />
        <path d="M0-200v-8M0 200v8M-200 0h-8M200 0h8" />
      </g>
    </svg>
  );
}
