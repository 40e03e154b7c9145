namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>Everything that is drawn flat on the board.</summary>
public static class BoardSprites
{
    public static IEnumerable<SpriteRecipe> All => [.. ZonePainter.Pictures, .. PathPainter.Pictures, .. MarkPainter.Pictures];
}
