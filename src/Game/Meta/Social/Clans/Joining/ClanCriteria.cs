/*
 * Holds one set of clan filters and writes it out as three texts. Changes from the arrows and from
 * the location picker go back through Show, which takes the two unchanged values along, so numbers
 * and texts stay in step. Whether the open value can be chosen depends on IsSearch, which is read
 * at the moment of the choice.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans.Founding;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>Location, type and trophies, as a search asks for them or a clan has them: <c>screens/clans/Criteria</c>.</summary>
public sealed class ClanCriteria : Component
{
    public event Action? BrowseLocationClicked;

    /// <summary>A search may leave location and type open.</summary>
    public bool IsSearch { get; set; }

    public required Text LocationText { get; set; }

    public required Text TypeText { get; set; }

    public required Text PointsText { get; set; }

    public int LocationId { get; private set; }

    public int TypeId { get; private set; }

    public int RankPoints { get; private set; }

    private static GuildModuleConfig Config => GameEngine.Module<IGuildModule>().Config;

    /// <summary>
    /// Points are clamped to 0 through MaxRankPoints, so callers may pass a step beyond either end.
    /// An id without a definition is kept and shown with an empty term.
    /// </summary>
    public void Show(int locationId, int typeId, int rankPoints)
    {
        (LocationId, TypeId, RankPoints) = (locationId, typeId, Math.Clamp(rankPoints, 0, Config.MaxRankPoints));
        LocationText.Term = Config.GetLocationDefinitionForId(LocationId)?.LocId ?? "";
        TypeText.Term = Config.GetTypeDefinitionForId(TypeId)?.LocId ?? "";
        PointsText.Write($"{RankPoints:n0}");
    }

    /// <summary>What the picker needs to change the location.</summary>
    public ClanLocationPromptControllerInfo LocationChoice() => new(location => Show(location.LocationId, TypeId, RankPoints), LocationId, IsSearch);

    public void OnBrowseLocationClick() => BrowseLocationClicked?.Invoke();

    public void OnTypeNavigation(int direction)
    {
        var types = Config.TypesDefinition.Select(static type => type.TypeId).Where(id => IsSearch || id != GuildModuleConfig.Any).ToList();
        // Adding the count keeps the remainder from going negative: with three types, one step
        // back from index 0 gives (0 - 1 + 3) % 3 = 2, the last.
        Show(LocationId, types[(types.IndexOf(TypeId) + direction + types.Count) % types.Count], RankPoints);
    }

    public void OnRankNavigation(int direction) => Show(LocationId, TypeId, RankPoints + (direction * Config.RankPointsStep));
}
