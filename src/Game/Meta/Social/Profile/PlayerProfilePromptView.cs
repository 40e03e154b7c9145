/*
 * Lays out a player's profile and turns taps into events, without knowing the modules behind them.
 * The controller fills it through the Set methods, and the loadout writes into the card, ability
 * and name lists. Friend options and clan options are set independently and in any order; they
 * meet only in the Partings area, which SetParting keeps visible while either of its two buttons
 * is. The public On methods raise the events and do nothing without a listener.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Profile;

/// <summary>A player's record and what they take into battle, and below it what can be done about them.</summary>
public sealed class PlayerProfilePromptView : ScreenView
{
    public event Action? KickClicked;

    public event Action? PromoteClicked;

    public event Action? DemoteClicked;

    public event Action? AddFriendClicked;

    public event Action? UnfriendClicked;

    public event Action? HeroClicked;

    /// <summary>With the slot's number, as the next two.</summary>
    public event Action<int>? HirelingClicked;

    public event Action<int>? AbilityClicked;

    public event Action<int>? SpellClicked;

    public required Text UserNameTxt { get; set; }

    /// <summary>All but the name: hidden until the services have told it.</summary>
    public required SceneObject Details { get; set; }

    public required SceneObject ClanView { get; set; }

    public required TextureItem GuildBanner { get; set; }

    public required Text ClanNameTxt { get; set; }

    public required TextureItem HeroPortrait { get; set; }

    public required Text LevelTxt { get; set; }

    public required Bar LevelProgressBar { get; set; }

    public required Text PlayerXpTxt { get; set; }

    public required TextureItem RankIcon { get; set; }

    public required Text RankPointTxt { get; set; }

    public required Text WinCountTxt { get; set; }

    public required Text LoseCountTxt { get; set; }

    public required Text WinRatTxt { get; set; }

    public List<CardWidget> HirelingsVisual { get; } = [];

    public List<HeroAbilitySlot> AbilitiesVisual { get; } = [];

    /// <summary>Of the abilities and the hirelings, each below its picture.</summary>
    public required Repeater Names { get; set; }

    public List<CardWidget> SpellsVisual { get; } = [];

    /// <summary>The place of the next two.</summary>
    public required SceneObject Partings { get; set; }

    public required SceneObject KickButton { get; set; }

    public required SceneObject RemoveFriendButton { get; set; }

    public required SceneObject DemoteButton { get; set; }

    /// <summary>
    /// A Button, unlike its neighbours, because it can be shown and yet disabled when the clan has
    /// its full number of officers.
    /// </summary>
    public required Button PromoteButton { get; set; }

    public required Text OfficerText { get; set; }

    public required SceneObject AddFriendButton { get; set; }

    public required SceneObject FriendPendingView { get; set; }

    /// <param name="name">None without a clan.</param>
    public void SetClan(string? name, TextureId banner)
    {
        // Null and an empty name both count as no clan and hide the view.
        ClanView.SetActive(!string.IsNullOrEmpty(name));
        ClanNameTxt.Value = name ?? "";
        GuildBanner.UpdateTexture(banner);
    }

    /// <param name="xpRequired">None at the highest level.</param>
    public void SetLevel(int level, int xp, int? xpRequired)
    {
        LevelTxt.Value = $"{level}";
        // The division comes before the fallback: 150 of 200 gives 0.75, while a null xpRequired
        // makes the quotient null and fills the bar with 1. The cast keeps it from being an
        // integer division, which would give 0 until the level is full.
        LevelProgressBar.Value = (float)xp / xpRequired ?? 1;
        // Composed from the texts, so the numbers take the format of the player's language; at the
        // highest level a fixed term takes their place.
        PlayerXpTxt.Compose(texts => xpRequired is null ? texts["Screens/PlayerProfilePrompt/txtMaxXp"] : string.Create(texts.Numbers, $"{xp:n0}/{xpRequired:n0}"));
    }

    public void SetRecord(int trophies, TextureId rankIcon, int wins, int losses)
    {
        RankIcon.UpdateTexture(rankIcon);
        RankPointTxt.Write($"{trophies:n0}");
        WinCountTxt.Write($"{wins:n0}");
        LoseCountTxt.Write($"{losses:n0}");
        // Wins as a share of all matches: 2 wins and 1 loss give 0.67, written as 67%. The floor
        // of 1 turns a record without matches into 0%. Rounding in decimal sends an exact half to
        // the even digit, so 1 win in 8 is 0.125 and shows as 12%.
        WinRatTxt.Write($"{Math.Round((decimal)wins / Math.Max(1, wins + losses), 2):0%}");
    }

    public void SetNoGuildOptions() => SetGuildOptions(mayKick: false, mayPromote: false, mayDemote: false);

    /// <param name="isOfficer">Of the player who is shown, as in the next.</param>
    public void SetGuildOfficerOptions(bool isOfficer) => SetGuildOptions(mayKick: !isOfficer, mayPromote: false, mayDemote: false);

    public void SetGuildLeaderOptions(bool isOfficer, int officerCount, int maxOfficer)
    {
        // The target's rank decides between the two rank buttons: an officer can be demoted, a
        // plain member promoted, never both at once.
        SetGuildOptions(mayKick: true, mayPromote: !isOfficer, mayDemote: isOfficer);
        // With every officer's place taken the button stays visible but cannot be pressed, and the
        // text beside it tells why, as in 3 of 3.
        PromoteButton.Interactable = officerCount < maxOfficer;
        OfficerText.SetTerm("Screens/PlayerProfilePrompt/txtPromote", ("number", officerCount), ("max", maxOfficer));
    }

    public void SetFriendOptions(bool isFriend, bool isAwaiting)
    {
        // Exactly one of three shows: add, pending or unfriend. Friendship wins, so a request
        // still listed for somebody who is already a friend does not show as pending.
        AddFriendButton.SetActive(!isFriend && !isAwaiting);
        FriendPendingView.SetActive(!isFriend && isAwaiting);
        SetParting(RemoveFriendButton, isFriend);
    }

    public void OnKickClick() => KickClicked?.Invoke();

    public void OnPromoteClick() => PromoteClicked?.Invoke();

    public void OnDemoteClick() => DemoteClicked?.Invoke();

    public void OnAddFriendClick() => AddFriendClicked?.Invoke();

    public void OnUnfriendClick() => UnfriendClicked?.Invoke();

    public void OnHeroClick() => HeroClicked?.Invoke();

    public void OnHirelingClick(int slot) => HirelingClicked?.Invoke(slot);

    public void OnAbilityClick(int slot) => AbilityClicked?.Invoke(slot);

    public void OnSpellClick(int slot) => SpellClicked?.Invoke(slot);

    private void SetGuildOptions(bool mayKick, bool mayPromote, bool mayDemote)
    {
        PromoteButton.Object.SetActive(mayPromote);
        DemoteButton.SetActive(mayDemote);
        // Goes through SetParting instead of SetActive, so that the shared area is worked out
        // again.
        SetParting(KickButton, mayKick);
    }

    private void SetParting(SceneObject button, bool isPossible)
    {
        button.SetActive(isPossible);
        // Reads both buttons after the change, since the other one may have been set by the other
        // group of options. It asks for each button's own flag, which does not depend on whether
        // the area around them is shown at the moment.
        Partings.SetActive(KickButton.IsActiveSelf || RemoveFriendButton.IsActiveSelf);
    }
}
