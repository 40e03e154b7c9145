/*
 * Checks how the interface fits itself to the display: naming its shape, keeping clear of a notch,
 * and correcting safe area and scale by device model. Each test works on its own TestGame, and
 * those about shape and safe area resize its screen before they read a result. Device tables reach
 * the game as JSON files handed to WidgetFixture.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Display;
using static Fennow.Game.UI.Framework.Display.AspectRatioUtility;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class DisplayTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// No width is an exact match: 1000 / 500 is 2.0, close to 18.5 / 9 = 2.06, and 1000 / 700 is
    /// 1.43, nearer to 4 / 3 = 1.33 than to 16 / 9 = 1.78.
    /// </summary>
    [Theory]
    [InlineData(500, EAspectRatio.Aspect18_5by9)]
    [InlineData(560, EAspectRatio.Aspect16by9)]
    [InlineData(700, EAspectRatio.Aspect4by3)]
    public void The_viewport_counts_as_the_nearest_common_shape(int width, EAspectRatio shape)
    {
        game.Platform.Screen.Resize(width, 1000);

        DetectRatio();

        Assert.Equal(shape, CurrentAspectRatio);
    }

    [Fact]
    public void A_panel_keeps_clear_of_a_notch()
    {
        var stage = new WidgetFixture(game, """<Area name="panel" class="SafeAreaEx" anchor="stretch"/>""");

        game.Platform.Screen.Resize(1080, 2280, new Rect(0, 0, 1080, 2180));
        game.Run();

        Assert.Equal(new Vector2(1, 2180f / 2280), stage.AreaOf("panel").AnchorMax);
    }

    /// <summary>
    /// The table describes an upright device while the screen here is wide, so y 100 and height
    /// 2236 become left 100 and width 2236. An unlisted model or unreadable JSON leaves the whole
    /// 2436, and only the latter logs an error.
    /// </summary>
    [Theory]
    [InlineData("""{ "safeAreas": [{ "deviceModel": "Tablet;Desktop", "safeArea": { "x": 0, "y": 100, "width": 1125, "height": 2236 } }] }""", 100, 2236, 0)]
    [InlineData("""{ "safeAreas": [{ "deviceModel": "Tablet", "safeArea": { "x": 0, "y": 100, "width": 1125, "height": 2236 } }] }""", 0, 2436, 0)]
    [InlineData("""{ "safeAreas": [""", 0, 2436, 1)]
    public void The_table_corrects_the_safe_area_of_a_listed_device_as_it_is_held(string table, float left, float width, int errors)
    {
        _ = new WidgetFixture(game, "", ("safeAreas.json", table));
        game.Platform.Screen.Resize(2436, 1125);

        Assert.True(SafeAreaSettings.HasValidSafeArea());
        Assert.Equal(new Rect(left, 0, width, 1125), SafeAreaSettings.GetSafeArea());
        Assert.Equal(errors, game.Log.Count(static entry => entry.Level == LogLevel.Error));
    }

    /// <summary>
    /// A matching device exception (0.8) wins over the entry that matches the display's shape
    /// (0.5). Inverting turns 0.5 into 1 / 0.5 = 2.
    /// </summary>
    [Theory]
    [InlineData(16, "Phone", "", 0.5f)]
    [InlineData(16, "Phone", """invertAdjustments="true" """, 2)]
    [InlineData(16, "Desktop", "", 0.8f)]
    [InlineData(16, "Desktop", """overrideGlobalAdjustments="true" """, 1)]
    [InlineData(18, "Phone", "", 1)]
    public void An_element_is_scaled_for_its_device_before_the_shape_of_its_display(int longSide, string model, string attributes, float scale)
    {
        var stage = new WidgetFixture(game, $"""<Area name="panel" class="AdjustDisplay" {attributes}/>""", ("globalDisplayAdjustments.json", $$"""
            {
              "adjustments": [{ "width": {{longSide}}, "height": 9, "extent": 0, "scale": { "x": 0.5, "y": 0.5 }, "keepSizeDelta": true }],
              "exceptions": [{ "deviceModel": "{{model}}", "scale": { "x": 0.8, "y": 0.8 }, "keepSizeDelta": true }]
            }
            """));
        var panel = stage.AreaOf("panel");

        // The size makes up for the scale: at 0.5 a panel of 100 becomes 200, so it covers the
        // same room. Deactivating it must put the scale back.
        Assert.Equal((new Vector3(scale, scale, 1), new Vector2(100 / scale)), (panel.LocalScale, panel.Size));
        panel.Object.SetActive(false);
        Assert.Equal(Vector3.One, panel.LocalScale);
    }
}
