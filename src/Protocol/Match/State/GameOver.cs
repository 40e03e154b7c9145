using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>Whether and how the match ended.</summary>
[MessagePackObject]
public sealed class GameOver
{
    [Key(0)] public bool isOver;
    [Key(1)] public PlayerId winner;
    [Key(2)] public EEndGameCondition winCondition;
}
