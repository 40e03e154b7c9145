namespace Fennow.Game.UI.Framework.Loading;

/// <summary>Hands out tips for the screens on which the player waits.</summary>
public interface ILoadingTipsModule
{
    /// <summary>In the player's language. None comes again before all have been shown.</summary>
    string GetNextRandomTip();
}
