namespace Fennow.Game.Match.Entities.Stats;

/// <summary>A stat at one moment, and what it would be without modifiers.</summary>
public readonly record struct StatInfo(int Value, int Max, int Min, int DefaultValue, int DefaultMax, int DefaultMin);
