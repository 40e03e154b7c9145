using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Match.Ai;

/// <summary>How often a level is drawn, against the others' weights.</summary>
public sealed record DifficultyWeight(int Weigth, Difficulty Difficulty);

/// <summary>How one side plays: the names of a set for its hero and of one for its hirelings.</summary>
public sealed record AiSetup
{
    public required string HeroAi { get; init; }

    public required string HirelingAi { get; init; }

    /// <summary>How often each level is drawn by <see cref="GetAiDifficulty"/>, which no battle does.</summary>
    public IReadOnlyList<DifficultyWeight> DifficultyWeights { get; init; } = [];

    public string GetAiEntity(EUnitType unitType) => unitType == EUnitType.HERO ? HeroAi : HirelingAi;

    /// <summary>The same for both types. Without weights it is easy.</summary>
    public Difficulty GetAiDifficulty(EUnitType unitType)
    {
        var rest = GameEngine.Platform.Random.Next(DifficultyWeights.Sum(static entry => entry.Weigth)) + 1;
        return DifficultyWeights.FirstOrDefault(entry => (rest -= entry.Weigth) <= 0)?.Difficulty ?? Difficulty.EASY;
    }
}
