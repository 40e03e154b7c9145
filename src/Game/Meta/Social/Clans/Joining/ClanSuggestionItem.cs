/*
 * Fills a reusable list cell with one clan and passes clicks up to the list that contains it. The
 * loop list calls ScrollCellContent when the cell takes on a clan and ScrollCellReturn when it
 * gives it up; in between, Guild says whose row this is.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>A clan in the list of a <see cref="ClanListView"/>.</summary>
public sealed class ClanSuggestionItem : Component, ILoopCell
{
    public required TextureItem BannerImage { get; set; }

    public required Text GuildNameText { get; set; }

    public required Text GuildMemberText { get; set; }

    public required Text RankPointsText { get; set; }

    public required Text EntryText { get; set; }

    public required ClanJoinOption JoinOption { get; set; }

    public GuildDto? Guild { get; private set; }

    /// <summary>
    /// Data has to be a GuildDto, or the cast throws. JoinOption is shown anew with each clan,
    /// since the cell may last have held another with a different lock.
    /// </summary>
    public void ScrollCellContent(object data)
    {
        var (clan, config) = (Guild = (GuildDto)data, GameEngine.Module<IGuildModule>().Config);
        BannerImage.UpdateTexture(config.BannerSprite(clan.icon));
        GuildNameText.Value = clan.name;
        GuildMemberText.Value = $"{clan.members.Count}/{config.ServerConfig.maxMembers}";
        RankPointsText.ShowPoints(clan.avgRankingPoints);
        EntryText.Term = config.GetTypeDefinitionForId((int)clan.type)?.LocId ?? "";
        JoinOption.Show(clan);
    }

    /// <summary>
    /// Without a clan the returned cell ignores clicks, and a search through the rows does not take
    /// it for its former clan.
    /// </summary>
    public void ScrollCellReturn() => Guild = null;

    public void OnGuildClick()
    {
        if (Guild is not null)
        {
            Object.GetInParents<ClanListView>()?.OnGuildClick(Guild);
        }
    }
}
