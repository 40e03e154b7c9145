using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Desktop.Tests.World;

[Collection(GraphicsFixture.Name)]
public sealed class HeroStageTests(GraphicsFixture studio)
{
    [Fact]
    public void The_hero_is_drawn_before_the_painted_moon_without_an_allocation() => studio.Run(device =>
    {
        using var easel = new DrawingFixture(device);
        easel.OpenInGame(nameof(EScreen.MainHubScreen), then: () =>
        {
            var models = GameEngine.Module<IUIModelRendererModule>();
            models.SetModel3D(new SkinId("ladyfrostblackfrostnight"), enableRendering: false);
            easel.Run(frames: 5);
            easel.Draw();
            Assert.True(easel.At(0, 280).R > 170, "The moon is pale.");

            models.EnableRendering();
            easel.Draw();
            Assert.True(easel.At(0, 280).R < 130, "The wraith is dark.");

            // The hub's timers tick once a second, and the connection is pinged.
            Assert.InRange(Enumerable.Range(0, 30).Count(_ => Allocates()), 0, 4);
        });

        bool Allocates()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            easel.Draw();
            return GC.GetAllocatedBytesForCurrentThread() > before;
        }
    });
}
