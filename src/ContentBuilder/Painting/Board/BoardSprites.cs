namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>Everything that is drawn flat on the board.</summary>
public static class BoardSprites
{
    public static IEnumerable<SpriteRecipe> All => [.. ZonePainter.Recipes, .. PathPainter.Recipes, .. MarkPainter.Recipes];
}
