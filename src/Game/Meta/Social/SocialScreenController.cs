using System.Collections;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Profile;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social;

/// <summary>A screen of clans or friends. What it opens or locks through this class does not outlive it.</summary>
public abstract class SocialScreenController<TView> : ScreenController<TView>
    where TView : ScreenView
{
    private readonly IProcessingModule processingModule = GameEngine.Module<IProcessingModule>();
    private readonly IChatModule chatModule = GameEngine.Module<IChatModule>();
    private readonly HashSet<string> locks = [];
    private readonly HashSet<EScreen> subScreens = [];
    private readonly List<int> popupIds = [];
    private UEventHandler<string, EValidationStatus>.EventHandler? validationListener;

    protected IGuildModule GuildModule { get; } = GameEngine.Module<IGuildModule>();

    protected static void TrackPageView(string page) => GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent(page));

    /// <summary>
    /// Covers the screens until the key is unlocked, by this screen or by another. Only for what the player has asked for: they
    /// may be typing while the screen fetches something by itself.
    /// </summary>
    protected void Lock(string key)
    {
        locks.Add(key);
        processingModule.AddProcessing(key);
    }

    /// <returns>Whether this screen has locked it.</returns>
    protected bool Unlock(string key)
    {
        processingModule.RemoveProcessing(key);
        return locks.Remove(key);
    }

    protected void ShowPrompt(EScreen prompt, IScreenControllerInfo? info = null)
    {
        subScreens.Add(prompt);
        UIModule.ShowView(prompt, EViewLayer.Prompt, info);
    }

    protected void ShowProfile(long playerId, string userName)
    {
        Lock(PlayerProfilePromptControllerInfo.ProcessingKey);
        ShowPrompt(EScreen.PlayerProfilePrompt, new PlayerProfilePromptControllerInfo(playerId, userName));
    }

    /// <param name="popupId">Of one of <see cref="InfoPopup"/>.</param>
    protected void KeepPopup(int popupId) => popupIds.Add(popupId);

    protected void ShowGenericError() =>
        KeepPopup(InternetConnection.IsHostSilent() ? InfoPopup.ShowMatchmakingError() : InfoPopup.ShowGenericGuildErrorPopup());

    protected void ShowError(EGuildError error) => KeepPopup(InfoPopup.ShowGuildErrorPopup(error));

    /// <summary>Asks the chat's word filter, about one text at a time.</summary>
    protected void ValidateText(string text, Action<EValidationStatus> answered)
    {
        CancelValidation();
        validationListener = (validated, status) =>
        {
            if (validated == text)
            {
                CancelValidation();
                answered(status);
            }
        };
        chatModule.OnTextValidated.AddListener(validationListener);
        chatModule.ValidateText(text);
    }

    /// <summary>Fetches the clan anew when pushes may have been missed, or when the last try has failed.</summary>
    /// <param name="isAwaited">The player has just come, and sees nothing as long as there is no state. At other times they may be typing.</param>
    protected void RefreshGuildIfNeeded(bool isAwaited)
    {
        if (GuildModule.RefreshNeeded)
        {
            StartTask(Refresh());
        }

        IEnumerator Refresh()
        {
            using var waiting = isAwaited && !GuildModule.HasState ? processingModule.Hold("RefreshGuild") : null;
            yield return GuildModule.RefreshGuild();
        }
    }

    /// <summary>Acts once no screen is in transition, unless this one has gone by then.</summary>
    protected void WhenAtRest(Action action)
    {
        StartTask(Wait());

        IEnumerator Wait()
        {
            yield return UIModule.UntilAtRest();
            action();
        }
    }

    /// <summary>Closes this screen's prompts and popups, and releases its locks.</summary>
    protected void CloseSubScreens()
    {
        foreach (var prompt in subScreens.Where(UIModule.IsViewLoaded))
        {
            UIModule.CloseView(prompt, new CloseViewParameters(ForceTransition: true));
        }

        foreach (var key in locks)
        {
            processingModule.RemoveProcessing(key);
        }

        popupIds.ForEach(InfoPopup.HidePopup);
        subScreens.Clear();
        locks.Clear();
        popupIds.Clear();
    }

    protected override void OnDestroy_Internal()
    {
        CancelValidation();
        CloseSubScreens();
    }

    private void CancelValidation()
    {
        if (validationListener is not null)
        {
            chatModule.OnTextValidated.RemoveListener(validationListener);
            validationListener = null;
            chatModule.CancelValidation();
        }
    }
}
