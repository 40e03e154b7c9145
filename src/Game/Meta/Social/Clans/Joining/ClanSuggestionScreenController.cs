using System.Collections;
using Fennow.Engine.UI;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Meta.Social.Clans.Founding;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>Suggests clans, leads to founding one, and welcomes the player once they have one.</summary>
public sealed class ClanSuggestionScreenController : ClanListController<ClanSuggestionScreenView>
{
    /// <summary>Friends wait here together until one of them has founded the first clan.</summary>
    private const double SecondsUntilNextLook = 10;

    private bool isSuggesting;
    private double nextLook = double.MaxValue;
    private bool isWelcomed;

    private int FoundingLevel => GuildModule.Config.ServerConfig.createMinLevel;

    private bool MayFound => GameEngine.Module<IProgressionModule>().CurrentLevel >= FoundingLevel;

    /// <summary>For the tutorial: that of the first clan, when there is one.</summary>
    public RectTransform? GetJoinButtonAnchor() => Screen.ClanRows.Object.Children.Select(static row => row.Get<ClanSuggestionItem>())
        .FirstOrDefault(row => row?.Guild is { } clan && clan == Screen.ClanRows.Items[0])?.JoinOption.JoinButton.Area;

    public override void OnReveal()
    {
        RefreshGuildIfNeeded(isAwaited: true);
        Screen.CreateButton.Label?.SetTerm(
            MayFound ? "Screens/ClanSuggestionScreen/create" : "Screens/ClanSuggestionScreen/createFrom", ("number", FoundingLevel));
    }

    public override void OnRevealed()
    {
        if (GuildModule.GuildStatus == EGuildStatus.Unlocked)
        {
            GameEngine.Module<IGuide>().StartContextualTutorial(EContextualTutorial.Clan);
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        TrackPageView("PV_Clan_General_list");
        Screen.CreateClicked += OnCreateClicked;
        Subscribe(() => RefreshGuildIfNeeded(isAwaited: false), GuildModule.OnRefreshNeeded);
        this.FollowApplications(Screen.UpdateRows);
        this.FollowMembership(OnMembershipChanged);

        // The player may have been accepted while this screen was loading.
        OnMembershipChanged();
        return base.Initialize_Internal();
    }

    protected override void ListFirstClans()
    {
        isSuggesting = true;
        Search(isSuggestion: true);
    }

    protected override void OnGuildSearched(IReadOnlyList<GuildDto>? clans)
    {
        var wasSuggesting = isSuggesting;
        isSuggesting = false;
        if (wasSuggesting && clans is [])
        {
            // On a small host it is worth knowing the clans that do not fit yet, and whether there are any.
            Search();
        }
        else
        {
            base.OnGuildSearched(clans);
            var isWaiting = Screen.NoClansView.IsActive || (clans is null && Screen.ClanRows.Items.Count == 0);
            nextLook = isWaiting ? Platform.Clock.RealTime + SecondsUntilNextLook : double.MaxValue;
        }
    }

    protected override void Update_Internal()
    {
        if (Platform.Clock.RealTime >= nextLook && UIModule.MainView == EScreen.ClanSuggestionScreen)
        {
            nextLook = double.MaxValue;
            ListFirstClans();
        }
    }

    private void OnCreateClicked()
    {
        if (MayFound)
        {
            ShowPrompt(EScreen.ClanCreationPrompt, new ClanCreationPromptControllerInfo(IsCreation: true));
        }
        else
        {
            Screen.CreateErrorView.Show("Screens/ClanSuggestionScreen/createError", ("number", FoundingLevel));
        }
    }

    private void OnMembershipChanged()
    {
        Screen.UpdateRows();
        if (GuildModule.CurrentGuild is null)
        {
            isWelcomed = false;
        }
        else if (!isWelcomed)
        {
            isWelcomed = true;
            WhenAtRest(Welcome);
        }
    }

    private void Welcome()
    {
        CloseSubScreens();
        if (GuildModule.CurrentGuild is { } clan)
        {
            // Not among this screen's prompts: it closes this screen, and then itself.
            UIModule.ShowView(EScreen.ClanJoinedPrompt, EViewLayer.Prompt, new ClanJoinedPromptControllerInfo(clan));
        }
    }
}
