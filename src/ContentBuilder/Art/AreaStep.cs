using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Definitions;
using Fennow.ContentBuilder.Painting.Cards;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the area of every pattern that a card shows in its details.</summary>
internal static class AreaStep
{
    public static BuildStep Create(string content) => AtlasStep.Create("areas", DefinitionStep.Sources(content), () =>
    {
        var set = DefinitionSet.Read(new FolderSource(content));
        var shown = set.Cards.Select(card => card.Value.AoeGridTexture.Name).ToHashSet();
        return set.Patterns.Select(pattern => AreaPainter.Recipe(pattern.Name, pattern.Value)).Where(recipe => shown.Contains(recipe.Name));
    });
}
