import type { RecipeView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';
import { bagIconFor } from '../../kit/itemIcons';
import { Coins } from '../../kit/money';
import { own } from '../../kit/own';
import { type Count, CountButtons, Offer } from '../../kit/pieces';
import { qualityClass } from '../../kit/quality';
import { buildItemView, type ItemCatalog, useTooltip } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';
import { craftsPossible } from './recipes';

export interface RecipeRowProps {
  readonly recipe: RecipeView;
  readonly itemCatalog: ItemCatalog;
  /** Beyond the crafter's skill. */
  readonly locked: boolean;
  readonly crafterDown: boolean;
  /** An action is in progress. */
  readonly loading: boolean;
  /** Without a count it is made once. */
  readonly onCraft: (recipeId: string, count?: Exclude<Count, 1>) => void;
}

export function RecipeRow({ recipe, itemCatalog, locked, crafterDown, loading, onCraft }: RecipeRowProps) {
  const { id, name, minSkillLevel, inputs, output, rewards, matsOk } = recipe;
  const { over, tooltip } = useTooltip();
  const made = own(itemCatalog, output?.itemId);
  const nameOf = (itemId: string) => own(itemCatalog, itemId)?.name || titleCaseId(itemId);
  const showOutput = output ? over(() => ({ item: buildItemView(output.itemId, itemCatalog) })) : {};

  const most = craftsPossible(recipe);
  const reason =
    (crafterDown && 'Crafter is down') ||
    (locked && `Requires skill ${minSkillLevel}`) ||
    (!matsOk && 'Missing materials') ||
    undefined;
  const hint = (count: Count) => {
    if (reason) return reason;
    if (count === 1) return `Craft ${name}`;
    if (count === 'all') return `Craft as many as the materials allow (${most})`;
    return most >= count ? `Craft ${count}× ${name}` : `Craft ${most}× ${name} (all the materials allow)`;
  };
  return (
    <Offer
      icon={output && <GameIcon name={bagIconFor({}, made)} quality={made?.quality} />}
      name={
        <span {...showOutput}>
          <span className="row-name">{name}</span>{' '}
          <span className="row-note">
            →{' '}
            {output ? (
              <span className={qualityClass(made?.quality)}>
                {output.qty}× {nameOf(output.itemId)}
              </span>
            ) : (
              <RecipeRewardsText rewards={rewards} />
            )}
          </span>
        </span>
      }
      end={
        locked ? (
          <span className="badge badge--bad">needs skill {minSkillLevel}</span>
        ) : (
          minSkillLevel > 0 && <span className="row-note">skill {minSkillLevel}+</span>
        )
      }
      faded={!matsOk}
      data-locked={locked || undefined}
      buttons={
        <CountButtons
          most={matsOk ? most : 0}
          disabled={reason !== undefined || loading}
          hint={hint}
          onPick={(count) => (count === 1 ? onCraft(id) : onCraft(id, count))}
        >
          Craft
        </CountButtons>
      }
    >
      <div className="chips">
        {inputs.map(({ itemId, qty, have }) => (
          <span
            key={itemId}
            className={have >= qty ? 'chip chip--buff' : 'chip chip--debuff'}
            {...over(() => ({
              item: buildItemView(itemId, itemCatalog, { note: `Have: ${have} / Need: ${qty}` }),
            }))}
          >
            {qty}× {nameOf(itemId)} ({have})
          </span>
        ))}
      </div>
      {tooltip}
    </Offer>
  );
}

/** The rewards of a recipe that makes no item: money and reputation. */
export function RecipeRewardsText({ rewards }: { readonly rewards: RecipeView['rewards'] }) {
  const regard = (rewards?.reputation ?? []).flatMap(({ factionId, amount }) =>
    factionId && amount ? [`${amount > 0 ? '+' : ''}${amount} ${titleCaseId(factionId)} rep`] : [],
  );
  const coin = rewards?.currency;
  return (
    <>
      {Boolean(coin) && <Coins copper={coin} />}
      {Boolean(coin) && regard.length > 0 && ', '}
      {regard.join(', ')}
    </>
  );
}
