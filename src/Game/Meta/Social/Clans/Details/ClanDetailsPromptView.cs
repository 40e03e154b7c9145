/*
 * Fills the card of one clan from the services' record and the module's configuration, and hands
 * clicks on edit and leave to the controller. SetGuildInfo keeps nothing between calls, so the
 * controller runs it again after each change. The buttons' visibility, the join option and the
 * member rows are set by the controller itself, as they depend on who is looking.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Social.Clans.Joining;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Details;

/// <summary>The card of one clan, above its members.</summary>
public sealed class ClanDetailsPromptView : ScreenView
{
    public event Action? EditClicked;

    public event Action? LeaveClicked;

    public required Text TitleTxt { get; set; }

    public required TextureItem BannerImage { get; set; }

    public required Text IdText { get; set; }

    public required Text DescriptionText { get; set; }

    public required Text RankText { get; set; }

    public required Text AveragePointsText { get; set; }

    public required Text DonationText { get; set; }

    public required Text LocationText { get; set; }

    public required Text TypeText { get; set; }

    public required Text RequiredPointsText { get; set; }

    public required Text MemberText { get; set; }

    public required SceneObject EditButton { get; set; }

    public required SceneObject LeaveButton { get; set; }

    public required ClanJoinOption JoinOption { get; set; }

    public required LoopList MemberRows { get; set; }

    public void SetGuildInfo(GuildDto clan, GuildModuleConfig config)
    {
        TitleTxt.Value = clan.name;
        BannerImage.UpdateTextureIfValid(config.BannerSprite(clan.icon));
        IdText.Value = $"#{clan.id}";
        // A description that is missing or only blanks gives way to a translated line.
        DescriptionText.Compose(texts => string.IsNullOrWhiteSpace(clan.description) ? texts["Screens/ClanDetailsPrompt/noDescription"] : clan.description);
        RankText.Write($"{clan.ranking:n0}");
        AveragePointsText.ShowPoints(clan.avgRankingPoints);
        DonationText.Write($"{clan.donation:n0}");
        // A number that the configuration does not know leaves the term empty instead of throwing;
        // the type below does the same.
        LocationText.Term = config.GetLocationDefinitionForId(clan.location)?.LocId ?? "";
        TypeText.Term = config.GetTypeDefinitionForId((int)clan.type)?.LocId ?? "";
        RequiredPointsText.Write($"{clan.minimumRankingPoint:n0}");
        // Counted from the record's own list, as the rows are: 12 members where 50 are allowed
        // gives "12/50".
        MemberText.Value = $"{clan.members.Count}/{config.ServerConfig.maxMembers}";
    }

    public void OnEditClick() => EditClicked?.Invoke();

    public void OnLeaveClick() => LeaveClicked?.Invoke();
}
