using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

/// <summary>On the hub's sheet of spells: reports each time that it folds out.</summary>
public sealed class DeckPreview : Component
{
    public void OnOpened() => GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticPageViewEvent("PV_Deck_Preview"));
}
