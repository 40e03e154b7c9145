using System.Globalization;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection;

/// <summary>The identifier of a card or a hero is named by the number under which the services know it.</summary>
public static class BackendNumbers
{
    public static SpellGroupId Card(long number) => new(number.ToString(CultureInfo.InvariantCulture));

    public static HeroId Hero(long number) => new(number.ToString(CultureInfo.InvariantCulture));

    public static int Number(this SpellGroupId card) => int.Parse(card.Name, CultureInfo.InvariantCulture);

    public static int Number(this HeroId hero) => int.Parse(hero.Name, CultureInfo.InvariantCulture);
}
