/*
 * Checks the hero on the main hub screen by reading pixels back from a real graphics device. Each
 * test opens the hub with the hero's rendering switched off, takes that picture as the reference,
 * then enables rendering and looks at the same place again. The first test does so for twelve
 * skins and pastes the results into one sheet for the eye. The second uses a single probe point
 * and then counts the draws that allocate.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Tests.World;

[Collection(GraphicsFixture.Name)]
public sealed class HeroStageTests(GraphicsFixture graphics)
{
    /// <summary>Leaves a sheet of them, each as large as the hub shows it.</summary>
    [Fact]
    public void Every_default_skin_fills_the_stage_and_has_a_line_of_ink_around_it() => graphics.Run(device =>
    {
        const int Columns = 4;
        string[] heroes = ["rodezuzu", "vorira", "pestipew", "ladyfrost", "herk", "iphicles"];
        var stage = new Rectangle(80, 60, 380, 400);
        using var drawing = new DrawingFixture(device);
        // The 3 is the number of rows: six heroes by day and night make 12 skins in 4 columns. A
        // seventh hero needs a fourth row, or the copy below runs past the end of the array.
        var sheet = new Color[Columns * stage.Width * 3 * stage.Height];
        drawing.OpenInGame(nameof(EScreen.MainHubScreen), then: () =>
        {
            var models = GameEngine.Module<IUIModelRendererModule>();
            foreach (var (number, skin) in heroes.SelectMany(static hero => new[] { hero + "day", hero + "night" }).Index())
            {
                models.SetModel3D(new SkinId(skin), enableRendering: false);
                drawing.Run(frames: 5);
                var empty = Look();
                models.EnableRendering();
                drawing.Run(frames: 90);
                var seen = Look();
                for (var row = 0; row < stage.Height; row++)
                {
                    // Skin 5 belongs in column 1 of row 1, so its first line starts at ((1 * 400 +
                    // 0) * 4 + 1) * 380 = 608,380.
                    var place = (((((number / Columns) * stage.Height) + row) * Columns) + (number % Columns)) * stage.Width;
                    seen.AsSpan(row * stage.Width, stage.Width).CopyTo(sheet.AsSpan(place));
                }

                // Pixels that differ from the empty stage belong to the hero, so a dark background
                // cannot pass for ink below.
                var drawn = seen.Where((pixel, i) => Vector3.Distance(pixel.ToVector3(), empty[i].ToVector3()) > 0.1f).ToList();
                Assert.True(drawn.Count > 25_000, $"{skin} covers {drawn.Count} pixels.");
                Assert.True(drawn.Count(static pixel => pixel.R + pixel.G + pixel.B < 150) > 1500, $"{skin} has no outline.");
            }
        });

        GraphicsFixture.Save(sheet, Columns * stage.Width, "heroes");
        Assert.Empty(drawing.Errors);

        Color[] Look()
        {
            var pixels = new Color[stage.Width * stage.Height];
            drawing.Draw();
            drawing.Renderer.Frame.GetData(0, stage, pixels, 0, pixels.Length);
            return pixels;
        }
    });

    [Fact]
    public void The_hero_is_drawn_before_the_painted_moon_without_an_allocation() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.OpenInGame(nameof(EScreen.MainHubScreen), then: () =>
        {
            var models = GameEngine.Module<IUIModelRendererModule>();
            models.SetModel3D(new SkinId("ladyfrostblackfrostnight"), enableRendering: false);
            drawing.Run(frames: 5);
            drawing.Draw();
            // The same point is probed before and after, so the fall from over 170 to under 130
            // can come only from what the hero covers.
            Assert.True(drawing.At(0, 280).R > 170, "The moon is pale.");

            models.EnableRendering();
            drawing.Draw();
            Assert.True(drawing.At(0, 280).R < 130, "The wraith is dark.");

            // The hub's timers tick once a second, and the connection is pinged.
            Assert.InRange(Enumerable.Range(0, 30).Count(_ => Allocates()), 0, 4);
        });

        bool Allocates()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            drawing.Draw();
            return GC.GetAllocatedBytesForCurrentThread() > before;
        }
    });
}
