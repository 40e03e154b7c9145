using Fennow.Game.Match.Entities;

namespace Fennow.Game.Match.Ai;

/// <summary>How one side plays: the names of a set for its hero and of one for its hirelings.</summary>
public sealed record AiSetup
{
    public required string HeroAi { get; init; }

    public required string HirelingAi { get; init; }

    public string GetAiEntity(EUnitType unitType) => unitType == EUnitType.HERO ? HeroAi : HirelingAi;
}
