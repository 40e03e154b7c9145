using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Leaderboards;

/// <summary>The members in their order. The one button that is seen names that order, and switches to the other.</summary>
public sealed class ClanLeaderboardScreenView : ScreenView
{
    public event Action<bool>? SortClicked;

    public required SceneObject RankButton { get; set; }

    public required SceneObject ContributionButton { get; set; }

    public required LoopList MemberRows { get; set; }

    public void SetSort(bool isByRank)
    {
        RankButton.SetActive(isByRank);
        ContributionButton.SetActive(!isByRank);
    }

    public void OnSortClick(bool isByRank) => SortClicked?.Invoke(isByRank);
}
