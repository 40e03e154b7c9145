namespace Fennow.Game.UI.Framework.Screens;

/// <summary>Several hold at once: a loaded screen may be revealed or hidden.</summary>
[Flags]
public enum EViewState
{
    None = 0,
    Loading = 2,
    Loaded = 4,
    Revealing = 8,
    Revealed = 16,
    Hiding = 32,
    Hidden = 64,
}
