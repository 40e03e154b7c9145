using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>The clan tab of a player without a clan.</summary>
public sealed class ClanSuggestionScreenView : ClanListView
{
    public event Action? CreateClicked;

    public required UButton CreateButton { get; set; }

    public required Remark CreateErrorView { get; set; }

    public void OnCreateClick() => CreateClicked?.Invoke();
}
