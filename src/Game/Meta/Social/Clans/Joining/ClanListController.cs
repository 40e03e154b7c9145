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

    private bool isFiltered;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.SearchClicked += name =>
        {
            Lock(SearchKey);
            Search(name, isSuggestion: false);
        };
        Screen.ClearClicked += Clear;
        Screen.GuildDetailClicked += clan => ShowPrompt(EScreen.ClanDetailsPrompt, new ClanDetailsPromptControllerInfo(clan));
        Screen.Criteria.BrowseLocationClicked += () => ShowPrompt(EScreen.ClanLocationPrompt, Screen.Criteria.LocationChoice());
        Subscribe(OnGuildSearched, GuildModule.OnGuildSearched);
        Clear();
        yield break;
    }

    /// <summary>Asks the services; the filters are open.</summary>
    protected abstract void ListFirstClans();

    protected void Search(string name, bool isSuggestion)
    {
        var criteria = Screen.Criteria;
        isFiltered = (name, criteria.LocationId, criteria.TypeId, criteria.RankPoints) != ("", GuildModuleConfig.Any, GuildModuleConfig.Any, 0);
        GuildModule.SearchGuild(new SearchGuildRequest
        {
            name = name,
            guildType = criteria.TypeId == GuildModuleConfig.Any ? "" : $"{(GuildType)criteria.TypeId}",
            location = criteria.LocationId,
            suggestion = isSuggestion,
            maxResults = GuildModule.Config.SearchResultCount,
            avgRankingPoints = criteria.RankPoints,
        });
    }

    /// <param name="clans">Nothing after a failure, which leaves the list as it is.</param>
    protected virtual void OnGuildSearched(IReadOnlyList<GuildDto>? clans)
    {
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
        isFiltered = false;
        Screen.Criteria.Show(GuildModuleConfig.Any, GuildModuleConfig.Any, rankPoints: 0);
        Lock(SearchKey);
        ListFirstClans();
    }
}
