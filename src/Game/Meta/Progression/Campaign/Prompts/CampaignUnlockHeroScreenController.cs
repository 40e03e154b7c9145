using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <param name="OnClose">Runs before the screen closes.</param>
/// <param name="Skin">What is new, if it is not the hero.</param>
public sealed record CampaignUnlockHeroScreenControllerInfo(HeroId Hero, Action? OnClose = null, SkinDatabaseEntry? Skin = null) : IScreenControllerInfo;

/// <summary>Presents a hero who is new to the player, or a new skin.</summary>
public sealed class CampaignUnlockHeroScreenController : ScreenController<CampaignUnlockHeroScreenView>
{
    protected override IEnumerator Initialize_Internal()
    {
        var news = Info<CampaignUnlockHeroScreenControllerInfo>();
        var lore = new DeckBuildingHeroLorePromptControllerInfo(news.Hero, GameEngine.Module<IProgressionModule>().CurrentLevel);
        Screen.OnHero += () => UIModule.ShowView(EScreen.DeckBuildingHeroLorePrompt, EViewLayer.Prompt, lore);
        Screen.OnClose += Close;
        Screen.ShowHero(news.Hero);
        if (news.Skin is { } skin)
        {
            Screen.ShowSkin(skin);
        }

        yield break;
    }

    protected override void OnBack() => Close();

    private void Close()
    {
        Info<CampaignUnlockHeroScreenControllerInfo>().OnClose?.Invoke();
        CloseSelf();
    }
}
