import { useState } from 'react';
import { Icon } from '../Icon';
import { ordersFor, visibleTile } from '../view';
import { BuilderChoice, Costs, type WorksMenuProps } from './construction';

export function UpgradeMenu({ view, tileKey, have, builders, onBfAction }: WorksMenuProps) {
  const [builderId, setBuilderId] = useState('');
  const tile = visibleTile(view, tileKey);
  if (!tile?.building || tile.building.maxTier <= 1) return null;

  const { tier, maxTier, upgradeCost, recruits, recruitLevel, nextRecruitLevel } = tile.building;
  const queued = ordersFor(view, tileKey).length;
  const committed = tier + (tile.underConstruction?.toTier ? 1 : 0) + queued;
  const full = committed >= maxTier;
  const builder = builders.find(({ instanceId }) => instanceId === builderId);
  // Many tiers bring only one of the two, and some neither.
  const forRecruits = [
    (nextRecruitLevel ?? 0) > recruitLevel && `recruits → Lv ${nextRecruitLevel}`,
    recruits.some(({ minTier }) => minTier === tier + 1) && `unlocks Tier ${tier + 1} classes`,
  ].filter(Boolean);
  const order = () => {
    onBfAction('bfQueueUpgrade', view.def.id, tileKey, builderId);
    // The next tier is an order of its own, and not for the next tap.
    setBuilderId('');
  };
  return (
    <section className="section war-menu">
      <h4 className="section-head">
        Upgrade — Tier {tier}/{maxTier}
        {committed > tier && ` (→ T${committed} committed)`}
      </h4>
      {tier >= maxTier ? (
        <p className="war-hint">Fully upgraded — the finest materials, the sharpest recruits.</p>
      ) : (
        <>
          <div className="chips">
            <Costs costs={upgradeCost ?? []} have={have} />
            <span className="row-note">paid at start of each tier-up</span>
          </div>
          {recruits.length > 0 && forRecruits.length > 0 && (
            <p className="row-note">
              <Icon name="banner" /> {forRecruits.join(', ')}
            </p>
          )}
          <p className="row-note">▲ +output / tougher walls</p>
          <BuilderChoice builders={builders} builder={builder} onPick={setBuilderId} />
          <button
            type="button"
            className="btn"
            data-press="final"
            disabled={!builder || full || queued > 0}
            onClick={order}
          >
            {full ? `Max committed (T${maxTier})` : `Queue upgrade → Tier ${committed + 1}`}
          </button>
        </>
      )}
    </section>
  );
}
