using System.Runtime.CompilerServices;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

/// <summary>The game's own fonts, as the content builder left them.</summary>
internal static class TestFonts
{
    public static void Open(FontLibrary fonts) => fonts.Open(Path.GetFullPath(Path.Combine(ThisFile(), "../../../../artifacts/content/fonts")));

    private static string ThisFile([CallerFilePath] string file = "") => file;
}
