namespace Fennow.Protocol.Match;

/// <summary>The order in which the room delivers events is kept within a channel.</summary>
public enum SequenceChannel : byte
{
    Game = 0,
    Emotes = 1,
}
