/*
 * Initialisation loads the list of providers, hands each one the client registered for its account
 * type, and then works through the providers in sequence. SocialSetting and Login look a provider
 * up by its class in that list, so both return null until the configuration is loaded. Facebook is
 * only initialised here; the login at the end is for PlayServiceSetting alone.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>Finds out at the start who is signed in at the providers, so that the login can name those accounts.</summary>
public sealed class SocialModule(AssetPath moduleConfigPath, IReadOnlyDictionary<AccountType, ISignInClient> clients)
    : BaseModule(moduleConfigPath), ISocialModule
{
    public override string Id => nameof(ISocialModule);

    public override long InitTimeout => -1;

    public SocialModuleConfig Config { get; private set; } = new();

    public T? SocialSetting<T>()
        where T : SocialSetting => Config.SocialSettings.OfType<T>().FirstOrDefault();

    public FrameTask? Login<T>()
        where T : SocialSetting => SocialSetting<T>()?.Login();

    public override void ForceKillInitialize()
    {
        base.ForceKillInitialize();
        if (Config.SocialSettings.Count > 0)
        {
            Log("Cancel Login GOOGLE PLAY");
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<SocialModuleConfig>(loaded => Config = loaded);
        foreach (var setting in Config.SocialSettings)
        {
            // Has to come before the first Init, which already asks the client. A provider without
            // a registered client keeps its NoSignInClient, which answers at once with nobody.
            setting.Client = clients.GetValueOrDefault(setting.AccountType) ?? setting.Client;
        }

        Log("INIT GOOGLE PLAY");
        yield return SocialSetting<PlayServiceSetting>()?.Init();
        Log("INIT GOOGLE PLAY DONE");

        Log("INIT FACEBOOK");
        yield return SocialSetting<FacebookSetting>()?.Init();

        Log("Login GOOGLE PLAY");
        yield return Login<PlayServiceSetting>();
        Log("Login GOOGLE PLAY DONE");
    }

    private static void Log(string step) => GameEngine.Platform.Log.Info(step);
}
