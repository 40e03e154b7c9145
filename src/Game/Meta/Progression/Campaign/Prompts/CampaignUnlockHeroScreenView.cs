/*
 * Shows one hero, found by id in the hero module: portrait, archetype and name.
 * CampaignUnlockHeroScreenController calls ShowHero once on opening and answers the two click
 * events.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <summary>A new hero from head to foot, in rays of light.</summary>
public sealed class CampaignUnlockHeroScreenView : ScreenView
{
    public event Action? OnClose;

    /// <summary>The player wants to read about the hero.</summary>
    public event Action? OnHero;

    public required TextureItem HeroTextureItem { get; set; }

    public required SceneObject HeroNameContainer { get; set; }

    public required Text RoleText { get; set; }

    public void ShowHero(HeroId unlockHeroId)
    {
        var heroModule = GameEngine.Module<IHeroModule>();
        var hero = heroModule.Heroes[unlockHeroId].HeroDefinition;
        HeroTextureItem.UpdateTexture(hero.PortraitHighRes);
        // The archetype stands here in every case, unlike in the stage prompt, where an enemy's
        // own name may take its line; the hero's name goes into the container.
        RoleText.Term = hero.HeroArchetype;
        heroModule.HeroNameFactory(unlockHeroId, HeroNameContainer, HeroNameAlignment.MiddleCenter);
    }

    public void OnCloseClick() => OnClose?.Invoke();

    public void OnHeroClick() => OnHero?.Invoke();
}
