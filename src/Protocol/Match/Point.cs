using MessagePack;

namespace Fennow.Protocol.Match;

/// <summary>A position on the board's grid.</summary>
[MessagePackObject]
public readonly record struct Point([property: Key(0)] int x, [property: Key(1)] int y);
