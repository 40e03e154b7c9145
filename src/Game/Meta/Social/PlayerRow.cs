/*
 * Draws one player in a recycled list from a PlayerRowData and reports a tap through that data's
 * Selected action. Rows are reused, so ScrollCellContent sets the visibility of each optional part
 * anew; a part left out would keep the look of the previous player. The data is held from binding
 * until the row is returned.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social;

/// <summary>A member or a friend in a looping list of <see cref="PlayerRowData"/>: <c>screens/social/PlayerRow</c>.</summary>
public sealed class PlayerRow : Component, ILoopCell
{
    private PlayerRowData? player;

    public required SceneObject LightShade { get; set; }

    public required SceneObject UserView { get; set; }

    public required SceneObject PlaceView { get; set; }

    /// <summary>Gold, silver and bronze.</summary>
    public List<SceneObject> Medals { get; } = [];

    public required Text RankText { get; set; }

    public required Text NameText { get; set; }

    public required SceneObject LeaderIcon { get; set; }

    public required SceneObject OfficerIcon { get; set; }

    public required SceneObject OnlineView { get; set; }

    public required SceneObject OfflineView { get; set; }

    public required SceneObject StatsView { get; set; }

    public required Text PointsText { get; set; }

    public required Bar ContributionFill { get; set; }

    public required Text ContributionText { get; set; }

    public void ScrollCellContent(object data)
    {
        player = (PlayerRowData)data;
        // Shades every second place: 2 and 4 are shaded, 1 and 3 are not. Without a place the
        // comparison with null is false, so the row stays unshaded.
        LightShade.SetActive(player.Place % 2 == 0);
        UserView.SetActive(player.IsUser);
        PlaceView.SetActive(player.Place is not null);
        RankText.Write($"{player.Place:n0}");
        foreach (var (index, medal) in Medals.Index())
        {
            // Medals count from 0 and places from 1, so place 1 lights the medal at index 0. From
            // place 4 on none matches.
            medal.SetActive(player.HasPodium && player.Place == index + 1);
        }

        NameText.Value = player.Name;
        LeaderIcon.SetActive(player.Rank == GuildRank.MASTER);
        OfficerIcon.SetActive(player.Rank == GuildRank.OFFICER);
        // Three states: when IsOnline is null, both views are hidden.
        OnlineView.SetActive(player.IsOnline == true);
        OfflineView.SetActive(player.IsOnline == false);
        StatsView.SetActive(player.Trophies is not null);
        PointsText.ShowPoints(player.Trophies ?? 0);
        ContributionFill.Object.SetActive(player.Contribution is not null);
        if (player.Contribution is var (own, top))
        {
            // A share of the best member's trophies: 30 beside a top of 120 fills 0.25. The floor
            // of 1 avoids a division by zero when nobody has won any yet.
            ContributionFill.Value = (float)own / Math.Max(top, 1);
            ContributionText.Write($"{own:n0}");
        }
    }

    public void ScrollCellReturn() => player = null;

    public void OnRowClick() => player?.Selected();
}
