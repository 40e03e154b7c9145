using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Ai;

/// <summary>The level of the bot up to and with a victory score.</summary>
public sealed record VictoryScoreToDifficulty(int Score, Difficulty Difficulty);

/// <summary>The bot's sets of behaviours, and which of them it plays when.</summary>
public sealed class AiModuleConfig
{
    /// <summary>For so many seconds the board rests before each action, so that a player can follow what has happened.</summary>
    public required float AiWaitTime { get; init; }

    /// <summary>It rests only so long before and after a walk, before a card or a summons, and before the turn ends.</summary>
    public required float AiShortWaitTime { get; init; }

    /// <summary>Above the highest score the bot is hard.</summary>
    public required IReadOnlyList<VictoryScoreToDifficulty> VictoryScoreToDifficulty { get; init; }

    public required IReadOnlyDictionary<Difficulty, AiSetup> Difficulties { get; init; }

    public required AiSetup AiTutorial { get; init; }

    /// <summary>By which the player is advised in the tutorial and the training.</summary>
    public required AiSetup AiAdvice { get; init; }

    /// <summary>One for each training battle.</summary>
    public required IReadOnlyList<AiSetup> AiTrainingGame { get; init; }

    /// <summary>Which of a side's units take part in a decision.</summary>
    public required TargetValidationBlock ValidationUnit { get; init; }

    /// <summary>The tiles that count as next to a tile.</summary>
    public required GridPatternId AroundTilePattern { get; init; }

    /// <summary>The sets by their names.</summary>
    public required IReadOnlyDictionary<string, AiEntity> AiEntities { get; init; }

    public AiEntity GetAiEntity(EUnitType unitType, Difficulty difficulty) => SetOf(Difficulties[difficulty], unitType);

    public AiEntity GetAiTutorial(EUnitType unitType) => SetOf(AiTutorial, unitType);

    public AiEntity GetAiAdvice(EUnitType unitType) => SetOf(AiAdvice, unitType);

    public AiEntity GetAiTrainingGame(EUnitType unitType, int trainingStep) =>
        SetOf(AiTrainingGame[Math.Clamp(trainingStep, 0, AiTrainingGame.Count - 1)], unitType);

    /// <summary>The set for a player with this score. Nothing in it is left to chance.</summary>
    public AiEntity GetRandomAiEntity(EUnitType unitType, int victoryScore) => GetAiEntity(
        unitType, VictoryScoreToDifficulty.Where(entry => entry.Score >= victoryScore).MinBy(static entry => entry.Score)?.Difficulty ?? Difficulty.HARD);

    private AiEntity SetOf(AiSetup setup, EUnitType unitType) => AiEntities[setup.GetAiEntity(unitType)];
}
