using System.Collections;
using System.Text.Json.Serialization;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>One provider of accounts: how the game signs in there, and who is signed in.</summary>
[JsonDerivedType(typeof(PlayServiceSetting), nameof(PlayServiceSetting))]
[JsonDerivedType(typeof(FacebookSetting), nameof(FacebookSetting))]
[JsonDerivedType(typeof(GameCenterSetting), nameof(GameCenterSetting))]
public abstract class SocialSetting
{
    public abstract AccountType AccountType { get; }

    /// <summary>False where the system has no such provider: a sign-in then ends at once, with nobody.</summary>
    public bool IsAvailable => Client.IsAvailable;

    public bool IsLoggedIn => UserId.Length > 0;

    /// <summary>At the provider; empty when nobody is signed in.</summary>
    public string UserId => User?.Id ?? "";

    public string AccessToken => User?.AccessToken ?? "";

    internal ISignInClient Client { get; set; } = new NoSignInClient();

    protected SignedInUser? User { get; set; }

    /// <summary>Takes up the sign-in of an earlier day, if there is one.</summary>
    public virtual FrameTask Init() => GameEngine.CoroutineRunner(Ask(Client.Restore));

    /// <summary>The task ends with the attempt; <see cref="IsLoggedIn"/> then tells how it went.</summary>
    public FrameTask Login() => GameEngine.CoroutineRunner(LoginRoutine());

    public void Logout()
    {
        Client.SignOut();
        User = null;
    }

    protected virtual IEnumerator LoginRoutine() => Ask(done => Client.SignIn([], done));

    /// <summary>Waits for the provider's answer, which counts also when it comes after the patience has run out.</summary>
    protected IEnumerator Ask(Action<Action<SignedInUser?>> question, double patience = double.PositiveInfinity)
    {
        var clock = GameEngine.Platform.Clock;
        var due = clock.RealTime + patience;
        var isAnswered = false;
        question(user => (User, isAnswered) = (user, true));
        while (!isAnswered && clock.RealTime < due)
        {
            yield return null;
        }

        if (!isAnswered)
        {
            GameEngine.Platform.Log.Info("Login Timeout");
        }
    }
}
