/*
 * Setup fills the tile from a hero and keeps the callback that a press will run. A locked hero can
 * still be pressed, which opens its story like that of an owned one.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Heroes;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>One of the other heroes in the list; grey and with a padlock until it is won.</summary>
public sealed class DeckBuildingHeroSelection : Component
{
    private Action? clicked;

    public required TextureItem HeroImage { get; set; }

    public required CanvasGroup Portrait { get; set; }

    public required Text NameTxt { get; set; }

    public required SceneObject LockedWrapper { get; set; }

    public void Setup(HeroData hero, Action onClick)
    {
        // Replaces the previous callback, so a tile set up again answers only for its latest hero.
        clicked = onClick;
        HeroImage.UpdateTextureIfValid(hero.HeroDefinition.PortraitHighRes);
        NameTxt.Term = hero.HeroDefinition.HeroName;
        Portrait.Shift = hero.IsOwned ? ColorShift.None : ColorShift.NotNow;
        LockedWrapper.SetActive(!hero.IsOwned);
    }

    public void OnInfoButtonClick() => clicked?.Invoke();
}
