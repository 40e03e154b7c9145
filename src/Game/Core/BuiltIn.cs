using Fennow.Engine;
using Fennow.Engine.Assets;

namespace Fennow.Game.Core;

/// <summary>
/// What the game brings inside its own program: the component classes that templates name, and the files that must be
/// there before any content is (the folder <c>Resources</c>, the theme, the texts of the start-up).
/// </summary>
public static class BuiltIn
{
    public static void AddTo(Platform platform)
    {
        platform.ComponentTypes.Add(typeof(BuiltIn).Assembly);
        platform.Assets.Add(new ResourceSource(typeof(BuiltIn).Assembly));
    }
}
