using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Profile;

/// <summary>Whose profile is shown.</summary>
public sealed record PlayerProfilePromptControllerInfo(long PlayerId, string UserName) : IScreenControllerInfo
{
    /// <summary>Locked by whoever opens the profile, which unlocks it once the services have answered.</summary>
    public const string ProcessingKey = "ShowPlayerProfilePrompt";
}
