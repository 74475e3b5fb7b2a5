import { useState } from 'react';
import { SoundKit } from '../../audio/soundKit';
import { getMusicVolume, getSfxVolume, setMusicVolume, setSfxVolume } from '../../audio/volumes';
import { SettingRow, Slider } from './SettingRow';

export function percentLabel(fraction: number): string {
  return `${Math.round(fraction * 100)}%`;
}

export function AudioSettings() {
  const [music, setMusic] = useState(getMusicVolume);
  const [effects, setEffects] = useState(getSfxVolume);
  return (
    <section className="section">
      <h3 className="section-head">Audio</h3>
      <SettingRow
        name="Music"
        note={
          music > 0
            ? 'The title theme, the music of a run and that of the arcade games.'
            : 'Off: the splash and the menu play in silence.'
        }
      >
        <Slider
          label="Music volume"
          min={0}
          max={100}
          step={5}
          value={Math.round(music * 100)}
          onMove={(percent) => {
            setMusicVolume(percent / 100);
            setMusic(getMusicVolume());
          }}
        />
        <output>{percentLabel(music)}</output>
      </SettingRow>
      <SettingRow
        name="Sound Effects"
        note={
          effects > 0
            ? 'Arcade games, combat and space battles. M inside a minigame still silences it.'
            : 'Off: nothing but the music. M inside a minigame turns effects back on.'
        }
      >
        <Slider
          label="Sound effects volume"
          min={0}
          max={100}
          step={5}
          value={Math.round(effects * 100)}
          onMove={(percent) => {
            setSfxVolume(percent / 100);
            setEffects(getSfxVolume());
          }}
          onSettle={() => {
            if (getSfxVolume() > 0) SoundKit.menuPick();
          }}
        />
        <output>{percentLabel(effects)}</output>
      </SettingRow>
    </section>
  );
}
