namespace Fennow.Game.UI.Framework.TopBarLocks;

/// <summary>How a part of the top bar shows.</summary>
public enum EPlayerInfoDisplayState
{
    GreyedOut = 0,
    Hidden = 1,
    Revealed = 2,
}
