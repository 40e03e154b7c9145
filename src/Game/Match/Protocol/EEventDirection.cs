namespace Fennow.Game.Match.Protocol;

/// <summary>Who sends an event, and who runs it.</summary>
public enum EEventDirection
{
    /// <summary>A client sends it, and both clients run it.</summary>
    Bidirectionel = 0,
    ClientToServerOnly = 1,
    ServerToClientOnly = 2,
}
