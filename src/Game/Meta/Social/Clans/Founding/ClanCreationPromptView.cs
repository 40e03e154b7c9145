/*
 * Shows the clan form for founding or for editing, and turns clicks into events for the
 * controller. ShowCreation or ShowEdit has to run first, since SetMainView, which both call,
 * decides what is visible. The controller then reads the inputs, the description and the criteria
 * straight from here when the player confirms.
 */
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Meta.Social.Clans.Joining;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Founding;

/// <summary>The form of a clan, to found it or to change it.</summary>
public sealed class ClanCreationPromptView : ScreenView
{
    public event Action? BrowseBannerClicked;

    public event Action? CreateClicked;

    /// <summary>The player cannot pay.</summary>
    public event Action? CreateRefused;

    public event Action? SaveClicked;

    public event Action? DisbandClicked;

    public required Text TitleTxt { get; set; }

    public required TextureItem BannerImage { get; set; }

    public required InputField GuildNameInput { get; set; }

    public required Text GuildNameLockedText { get; set; }

    public required SceneObject GuildNameErrorView { get; set; }

    public required InputField GuildDescInput { get; set; }

    public required ClanCriteria Criteria { get; set; }

    public required Button CreateButton { get; set; }

    public required PriceTag PriceTag { get; set; }

    public required SceneObject EditView { get; set; }

    public required SceneObject DisbandButton { get; set; }

    public required SceneObject GoldView { get; set; }

    /// <summary>In one line: the services take no line breaks.</summary>
    public string Description => GuildDescInput.Value.ReplaceLineEndings(" ");

    /// <summary>
    /// Whether the player can pay is read once, here. The button follows that, and the controller
    /// answers CreateRefused with a hint about the shortage.
    /// </summary>
    public void ShowCreation(Price cost)
    {
        SetMainView(isCreation: true);
        PriceTag.Show(cost);
        CreateButton.Interactable = cost.IsAffordable;

        // Red cannot be read on a button without colour.
        PriceTag.CostTxt.Color = Color.White;
    }

    /// <summary>
    /// The name goes into a plain text, as it cannot be changed after founding. Only a leader gets
    /// the button to disband.
    /// </summary>
    public void ShowEdit(string name, string description, bool isLeader)
    {
        SetMainView(isCreation: false);
        GuildNameLockedText.Value = name;
        GuildDescInput.Value = description;
        DisbandButton.SetActive(isLeader);
    }

    /// <summary>
    /// Hides the "too short" error as soon as the player types; the length is judged again on the
    /// next attempt to create.
    /// </summary>
    public void OnNameChanged() => GuildNameErrorView.SetActive(false);

    public void OnBrowseBannerClick() => BrowseBannerClicked?.Invoke();

    public void OnCreateClick() => CreateClicked?.Invoke();

    public void OnCreateRefused() => CreateRefused?.Invoke();

    public void OnSaveClick() => SaveClicked?.Invoke();

    public void OnDisbandClick() => DisbandClicked?.Invoke();

    /// <summary>
    /// Upper limits only, kept by the inputs themselves. The shortest name is checked by the
    /// controller.
    /// </summary>
    protected override void OnCreated() => (GuildNameInput.Limit, GuildDescInput.Limit) = (SocialLimits.LongestClanName, SocialLimits.LongestDescription);

    /// <summary>
    /// Each part belongs to one mode, so each is switched on both ways and none is left from the
    /// scene's own state. The hidden name input can still be read, which the controller does when
    /// saving.
    /// </summary>
    private void SetMainView(bool isCreation)
    {
        TitleTxt.Term = isCreation ? "Screens/ClanCreationPrompt/createTitle" : "Screens/ClanCreationPrompt/editTitle";
        GuildNameInput.Object.SetActive(isCreation);
        CreateButton.Object.SetActive(isCreation);
        GoldView.SetActive(isCreation);
        GuildNameLockedText.Object.SetActive(!isCreation);
        EditView.SetActive(!isCreation);
    }
}
