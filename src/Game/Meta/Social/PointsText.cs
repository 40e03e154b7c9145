using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Social;

/// <summary>How the screens of clans and friends write trophies.</summary>
internal static class PointsText
{
    public static void ShowPoints(this Text text, int points) => text.SetTerm("Screens/ClanMessageBoardScreen/txtGuildPoints", ("number", points));
}
