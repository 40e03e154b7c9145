using Fennow.Engine.Objects;
using Fennow.Game.Meta.Collection.Widgets;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>A card on the ladder, to be pressed for its details.</summary>
public sealed class TiersPromptCardItem : Component
{
    public event Action? Clicked;

    public required CardWidget Card { get; set; }

    /// <summary>The glow of a card that has just come within reach.</summary>
    public required SceneObject CardStateUnlocked { get; set; }

    public void SetCardSlotData(TierCardItemVisualData data, ETierSlotState cardState)
    {
        Card.Show(data.Card);
        CardStateUnlocked.SetActive(cardState == ETierSlotState.NewlyUnlocked);
    }

    public void OnCardClick() => Clicked?.Invoke();
}
