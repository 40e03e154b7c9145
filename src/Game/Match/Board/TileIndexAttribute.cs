namespace Fennow.Game.Match.Board;

/// <summary>Marks a number in an asset as the index of a tile.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class TileIndexAttribute : Attribute;
