namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>Everything that the widgets of every screen are made of.</summary>
public static class FrameSprites
{
    public static IEnumerable<SpriteRecipe> All =>
    [
        PanelPainter.Picture, WoodPainter.Picture, TrayPainter.Picture, BarPainter.Picture, TablePainter.Picture,
        DiscPainter.Disc, DiscPainter.Knob, TabPainter.Tab, TabPainter.Tongue, BadgePainter.Picture,
        .. ButtonPainter.Pictures, .. TrackPainter.Pictures, .. PursePainter.Pictures, .. RingPainter.Pictures, .. PlainPainter.Pictures,
    ];
}
