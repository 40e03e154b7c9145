using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Spells;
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
            ManaCost = spell.SpellType == ESpellType.Minion ? null : new SpellCostInfo(caster, spell).CostQuantity,
        };
    }
}
