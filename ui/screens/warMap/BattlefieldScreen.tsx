import { useState } from 'react';
import type { BattlefieldView } from '../../../Engine/host/api';
import { BackButton, CombatModeSwitch, Panel } from '../../kit/pieces';
import { type BattlefieldScreenProps, NoTravelNotice } from '../zones';
import { BattlefieldList } from './BattlefieldList';
import { Icon } from './Icon';
import { RunningField } from './RunningField';
import { TitleTips } from './TitleTips';
import { isSpace } from './view';
import { typeBlurb, typeTag } from './words';
import './warMap.css';

/** The war map: one battlefield, or the list of them while none is open. */
export function BattlefieldScreen(props: BattlefieldScreenProps) {
  const { data, loading, onOpenBattlefield, onBack } = props;
  const [showTheaters, setShowTheaters] = useState(false);
  if (!data) return <p className="empty">{loading ? 'Surveying the front…' : 'No battlefield reports.'}</p>;

  const view = showTheaters ? null : data.current;
  if (!view) {
    const open = (id: string) => {
      setShowTheaters(false);
      onOpenBattlefield(id);
    };
    return (
      <Panel title="Theaters of War" domain="combat">
        <BattlefieldList battlefields={data.battlefields} onOpenBattlefield={open} />
      </Panel>
    );
  }

  const title = (
    <>
      {isSpace(view) && <Icon name="planet" size={16} />}
      {view.def.name}
    </>
  );
  const back = (
    <BackButton onClick={onBack ?? (() => setShowTheaters(true))}>{onBack ? 'Zones' : 'Theaters'}</BackButton>
  );
  return (
    // With another field, the key resets the selection, the zoom and the flashes.
    <TitleTips key={view.def.id} className="war calm">
      <Panel title={title} domain="combat" back={back}>
        <FieldHeader {...props} view={view} />
        {(!view.initialized || props.currentZone !== view.def.zoneId) && (
          <NoTravelNotice inCombat={props.inCombat} />
        )}
        {view.initialized ? (
          <RunningField
            view={view}
            atField={props.currentZone === view.def.zoneId}
            fleetData={props.fleetData}
            partyInstances={props.partyInstances}
            rosterData={props.rosterData}
            inventory={props.inventory}
            itemCatalog={props.itemCatalog}
            onBfAction={props.onBfAction}
          />
        ) : (
          <Unreached {...props} view={view} />
        )}
      </Panel>
    </TitleTips>
  );
}

interface OpenFieldProps extends BattlefieldScreenProps {
  readonly view: BattlefieldView;
}

function FieldHeader(props: OpenFieldProps) {
  const { view, currentZone, inCombat, combatMode, turtle, loading, onSetCombatMode, onSelectZone } = props;
  const { def } = view;
  const tag = typeTag(def);
  return (
    <div className="war-header" data-press="final-here">
      {tag && <span className="badge">{tag}</span>}
      {view.initialized && view.cleared && (
        <span className="badge badge--good">CLEARED — permanently safe</span>
      )}
      {view.initialized && currentZone !== def.zoneId && (
        <button
          type="button"
          className="btn btn--sm"
          disabled={inCombat}
          onClick={() => onSelectZone(def.zoneId)}
        >
          Travel here
        </button>
      )}
      {!isSpace(view) && def.manualCombat && onSetCombatMode && (
        <CombatModeSwitch mode={combatMode} turtle={turtle} disabled={loading} onPick={onSetCombatMode} />
      )}
    </div>
  );
}

function Unreached({ view: { def }, inCombat, onSelectZone }: OpenFieldProps) {
  return (
    <div className="war-unreached">
      <p>{def.lore}</p>
      <p className="war-hint">{typeBlurb(def)}</p>
      <button
        type="button"
        className="btn btn--primary"
        data-press="final-here"
        disabled={inCombat}
        onClick={() => onSelectZone(def.zoneId)}
      >
        Mount the expedition (travel)
      </button>
    </div>
  );
}
