using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Dresses the pieces for day and night.</summary>
public interface ISkinModule : IBaseGameplayModule
{
    /// <summary>The look that a new piece takes.</summary>
    EntityDefinitionVariant CurrentDayNightVariant { get; }

    /// <summary>The looks of a player's hero: day first, night second.</summary>
    PrefabVariant[] GetHeroSkins(PlayerId player);
}
