namespace Fennow.Game.Backend.SignIn;

/// <summary>The providers at which a player can sign in.</summary>
public sealed class SocialModuleConfig
{
    public List<SocialSetting> SocialSettings { get; init; } = [];
}
