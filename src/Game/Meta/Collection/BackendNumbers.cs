using System.Globalization;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection;

/// <summary>The identifier of a card or a hero is named by the number under which the services know it.</summary>
public static class BackendNumbers
{
    public static SpellGroupId Card(long number) => new(number.ToString(CultureInfo.InvariantCulture));

    public static HeroId Hero(long number) => new(number.ToString(CultureInfo.InvariantCulture));

    /// <summary>The card of which this is one level; for a spell that is no card an error is logged, and it is the invalid one.</summary>
    public static SpellGroupId Card(this SpellId spellId)
    {
        if (!IdMapping.ExistsSpellId(spellId))
        {
            GameEngine.Platform.Log.Error($"SpellId {spellId} not found in spellDefinitionBySpellId[]!\n");
        }

        return IdMapping.GetSpellGroupIdFromSpellId(spellId);
    }

    public static int Number(this SpellGroupId card) => int.Parse(card.Name, CultureInfo.InvariantCulture);

    public static int Number(this HeroId hero) => int.Parse(hero.Name, CultureInfo.InvariantCulture);
}
