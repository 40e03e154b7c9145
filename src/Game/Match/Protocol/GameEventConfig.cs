namespace Fennow.Game.Match.Protocol;

/// <summary>How the events of a kind travel.</summary>
/// <param name="IsReport">It tells an outcome that both clients work out, so only the speaker sends it.</param>
public sealed record GameEventConfig(EEventDirection Direction, bool IsReport = false)
{
    public static GameEventConfig TwoWay { get; } = new(EEventDirection.Bidirectionel);

    public static GameEventConfig TwoWayReport { get; } = new(EEventDirection.Bidirectionel, IsReport: true);

    public static GameEventConfig ToServer { get; } = new(EEventDirection.ClientToServerOnly);

    public static GameEventConfig Report { get; } = new(EEventDirection.ClientToServerOnly, IsReport: true);

    public static GameEventConfig FromServer { get; } = new(EEventDirection.ServerToClientOnly);
}
