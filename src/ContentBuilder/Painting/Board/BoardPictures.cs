namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>Everything that is drawn flat on the board.</summary>
public static class BoardPictures
{
    public static IEnumerable<Picture> All => [.. ZonePainter.Pictures, .. PathPainter.Pictures, .. MarkPainter.Pictures];
}
