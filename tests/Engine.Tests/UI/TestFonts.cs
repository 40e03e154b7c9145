using System.Runtime.CompilerServices;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

/// <summary>The game's own fonts, as the content builder left them.</summary>
internal static class TestFonts
{
    public static void Open(FontLibrary fonts, [CallerFilePath] string file = "") =>
        fonts.Open(Path.GetFullPath(Path.Combine(file, "../../../../artifacts/content/fonts")));
}
