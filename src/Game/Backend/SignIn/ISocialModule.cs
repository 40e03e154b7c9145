using Fennow.Engine.Tasks;

namespace Fennow.Game.Backend.SignIn;

/// <summary>The outside providers of accounts, and who is signed in at them.</summary>
public interface ISocialModule
{
    SocialModuleConfig Config { get; }

    /// <summary>Nothing when the configuration does not list that provider.</summary>
    T? SocialSetting<T>()
        where T : SocialSetting;

    /// <inheritdoc cref="SignIn.SocialSetting.Login"/>
    FrameTask? Login<T>()
        where T : SocialSetting;
}
