using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>One number of a spell, and what the next level adds to it.</summary>
/// <param name="Info">Nothing for an area that does no damage of its own.</param>
public sealed record SpellStat(CardStatEntry Entry, SpellEffectInfo? Info, int UpgradeValue = 0);

/// <summary>What the details of a spell tell beside its words.</summary>
/// <param name="Area">The row that stands beside the grid of tiles.</param>
public sealed record SpellStats(IReadOnlyList<SpellStat> Rows, SpellStat? Area, IReadOnlyList<CardEffectDescriptionEntry> Categories)
{
    /// <param name="withGains">Only at the player's own level.</param>
    public static SpellStats Of(CardDefinition card, int level, bool withGains)
    {
        var cards = GameEngine.Module<ICardModule>();
        var infoSystem = GamePlayEngine.Module<ISpellModule>().SpellInfoSystem;
        var spellId = IdMapping.GetSpellId(card.CardId.Number(), level);
        var infos = infoSystem.GetSpellInfos(spellId).DistinctBy(static info => info.Type).ToList();
        var next = withGains ? infoSystem.GetSpellInfosNextLevel(spellId) : [];

        var area = infos.Where(static info => info.Type == ESpellInfoType.AoeDamage).Select(RowOf).FirstOrDefault()
            ?? (Has(ESpellInfoType.AoeRange) && card.AoeGridTexture.IsValid ? new SpellStat(EntryOf(ESpellInfoType.AoeRange), Info: null) : null);
        var categories = Enum.GetValues<EPowerCategory>().Where(category => card.SpellDefinition.PowerCategory.HasFlag(category))
            .Select(cards.GetCardEffectDescriptionEntry).OfType<CardEffectDescriptionEntry>();
        return new SpellStats([.. infos.Where(IsRow).Select(RowOf)], area, [.. categories]);

        bool Has(ESpellInfoType type) => infos.Exists(info => info.Type == type);

        bool IsRow(SpellEffectInfo info) => info.Type switch
        {
            ESpellInfoType.Curse or ESpellInfoType.Trap or ESpellInfoType.Trick or ESpellInfoType.AoeDamage or ESpellInfoType.AoeRange => false,
            ESpellInfoType.ShieldCharge or ESpellInfoType.ShieldPower => Has(ESpellInfoType.ShieldCharge) && Has(ESpellInfoType.ShieldPower),
            _ => true,
        };

        CardStatEntry EntryOf(ESpellInfoType type) =>
            cards.GetCardStatEntry(type) ?? throw new InvalidOperationException($"The legend of cards has no entry for {type}, which {card} shows.");

        SpellStat RowOf(SpellEffectInfo info) =>
            new(EntryOf(info.Type), info, next.FirstOrDefault(other => other.Type == info.Type, info).Value - info.Value);
    }
}
