using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting;
using Fennow.ContentBuilder.Painting.Cards;
using Fennow.ContentBuilder.Painting.Effects;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the sprites of all spells and abilities, and the parts that cards are made of besides.</summary>
internal static class CardSteps
{
    /// <summary>Paints the sprite of one card or ability.</summary>
    private delegate SpriteRecipe Painter(string name, CardMotif motif, School school, Shape icon);

    public static IEnumerable<BuildStep> Create(ArtFolder art) =>
    [
        AtlasStep.Create("cards", [art.IconSetFile],
            () => [.. CardFramePainter.Recipes, .. CardPartPainter.Recipes(art.IconSet), .. AbilityPainter.Rings]),
        AtlasStep.Create("spells", [art.CardsFile, art.IconSetFile],
            () => Paint(art, cards => cards.Spells, SpellPainter.Recipe)),
        AtlasStep.Create("abilities", [art.CardsFile, art.IconSetFile],
            () => Paint(art, cards => cards.Abilities, (name, _, school, icon) => AbilityPainter.Recipe(name, school, icon))),

        // One atlas, which the first effect of a match loads for all that follow.
        AtlasStep.Create("effects", [art.CardsFile, art.IconSetFile],
            () => [.. EffectSprites.All, .. Paint(art, cards => cards.Spells, Medal), .. Paint(art, cards => cards.Abilities, Medal)]),
    ];

    private static SpriteRecipe Medal(string name, CardMotif motif, School school, Shape icon) => AbilityPainter.Medal(name, school, icon);

    private static IEnumerable<SpriteRecipe> Paint(ArtFolder art, Func<CardArt, Dictionary<string, CardMotif>> motifs, Painter painter)
    {
        var cards = ContentFile.Read<CardArt>(art.CardsFile);
        ContentException.ThrowIfAny([.. motifs(cards).SelectMany(card => Check(art, cards, card.Key, card.Value))]);
        return motifs(cards).Select(card => painter(card.Key, card.Value, cards.Schools[card.Value.School], art.IconSet.Find(card.Value.Icon)));
    }

    private static IEnumerable<Finding> Check(ArtFolder art, CardArt cards, string name, CardMotif motif)
    {
        var line = ContentLine.Of(art.CardsFile, $"\"{name}\"");
        if (!art.IconSet.Has(motif.Icon))
        {
            yield return new Finding(art.CardsFile, line, name, $"The icon set has no \"{motif.Icon}\".", "Write one of its names.");
        }

        if (!cards.Schools.ContainsKey(motif.School))
        {
            yield return new Finding(art.CardsFile, line, name, $"There is no school \"{motif.School}\".", Finding.Suggest(motif.School, cards.Schools.Keys));
        }
    }
}
