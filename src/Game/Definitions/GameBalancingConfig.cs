using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Definitions;

/// <summary>The balancing numbers that come with the game; all others come from the services.</summary>
/// <param name="TotalFreeAbility">How many abilities cost no orbs.</param>
/// <param name="MaxSpellLevel">The highest level on the scale that all cards share.</param>
public sealed record GameBalancingConfig(int TotalFreeAbility, IReadOnlyList<LevelForRarityChart> LevelForRarityChart, int MaxSpellLevel);

/// <summary>Where the levels of one rarity begin.</summary>
/// <param name="LevelDelta">What to add to a card's level to find it on the scale that all cards share.</param>
public sealed record LevelForRarityChart(ERarity Rarity, int LevelDelta);
