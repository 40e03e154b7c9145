/*
 * Shows what ClanMessageBoardScreenController hands over and passes clicks back as events, without
 * reading the clan itself. The clan's data, the officer's controls and the bonus are set through
 * methods here, while the controller drives the objective, the event list and the card request
 * countdown directly.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>The clan tab of a member: the clan, its chest, and what has happened in it.</summary>
public sealed class ClanMessageBoardScreenView : ScreenView
{
    public event Action? GuildDetailClicked;

    public event Action? JoinRequestClicked;

    public event Action? SearchClicked;

    public event Action? LeaderboardClicked;

    public event Action? ChestClicked;

    public event Action? ChestDetailsClicked;

    public event Action? CardRequestClicked;

    public event Action? GuildBonusClicked;

    public required TextureItem GuildBannerImg { get; set; }

    public required Text GuildNameText { get; set; }

    public required Text GuildPointsText { get; set; }

    public required Text GuildOnlineText { get; set; }

    /// <summary>For master and officers.</summary>
    public required SceneObject LeaderView { get; set; }

    public required Badge JoinRequestNotification { get; set; }

    public required ClanObjective Objective { get; set; }

    public required SceneObject GuildBonusView { get; set; }

    public required Text GuildBonusText { get; set; }

    public required ClanEventList EventList { get; set; }

    /// <summary>
    /// The controller gives it the end of the trade cooldown; it shows and hides itself.
    /// </summary>
    public required ClanCountdown CardRequestCooldownView { get; set; }

    public void SetGuildInfo(TextureId banner, string name, int points, int onlineCount)
    {
        GuildBannerImg.UpdateTextureIfValid(banner);
        GuildNameText.Value = name;
        GuildPointsText.ShowPoints(points);
        // The count goes in as a named parameter, so the translated text decides where it stands.
        GuildOnlineText.SetTerm("Screens/ClanMessageBoardScreen/txtUserOnline", ("number", onlineCount));
    }

    /// <summary>
    /// Sets both parts at each call, so a promotion or demotion takes effect with the controller's
    /// next ShowClan, without reopening the screen.
    /// </summary>
    public void SetMainView(bool isOfficer, int applicants)
    {
        LeaderView.SetActive(isOfficer);
        JoinRequestNotification.Show(applicants);
    }

    /// <param name="amount">Of shards; without any the panel is hidden.</param>
    public void SetGuildBonus(int amount)
    {
        // Zero and negative amounts hide the panel; the controller's 0 does so from the start.
        GuildBonusView.SetActive(amount > 0);
        GuildBonusText.SetTerm("Screens/ClanMessageBoardScreen/txtBonusAmount", ("number", amount));
    }

    /// <summary>
    /// This and the handlers below only raise their event. The null check makes a click harmless
    /// while nobody has subscribed.
    /// </summary>
    public void OnGuildDetailClick() => GuildDetailClicked?.Invoke();

    public void OnJoinRequestClick() => JoinRequestClicked?.Invoke();

    public void OnSearchClick() => SearchClicked?.Invoke();

    public void OnLeaderboardClick() => LeaderboardClicked?.Invoke();

    public void OnChestClick() => ChestClicked?.Invoke();

    public void OnChestDetailsClick() => ChestDetailsClicked?.Invoke();

    public void OnCardRequestClick() => CardRequestClicked?.Invoke();

    public void OnGuildBonusClick() => GuildBonusClicked?.Invoke();
}
