using System.Text.Json.Serialization;
using MessagePack;

namespace Fennow.Protocol.Match;

/// <summary>A position on the board's grid, or a step on it.</summary>
[MessagePackObject]
[JsonConverter(typeof(PointJsonConverter))]
public readonly record struct Point([property: Key(0)] int x, [property: Key(1)] int y);
