/*
 * Forms the passive side of the clan list: input handlers raise events for the controller, and
 * ShowClans receives the outcome. The search event carries only the name, since the controller
 * reads the other filters from Criteria. Rows report their clicks through OnGuildClick, so the
 * controller needs to subscribe only once for the whole list.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>A list of clans below a search field and its filters: the part <c>screens/clans/ClanList</c>.</summary>
public abstract class ClanListView : ScreenView
{
    public event Action<string>? SearchClicked;

    public event Action? ClearClicked;

    public event Action<GuildDto>? GuildDetailClicked;

    public required InputField SearchInput { get; set; }

    public required SceneObject CancelButton { get; set; }

    public required UToggleButton AdvancedSearchToggle { get; set; }

    public required SceneObject AdvancedView { get; set; }

    public required ClanCriteria Criteria { get; set; }

    public required ScrollView ClanScroll { get; set; }

    public required LoopList ClanRows { get; set; }

    /// <summary>The search has found nothing.</summary>
    public required SceneObject InvalidView { get; set; }

    /// <summary>There is nothing to find.</summary>
    public required SceneObject NoClansView { get; set; }

    /// <summary>
    /// At most one of the two notices shows: no clans with a filter means a search without hits, no
    /// clans without one means there are none to list, and a single clan hides both.
    /// </summary>
    public void ShowClans(IReadOnlyList<GuildDto> clans, bool isFiltered)
    {
        ClanRows.Show(clans);
        // A new list starts from a fixed scroll position, whereas UpdateRows leaves the player's
        // place alone.
        ClanScroll.NormalizedPosition = Vector2.One;
        InvalidView.SetActive(clans.Count == 0 && isFiltered);
        NoClansView.SetActive(clans.Count == 0 && !isFiltered);
    }

    /// <summary>Shows the same clans anew, with what the player can do about each now.</summary>
    public void UpdateRows() => ClanRows.Show(ClanRows.Items);

    public void OnSearchTextChanged(string text) => CancelButton.SetActive(text.Length > 0);

    public void OnCancelClick() => SearchInput.Set("");

    public void OnAdvancedToggled(bool isOpen) => AdvancedView.SetActive(isOpen);

    public void OnSearchClick()
    {
        // The toggle is switched off before the event goes out, so the list is not left behind the
        // filters.
        AdvancedSearchToggle.SetToggleValue(false);
        SearchClicked?.Invoke(SearchInput.Value);
    }

    public void OnClearClick()
    {
        AdvancedSearchToggle.SetToggleValue(false);
        // The name has to be emptied here, as the controller's answer to ClearClicked resets only
        // the criteria.
        OnCancelClick();
        ClearClicked?.Invoke();
    }

    public void OnGuildClick(GuildDto clan) => GuildDetailClicked?.Invoke(clan);

    protected override void OnCreated() => SearchInput.Limit = SocialLimits.LongestClanName;
}
