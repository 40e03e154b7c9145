namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>Every kind of chest, once.</summary>
public sealed record ChestModuleConfig(IReadOnlyList<ChestData> ChestsData);
