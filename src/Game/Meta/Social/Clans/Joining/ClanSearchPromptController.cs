using System.Collections;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>A member's look at the other clans.</summary>
public sealed class ClanSearchPromptView : ClanListView;

/// <summary>Lists the best clans until the player searches.</summary>
public sealed class ClanSearchPromptController : ClanListController<ClanSearchPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Subscribe(best => OnGuildSearched(best?.data), GuildModule.OnGuildsLeaderboard);
        return base.Initialize_Internal();
    }

    protected override void ListFirstClans() => GuildModule.GetGuildsLeaderboard(page: 1, GuildModule.Config.SearchResultCount);

    protected override void OnBack() => CloseSelf();
}
