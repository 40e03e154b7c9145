namespace Fennow.Game.Backend;

public enum EEndointType
{
    /// <summary>Where pushes come from.</summary>
    Tcp = 0,

    /// <summary>Where requests go.</summary>
    Http = 1,
}
