/*
 * Draws one reward of the selected day, free or VIP, from a DailyRewardVisualData that already
 * holds the state, look and price. SetRewardDisplay is called again for each selection and each
 * refresh, so it sets everything anew and nothing of the day shown before remains.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>The free or the VIP reward of a day with the button that fits it: <c>screens/dailyrewards/Reward</c>.</summary>
public sealed class DailyRewardPanel : Component
{
    private static readonly ColorShift collected = new(Hue: 0, Saturation: 0, Brightness: 0.5f);

    public required CanvasGroup Goods { get; set; }

    public required Image Glow { get; set; }

    public required TextureItem RewardImage { get; set; }

    public required DailyRewardCardDisplay CardDisplay { get; set; }

    public required Text NameTxt { get; set; }

    public required Text Quantity { get; set; }

    public required SceneObject Claim { get; set; }

    public required SceneObject Claimed { get; set; }

    public required SceneObject CatchUp { get; set; }

    public required Text CatchUpCost { get; set; }

    public required Text AvailableInX { get; set; }

    public required SceneObject Future { get; set; }

    public required SceneObject Offer { get; set; }

    public required SceneObject Unavailable { get; set; }

    public void SetRewardDisplay(DailyRewardVisualData data)
    {
        // The shift has to go back to None for other states, or the panel would stay dimmed after
        // a collected day was shown.
        Goods.Shift = data.State == EDailyRewardState.Claimed ? collected : ColorShift.None;
        Glow.Color = data.Look.Glow;
        NameTxt.Term = data.Look.Name;
        RewardImage.UpdateTexture(data.Look.Sprite);
        CardDisplay.SetDisplay(data.Reward);
        // A single item shows no number. The text is written even while hidden, so a quantity of 1
        // leaves no old number behind.
        Quantity.Object.SetActive(data.Reward.quantity > 1);
        Quantity.Write($"<size=75%>x</size> {data.Reward.quantity:n0}");

        // These six compare the same state with different values, so at most one of the objects is
        // active.
        Claim.SetActive(data.State == EDailyRewardState.Claim);
        Claimed.SetActive(data.State == EDailyRewardState.Claimed);
        CatchUp.SetActive(data.State == EDailyRewardState.CatchUp);
        Future.SetActive(data.State == EDailyRewardState.Future);
        Offer.SetActive(data.State == EDailyRewardState.Offer);
        Unavailable.SetActive(data.State == EDailyRewardState.Unavailable);
        Price.Shards(data.CatchUpCost).ShowIn(CatchUpCost);
        // DaysAhead is 0 today and negative for past days, but at least 1 in the Future state.
        // With 1 the text says tomorrow, with 3 it takes the number 3.
        AvailableInX.SetTerm(data.DaysAhead == 1 ? "Screens/DailyRewards/btnTomorrow" : "Screens/DailyRewards/btnAvailableIn", ("number", data.DaysAhead));
    }
}
