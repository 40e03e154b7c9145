using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.StartUp;

/// <summary>
/// What the game brings inside its own program: the component classes that templates name, and the files that must be
/// there before any content is (the folder <c>Resources</c>, the theme, the texts of the start-up). On a device with
/// a content folder also the fonts and sprites that lie there.
/// </summary>
public static class BuiltIn
{
    public static void AddTo(Platform platform)
    {
        platform.ComponentTypes.Add(typeof(BuiltIn).Assembly);
        platform.ComponentTypes.AddToElement("Button", typeof(UButton), typeof(ButtonSfx));
        platform.Assets.Add(new ResourceSource(typeof(BuiltIn).Assembly));
        if (platform.Device.ContentFolder is { Length: > 0 } folder)
        {
            platform.Fonts.Open(Path.Combine(folder, "fonts"));
            using var sprites = File.OpenRead(Path.Combine(folder, SpriteTableFile.Name));
            platform.Sprites = SpriteTableFile.Read(sprites);
        }
    }
}
