using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Spells.Effects.Statuses;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud;

/// <summary>A card or a summons at the level at which it is played in this match, which need not be the one that this player owns.</summary>
public readonly record struct MatchCard(SpellId SpellId)
{
    public SpellDefinition Spell => GameEngine.Module<IDatabasesModule>().Spells[SpellId];

    public CardDefinition Definition => GameEngine.Module<ICardModule>()[SpellId.Card()];

    /// <summary>Whether it goes on only while the other side does not know of it. A trick or a curse that has struck is no secret.</summary>
    public bool IsSecret => IsTrap
        || Spell.SpellEffects.OfType<ApplyStatusEffectData>().Any(static effect =>
            GameEngine.Module<IDatabasesModule>().Status[effect.StatusId].StatusData.ShowForLocalPlayerOnly);

    private bool IsTrap => Spell.PowerCategory.HasFlag(EPowerCategory.TRAP);

    /// <summary>What it does when this hero plays it now, with the hero's bonus. A trap strikes by itself, without one.</summary>
    public IEnumerable<SpellEffectInfo> EffectsBy(EntityId caster)
    {
        var (isTrap, isSecret) = (IsTrap, IsSecret);
        return GamePlayEngine.Module<ISpellModule>().SpellInfoSystem.GetSpellInfos(SpellId).DistinctBy(static info => info.Type).Select(info =>
            !isTrap && info is { IsPercentage: false, Type: ESpellInfoType.Damage or ESpellInfoType.AoeDamage }
                ? info with { Value = SpellDamage.Multiplied(caster, info.Value, bonus: 0, isLater: isSecret) }
                : info);
    }

    /// <summary>With the price that it has for this hero now.</summary>
    public CardVisualData VisualData(EntityId caster)
    {
        var (spell, card, visuals) = (Spell, Definition, GameEngine.Module<IUIModule>().VisualConfig);
        return new CardVisualData(
            card.MainTexture,
            spell.Level,
            HasReachMaxLevel: spell.Level >= GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity),
            IsLevelingUp: false,
            visuals.GetRarityEntry(card.Rarity),
            visuals.GetClockCycleEntry(spell.ClockCycle))
        {
            IsInMatch = true,
            ManaCost = spell.SpellType == ESpellType.Minion ? null : new SpellCostInfo(caster, spell).CostQuantity,
        };
    }
}
