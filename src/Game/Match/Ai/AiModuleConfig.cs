using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Ai;

/// <summary>The level of the bot up to and with a victory score.</summary>
public sealed record VictoryScoreToDifficulty(int Score, Difficulty Difficulty);

/// <summary>How the bot would play in a tier.</summary>
public sealed record AiPerTier(TierId Tier, AiSetup Ai);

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

    /// <summary>For whoever wants to choose by tier, which no battle does. The last one also stands for the tiers that are not named.</summary>
    public IReadOnlyList<AiPerTier> AiPerTier { get; init; } = [];

    public required AiSetup AiTutorial { get; init; }

    /// <summary>By which the player is advised in the tutorial and the training.</summary>
    public required AiSetup AiAdvice { get; init; }

    /// <summary>One for each training battle.</summary>
    public required IReadOnlyList<AiSetup> AiTrainingGame { get; init; }

    public required AiWorth Worth { get; init; }

    /// <summary>Which of a side's units take part in a decision.</summary>
    public required TargetValidationBlock ValidationUnit { get; init; }

    /// <summary>The tiles that count as next to a tile.</summary>
    public required GridPatternId AroundTilePattern { get; init; }

    /// <summary>The sets by their names.</summary>
    public required IReadOnlyDictionary<string, AiEntity> AiEntities { get; init; }

    private static Log Log => GameEngine.Platform.Log;

    public AiEntity GetAiEntity(EUnitType unitType, Difficulty difficulty) => SetOf(Difficulties[difficulty], unitType);

    public AiEntity GetAiEntity(EUnitType unitType, TierId tierId) =>
        SetOf((AiPerTier.FirstOrDefault(entry => entry.Tier == tierId) ?? AiPerTier[^1]).Ai, unitType);

    public AiEntity GetAiTutorial(EUnitType unitType)
    {
        Log.Info($"Get Tutorial Ai - {unitType}\n");
        return SetOf(AiTutorial, unitType);
    }

    public AiEntity GetAiAdvice(EUnitType unitType) => SetOf(AiAdvice, unitType);

    public AiEntity GetAiTrainingGame(EUnitType unitType, int trainingStep)
    {
        Log.Info($"Get 'Training Game'  AI - {unitType}\n");
        return SetOf(AiTrainingGame[Math.Clamp(trainingStep, 0, AiTrainingGame.Count - 1)], unitType);
    }

    /// <summary>The set for a player with this score. Nothing in it is left to chance.</summary>
    public AiEntity GetRandomAiEntity(EUnitType unitType, int victoryScore)
    {
        var entry = VictoryScoreToDifficulty.Where(entry => entry.Score >= victoryScore).MinBy(static entry => entry.Score);
        var difficulty = entry?.Difficulty ?? Difficulty.HARD;
        Log.Info($"<color=magenta>AI set difficulty </color>{difficulty} for {unitType}\nvictoryScore {victoryScore}, scoreToDifficulty {entry?.Score}\n");
        return GetAiEntity(unitType, difficulty);
    }

    private AiEntity SetOf(AiSetup setup, EUnitType unitType) => AiEntities[setup.GetAiEntity(unitType)];
}
