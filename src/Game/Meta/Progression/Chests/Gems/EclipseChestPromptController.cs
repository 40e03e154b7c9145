/*
 * Shows the player's sun and moon gems and offers each gem chest for claiming once both of its
 * costs are covered. The view's clicks arrive as events: one opens a preview with details of the
 * chest, the other claims it. A claim can also come from the preview's button, and both ways end
 * in Claim, which raises openChest and closes the prompt. Nothing is paid here; OpenChestProcess
 * deducts the gems when the answer comes.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests.Gems;

/// <summary>The three chests that gems open, and how near the player is to each. The hub, hidden behind it, opens them.</summary>
public sealed class EclipseChestPromptController : ScreenController<EclipseChestPromptView>
{
    /// <summary>The player claims a chest. Whoever opens it also brings the hub back.</summary>
    public static readonly PerGameEvent<Action<ChestSubtype, int>> openChest = new();

    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();
    private readonly IInventoryModule inventoryModule = GameEngine.Module<IInventoryModule>();

    public override void OnReveal() => HideTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Eclipse_Chest"));
        Screen.InfoButtonClicked += ShowPreview;
        Screen.ClaimButtonClicked += Claim;
        Screen.DayOrbs.Show(inventoryModule.SunGems);
        Screen.NightOrbs.Show(inventoryModule.MoonGems);
        Screen.EnableClaimButtons(IsComplete(ChestSubtype.VOVAVOV), IsComplete(ChestSubtype.VIVARIRAD), IsComplete(ChestSubtype.ECLIPSE));
        yield break;
    }

    protected override void OnBack()
    {
        // Needed on this way out only, since after a claim the hub is brought back by whoever
        // opens the chest.
        UIModule.RevealHub();
        CloseSelf();
    }

    /// <summary>
    /// The pattern fails on a null cost, so a chest that gems cannot open is never complete. Both
    /// gems must suffice: were the cost 5 and 5, then 5 sun and 4 moon gems would not do.
    /// </summary>
    private bool IsComplete(ChestSubtype chest) =>
        GemChests.CostOf(chest) is var (sun, moon) && inventoryModule.SunGems >= sun && inventoryModule.MoonGems >= moon;

    private void ShowPreview(ChestSubtype chest)
    {
        analyticsModule.TrackEvent(new AnalyticPageViewEvent(chest switch
        {
            ChestSubtype.VOVAVOV => "PV_Vovavov_Chest_Detail",
            ChestSubtype.VIVARIRAD => "PV_Vivarirads_Chest_Detail",
            _ => "PV_Eclipse_Chest_Detail",
        }));

        // The tier of the held gem chest counts only if its subtype, a string, equals the enum's
        // name, such as "ECLIPSE"; otherwise the player's current tier is previewed.
        var tier = GameEngine.Module<IChestModule>().GemChest is { } earned && earned.subtype == $"{chest}"
            ? earned.tier
            : GameEngine.Module<IAccountModule>().CurrentTier;
        UIModule.ShowView(EScreen.ChestPreviewPrompt, EViewLayer.Prompt, new ChestPreviewPromptControllerInfo(
            ChestPreviewVisualData.ExtractVisualData(chest, tier),
            IsComplete(chest) ? EChestPreviewButtonType.Claim : EChestPreviewButtonType.None,
            () => Claim(chest)));
    }

    private void Claim(ChestSubtype chest)
    {
        Platform.Log.Info(chest switch
        {
            ChestSubtype.VOVAVOV => "Day chest claim",
            ChestSubtype.VIVARIRAD => "Night chest claim",
            _ => "Eclipse chest claim",
        });
        // NoSlot because gem chests lie in no slot, so listeners must not use it as an index.
        openChest.Listeners?.Invoke(chest, ChestModule.NoSlot);
        CloseSelf();
    }
}
