using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Desktop.Tests.World;

[Collection(GraphicsFixture.Name)]
public sealed class HeroStageTests(GraphicsFixture graphics)
{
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
