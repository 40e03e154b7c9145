namespace Fennow.Game.UI.Hub.PlayerInfo;

/// <summary>How a part of the top bar shows.</summary>
public enum EPlayerInfoDisplayState
{
    GreyedOut = 0,
    Hidden = 1,
    Revealed = 2,
}
