using System.Collections;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Clans.Founding;

/// <summary>Who hears of the location that was picked.</summary>
/// <param name="IsSearch">Whether any location is a choice too.</param>
public sealed record ClanLocationPromptControllerInfo(Action<GuildLocationDefinition> Callback, int CurrentLocation, bool IsSearch) : IScreenControllerInfo;

/// <summary>Offers the locations in the order of their names.</summary>
public sealed class ClanLocationPromptController : ClanPickerController
{
    protected override IEnumerator Initialize_Internal()
    {
        var info = Info<ClanLocationPromptControllerInfo>();
        var locations = Config.LocationsDefinition.Where(location => info.IsSearch || location.LocationId != GuildModuleConfig.Any)
            .OrderBy(static location => location.LocationId != GuildModuleConfig.Any)
            .ThenBy(location => Platform.Texts[location.LocId], Platform.Texts.NameOrder);
        foreach (var location in locations)
        {
            var button = Offer(location, info.Callback);
            (button.Term, button.IsChosen) = (location.LocId, location.LocationId == info.CurrentLocation);
        }

        yield break;
    }
}
