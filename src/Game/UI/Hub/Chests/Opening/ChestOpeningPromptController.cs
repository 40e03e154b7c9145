using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Chests.Opening;

/// <summary>Opens one chest before the player's eyes, and leads back to the menu.</summary>
public sealed class ChestOpeningPromptController : ScreenController
{
    /// <summary>One of these prompts has gone.</summary>
    public static event Action? chestOpenend;

    protected override void OnDestroy_Internal() => chestOpenend?.Invoke();
}
