/*
 * Logs in with one request that offers the providers' accounts and the stored guest ids together,
 * and holds the user, tier, trophies and token that come back. Initialize_Internal reads the saved
 * file, then runs Login and FetchTrophies. Login ends in Become, either directly when the answer
 * names one user or through Fetch for the account that was picked. UserId, AccessToken and
 * accounts are set in Become alone, so each change of user passes through it. Link falls back to a
 * new login and then reloads the account-relative modules. What must outlast the session lies in
 * accountInfoData, which Save writes whole.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Services.Analytics;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Backend.Account;

/// <summary>Logs the player in with every account that this machine knows of, and then holds the user.</summary>
public sealed class AccountModule : BaseModule, IAccountModule
{
    public const string LOCAL_ACCOUNT_KEY = "GameAccountId.data";

    private const long LoginTimeout = 45000;

    /// <summary>The trophies, and perhaps the tier, have changed.</summary>
    public static readonly PerGameEvent<Action> updateTier = new();

    /// <summary>The user was loaded, perhaps another one.</summary>
    public static readonly PerGameEvent<Action> updateAccount = new();

    /// <summary>
    /// Without a saved file these defaults stay: gameAccountId is empty, so IdsToOffer yields
    /// nothing and the login offers only the providers' accounts, if any.
    /// </summary>
    private AccountInfoData accountInfoData = new();
    /// <summary>
    /// Account ids by the name of their AccountType; empty until the first Become, which replaces
    /// the whole dictionary.
    /// </summary>
    private Dictionary<string, string> accounts = [];
    private AccountChoice? choice;
    private FrameTask? link;

    public AccountModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<INetworkModule>();
        AddDepedency<ISaveModule>();
        AddDepedency<ISocialModule>();
        AddDepedency<IAnalyticsModule>();
    }

    public override string Id => nameof(IAccountModule);

    /// <summary>The time that the player takes to choose an account does not count.</summary>
    public override long InitTimeout => LoginTimeout + (choice?.Milliseconds ?? 0);

    public string AccessToken { get; private set; } = "";

    public string AccountId => accounts.Values.FirstOrDefault("");

    public int UserId { get; private set; }

    public string UserName { get; set; } = "";

    public int CurrentTier { get; private set; }

    public TierId GameCurrentTier => new($"tier{CurrentTier}");

    public int UserTrophies { get; private set; }

    public bool ShowTierUnlockPrompt { get; set; }

    public bool ShowTierDemotePrompt { get; set; }

    public bool AnimateTierPromptUnlocking => accountInfoData.animateTierPromptUnlocking;

    public bool HasWelcomePromptDisplayed => accountInfoData.welcomePromptDisplayed;

    public long RateThisAppLastAsk
    {
        get => accountInfoData.rateThisAppLastAsk;
        set => Save(ref accountInfoData.rateThisAppLastAsk, value);
    }

    public bool AppRated
    {
        get => accountInfoData.appRated;
        set => Save(ref accountInfoData.appRated, value);
    }

    private static INetworkModule Network => GameEngine.Module<INetworkModule>();

    private static ISocialModule Social => GameEngine.Module<ISocialModule>();

    private static ISaveHandle SaveHandle => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    private static Log Log => GameEngine.Platform.Log;

    public void ResetAnimateTierPromptUnlocking() => Save(ref accountInfoData.animateTierPromptUnlocking, false);

    public void SaveWelcomePromptDisplayed() => Save(ref accountInfoData.welcomePromptDisplayed, true);

    /// <summary>
    /// The tier and total are taken from the move, not from the argument, because TierMove may cap
    /// the total. Without a promotion or demotion the prompt flags keep their values, so a prompt
    /// still waiting is not lost. The properties are set before updateTier is raised, so its
    /// listeners read the new state.
    /// </summary>
    public void UpdateUserTrophies(int trophies)
    {
        var move = TierMove.Of(GameEngine.Module<IGameBalancingModule>().AllTiers(), CurrentTier, UserTrophies, trophies);
        if (move.IsPromotion || move.IsDemotion)
        {
            ShowTierUnlockPrompt = move.IsPromotion;
            ShowTierDemotePrompt = move.IsDemotion;
            Save(ref accountInfoData.animateTierPromptUnlocking, move.IsPromotion);
        }

        CurrentTier = move.Tier;
        UserTrophies = move.Trophies;
        updateTier.Listeners?.Invoke();
    }

    public FrameTask GetUserTrophies() => StartCoroutine(FetchTrophies(UpdateUserTrophies));

    public FrameTask GetUserStats(long userId, Action<GetAccountStatResponse?>? callback) => StartCoroutine(FetchStats(userId, callback));

    /// <summary>
    /// While a link is running, a further call gets that same task and its own arguments are
    /// ignored. Once the task is over, the next call starts a new one.
    /// </summary>
    public FrameTask LinkAccount(string accountType, string accessToken) =>
        link = link is { IsOver: false } ? link : StartCoroutine(Link(accountType, accessToken));

    /// <summary>
    /// Key and id come from the same first entry of accounts. The key must be the name of an
    /// AccountType, or Enum.Parse throws.
    /// </summary>
    public FrameTask? RefreshAccount() =>
        accounts.Count == 0 ? null : GetAccount(Enum.Parse<AccountType>(accounts.Keys.First()), AccountId);

    public FrameTask GetAccount(AccountType accountType, string accountId) => StartCoroutine(Fetch(accountType, accountId, AccessToken));

    public FrameTask ReinitAllAccountRelativeModules() => StartCoroutine(ReloadModules());

    public override void Dispose()
    {
        if (link is not null)
        {
            StopCoroutine(link);
        }

        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        // A choice left from an earlier attempt would go on lengthening InitTimeout.
        choice = null;
        yield return LoadConfig<AccountModuleConfig>(static _ => { });
        if (SaveHandle.FileExists(LOCAL_ACCOUNT_KEY))
        {
            accountInfoData = SaveHandle.LoadTextFile<AccountInfoData>(LOCAL_ACCOUNT_KEY);
        }

        // Inline, so that whatever stops the initialisation also stops the login and its prompt.
        yield return Login();
        if (InitilizationError is { } error)
        {
            Log.Error($"AccountModule HasInitilizationError: {error.ErrorCode}\n{error.Error}");
            yield break;
        }

        // Only the number is taken over: the tier has come with the user, so no promotion is
        // worked out, no prompt flag is set and updateTier stays silent.
        yield return FetchTrophies(total => UserTrophies = total);
    }

    /// <summary>
    /// Three outcomes: an empty or failed answer sets InitilizationError; an answer with one user
    /// is taken over at once; several users lead to a pick and a second request, because the first
    /// token does not serve for play.
    /// </summary>
    private IEnumerator Login()
    {
        var request = new GetAccountRequest { accounts = [.. Candidates()] };
        var call = Network.SendRequest(WebServiceURL.GetAccountsFull.With(request));
        yield return call;
        if (call.Response is not { accounts.Count: > 0 } answer)
        {
            Fail(nameof(Login), call.Error);
            yield break;
        }

        // Beside the accounts of two providers, that of the game is not offered.
        var all = answer.accounts.Values;
        // With two providers' accounts and a game account, three in all, the two providers'
        // remain; with one or two accounts nothing is dropped.
        var offered = all.Where(account => all.Count != 3 || account.AccountType != AccountType.GAME).ToArray();
        if (AreOfOneUser(all) && offered[0].user is { } user)
        {
            Become(user, answer.token, offered.ToDictionary(account => account.accountType, account => account.accountId), isChosen: false);
            Log.Info($"LoginRoutine()\nuserId: {UserId}, userName: {UserName}, userTier: {CurrentTier}\n{new BuildInfo()}");
            yield break;
        }

        // Example: both providers belong to user 5 and the game account to user 9. The check of
        // all accounts fails, but those offered are of one user, so nobody is asked and the first
        // is fetched.
        choice = AreOfOneUser(offered) ? null : new AccountChoice(offered[0], offered[1]);
        if (choice is not null)
        {
            yield return choice.Ask();
        }

        var chosen = choice?.Chosen ?? offered[0];
        // Candidates offers Facebook only while it is logged in, so after this logout the next
        // login goes without the account that the player turned down.
        if (choice is not null && chosen.AccountType != AccountType.FACEBOOK)
        {
            Social.SocialSetting<FacebookSetting>()?.Logout();
        }

        // The token of a login with several users is good for this one request and nothing else.
        yield return Fetch(chosen.AccountType, chosen.accountId, answer.token);

        // Accounts without a user share the null id and count as one user, which is why the caller
        // also checks that offered[0] has one.
        static bool AreOfOneUser(IEnumerable<AccountDto> accounts) => accounts.DistinctBy(account => account.user?.id).Count() == 1;
    }

    /// <summary>A provider's account goes with its token: its id alone opens nothing.</summary>
    private IEnumerable<AccountDto> Candidates()
    {
        foreach (var provider in new SocialSetting?[] { Social.SocialSetting<PlayServiceSetting>(), Social.SocialSetting<FacebookSetting>() })
        {
            if (provider is { IsLoggedIn: true, AccessToken.Length: > 0 })
            {
                yield return new() { accountType = provider.AccountType.ToString(), accountId = provider.UserId, accessToken = provider.AccessToken };
            }
        }

        // Guest ids follow the providers and need no token, since the id itself is the credential.
        foreach (var id in accountInfoData.IdsToOffer())
        {
            yield return new() { accountType = nameof(AccountType.GAME), accountId = id };
        }
    }

    /// <summary>
    /// The caller passes the token because Login must use the one from its answer, before
    /// AccessToken is set. A failure is only logged: the user stays and InitilizationError is not
    /// touched. A guest's id is masked in the log, as it would open the account.
    /// </summary>
    private IEnumerator Fetch(AccountType accountType, string accountId, string token)
    {
        Log.Info($"GetAccount({accountType}, {(accountType == AccountType.GAME ? "***" : accountId)})\n");
        var call = Network.SendRequest(
            WebServiceURL.GetAccountFormat.Fill(accountType, accountId),
            headerTable: new Dictionary<string, string> { [SentRequest.Authorization] = "Bearer " + token });
        yield return call;
        if (call.Response is { user: { } user } answer)
        {
            Become(user, answer.token, answer.accountIdByType, isChosen: true);
            Log.Info($"GetAccountRoutine()\nuserId: {UserId}, userName: {UserName}");
        }
        else
        {
            LogFailure(nameof(GetAccount), call.Error);
        }
    }

    private void Become(UserDto user, string token, Dictionary<string, string> accountIdByType, bool isChosen)
    {
        // Must be worked out before UserId is overwritten. An id of 0 means that nobody was logged
        // in yet, so the first login does not open the socket here.
        var replacesAnother = UserId != 0 && UserId != user.id;
        (UserId, UserName, CurrentTier) = (user.id, user.name, user.tier);
        accounts = accountIdByType;
        AccessToken = token;
        NetworkCom.SetToken(token);
        Network.CurrentSessionToken = token;
        // The file is written only when the game account differs from the stored one. With A kept
        // and B current, a new id C gives the order C, A, B if the player chose it, and A, B, C if
        // not.
        if (accounts.TryGetValue(nameof(AccountType.GAME), out var gameAccountId) && gameAccountId != accountInfoData.gameAccountId)
        {
            accountInfoData.ReplaceId(gameAccountId, isChosen);

            // Twice: the version before the last is what counts when the file is damaged, so it must hold the id as well.
            Save();
            Save();
        }

        if (replacesAnother)
        {
            // An open socket would go on bringing the other user's pushes.
            Network.OpenSocket(ERestServiceType.game);
        }

        Analytics.SetAccountId(UserId.ToString());
        updateAccount.Listeners?.Invoke();
    }

    /// <summary>
    /// Success leaves the user as it is and only books a reward, if there is one. Any other answer,
    /// a failed request included, leads to a full login.
    /// </summary>
    private IEnumerator Link(string accountType, string accessToken)
    {
        var call = Network.SendChange(WebServiceURL.LinkAccountFormat.Fill(accountType, accessToken));
        yield return call;
        if (call.Response is { success: true } answer)
        {
            Log.Info("LINK ACCOUNT SUCCESS");
            if (answer.reward is { } reward)
            {
                GameEngine.Module<IInventoryModule>().UpdateInventory(reward);
            }

            yield break;
        }

        Log.Info("LINK ACCOUNT FAIL");
        yield return Login();
        yield return FetchTrophies(total => UserTrophies = total);
        // Comes after the login, so that the modules load the data of whichever user it ended
        // with.
        yield return ReloadModules();
        // Become raised this when the user changed hands, but before the modules had reloaded;
        // listeners that read those modules need it again now.
        updateAccount.Listeners?.Invoke();
    }

    private static IEnumerator ReloadModules()
    {
        // One at a time: the next module starts only when the one before has loaded without an
        // error.
        foreach (var module in GameEngine.Modules.OfType<IAccountRelativeModule>())
        {
            yield return BackendModule.Insist(module, module.ReloadAccountData, EServerError.InitModuleError);
        }
    }

    /// <summary>
    /// The caller decides what the total means: UpdateUserTrophies looks for a tier move, a plain
    /// assignment does not. After a failure take is not called, so the old total stays, and
    /// InitilizationError is set.
    /// </summary>
    private IEnumerator FetchTrophies(Action<int> take)
    {
        var call = Network.SendRequest(WebServiceURL.GetUserTromphies);
        yield return call;
        if (call.Response is { } answer)
        {
            take(answer.trophies);
        }
        else
        {
            Fail(nameof(GetUserTrophies), call.Error);
        }
    }

    private static IEnumerator FetchStats(long userId, Action<GetAccountStatResponse?>? callback)
    {
        var call = Network.SendRequest(WebServiceURL.GetAccountStatsFormat.Fill(userId));
        yield return call;
        if (!call.Success)
        {
            LogFailure(nameof(GetUserStats), call.Error);
        }

        // Called after a failure too, so that a waiting caller hears of the end.
        callback?.Invoke(call.Response);
    }

    /// <summary>
    /// Takes the field by reference, so the member must be a field of accountInfoData for the write
    /// that follows to include it.
    /// </summary>
    private void Save<T>(ref T member, T value)
    {
        member = value;
        Save();
    }

    private void Save() => SaveHandle.SaveTextFile(LOCAL_ACCOUNT_KEY, accountInfoData);

    private void Fail(string operation, WebRequestException? error)
    {
        LogFailure(operation, error);
        InitilizationError = new ModuleInitilizationException(1, error);
    }

    private static void LogFailure(string operation, WebRequestException? error) =>
        Log.Error($"AccountModule::{operation} --> Error: {error}");
}
