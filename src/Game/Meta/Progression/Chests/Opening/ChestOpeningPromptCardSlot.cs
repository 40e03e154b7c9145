using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>The copies of a card out of a chest: large and alone as a reward, small among the others in the result.</summary>
public sealed class ChestOpeningPromptCardSlot : Component
{
    private const float FillingSeconds = 0.5f;

    private CardCopies copies;
    private int gained;

    public required CardWidget Card { get; set; }

    public required Text CardTitleTxt { get; set; }

    public Text? RarityTxt { get; set; }

    public required Text CardCountTxt { get; set; }

    public required SceneObject NewCardLayout { get; set; }

    /// <summary>Seconds after which the bar climbs by the new copies. Without them it shows the outcome at once.</summary>
    public float? DelayBeforeFilling { get; set; }

    public void SetCardData(ChestOpeningCardSlotVisualData data)
    {
        (copies, gained) = (new CardCopies(data.CurrentCardCount, data.TotalCardCount), data.Count);
        Card.Show(new CardVisualData(data.CardTextureId, data.Level, data.HasReachMaxLevel, data.IsUpgradeAvailable, data.RarityVisual, data.ClockCycleVisual)
        {
            ManaCost = data.ManaCost,
            Copies = copies,
            IsStack = data.Count > 1,
        });
        CardTitleTxt.Term = data.CardName;
        CardCountTxt.Write($"x {data.Count:n0}");
        RarityTxt?.Term = data.RarityVisual.RarityLocId;
        RarityTxt?.Color = data.RarityVisual.TextColor;
        NewCardLayout.SetActive(data.IsNew);
    }

    protected override void OnEnabled()
    {
        if (DelayBeforeFilling is { } delay)
        {
            StartTask(Fill(delay));
        }
    }

    private IEnumerator Fill(float delay)
    {
        var before = copies with { Owned = copies.Owned - gained };
        Card.UpgradeBar.SetProgress(before);
        yield return new WaitForSeconds(delay);
        yield return ScriptedTween.Over(Platform.Clock, FillingSeconds, fraction => ShowCopies(before.Owned + (gained * Ease.Out(fraction))));
    }

    /// <summary>The bar moves smoothly where its count goes in steps, and changes its look when it is full.</summary>
    private void ShowCopies(float owned)
    {
        var count = (int)MathF.Round(owned);
        if (owned < copies.Needed)
        {
            Card.UpgradeBar.UpdateCardProgress(count, owned, copies.Needed);
        }
        else
        {
            Card.UpgradeBar.SetProgress(copies with { Owned = count });
        }
    }
}
