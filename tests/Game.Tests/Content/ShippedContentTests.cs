/*
 * Checks the content as it is built for shipping, read from its packed bundles and not from text
 * written by a test. Assets are requested through the game's bundle module and are read after a
 * few frames have run. The texture test also adds its own module and starts the game, because
 * TextureItem finds its sprites through it.
 */
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Content;

public sealed class ShippedContentTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBuiltContent();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_screen_that_ships_comes_out_of_its_packed_bundle()
    {
        // Paths are listed with their extension but requested without it, as in "screens/Shop.xml"
        // and "screens/Shop". ToList makes the requests now, before the frames that load them.
        var screens = game.Platform.Assets.Paths.Where(path => path.StartsWith("screens/") && path.EndsWith(".xml"))
            .Select(path => GameEngine.AssetBundleModule.GetAsset<Template>(AssetPath.Of(Path.ChangeExtension(path, null))))
            .ToList();
        game.Run(frames: 3);

        // Assert.All passes on an empty list, so this keeps a build without screens from passing.
        Assert.NotEmpty(screens);
        Assert.All(screens, request => Assert.NotNull(request.Asset));
        Assert.Empty(TemplateCheck.Run(game.Platform));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_figure_can_be_asked_for_as_a_template()
    {
        var request = GameEngine.AssetBundleModule.GetAsset<Template>(AssetPath.Of("figures/MadGnome"));
        game.Run(frames: 3);
        Assert.NotNull(request.Asset!.Instantiate<Figure>(game.Platform).Shown);
    }

    [Fact]
    public void A_texture_item_shows_the_sprite_of_its_id_and_nothing_without_one()
    {
        game.Add<ITextureModule, TextureModule>(new TextureModule(AssetPath.Of("config/TextureModuleConfig")));
        game.Start();
        var card = game.Platform.Scenes.Lasting.Create("card", isInterface: true);
        card.SetActive(false);
        var (image, item) = (card.Add<Image>(), card.Add<TextureItem>());

        // Set while the card is inactive, so the sprite has to be there once the card becomes
        // active.
        item.UpdateTexture(new TextureId("currencies/SoftCurrency"));
        card.SetActive(true);
        Assert.True(image.IsEnabled);
        Assert.Same(game.Platform.Sprites.Sprites["currencies/SoftCurrency"], image.ResolvedSprite);

        item.UpdateTexture(TextureId.Invalid);
        card.SetActive(false);
        card.SetActive(true);
        Assert.False(image.IsEnabled);
        Assert.Throws<KeyNotFoundException>(() => item.UpdateTexture(new TextureId("no such sprite")));
    }
}
