using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Backend.Account;

/// <summary>The logged-in user: who it is, how far up the tiers, and what this machine remembers of it.</summary>
public interface IAccountModule : IBaseModule
{
    string AccessToken { get; }

    /// <summary>As a rule the id of the game account, which opens it: never show or log it. Others know the <see cref="UserId"/>.</summary>
    string AccountId { get; }

    int UserId { get; }

    /// <summary>Setting it tells the services nothing.</summary>
    string UserName { get; set; }

    int CurrentTier { get; }

    TierId GameCurrentTier { get; }

    int UserTrophies { get; }

    /// <summary>Set by a promotion; the hub shows the prompt and clears it.</summary>
    bool ShowTierUnlockPrompt { get; set; }

    /// <summary>Set by a demotion; the hub shows the prompt and clears it.</summary>
    bool ShowTierDemotePrompt { get; set; }

    bool AnimateTierPromptUnlocking { get; }

    bool HasWelcomePromptDisplayed { get; }

    /// <summary>Epoch milliseconds at which a rating was last asked for. Setting it saves it.</summary>
    long RateThisAppLastAsk { get; set; }

    /// <summary>Setting it saves it.</summary>
    bool AppRated { get; set; }

    void ResetAnimateTierPromptUnlocking();

    void SaveWelcomePromptDisplayed();

    /// <summary>Takes over a new total, with the promotion or demotion that it means.</summary>
    void UpdateUserTrophies(int trophies);

    /// <summary>Fetches the total and takes it over in the same way.</summary>
    FrameTask GetUserTrophies();

    /// <summary>The callback gets nothing after a failure.</summary>
    FrameTask GetUserStats(long userId, Action<GetAccountStatResponse?>? callback);

    /// <summary>Links a provider's account to the user. If it is somebody else's, the player logs in anew and chooses.</summary>
    FrameTask LinkAccount(string accountType, string accessToken);

    /// <summary>Fetches the user again; no task before the login.</summary>
    FrameTask? RefreshAccount();

    /// <summary>Fetches an account and makes its user the logged-in one. A failure changes nothing.</summary>
    FrameTask GetAccount(AccountType accountType, string accountId);

    /// <summary>Reloads every <see cref="IAccountRelativeModule"/>; the player is offered a retry until each has succeeded.</summary>
    FrameTask ReinitAllAccountRelativeModules();
}
