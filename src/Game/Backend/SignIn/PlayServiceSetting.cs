using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>The provider at which the game signs in by itself at each start, so a silent one must not hold it up for good.</summary>
public sealed class PlayServiceSetting : SocialSetting
{
    private const double LoginTimeout = 60;

    public override AccountType AccountType => AccountType.GOOGLE;

    public override FrameTask Init()
    {
        Log("Init");
        Log("Init platform");
        Log("Init activate");
        var task = base.Init();
        Log("Init activate ended");
        Log("Init wait init");
        return task;
    }

    protected override IEnumerator LoginRoutine() => Ask(
        done => Client.SignIn([], user =>
        {
            Log(user is null ? "Login: FAILED" : $"Login: SUCCESS - {user.Id}");
            done(user);
        }),
        LoginTimeout);

    private static void Log(string text) => GameEngine.Platform.Log.Info($"{nameof(PlayServiceSetting)}.{text}");
}
