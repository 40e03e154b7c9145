/*
 * Shows the hero in PendingHeroUnlock and reports back when the player leaves. The map's
 * controller opens this screen, waits for the OnClose callback and only then resets the pending
 * hero, so the id is still there to be read at the start.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <param name="OnClose">Runs before the screen closes.</param>
public sealed record CampaignUnlockHeroScreenControllerInfo(Action OnClose) : IScreenControllerInfo;

/// <summary>Presents the hero that the campaign holds as newly won.</summary>
public sealed class CampaignUnlockHeroScreenController : ScreenController<CampaignUnlockHeroScreenView>
{
    protected override IEnumerator Initialize_Internal()
    {
        var heroId = GameEngine.Module<ICampaignModule>().PendingHeroUnlock;
        var lore = new DeckBuildingHeroLorePromptControllerInfo(heroId, GameEngine.Module<IProgressionModule>().CurrentLevel);
        Screen.OnHero += () => UIModule.ShowView(EScreen.DeckBuildingHeroLorePrompt, EViewLayer.Prompt, lore);
        Screen.OnClose += Close;
        Screen.ShowHero(heroId);
        yield break;
    }

    protected override void OnBack() => Close();

    private void Close()
    {
        // Both ways out, the button and back, pass through here, as the map's loading waits for
        // this callback.
        Info<CampaignUnlockHeroScreenControllerInfo>().OnClose();
        CloseSelf();
    }
}
