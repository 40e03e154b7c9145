namespace Fennow.Game.StartUp;

/// <summary>A version of the game, such as "1.2.3".</summary>
public readonly struct GameVersion(string version)
{
    private readonly string version = version;

    public static implicit operator string(GameVersion value) => value.version;

    public override string ToString() => version;
}
