/*
 * Shows the skins on sale and narrows them to one hero when that hero's button is switched on.
 * SetSkinSlotDatas stores the skins, brings the buttons in line with them and fills the container;
 * a button later only changes chosenHero and fills it again from the stored list. A chosenHero of
 * null means all heroes.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>The skins that the player does not own yet, hero by hero, below a button for each hero.</summary>
public sealed class SkinShelf : Component
{
    private readonly Dictionary<HeroDefinition, UToggleButton> filters = [];
    private IReadOnlyList<ShopScreenSkinSlotVisualData> skins = [];
    private HeroDefinition? chosenHero;

    public event Action<ShopScreenSkinSlotVisualData>? SkinSlotClicked;

    public required Repeater SkinsContainer { get; set; }

    public required UToggleGroup SkinFilterContainer { get; set; }

    public required Template SkinFilterPrefab { get; set; }

    public required UToggleButton SkinAllFilter { get; set; }

    public required SceneObject AllSkinPurchased { get; set; }

    public void SetSkinSlotDatas(IEnumerable<ShopScreenSkinSlotVisualData> data)
    {
        // Grouping keeps the order in which heroes first appear and the order of skins within a
        // hero: A1, B1, A2 becomes A1, A2, B1.
        skins = [.. data.GroupBy(static skin => skin.Hero).SelectMany(static group => group)];
        var heroes = skins.Select(static skin => skin.Hero).Distinct().ToList();
        foreach (var hero in heroes.Except(filters.Keys).ToList())
        {
            AddFilter(hero);
        }

        // Buttons are kept for the life of the shelf and only hidden, so a hero who comes back
        // gets the old one and no second handler is attached.
        foreach (var (hero, filter) in filters)
        {
            filter.Object.SetActive(heroes.Contains(hero));
        }

        if (chosenHero is not null && !heroes.Contains(chosenHero))
        {
            SkinAllFilter.SetToggleValue(true);
        }

        SkinFilterContainer.Object.SetActive(skins.Count > 0);
        SkinsContainer.Object.SetActive(skins.Count > 0);
        AllSkinPurchased.SetActive(skins.Count == 0);
        // Needed even when the choice is unchanged, because the container still shows entries of
        // the previous list.
        FilterSkinSlots(chosenHero);
    }

    public void OnAllChosen() => FilterSkinSlots(null);

    private void AddFilter(HeroDefinition hero)
    {
        var filter = SkinFilterPrefab.Instantiate<ShopScreenSkinHeroFilter>(Platform, SkinFilterContainer.Object);
        filter.FilterImage.UpdateTextureIfValid(hero.IconShop);
        filter.Toggle.SetToggleGroup(SkinFilterContainer);
        filter.Toggle.OnToggledOnEvent += () => FilterSkinSlots(hero);
        filters.Add(hero, filter.Toggle);
    }

    private void FilterSkinSlots(HeroDefinition? hero)
    {
        chosenHero = hero;
        SkinsContainer.Fill(skins.Where(skin => hero is null || skin.Hero == hero), skin => SkinSlotClicked?.Invoke(skin));
    }
}
