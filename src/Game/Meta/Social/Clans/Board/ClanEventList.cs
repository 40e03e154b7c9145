/*
 * Turns the clan's events into entries on the screen and keeps itemList in step with the objects
 * shown. Show replaces everything, Add puts one entry on top, and UpdateRequests refreshes or
 * removes a member's card requests. Each removal goes through CloseItem, which also brings back
 * the empty view after the last one.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans.Requests;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>The entries of the board, the newest on top.</summary>
public sealed class ClanEventList : Component
{
    /// <summary>Oldest first.</summary>
    private readonly List<ClanEventItem> itemList = [];

    public required SceneObject Entries { get; set; }

    public required SceneObject EmptyView { get; set; }

    public required Template GuildEventTemplate { get; set; }

    public required Template CardRequestTemplate { get; set; }

    public void Show(IEnumerable<GuildEvent> events)
    {
        // Works on a copy, because CloseItem takes each entry out of itemList.
        Array.ForEach([.. itemList], CloseItem);
        foreach (var entry in events)
        {
            Add(entry);
        }
    }

    public void Add(GuildEvent entry)
    {
        if (entry is CardRequestEvent { IsCompleted: true })
        {
            return;
        }

        var item = (entry is CardRequestEvent ? CardRequestTemplate : GuildEventTemplate).Instantiate<ClanEventItem>(Platform, Entries);
        // On screen the newest comes first, while itemList appends it at the end; index 0 below is
        // therefore the oldest.
        item.Object.SiblingIndex = 0;
        item.OnClose += CloseItem;
        item.Init(entry);
        itemList.Add(item);
        EmptyView.SetActive(false);
        if (itemList.Count > GameEngine.Module<IGuildModule>().Config.ServerConfig.maxHistoryEvents)
        {
            CloseItem(itemList[0]);
        }
    }

    /// <summary>A member has one request at most.</summary>
    /// <param name="current">The one that stays and has perhaps changed; none for a member who has left.</param>
    public void UpdateRequests(long userID, CardRequestEvent? current)
    {
        // ToList finishes the search before CloseItem changes itemList.
        foreach (var item in itemList.OfType<CardRequestEventItem>().Where(item => item.Request.UserID == userID).ToList())
        {
            if (item.Request == current)
            {
                item.UpdateRequest();
            }
            else
            {
                CloseItem(item);
            }
        }
    }

    private void CloseItem(ClanEventItem item)
    {
        itemList.Remove(item);
        item.Object.Destroy();
        EmptyView.SetActive(itemList.Count == 0);
    }
}
