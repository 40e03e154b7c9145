/*
 * Gathers the recipes of the frame painters into one list, built anew at each reading.
 */
namespace Fennow.ContentBuilder.Painting.Frames;

/// <summary>Everything that the widgets of every screen are made of.</summary>
public static class FrameSprites
{
    /// <summary>
    /// The soft recipes of PlainPainter are left out, as they belong in another atlas.
    /// </summary>
    public static IEnumerable<SpriteRecipe> All =>
    [
        .. PanelPainter.Recipes, WoodPainter.Recipe, TrayPainter.Recipe, BarPainter.Recipe, TablePainter.Recipe,
        DiscPainter.Disc, DiscPainter.Knob, TabPainter.Tab, TabPainter.Tongue, BadgePainter.Recipe,
        .. ButtonPainter.Recipes, .. TrackPainter.Recipes, .. PursePainter.Recipes, .. RingPainter.Recipes, .. PlainPainter.Recipes,
    ];
}
