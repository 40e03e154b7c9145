using Fennow.Game.Core.Modules;

namespace Fennow.Game.Services.Settings;

/// <summary>Where the game is found on the web. Built into the program, so that no host can send a player elsewhere.</summary>
public sealed class WebAddresses
{
    public static WebAddresses Current => GameEngine.Platform.Assets.Get<WebAddresses>(nameof(WebAddresses));

    /// <summary>Has the pages "LANGUAGE/terms" and "LANGUAGE/privacy"; empty when there is none.</summary>
    public string Site { get; set; } = "";

    /// <summary>Where a player can rate the game and get a newer version; empty when there is none.</summary>
    public string StorePage { get; set; } = "";
}
