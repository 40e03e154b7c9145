/*
 * Drives a clan list from request to answer. A search or a clear takes a lock and sends a request,
 * and the answer comes back through a subscription to OnGuildSearched, which releases the lock and
 * fills the view. Subclasses supply the list for an empty search and may look again without the
 * lock, in which case a failure stays silent.
 */
using System.Collections;
using Fennow.Game.Meta.Social.Clans.Details;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>Searches clans by name and filters, lists them and opens their details. What it lists before a search is each screen's own.</summary>
public abstract class ClanListController<TView> : SocialScreenController<TView>
    where TView : ClanListView
{
    private const string SearchKey = "SearchGuild";

    /// <summary>
    /// Set when a request goes out and read when its answer arrives, to tell a search without hits
    /// from a lack of clans.
    /// </summary>
    private bool isFiltered;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.SearchClicked += name =>
        {
            Lock(SearchKey);
            Search(name, Screen.Criteria.LocationId, Screen.Criteria.TypeId, Screen.Criteria.RankPoints);
        };
        Screen.ClearClicked += Clear;
        Screen.GuildDetailClicked += clan => ShowPrompt(EScreen.ClanDetailsPrompt, new ClanDetailsPromptControllerInfo(clan));
        Screen.Criteria.BrowseLocationClicked += () => ShowPrompt(EScreen.ClanLocationPrompt, Screen.Criteria.LocationChoice());
        Subscribe(OnGuildSearched, GuildModule.OnGuildSearched);
        // Comes after the subscriptions, so the first list's answer finds its handler in place.
        Clear();
        yield break;
    }

    /// <summary>Asks the services, whatever the player is choosing for a search.</summary>
    protected abstract void ListFirstClans();

    protected void Search(string name = "", int location = GuildModuleConfig.Any, int type = GuildModuleConfig.Any, int rankPoints = 0, bool isSuggestion = false)
    {
        // The suggestion flag does not count as a filter: Search(isSuggestion: true) leaves this
        // false, while a minimum of 100 points alone makes it true.
        isFiltered = (name, location, type, rankPoints) != ("", GuildModuleConfig.Any, GuildModuleConfig.Any, 0);
        GuildModule.SearchGuild(new SearchGuildRequest
        {
            name = name,
            guildType = type == GuildModuleConfig.Any ? "" : $"{(GuildType)type}",
            location = location,
            suggestion = isSuggestion,
            maxResults = GuildModule.Config.SearchResultCount,
            avgRankingPoints = rankPoints,
        });
    }

    /// <param name="clans">Nothing after a failure, which leaves the list as it is.</param>
    protected virtual void OnGuildSearched(IReadOnlyList<GuildDto>? clans)
    {
        // Tells whether the player was waiting behind the lock; only then is a failure worth a
        // popup.
        var isAwaited = Unlock(SearchKey);
        if (clans is null)
        {
            if (isAwaited)
            {
                ShowGenericError();
            }
        }
        else
        {
            Screen.ShowClans(clans, isFiltered);
        }
    }

    private void Clear()
    {
        // Reset here as well as in Search, because a subclass may fill its first list from the
        // leaderboard and never call Search.
        isFiltered = false;
        Screen.Criteria.Show(GuildModuleConfig.Any, GuildModuleConfig.Any, rankPoints: 0);
        Lock(SearchKey);
        ListFirstClans();
    }
}
