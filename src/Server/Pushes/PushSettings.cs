namespace Fennow.Server.Pushes;

public sealed class PushSettings
{
    /// <summary>A socket must name its session within this time.</summary>
    public int authSeconds;
}
