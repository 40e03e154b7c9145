/*
 * Runs one form in two modes, which IsCreation selects when the prompt opens. Create and Save read
 * the form into a GuildDto, have its texts checked one after the other and only then call the
 * guild module. The module's events bring the outcome back: Report unlocks the form and shows a
 * popup after an error, and a successful update closes the prompt. Each action has a lock key of
 * its own, which has to be the same when locking and unlocking.
 */
using System.Collections;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Clans.Founding;

/// <param name="IsCreation">Otherwise the player's clan is edited.</param>
public sealed record ClanCreationPromptControllerInfo(bool IsCreation) : IScreenControllerInfo;

/// <summary>
/// Founds, changes or disbands a clan; its texts pass the chat's word filter first. After founding and disbanding it
/// stays locked until the screen below, which hears of the change, closes it.
/// </summary>
public sealed class ClanCreationPromptController : SocialScreenController<ClanCreationPromptView>
{
    private const string CreateKey = "CreateGuild";
    private const string UpdateKey = "UpdateGuild";
    private const string DeleteKey = "DeleteGuild";
    private const string UnableToValidate = "Screens/UsernameSelection/txtErrorUnableToValidate";
    private const string InappropriateClanName = "Screens/UsernameSelection/txtErrorGuildNameInappropriate";
    private const string InappropriateDescription = "Screens/UsernameSelection/txtErrorDescriptionInappropriate";
    /// <summary>
    /// A position in BannersDefinition, not a banner's number, so the configuration needs at least
    /// 22 banners.
    /// </summary>
    private const int FirstBannerIndex = 21;
    private const int FirstLocation = 1;

    /// <summary>
    /// The services' number of the chosen banner. The view holds only its picture, so ReadForm
    /// takes the number from here.
    /// </summary>
    private int banner;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.BrowseBannerClicked += () => ShowPrompt(EScreen.ClanBannerPrompt, new ClanBannerPromptControllerInfo(SetBanner));
        Screen.Criteria.BrowseLocationClicked += () => ShowPrompt(EScreen.ClanLocationPrompt, Screen.Criteria.LocationChoice());
        Screen.CreateClicked += Create;
        Screen.SaveClicked += Save;
        Screen.DisbandClicked += () => KeepPopup(InfoPopup.ShowDeleteGuildPopup(Disband));
        // Subscribed in both modes; a success needs nothing here, as Report passes over NO_ERROR.
        Subscribe(error => Report(error, CreateKey), GuildModule.OnGuildCreated);
        Subscribe(error => Report(error, DeleteKey), GuildModule.OnGuildDeleted);
        Subscribe(OnGuildUpdated, GuildModule.OnGuildUpdated);

        if (Info<ClanCreationPromptControllerInfo>().IsCreation)
        {
            var cost = Price.Gold(GuildModule.Config.ServerConfig.createCost);
            Screen.ShowCreation(cost);
            Screen.CreateRefused += () => Shortage.Tell(cost);
            Screen.Criteria.Show(FirstLocation, (int)GuildType.PUBLIC, rankPoints: 0);
            // Goes through the overload that translates the definition's identifier; the clan's
            // BannerId further down is the services' number already.
            SetBanner(GuildModule.Config.BannersDefinition[FirstBannerIndex]);
        }
        else if (GuildModule.CurrentGuild is { } clan)
        {
            Screen.ShowEdit(clan.GuildName, clan.GuildDesc, isLeader: GuildModule.CurrentMember?.Rank == GuildRank.MASTER);
            Screen.Criteria.Show(clan.Location, (int)clan.GuildType, clan.MinimumPoints);
            SetBanner(clan.BannerId);
        }

        yield break;
    }

    protected override void OnBack() => CloseSelf();

    /// <summary>
    /// The picker hands over a definition, while the form and the services work with numbers.
    /// </summary>
    private void SetBanner(GuildBannerDefinition chosen) => SetBanner(IdMapping.GetBackendGuildBannerId(chosen.BannerId));

    private void SetBanner(int number)
    {
        // Number and picture change together, so what is sent is what the player sees.
        banner = number;
        Screen.BannerImage.UpdateTextureIfValid(GuildModule.Config.BannerSprite(number));
    }

    private GuildDto ReadForm() => new()
    {
        name = Screen.GuildNameInput.Value,
        description = Screen.Description,
        icon = banner,
        type = (GuildType)Screen.Criteria.TypeId,
        location = Screen.Criteria.LocationId,
        minimumRankingPoint = Screen.Criteria.RankPoints,
    };

    /// <summary>
    /// The length is checked here at once, and the error is shown or hidden on each try. Name and
    /// description then go to the filter in turn, under the same key, and the clan is sent only
    /// when both have passed.
    /// </summary>
    private void Create()
    {
        // Read once, before the checks: what is sent is the text that was checked, even if the
        // inputs change while they run.
        var clan = ReadForm();
        var isTooShort = clan.name.Length < SocialLimits.ShortestName;
        Screen.GuildNameErrorView.SetActive(isTooShort);
        if (!isTooShort)
        {
            Validate(clan.name, InappropriateClanName, CreateKey, () =>
                Validate(clan.description, InappropriateDescription, CreateKey, () => GuildModule.CreateGuild(clan)));
        }
    }

    private void Save()
    {
        // The name field is hidden in this mode, and UpdateGuild sends no name, so only the
        // description needs a check.
        var clan = ReadForm();
        Validate(clan.description, InappropriateDescription, UpdateKey, () => GuildModule.UpdateGuild(clan));
    }

    private void Disband()
    {
        // Locked before sending; Report unlocks it if the services refuse.
        Lock(DeleteKey);
        GuildModule.DeleteGuild();
    }

    /// <param name="key">Is locked, and stays so when the text has passed.</param>
    private void Validate(string text, string invalidTerm, string key, Action passed)
    {
        Lock(key);
        ValidateText(text, status =>
        {
            if (status == EValidationStatus.Valid)
            {
                passed();
                return;
            }

            // Neither a timeout nor a refused text goes any further, and the player may try again.
            // Only the message differs: a timeout says that the text could not be checked.
            Unlock(key);
            ShowPrompt(EScreen.PopupPrompt, new SingleButtonPopupPromptControllerInfo
            {
                Message = texts => texts[status == EValidationStatus.Timeout ? UnableToValidate : invalidTerm],
                IconId = new TextureId("ICN_Alert"),
            });
        });
    }

    private void OnGuildUpdated(EGuildError error)
    {
        Report(error, UpdateKey);
        if (error == EGuildError.NO_ERROR)
        {
            CloseSelf();
        }
    }

    private void Report(EGuildError error, string key)
    {
        if (error != EGuildError.NO_ERROR)
        {
            Unlock(key);
            // A taken name has a popup of its own, as the player can solve that with another name.
            KeepPopup(error == EGuildError.GUILD_NAME_ALREADY_TAKEN ? InfoPopup.ShowNameTakenErrorPopup() : InfoPopup.ShowGuildErrorPopup(error));
        }
    }
}
