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
    /// <summary>Paints a card's or an ability's icon on a disc.</summary>
    private delegate SpriteRecipe DiscPainter(string name, School school, Shape icon);

    public static IEnumerable<BuildStep> Create(ArtFolder art) =>
    [
        AtlasStep.Create("cards", [art.IconSetFile],
            () => [.. CardFramePainter.Recipes, .. CardPartPainter.Recipes(art.IconSet), .. AbilityPainter.Rings]),
        AtlasStep.Create("spells", [art.CardsFile, art.IconSetFile], () => Spells(art)),
        AtlasStep.Create("abilities", [art.CardsFile, art.IconSetFile],
            () => Discs(art, cards => cards.Abilities, AbilityPainter.Recipe)),

        // One atlas, which the first effect of a match loads for all that follow.
        AtlasStep.Create("effects", [art.CardsFile, art.IconSetFile],
            () => [.. EffectSprites.All, .. Discs(art, cards => cards.Spells.Concat(cards.Abilities), AbilityPainter.Medal)]),
    ];

    public static IEnumerable<SpriteRecipe> Spells(ArtFolder art)
    {
        var cards = Read(art);
        return cards.Spells.Select(card => SpellPainter.Recipe(card.Key, card.Value, cards, art.IconSet));
    }

    private static IEnumerable<SpriteRecipe> Discs(ArtFolder art, Func<CardArt, IEnumerable<KeyValuePair<string, CardMotif>>> motifs, DiscPainter painter)
    {
        var cards = Read(art);
        return motifs(cards).Select(card => painter(card.Key, cards.Schools[card.Value.School], art.IconSet.Find(card.Value.Icon)));
    }

    private static CardArt Read(ArtFolder art)
    {
        var cards = ContentFile.Read<CardArt>(art.CardsFile);
        var faults = cards.Spells.Concat(cards.Abilities).SelectMany(card => FaultsOf(card.Value, cards, art).Select(fault => (card.Key, fault.Problem, fault.Remedy)))
            .Concat(cards.Spells.Where(card => card.Value.Emblems is not [_, ..]).Select(card => (card.Key, Problem: "The card is empty.", Remedy: "Give it \"emblems\".")))
            .Concat(cards.Schools.Where(school => school.Value.Sky.Length != 3).Select(school => (school.Key, Problem: "A sky has three colours.", Remedy: "Write three.")));
        ContentException.ThrowIfAny([.. faults.Select(fault => new Finding(art.CardsFile, ContentLine.Of(art.CardsFile, $"\"{fault.Key}\""), fault.Key, fault.Problem, fault.Remedy))]);
        return cards;
    }

    private static IEnumerable<(string Problem, string Remedy)> FaultsOf(CardMotif motif, CardArt cards, ArtFolder art)
    {
        var emblems = motif.Emblems ?? [];
        foreach (var icon in emblems.Select(emblem => emblem.Icon).Append(motif.Icon).OfType<string>().Where(icon => !art.IconSet.Has(icon)))
        {
            yield return ($"The icon set has no \"{icon}\".", "Write one of its names.");
        }

        foreach (var paint in emblems.SelectMany(emblem => new[] { emblem.Paint, emblem.Trim, emblem.Inlay }).OfType<string>().Except(cards.Paints.Keys))
        {
            yield return ($"There is no paint \"{paint}\".", Finding.Suggest(paint, cards.Paints.Keys));
        }

        if (!cards.Schools.ContainsKey(motif.School))
        {
            yield return ($"There is no school \"{motif.School}\".", Finding.Suggest(motif.School, cards.Schools.Keys));
        }
    }
}
