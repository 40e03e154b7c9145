using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The match has ended.</summary>
[MessagePackObject]
public sealed class GameOverDto : BaseCommandDto
{
    [Key(1)] public PlayerId winner;
    [Key(2)] public EEndGameCondition winCondition;

    public override string ToString() => $"winner: {winner}, {winCondition}";
}
